/*
 * Checks listeners that answer battle events with buffs. A test registers one through Listen()
 * with its kind, the events it hears and an argument string, then sends events by hand and counts
 * the stacks on a unit. Nothing here fights for real: skills, hits, deaths and seconds are plain
 * calls to TriggerDataControl. Where a buff has to end, the test steps two frames before it counts
 * again.
 */
#include "battle/BattleEvents.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle_rules/ListenerTest.h"
#include "core/UIEventMgr.h"

class BuffListenersTest : public ListenerTest
{
protected:
    // Notes the stacks between the two events, because a buff that is bound to the skill has gone
    // by the time Cast() returns. The steps at the end give it the frames to go, so HeroStacks()
    // afterwards shows what was left behind.
    void Cast(const std::shared_ptr<SkillCfgWraper>& skill)
    {
        TriggerDataControl::SendSkillBeginReleaseEvent(hero, &monster, skill);
        m_stacksInCast = HeroStacks();
        TriggerDataControl::SendSkillEndReleaseEvent(hero, &monster, skill);
        Step();
        Step();
    }
    int m_stacksInCast = 0;
};

TEST_F(BuffListenersTest, EveryThirdUseOfASkillCarriesTheBuff)
{
    // The 3 is the number of uses, followed by the skill that is counted and the buff. Seven casts
    // of attack give the buff on the third and sixth, hence "0010010"; the casts of unique in
    // between must not move the count.
    Listen(eListenerType::X_SKILL_TRIGGER_BUFFERS, "SKILL_BEGAN_RELEASE|SKILL_ENDED_RELEASE", "3|20100100|1002");
    std::string stacks;
    for (int i = 0; i < 7; ++i)
    {
        Cast(unique);
        EXPECT_EQ(m_stacksInCast, 0) << "another skill";
        Cast(attack);
        stacks += std::to_string(m_stacksInCast);
        EXPECT_EQ(HeroStacks(), 0) << "it ends with the skill";
    }
    EXPECT_EQ(stacks, "0010010");
}

TEST_F(BuffListenersTest, ABuffEveryFiveSeconds)
{
    Listen(eListenerType::X_SECOND_TRIGGER_BUFFERS, "INTERVAL_TIME", "5|1002");
    for (int second = 1; second <= 10; ++second)
    {
        TriggerDataControl::SendIntervalTimeEvent(hero, 1);
        // Whole division gives the expected stacks: 0 up to second 4, 1 from second 5 to 9, and 2
        // at second 10.
        EXPECT_EQ(HeroStacks(), second / 5);
    }
}

TEST_F(BuffListenersTest, StacksFollowTheLifeThatIsLost)
{
    Listen(eListenerType::ATTRI_CHANGE_TRIGGER_BUFFERS, "HP_CHANGE", "RISE_AND_FALL|1|10|1002");
    // One stack for each full 10 lost out of 100, so 65 has lost 35 and gives 3. The list goes up
    // as well as down, as RISE_AND_FALL must also take stacks back: from 49 to 51 the loss shrinks
    // from 51 to 49, and 5 stacks become 4.
    for (const auto& [life, stacks] : std::vector<std::pair<int, int>>{
             {100, 0}, {80, 2}, {65, 3}, {49, 5}, {51, 4}, {76, 2}, {30, 7}, {1, 9}, {100, 0}})
    {
        SetLife(hero, life);
        Step();
        Step();
        EXPECT_EQ(HeroStacks(), stacks) << life;
    }
    SetLife(hero, 0);
    EXPECT_EQ(HeroStacks(), 0) << "nothing for the dead";
}

TEST_F(BuffListenersTest, LifeFallsBelowThresholds)
{
    const auto fall = [this](const std::vector<int>& lives)
    {
        std::string stacks;
        for (const int life : lives)
        {
            SetLife(hero, life);
            stacks += std::to_string(HeroStacks());
        }
        return stacks;
    };
    // Three thresholds follow their count. The fall from 90 to 40 passes 70 and 50 at once and
    // gives 2 stacks; healing and falling again adds none. A life of exactly 30 then reaches the
    // last threshold and gives the third.
    const auto once = Listen(eListenerType::ATTRI_CHANGE_TRIGGER_BUFFERS, "HP_CHANGE", "ONE_TIME|3|70|50|30|1002");
    EXPECT_EQ(fall({90, 40, 100, 90, 40}), "02222") << "each of them once";
    EXPECT_EQ(fall({30, 100, 1}), "333");
    EXPECT_FALSE(once.lock()->IsInvalid());

    // Clears the stacks of the first listener, so that the next count starts from 0.
    Take(hero);
    // With EVERYTIME a threshold is armed again once life has been above it. 45 gives a stack and
    // 40 none, as life stayed below 50; 60 arms it for 48, and 51 arms it for 1.
    Listen(eListenerType::ATTRI_CHANGE_TRIGGER_BUFFERS, "HP_CHANGE", "EVERYTIME|1|50|1002");
    EXPECT_EQ(fall({90, 45, 40, 60, 48, 51, 1}), "0111223") << "again after it has been above";
}

