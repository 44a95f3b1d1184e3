/*
 * Checks how buffs and statuses act on the calculation of a hit. Buffs of the attacker change the
 * two FightForce sheets before the damage is worked out, and status events of the target change
 * the finished damage. Hooks, status events and statuses are each added with a RemovalAction,
 * which takes back just that one addition when it is called. Dropping the action without calling
 * it leaves the addition in force, which the tests rely on.
 */
#include "battle/rules/BuffLogicControl.h"

#include "battle/rules/BuffMgr.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/units/FightForce.h"
#include "support/BattleTest.h"

class BuffLogicControlTest : public BattleTest
{
protected:
    /// What a buff of the hero answers to his hits.
    RemovalAction Hook(eBuffType type, double answer)
    {
        return hero.m_BuffMgr->CalculateControl().Add(type, [answer](double) { return answer; });
    }

    Character& hero = AddHero();
    Character& monster = AddMonster();
};

TEST_F(BuffLogicControlTest, BuffsOfTheAttackerChangeTheSheetsOfAHit)
{
    Hook(eBuffType::CRITICAL, 3000);
    Hook(eBuffType::CRITICAL, 5000);
    Hook(eBuffType::EXTERN_ATTACK, 400);
    Hook(eBuffType::EXTERN_ATTACK, 100);
    Hook(eBuffType::PER_REDUCE_PDEFENCE, 0.1);
    Hook(eBuffType::PER_REDUCE_PDEFENCE, 0.1);
    Hook(eBuffType::PER_REDUCE_MDEFENCE, 0.5);
    const RemovalAction ended = Hook(eBuffType::EXTERN_ATTACK, 7000);
    // Called twice on purpose: the second call must do nothing, and the 400 and 100 of the same
    // type must stay.
    ended();
    ended();

    FightForce attacker;
    FightForce target;
    target.toughness = 10;
    target.physiqueDef = 1000;
    target.spiritDef = 999;
    BuffLogicControl::OnBuffAddonBeforeAttackCalculate(hero, attacker, target);
    // How several answers combine depends on the type. Two criticals of 3000 and 5000 give 5000,
    // not 8000, while the attacks add up to 400 + 100 = 500.
    EXPECT_EQ(attacker.critical, 5000);
    EXPECT_EQ(attacker.attackHurt, 500);
    EXPECT_EQ(target.toughness, 0);
    // Reductions are applied one after the other: 1000 * 0.9 * 0.9 = 810, where a sum of both
    // would leave 800.
    EXPECT_EQ(target.physiqueDef, 810);
    // Half of 999 is 499.5, which is rounded to 500 and not cut to 499.
    EXPECT_EQ(target.spiritDef, 500);
}

TEST_F(BuffLogicControlTest, BuffsOfTheTargetTakeFromTheDamageOneKindAfterTheOther)
{
    EXPECT_EQ(BuffLogicControl::OnBuffAddonAfterAttackCalculate(hero, monster, 100), 100);
    const auto shield = [&](float strength)
    {
        return monster.AddStatusEvent(StatusEventType::DAMAGE_SHIELD,
                                      [&, strength](const StatusEventArgs& hit) -> std::optional<float>
                                      {
                                          EXPECT_EQ(hit.attacker, &hero);
                                          return hit.damage - strength;
                                      });
    };
    monster.AddStatusEvent(StatusEventType::DAMAGE_PER_HURT,
                           [](const StatusEventArgs& hit) -> std::optional<float> { return hit.damage / 2; });
    shield(5);
    const RemovalAction last = shield(10);
    // The percentage comes before the shield: 100 / 2 - 10 = 40, where the other order would give
    // 45. The shield of 5 is passed over while the later one is there.
    EXPECT_EQ(BuffLogicControl::OnBuffAddonAfterAttackCalculate(hero, monster, 100), 40) << "the last shield counts";
    last();
    // With the later shield withdrawn the earlier one counts again: 50 - 5 = 45.
    EXPECT_EQ(BuffLogicControl::OnBuffAddonAfterAttackCalculate(hero, monster, 100), 45);
    // Removes by type, so the shield of 5 goes without its own action, and the halving stays.
    monster.RemoveStatusEvent(StatusEventType::DAMAGE_SHIELD);
    EXPECT_EQ(BuffLogicControl::OnBuffAddonAfterAttackCalculate(hero, monster, 100), 50);
}

TEST_F(BuffLogicControlTest, AStatusHoldsAsLongAsOneOfItsCauses)
{
    RoleStatusControl& status = *hero.statusControl;
    const RemovalAction first = status.AddStatus(RoleStatusEnum::DIZZY, "a");
    const RemovalAction second = status.AddStatus(RoleStatusEnum::DIZZY, "b");
    const RemovalAction other = status.AddStatus(RoleStatusEnum::FLAG);
    first();
    // A second call must not take away the cause "b", which still holds the unit dizzy.
    first();
    EXPECT_TRUE(status.IsDizzy());
    ASSERT_EQ(status.GetStatusList(RoleStatusEnum::DIZZY).size(), 1U);
    EXPECT_EQ(status.GetStatusList(RoleStatusEnum::DIZZY)[0].param, "b");
    second();
    EXPECT_FALSE(status.IsDizzy());
    EXPECT_TRUE(status.IsContainStatus(RoleStatusEnum::FLAG));
}
