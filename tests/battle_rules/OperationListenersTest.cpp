/*
 * Checks listeners that answer battle events with an operation, such as reflecting damage,
 * granting buffs, swapping a skill or moving life and energy. A test registers a listener on the
 * hero with Listen, sends events by hand through TriggerDataControl and reads the outcome from the
 * units. Listeners keep counts between events, so the order and number of events matter. Putting a
 * new ListenerControl on the hero drops the earlier listeners, which would otherwise answer too,
 * but the buffs that they gave remain.
 */
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/DefaultDamageMode.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/UnitLabels.h"
#include "battle_rules/ListenerTest.h"
#include "tables/role/SkillCfg.h"

class OperationListenersTest : public ListenerTest
{
protected:
    OperationListenersTest() { battle.damageMode.SetMode(std::make_unique<DefaultDamageMode>()); }

    /// Life and energy of the hero's target after this.
    static std::pair<int64_t, int32_t> State(const Character& unit)
    {
        return {unit.Force().curLife, unit.Force().curEnergy};
    }
};

TEST_F(OperationListenersTest, EveryThirdHitIsReflected)
{
    std::vector<std::string> labels;
    BattleHooks::Instance().showUnitHpDamage = [&](Character&, int64_t, bool, const std::string& label)
    { labels.push_back(label); };
    // The arguments are the count, the operation and its percentage. 20% of 1234.5 is 246.9, of
    // which the whole 246 is taken from the monster.
    Listen(eListenerType::X_ATTACKED_TRIGGER_BUFFERS, "ATTACKED", "3|PERCENT_TURN_THE_BLADE|20", eTargetType::Targeter);
    std::string costs;
    for (int hit = 0; hit < 6; ++hit)
    {
        // Life is filled up before each hit, so that every number in costs belongs to one hit
        // alone.
        monster.fightForceControl->SetHp(1000);
        TriggerDataControl::SendAttackedEvent(monster, hero, attack, 1234.5f, false);
        costs += std::to_string(1000 - monster.Force().curLife) + " ";
    }
    EXPECT_EQ(costs, "0 0 246 0 0 246 ");
    EXPECT_EQ(labels, std::vector(2, UnitLabels::DamageReflect()));

    // The first listener is still there, but this is its seventh hit, so it stays quiet and just
    // the new one acts.
    Listen(eListenerType::X_ATTACKED_TRIGGER_BUFFERS, "ATTACKED", "1|NEW_BUFFERS|1002", eTargetType::Targeter);
    TriggerDataControl::SendAttackedEvent(monster, hero, attack, 1, false);
    EXPECT_EQ(Stacks(monster), 1);
}

TEST_F(OperationListenersTest, ASkillIsReplacedAfterEverySecondAttack)
{
    const auto skill = std::make_shared<SkillCfgWraper>(SkillEffectCfgMgr::GetById("20100101"),
                                                        SkillCfgHelper::Instance().GetCfg("20100101_1").get());
    hero.skillControl->AddSkill(SkillType::UniqueSkill, skill);
    // Plays one whole use of a skill, begin and end, and tells which skill then sits in the unique
    // slot.
    const auto use = [&](const std::string& id)
    {
        const auto used = MakeSkill(id);
        TriggerDataControl::SendSkillBeginReleaseEvent(hero, &monster, used);
        TriggerDataControl::SendSkillEndReleaseEvent(hero, &monster, used);
        return hero.skillControl->GetSkillWithType(SkillType::UniqueSkill)->SkillId;
    };
    // Every second use of 20100100 puts 20100102 into the slot for one use. 20100103 in between is
    // not counted, and the second round of the loop shows that counting starts afresh.
    const auto once = Listen(eListenerType::X_SKILL_TRIGGER_MODIF_SKILL, "SKILL_BEGAN_RELEASE|SKILL_ENDED_RELEASE",
                             "2|20100100|ONE|UniqueSkill|20100102");
    for (int i = 0; i < 2; ++i)
    {
        EXPECT_EQ(use("20100100_1"), "20100101_1");
        EXPECT_EQ(use("20100103_1"), "20100101_1");
        EXPECT_EQ(use("20100100_1"), "20100102_1");
        // The wrapper made above is changed in place, so whoever holds it sees the new skill.
        EXPECT_EQ(skill->GetEffectCfg()->Id, 20100102);
        EXPECT_EQ(use("20100102_1"), "20100101_1") << "it has been used";
    }
    // The second of these attacks swaps the skill and the fourth would be due to do so again. One
    // use still brings the old skill back, so swaps don't pile up.
    for (int i = 0; i < 4; ++i)
    {
        use("20100100_1");
    }
    EXPECT_EQ(use("20100102_1"), "20100101_1") << "it had to wait for its use";

    hero.listenerControl = std::make_unique<ListenerControl>();
    Listen(eListenerType::X_SKILL_TRIGGER_MODIF_SKILL, "SKILL_BEGAN_RELEASE|SKILL_ENDED_RELEASE",
           "1|20100100|FOREVER|UniqueSkill|20100103");
    EXPECT_EQ(use("20100100_1"), "20100103_1");
    EXPECT_EQ(use("20100103_1"), "20100103_1");
    EXPECT_EQ(use("20100100_1"), "20100103_1");
}

