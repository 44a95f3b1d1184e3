/*
 * Checks buffs that take something from the monster: life, energy, other buffs, gold or its last
 * breath. Each test sets up the fixture's row or the unit's sheet, gives the buff and steps time
 * only where the effect needs it. Gold is watched through battle hooks, as it leaves no trace on
 * the unit.
 */
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/DefaultDamageMode.h"
#include "battle_rules/BuffTest.h"

class LossBuffsTest : public BuffTest
{
};

TEST_F(LossBuffsTest, LifeAndEnergyGoAtEveryTick)
{
    battle.damageMode.SetMode(std::make_unique<DefaultDamageMode>());
    row.LoopTick = 1;
    // Two stacks of 60 make 120 a tick. The first tick comes at once and the second after a
    // second, so 1.5 seconds cost 240.
    Give(eBuffType::REDUCE_HP, "60", 2);
    StepFor(1.5f);
    EXPECT_EQ(monster.Force().curLife, 1000 - 2 * 120);
    EXPECT_EQ(hero.m_DamageValue, 240) << "as if he had hit";
    Take(monster);
    monster.fightForceControl->SetSp(500);
    Give(eBuffType::REDUCE_SP, "60", 2);
    EXPECT_EQ(monster.Force().curEnergy, 380);
}

TEST_F(LossBuffsTest, BuffsOfItsGroupsGo)
{
    row.Group = 4;
    // The value is a mask of group bits. The buff itself is in group 4: 3 & 4 is 0, so it stays,
    // while 6 & 4 is not, so it removes itself.
    Give(eBuffType::PURE, "3");
    Step();
    EXPECT_FALSE(monster.m_BuffMgr->IsEmpty());
    Take(monster);
    Give(eBuffType::PURE, "6");
    StepFor(0.5f);
    EXPECT_TRUE(monster.m_BuffMgr->IsEmpty()) << "it matches itself";
}

TEST_F(LossBuffsTest, GoldIsTakenBackByShareOrByPiece)
{
    float share = 0;
    int32_t pieces = 0;
    BattleHooks& hooks = BattleHooks::Instance();
    hooks.reduceDropShare = [&](int32_t, int32_t item, float part) { share = item == 1 ? part : 0; };
    hooks.reduceDrop = [&](int32_t, int32_t item, int32_t count) { pieces = item == 1 ? count : 0; };
    Give(eBuffType::VampireGold, "0.1|0.3");
    EXPECT_TRUE(share >= 0.1f && share <= 0.3f) << share;
    EXPECT_EQ(pieces, 0);
    Take(monster);
    Give(eBuffType::VampireGold, "5|8");
    EXPECT_TRUE(pieces >= 5 && pieces <= 8) << pieces;
}

TEST_F(LossBuffsTest, TheWeakDieWhenItTakesHold)
{
    monster.Force().life = 10000;
    monster.fightForceControl->SetHp(1500);
    // Both limits must hold at the moment of giving: at most 1000 points and at most 20% of full
    // life. 1500 of 10000 is 15% but too many points, 900 of 2000 is 45%, and 400 of 2000 is
    // exactly 20% and kills.
    Give(eBuffType::CullingBlade, "1000|20");
    EXPECT_FALSE(monster.IsDie()) << "too much life";
    monster.fightForceControl->SetHp(900);
    Step();
    EXPECT_FALSE(monster.IsDie()) << "it has missed its moment";
    Take(monster);
    monster.Force().life = 2000;
    monster.fightForceControl->SetHp(900);
    Give(eBuffType::CullingBlade, "1000|20");
    EXPECT_FALSE(monster.IsDie()) << "too large a share";
    Take(monster);
    monster.fightForceControl->SetHp(400);
    Give(eBuffType::CullingBlade, "1000|20");
    EXPECT_TRUE(monster.IsDie());
}
