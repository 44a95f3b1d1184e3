/*
 * Checks how a unit picks its next attack, from the automatic fight down to the rows that steer
 * monsters. AutoAttackAgent gathers time through AddCDCount and tries the skills in a fixed order
 * on Tick. EventTriggerAgent instead asks a ConditionChecker which row applies and casts the skill
 * that the row names. Times and thresholds are tested right at their limit, as most waits must be
 * exceeded and not just reached. The last test covers where the player's choice of automatic
 * fighting is kept.
 */
#include "battle/ai/AutoAttackAgent.h"

#include "battle/BattleEvents.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/ai/AutoBattleLogic.h"
#include "battle/ai/ConditionChecker.h"
#include "battle/ai/EventTriggerAgent.h"
#include "battle/ai/RoleAI.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/units/FightForce.h"
#include "battle_actions/ActionTest.h"
#include "core/UIEventMgr.h"
#include "engine/base/Preferences.h"
#include "support/ReplacedMethods.h"
#include "tables/battle/BattleTables.h"

using BattleEnums::eUnitBattleStatus;
using CONFIG_battle::monsterAI;
using engine::TreeResult;

/// A hero with all kinds of skills and a monster in his reach.
class AutoAttackAgentTest : public ActionTest
{
protected:
    AutoAttackAgentTest()
    {
        // Chosen as multiples of the 0.0625 s step used below, so the sums are exact in floating
        // point.
        hero.Force().reactionTime = 0.75f;
        CONFIG_battle::skillEffect attack = Row("attack");
        attack.TotalTime = 1.25f;
        attack.CD = 2;
        AddSkill(hero, SkillType::NormalAttack, attack);
    }

    // Kept out of the constructor because other tests need a hero who has only his normal attack.
    void AddOtherSkills()
    {
        AddSkill(hero, SkillType::AutoSkill, Row("skill01"));
        AddSkill(hero, SkillType::UniqueSkill, Row("skill01"));
        CONFIG_battle::skillEffect magic = Row("skill01");
        magic.Id = 60200101; // strikes, and no more
        AddSkill(hero, SkillType::MagicSkill, magic);
    }

    Character& hero = AddFighter();
    Character& monster = AddFighter(ePlayerCamp::Enemy, ePlayerType::MONSTER, 2);
};

TEST_F(AutoAttackAgentTest, AttacksWaitForTheReactionTheSkillAndItsCooldown)
{
    hero.m_status = eUnitBattleStatus::RunForTarget;
    hero.Owner()->Add<RoleAI>();
    // Lets the new component take part in a frame without any time passing, before the battle is
    // announced.
    Step(0);
    UIEventMgr::Raise(BattleEvent::IN_BATTLE);
    std::vector<int> passes;
    for (int pass = 1; pass < 100; ++pass)
    {
        // Only the entry into the state counts; an attack that lasts for several passes is noted
        // once.
        const bool wasAttacking = StateOf(hero) == CharacterEvent::NormalAttack;
        Step(0.0625f);
        if (!wasAttacking && StateOf(hero) == CharacterEvent::NormalAttack)
        {
            passes.push_back(pass);
        }
    }
    // The reaction of 0.75 s takes 12 passes, and the attack shows 2 passes later, at 14. The next
    // ones follow after 34 each: the cooldown of 2 s takes 32 passes, as do skill and reaction
    // together (1.25 + 0.75), and again 2 are added.
    EXPECT_EQ(passes, (std::vector{14, 48, 82}));
}

