/*
 * Checks the listener that summons units when a skill is used or a unit dies. One registration
 * hears skill, hit, death and time events, and the argument string decides which of them summon,
 * how many come, whether new ones replace old ones and how long they stay. Events are sent by hand
 * and the summons of the player's side are counted after each. The death events leave the life of
 * the units as it is, so the same unit can be reported dead again.
 */
#include "battle/flow/BattleEventControl.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/units/PlayerMgr.h"
#include "battle_rules/ListenerTest.h"

class ConditionTriggerSummonTest : public ListenerTest
{
protected:
    void Listen(const std::string& arguments)
    {
        ListenerTest::Listen(eListenerType::CONDITION_TRIGGER_SUMMON,
                             "SKILL_BEGAN_RELEASE|SKILL_HIT|ROLE_DEAD|INTERVAL_TIME", arguments);
    }
    size_t Hit()
    {
        TriggerDataControl::SendSkillHitEvent(hero, monster, attack);
        return Summons();
    }
    size_t Die(Character& unit)
    {
        TriggerDataControl::SendRoleDeadEvent(unit);
        return Summons();
    }
    size_t Summons() const { return battle.units.getSummonUnitList(ePlayerCamp::Me).size(); }
};

TEST_F(ConditionTriggerSummonTest, SkillsSummonAndTheRoundEndsIt)
{
    // Two at each hit, and MULTI lets them pile up to 4. The -1 sets no time limit, which the
    // hundred seconds below confirm.
    Listen("SKILL_BEGAN_OR_HIT|20100100|501001|2|MULTI|NOT_ASSOCIATION_GRANTOR|-1");
    EXPECT_EQ(Hit(), 2U);
    EXPECT_EQ(Hit(), 4U);
    TriggerDataControl::SendSkillHitEvent(hero, monster, unique);
    EXPECT_EQ(Summons(), 4U) << "another skill";
    for (int second = 0; second < 100; ++second)
    {
        TriggerDataControl::SendIntervalTimeEvent(hero, 1);
    }
    // RoundEnd(false) leaves the summons standing; it takes true to clear them.
    BattleEventControl::RoundEnd(false);
    EXPECT_EQ(Summons(), 4U);
    BattleEventControl::RoundEnd(true);
    EXPECT_EQ(Summons(), 0U);
}

TEST_F(ConditionTriggerSummonTest, NewOnesTakeThePlaceOfOldOnesForAWhile)
{
    // SINGLE makes the second hit replace the first summon. The 10 is the stay in seconds: the
    // unit is still there before the tenth tick and gone after it.
    Listen("SKILL_BEGAN_OR_HIT|20100100|501001|1|SINGLE|NOT_ASSOCIATION_GRANTOR|10");
    EXPECT_EQ(Hit(), 1U);
    EXPECT_EQ(Hit(), 1U);
    for (int second = 1; second <= 10; ++second)
    {
        EXPECT_EQ(Summons(), 1U);
        TriggerDataControl::SendIntervalTimeEvent(hero, 1);
    }
    EXPECT_EQ(Summons(), 0U);
    Hit();
    // Once the battle is finished, time no longer removes summons: 20 ticks are twice the stay of
    // 10.
    BattleEventControl::Finish(battle);
    for (int second = 1; second <= 20; ++second)
    {
        TriggerDataControl::SendIntervalTimeEvent(hero, 1);
    }
    EXPECT_EQ(Summons(), 1U) << "they stay for the result";
}

TEST_F(ConditionTriggerSummonTest, DeathsSummon)
{
    Character& second = AddHero();
    Listen("OUR_ROLE_DEAD|501001|1|SINGLE|ASSOCIATION_GRANTOR|-1");
    EXPECT_EQ(Die(monster), 0U);
    EXPECT_EQ(Die(second), 1U);
    EXPECT_EQ(Die(*battle.units.getSummonUnitList(ePlayerCamp::Me).front()), 1U) << "summons don't count";
    EXPECT_EQ(Die(second), 2U);
    // The hero holds the listener, so with ASSOCIATION_GRANTOR his death removes the two that were
    // there, and his own death brings one: 2 - 2 + 1 = 1.
    EXPECT_EQ(Die(hero), 1U) << "his own go, and one comes for him";

    // Destroys the old listener, so the clearing at the end of the round must not depend on it.
    hero.listenerControl = std::make_unique<ListenerControl>();
    BattleEventControl::RoundEnd(true);
    EXPECT_EQ(Summons(), 0U) << "though the listener is gone";

    Listen("ENEMY_ROLE_DEAD_AND_STATUS|FLAG|7|501001|1|MULTI|NOT_ASSOCIATION_GRANTOR|-1");
    // The death of an enemy without the flag brings nobody; the same death with flag 7 does.
    EXPECT_EQ(Die(monster), 0U);
    const RemovalAction flag = monster.statusControl->AddStatus(RoleStatusEnum::FLAG, "7");
    EXPECT_EQ(Die(monster), 1U);
}