TEST_F(OperationListenersTest, DeathsGiveBuffsOrRefreshThem)
{
    Character& friendOfMonster = AddMonster(6);
    friendOfMonster.ModelId = 302001;
    // The digits stand for the deaths of the hero, the monster and its friend, in that order, and
    // are the stacks that each one grants. The sides are seen from the hero, who listens, and ONE
    // goes by ModelId.
    const std::vector<std::pair<std::string, std::string>> cases{
        {"ANY", "111"}, {"ME", "100"}, {"ENEMY", "011"}, {"ONE|302001", "001"}};
    for (const auto& [filter, granted] : cases)
    {
        hero.listenerControl = std::make_unique<ListenerControl>();
        Listen(eListenerType::ROLE_DEAD_TRIGGER_OPERATION, "ROLE_DEAD", filter + "|NEW_BUFFERS|1002");
        std::string stacks;
        for (Character* dead : {&hero, &monster, &friendOfMonster})
        {
            // Stacks stay from case to case, so just the difference counts.
            const int before = HeroStacks();
            TriggerDataControl::SendRoleDeadEvent(*dead);
            stacks += std::to_string(HeroStacks() - before);
        }
        EXPECT_EQ(stacks, granted) << filter;
    }

    hero.listenerControl = std::make_unique<ListenerControl>();
    Listen(eListenerType::ROLE_DEAD_TRIGGER_OPERATION, "ROLE_DEAD", "ANY|RESET_BUFFERS_TIME|1002|77");
    // The death at 6 seconds starts the time anew, so the buff is still there at 12.
    StepFor(6);
    TriggerDataControl::SendRoleDeadEvent(monster);
    StepFor(6);
    EXPECT_GT(HeroStacks(), 0) << "it would have ended after 10 seconds";
}

TEST_F(OperationListenersTest, WhatAUnitLacksOrHasAddsToASkill)
{
    struct Case
    {
        std::string arguments;
        std::pair<int64_t, int32_t> state; // of the monster, which begins with 600 life and 300 energy
    };
    // The arguments are the operation, whose sheet is measured, what is measured, a factor and a
    // cap. The monster lacks 400 life: half of it is 200, or 150 when capped. The hero has 900
    // life, a tenth of which is 90, and lacks 800 energy, a quarter of which is 200. The monster's
    // 300 energy * 0.111 gives 33. Whoever is measured, the monster bears the change.
    for (const Case& each : {
             Case{"REDUCE_HP|ENEMY|REDUCE_HP_PERCENT|0.5|1000", {400, 300}},
             Case{"REDUCE_HP|ENEMY|REDUCE_HP_PERCENT|0.5|150", {450, 300}},
             Case{"RECOVER_HP|ME|REMAIN_HP_PERCENT|0.1|1000", {690, 300}},
             Case{"REDUCE_SP|ME|REDUCE_ENERGY_PERCENT|0.25|1000", {600, 100}},
             Case{"RECOVER_SP|ENEMY|REMAIN_ENERGY_PERCENT|0.111|1000", {600, 333}},
         })
    {
        SCOPED_TRACE(each.arguments);
        hero.fightForceControl->SetHp(900);
        hero.fightForceControl->SetSp(200);
        monster.fightForceControl->SetHp(600);
        monster.fightForceControl->SetSp(300);
        hero.listenerControl = std::make_unique<ListenerControl>();
        Listen(eListenerType::X_SKILL_TRIGGER_APPEND_ATTRI_OPERATION, "SKILL_HIT", "2|20100101|" + each.arguments,
               eTargetType::Targeter);
        TriggerDataControl::SendSkillHitEvent(hero, monster, unique);
        // A hit with another skill doesn't advance the count of two, so nothing has happened yet.
        TriggerDataControl::SendSkillHitEvent(hero, monster, attack);
        EXPECT_EQ(State(monster), std::pair(int64_t{600}, 300));
        TriggerDataControl::SendSkillHitEvent(hero, monster, unique);
        EXPECT_EQ(State(monster), each.state);
    }
}