TEST_F(AutoAttackAgentTest, TheFirstThatItMayUseGoes)
{
    AddOtherSkills();
    AddFighter(ePlayerCamp::Me, ePlayerType::HIRE, 1); // whom a confused hero fights
    AutoAttackAgent agent(hero, std::make_shared<ConditionChecker>());
    // The defaults describe a hired hero of the player's side in automatic fight with full energy
    // and no magic. Each case names only what differs.
    struct Case
    {
        CharacterEvent expected;
        bool isAuto = true;
        float energy = 1;
        float magic = 0;
        std::vector<RoleStatusEnum> statuses = {};
        ePlayerCamp camp = ePlayerCamp::Me;
        ePlayerType type = ePlayerType::HIRE;
    };
    using enum CharacterEvent;
    // The order is magic, unique, auto, normal. Magic and energy must be full: at 0.99 both are
    // passed over. Without automatic fight the player's hero leaves both to the player, but an
    // assistant still uses his unique skill and an enemy his magic. PUZZLE leaves the auto skill
    // as the first choice, SILENCE only the normal attack.
    for (const Case& test : {Case{.expected = Magic, .magic = 1},
                             {.expected = UniqueSkillAttack},
                             {.expected = AutoSkillAttack, .energy = 0.99f, .magic = 0.99f},
                             {.expected = AutoSkillAttack, .isAuto = false, .magic = 1},
                             {.expected = UniqueSkillAttack, .isAuto = false, .type = ePlayerType::HIRE_ASSIST},
                             {.expected = Magic, .isAuto = false, .magic = 1, .camp = ePlayerCamp::Enemy},
                             {.expected = AutoSkillAttack, .magic = 1, .statuses = {RoleStatusEnum::PUZZLE}},
                             {.expected = NormalAttack, .magic = 1, .statuses = {RoleStatusEnum::SILENCE}}})
    {
        SCOPED_TRACE(EnumName(test.expected));
        RemovalActions statuses;
        for (const RoleStatusEnum status : test.statuses)
        {
            statuses += hero.statusControl->AddStatus(status);
        }
        battle.info.ForceAutoFight = test.isAuto;
        hero.m_playerCamp = test.camp;
        // The monster always takes the other side, so the hero keeps an opponent when he changes
        // his own.
        monster.m_playerCamp = test.camp == ePlayerCamp::Me ? ePlayerCamp::Enemy : ePlayerCamp::Me;
        hero.m_playerType = test.type;
        hero.Force().SpPercent = test.energy;
        hero.Force().MagicPercent = test.magic;
        BehaviourCommandControl::ExecuteIdleCommand(hero);
        // Far more than reaction and cooldown need, so that only the conditions of the case
        // decide.
        agent.AddCDCount(100);
        EXPECT_EQ(agent.Tick(), TreeResult::Success);
        EXPECT_EQ(StateOf(hero), test.expected);
    }
}

TEST_F(AutoAttackAgentTest, AStunnedUnitNeedsItsReactionTimeAgain)
{
    AutoAttackAgent agent(hero, std::make_shared<ConditionChecker>());
    const RemovalAction stun = hero.statusControl->AddStatus(RoleStatusEnum::DIZZY);
    agent.AddCDCount(100);
    EXPECT_EQ(agent.Tick(), TreeResult::Running);
    stun();
    // The 100 s gathered before the stunned tick are lost. The wait starts anew: 0.75 s only
    // reaches the reaction time and fails, another 0.125 s exceeds it.
    EXPECT_EQ(agent.Tick(), TreeResult::Failure);
    agent.AddCDCount(0.75f);
    EXPECT_EQ(agent.Tick(), TreeResult::Failure);
    agent.AddCDCount(0.125f);
    EXPECT_EQ(agent.Tick(), TreeResult::Success);
    EXPECT_EQ(StateOf(hero), CharacterEvent::NormalAttack);
}

// --- monsters' rows

static std::shared_ptr<const monsterAI> AIRow(int32_t life, int32_t percentage, int32_t priority, int32_t cd)
{
    monsterAI row;
    // The life is a percentage below which the row applies, the second number its chance in
    // percent. Rows with a smaller priority are asked first.
    row.conditionValue = life;
    row.percentage = percentage;
    row.priority = priority;
    row.cd = cd;
    row.actionTypeA = static_cast<int32_t>(BattleEnums::eAIActionType::UniqueAttack);
    return std::make_shared<monsterAI>(row);
}