TEST_F(BuffListenersTest, BuffsAgainstATargetWithAStatus)
{
    // Every second hit of the skill on a target with flag 7 gives the buff. Hits without that flag
    // must not be counted in advance, so the four before it is set leave the count at 0 and two
    // more are needed afterwards.
    Listen(eListenerType::X_ATTACK_CERTAIN_STATUS_TRIGGER_BUFFERS, "SKILL_HIT", "2|20100100|FLAG|7|1002");
    const auto hit = [this](const std::shared_ptr<SkillCfgWraper>& skill)
    {
        TriggerDataControl::SendSkillHitEvent(hero, monster, skill);
        return HeroStacks();
    };
    hit(attack);
    EXPECT_EQ(hit(attack), 0);
    const RemovalAction other = monster.statusControl->AddStatus(RoleStatusEnum::FLAG, "8");
    hit(attack);
    EXPECT_EQ(hit(attack), 0) << "another flag";
    const RemovalAction flag = monster.statusControl->AddStatus(RoleStatusEnum::FLAG, "7");
    EXPECT_EQ(hit(attack), 0);
    EXPECT_EQ(hit(unique), 0) << "another skill doesn't count";
    EXPECT_EQ(hit(attack), 1);
}

TEST_F(BuffListenersTest, AStackForEachStatusWhileTheHitIsCalculated)
{
    Listen(eListenerType::X_ATTACK_CERTAIN_STATUS_TRIGGER_LIMITED_BUFFERS, "SKILL_HIT|SKILL_DAMAGE_RESULT",
           "1|20100100|FLAG|7|1002");
    // Three flags must count as 3 whether they become stacks of one buff or three separate buffs.
    for (const auto type : {eBuffOverlappingType::ADDING, eBuffOverlappingType::INDEPENDENT})
    {
        row.OverlappingType = static_cast<int32_t>(type);
        RemovalActions flags;
        for (int i = 0; i < 3; ++i)
        {
            // The flags are gathered anew in each pass. The second pass expects 3 again, not 6, so
            // those of the first must not linger on the monster.
            flags += monster.statusControl->AddStatus(RoleStatusEnum::FLAG, "7");
        }
        TriggerDataControl::SendSkillHitEvent(hero, monster, attack);
        EXPECT_EQ(HeroStacks(), 3);
        TriggerDataControl::SendSkillDamageResultEvent(hero, monster, attack, 10, false);
        Step();
        Step();
        EXPECT_EQ(HeroStacks(), 0);
    }
}

TEST_F(BuffListenersTest, WhatAUnitBringsToTheFightGoesWithIt)
{
    Listen(eListenerType::START_FIGHT_TRIGGER_BUFFERS, "START_FIGHT|ROLE_DEAD", "FOLLOW_OWNER|1002");
    TriggerDataControl::SendStartFightEvent(battle);
    EXPECT_EQ(HeroStacks(), 1);
    // The death of another unit must leave the buff alone; FOLLOW_OWNER ties it to the hero.
    TriggerDataControl::SendRoleDeadEvent(monster);
    Step();
    Step();
    EXPECT_EQ(HeroStacks(), 1);
    TriggerDataControl::SendRoleDeadEvent(hero);
    Step();
    Step();
    EXPECT_EQ(HeroStacks(), 0);

    Listen(eListenerType::IMMEDIATELY_TRIGGER_BUFFERS, "", "1002");
    EXPECT_EQ(HeroStacks(), 1) << "without any event";
}

TEST_F(BuffListenersTest, ASidesDamageReachesItsSteps)
{
    std::vector<int32_t> counts;
    int updates = 0;
    // Declared after counts and updates, which the handlers capture by reference, so it is
    // destroyed before them.
    const RemovalActions handlers = [&]
    {
        RemovalActions actions;
        actions += UIEventMgr::Register(eTeamTotalDamageEvent::UPDATE_COUNT,
                                        [&](const ScriptValue& count) { counts.push_back(count.As<int32_t>()); });
        actions += UIEventMgr::Register(eTeamTotalDamageEvent::UPDATE_VALUE, [&] { ++updates; });
        return actions;
    }();
    // Pairs of a damage total and a buff, for the side Me. 999 stays below the first step; 5001
    // more makes 6000, which passes 1000 and 5000 together.
    Listen(eListenerType::TEAM_TOTAL_DAMAGE_TRIGGER_BUFFERS, "TEAM_DAMAGE_CHANGE", "Me|1000|1002|5000|1002");
    const auto deal = [this](Character& dealer, Character& target, float damage)
    {
        // The damage is booked before the event is sent, as the event names the two units but
        // carries no amount.
        battle.campDamage.AddDamageData(dealer, damage);
        TriggerDataControl::SendTeamDamageChange(dealer, target);
        return Stacks(monster);
    };
    EXPECT_EQ(deal(hero, monster, 999), 0);
    EXPECT_EQ(deal(monster, hero, 9000), 0) << "the other side's";
    EXPECT_EQ(deal(hero, monster, 5001), 2) << "two at once";
    EXPECT_EQ(deal(hero, monster, 5001), 2);
    // Each step is announced once with its number, even when two are reached by one hit. The value
    // is announced for the hero's three hits and not for the monster's.
    EXPECT_EQ(counts, (std::vector{1, 2}));
    EXPECT_EQ(updates, 3);
}
