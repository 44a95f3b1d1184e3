/*
 * Sends units their orders through the free functions of BehaviourCommandControl and checks which
 * state follows, if any. An order can be refused for lack of a skill, a clip or a target in reach,
 * or be ignored by the state the unit is in. Deaths also reach the statistics, the magic of the
 * other side and the interface, which the tests observe through replaced BattleHooks.
 */
#include "battle/actions/BehaviourCommandControl.h"

#include "ActionTest.h"
#include "battle/BattleHooks.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/units/FightForce.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"

#include <gmock/gmock.h>

using namespace BehaviourCommandControl;
using testing::ElementsAre;

class BehaviourCommandControlTest : public ActionTest
{
protected:
    // The hero gets his target up front, as the skill commands look for an enemy in reach.
    BehaviourCommandControlTest() { hero.targetControl->SetTarget(&monster); }
    // The hooks are shared by the whole program, and those of the death test refer to its local
    // variables. Without this they would be called after those variables are gone.
    ~BehaviourCommandControlTest() override { BattleHooks::Instance() = m_originalHooks; }

    Character& hero = AddFighter();
    Character& monster = AddFighter(ePlayerCamp::Enemy, ePlayerType::MONSTER, 2);

private:
    // Copied while the fixture is built, before a test can replace a hook.
    const BattleHooks m_originalHooks = BattleHooks::Instance();
};

TEST_F(BehaviourCommandControlTest, ANormalAttackWaitsAgainEvenIfItWasIgnored)
{
    SkillCfgWraper& attack = AddSkill(hero, SkillType::NormalAttack, Row("attack"));
    AddSkill(hero, SkillType::UniqueSkill, Row("skill01"));
    attack.SetCDCount(2);
    ExecuteUniqueSkillCommand(hero);
    EXPECT_EQ(StateOf(hero), CharacterEvent::UniqueSkillAttack);
    ExecuteNormalAttackCommand(hero);
    EXPECT_EQ(StateOf(hero), CharacterEvent::UniqueSkillAttack);
    // The state machine ignored the attack, yet the command has used up its readiness.
    EXPECT_FALSE(attack.IsSkillActive());
    ExecuteAutoSkillCommand(hero); // it has none
    EXPECT_EQ(StateOf(hero), CharacterEvent::UniqueSkillAttack);
}

TEST_F(BehaviourCommandControlTest, UniqueSkillsAndMagicNeedAnEnemyAndAUnitOnTheField)
{
    const std::tuple<SkillType, void (*)(Character&), CharacterEvent> skills[] = {
        {SkillType::UniqueSkill, ExecuteUniqueSkillCommand, CharacterEvent::UniqueSkillAttack},
        {SkillType::MagicSkill, ExecuteMagicSkillCommand, CharacterEvent::Magic},
    };
    for (const auto& [type, command, state] : skills)
    {
        SCOPED_TRACE(EnumName(type));
        // Brings the hero back from the skill of the previous round, whose state would otherwise
        // linger.
        ExecuteIdleCommand(hero);
        command(hero);
        EXPECT_NE(StateOf(hero), state) << "without such a skill";
        CONFIG_battle::skillEffect row = Row("skill01");
        row.Id = 60200101; // strikes, and no more
        AddSkill(hero, type, row);

        // From here on one obstacle at a time is set up and then removed again, so that the last
        // command finds none.
        hero.IsHide = true;
        command(hero);
        EXPECT_NE(StateOf(hero), state);
        hero.IsHide = false;

        monster.Owner()->SetPosition({50, 0, 0});
        command(hero);
        EXPECT_NE(StateOf(hero), state) << "nobody is near enough";
        monster.Owner()->SetPosition({2, 0, 0});

        hero.Force().energy = hero.Force().curEnergy = 1000;
        command(hero);
        EXPECT_EQ(StateOf(hero), state);
    }
}

TEST_F(BehaviourCommandControlTest, AForcedClipMustBelongToTheModel)
{
    ExecuteForcePlayCommand(hero, "dance");
    EXPECT_NE(StateOf(hero), CharacterEvent::ForcePlay);
    ExecuteForcePlayCommand(hero, "win");
    EXPECT_EQ(ClipOf(hero), "win");
    ExecuteRoleDieCommand(hero);
    EXPECT_EQ(StateOf(hero), CharacterEvent::ForcePlay) << "even death waits";
}

TEST_F(BehaviourCommandControlTest, ADeathIsBookedAndShown)
{
    BattleHooks& hooks = BattleHooks::Instance();
    std::vector<std::string> shown;
    // Makes a hook that notes its own name. The pointer is captured by value because the parameter
    // ends with this call, the list by reference.
    const auto show = [&](const char* what) { return [&, what] { shown.emplace_back(what); }; };
    hooks.isEquipMagic = [] { return true; };
    hooks.spurtMagicEnergy = [&](Character&) { shown.emplace_back("energy"); };
    hooks.deactivedAllIconButton = show("no buttons");
    hooks.handleMainCharDeadUI = show("main role");
    hooks.handleHeroDeadUI = [&](Character&) { shown.emplace_back("hero"); };

    Character& role = AddFighter(ePlayerCamp::Me, ePlayerType::MAINPLAYER);
    Character& rival = AddFighter(ePlayerCamp::Enemy, ePlayerType::MAINPLAYER);
    rival.Force().MaxMagicPoint = 100;
    rival.Force().MagicReceiveValue = 0.25f;

    // The life must be gone before the command is given. The state changes within the command,
    // without a step.
    const auto kill = [](Character& unit, void (*command)(Character&))
    {
        unit.fightForceControl->SetHp(0);
        command(unit);
        EXPECT_EQ(StateOf(unit), CharacterEvent::Die);
    };
    kill(hero, ExecuteRoleDieCommand);
    kill(role, ExecuteRoleDieCommand);
    // The rival gains 0.25 for each of the two deaths on the other side: 2 * 0.25 = 0.5.
    EXPECT_EQ(rival.Force().MagicPercent, 0.5f);
    kill(monster, ExecuteMonsterDieCommand);
    kill(rival, ExecuteMonsterDieCommand);
    // ElementsAre also compares the order, which follows that of the four kills.
    EXPECT_THAT(shown, ElementsAre("hero", "main role", "energy", "energy", "no buttons"));
    EXPECT_EQ(battle.statistics.ListHurtValue().size(), 4u);
    // The rival is a main player, but the command decides what is booked: his place replaces that
    // of the monster killed before him.
    EXPECT_EQ(battle.units.getLastDeathOfMonster().pos, rival.Position());

    Character& summon = AddFighter(ePlayerCamp::Me, ePlayerType::SUMMON_NORMAL);
    // Not sent through kill: a summon dies by the command alone, with its life left as it is.
    ExecuteSummonDieCommand(summon);
    EXPECT_TRUE(summon.IsDie());
    EXPECT_EQ(battle.statistics.ListHurtValue().size(), 4u) << "nobody counts summons";
}