TEST_F(AutoAttackAgentTest, AWoundedMonsterUsesItsSkill)
{
    const auto conditions = std::make_shared<ConditionChecker>();
    conditions->SetCheckList({AIRow(50, 100, 1, 10)});
    EventTriggerAgent agent(conditions, hero);
    hero.Force().curLife = 499;
    agent.UpdateCD(100);
    // The row applies at this life, but without a unique skill there is nothing to cast.
    EXPECT_EQ(agent.Tick(), TreeResult::Failure) << "it has none";

    CONFIG_battle::skillEffect skill = Row("skill01");
    skill.TotalTime = 4;
    AddSkill(hero, SkillType::UniqueSkill, skill);
    // Exactly half of the life isn't below 50 percent; one point less is.
    hero.Force().curLife = 500;
    EXPECT_EQ(agent.Tick(), TreeResult::Failure);
    hero.Force().curLife = 499;
    EXPECT_EQ(agent.Tick(), TreeResult::Success);
    EXPECT_EQ(StateOf(hero), CharacterEvent::UniqueSkillAttack);
    // The event lasts as long as the skill's TotalTime.
    EXPECT_EQ(agent.EventTime(), 4);
    // Exactly the row's cd of 10, which isn't enough yet. The failed tick also sets the event time
    // back to 0.
    agent.UpdateCD(10);
    EXPECT_EQ(agent.Tick(), TreeResult::Failure);
    EXPECT_EQ(agent.EventTime(), 0);
    agent.UpdateCD(0.125f);
    EXPECT_EQ(agent.Tick(), TreeResult::Success);
}

TEST_F(AutoAttackAgentTest, OneDrawDecidesForAllRows)
{
    ConditionChecker conditions;
    const auto second = AIRow(50, 100, 2, 0);
    const auto first = AIRow(50, 30, 1, 0);
    const auto never = AIRow(50, 0, 0, 0);
    conditions.SetCheckList({second, first, never});
    // No row has passed its life check yet, so there is nothing to draw from.
    EXPECT_EQ(conditions.GetActiveCfg(), nullptr);
    for (AICfgWraper& row : conditions.getByType(BattleEnums::eAICheckConditionType::LifePercent))
    {
        // Set by hand, as no unit's life is checked in this test.
        row.passed = true;
    }
    std::map<AICfgWraper::Row, int> counts;
    for (int draw = 0; draw < 2000; ++draw)
    {
        ++counts[conditions.GetActiveCfg()->cfg];
    }
    // The row with priority 1 gets its 30 percent of 2000 draws, about 600, and the rest falls to
    // the row with 100. Were that one asked first, nothing would be left for the other. The margin
    // of 80 is about four standard deviations, so chance alone hardly ever fails this.
    EXPECT_NEAR(counts[first], 600, 80);
    // The row with chance 0 is never drawn, although its priority puts it before the others.
    EXPECT_EQ(counts[first] + counts[second], 2000);
}

TEST_F(AutoAttackAgentTest, ThePlayersChoiceIsKeptForEachKindOfLevel)
{
    AutoBattleLogic::SetAutoBattle(0, true);
    // Level type 0 is stored under the key of type 1, so both read the same value, while type 2
    // has its own.
    EXPECT_TRUE(AutoBattleLogic::GetAutoBattle(1)) << "usual and elite levels share it";
    EXPECT_FALSE(AutoBattleLogic::GetAutoBattle(2));
    EXPECT_EQ(engine::Preferences::GetInt("test_1_AutoBattle"), 1) << "nobody has logged in";
    // Only a stored 1 means on; a 2 reads as off.
    engine::Preferences::SetInt("test_2_AutoBattle", 2);
    EXPECT_FALSE(AutoBattleLogic::GetAutoBattle(2));

    ReplacedMethods replaced;
    std::pair<int32_t, bool> told;
    // Once replaced, the setter passes its arguments on and stores nothing itself, as the missing
    // key below shows.
    replaced.Add("AutoBattleLogic", "SetAutoBattle", [&](int32_t levelType, bool isOn) { told = {levelType, isOn}; });
    // This replacement returns nothing, which reads as off, even though type 0 was switched on
    // above.
    replaced.Add("AutoBattleLogic", "GetAutoBattle", [](int32_t) {});
    AutoBattleLogic::SetAutoBattle(5, true);
    EXPECT_EQ(told, std::pair(5, true));
    EXPECT_FALSE(engine::Preferences::Has("test_5_AutoBattle"));
    EXPECT_FALSE(AutoBattleLogic::GetAutoBattle(0)) << "it is the script's now";
}