TEST_F(OperationListenersTest, ASkillsDamageHealsAtItsEnd)
{
    // Three hits of 1000 by the named skill add up to 3000, and 30% of that heals 900 when the
    // skill ends. The hits of the other skill are left out, and the second end finds the sum
    // already spent.
    Listen(eListenerType::COLLECT_SKILL_DATA_TRIGGER_OPERATION, "SKILL_DAMAGE_RESULT|SKILL_ENDED_RELEASE",
           "20100101|TOTAL_DAMAGE|RECOVER_HP|30");
    hero.fightForceControl->SetHp(10);
    for (int i = 0; i < 3; ++i)
    {
        TriggerDataControl::SendSkillDamageResultEvent(hero, monster, unique, 1000, false);
        TriggerDataControl::SendSkillDamageResultEvent(hero, monster, attack, 1000, false);
    }
    EXPECT_EQ(hero.Force().curLife, 10);
    TriggerDataControl::SendSkillEndReleaseEvent(hero, &monster, unique);
    EXPECT_EQ(hero.Force().curLife, 910);
    TriggerDataControl::SendSkillEndReleaseEvent(hero, &monster, unique);
    EXPECT_EQ(hero.Force().curLife, 910);
}

TEST_F(OperationListenersTest, StunsAndKillsAreRewarded)
{
    // The event names the stunner first, possibly null, and then the stunned. Only the third event
    // of each round has the hero as stunner, so every second round grants a stack.
    const auto listener = Listen(eListenerType::COLLECT_ROLE_STATUS_DATA_TRIGGER_OPERATION, "ROLE_DIZZY_OR_STUN",
                                 "STUN_TARGET_COUNT|2|NEW_BUFFERS|1002");
    std::string stacks;
    for (int i = 0; i < 4; ++i)
    {
        TriggerDataControl::SendRoleDizzyOrStunOtherEvent(&monster, hero);
        TriggerDataControl::SendRoleDizzyOrStunOtherEvent(nullptr, hero);
        TriggerDataControl::SendRoleDizzyOrStunOtherEvent(&hero, monster);
        stacks += std::to_string(HeroStacks());
    }
    EXPECT_EQ(stacks, "0112");

    hero.listenerControl = std::make_unique<ListenerControl>();
    Listen(eListenerType::SKILL_KILL_TARGET_TRIGGER_OPERATION, "SKILL_KILL_TARGET", "0|NEW_BUFFERS|1002");
    // The number in front says how many skill ids follow, and 0 means any skill. The first kill
    // therefore moves just the listener above, from 2 stacks to 3, and the second kill moves both,
    // to 5.
    Listen(eListenerType::SKILL_KILL_TARGET_TRIGGER_OPERATION, "SKILL_KILL_TARGET",
           "2|20100102|20100101|NEW_BUFFERS|1002");
    TriggerDataControl::SendSkillKillTargetEvent(hero, monster, attack);
    EXPECT_EQ(HeroStacks(), 3);
    TriggerDataControl::SendSkillKillTargetEvent(hero, monster, unique);
    EXPECT_EQ(HeroStacks(), 5);
}

TEST_F(OperationListenersTest, AStunnedUnitHasItsSkillsReady)
{
    const auto skill = std::make_shared<SkillCfgWraper>(SkillEffectCfgMgr::GetById("20100102"),
                                                        SkillCfgHelper::Instance().GetCfg("20100102_1").get());
    hero.skillControl->AddSkill(SkillType::AutoSkill, skill);
    skill->ResetCD();
    Listen(eListenerType::COLLECT_ROLE_STATUS_DATA_TRIGGER_OPERATION, "ROLE_DIZZY_OR_STUN",
           "BE_DIZZY_COUNT|1|RELEASE_SKILL|20100102|999");
    // Here the hero is the stunner, which doesn't count as being stunned. The skill is still
    // cooling down after this update, so it is the next event that makes it ready and not the time
    // passed.
    TriggerDataControl::SendRoleDizzyOrStunOtherEvent(&hero, monster);
    skill->OnUpdate(0.01f);
    EXPECT_FALSE(skill->IsSkillActive());
    TriggerDataControl::SendRoleDizzyOrStunOtherEvent(nullptr, hero);
    skill->OnUpdate(0.01f);
    EXPECT_TRUE(skill->IsSkillActive());
}
