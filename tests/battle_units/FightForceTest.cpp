/*
 * Checks two calculations of the sheet itself: the factor of attack speed and the gauge of the
 * magic weapon.
 */
#include "battle/units/FightForce.h"

#include "tables/items/ItemCfg.h"

#include <gtest/gtest.h>

TEST(FightForce, AttackSpeedCountsWithinBounds)
{
    FightForce sheet;
    sheet.life = sheet.energy = 1;
    // The factor 1 + speed / 3000 is held between 0.2 and 5: 20000 would give about 7.7, and -5000
    // less than 0.
    for (const auto& [speed, factor] : {std::pair(3000.0f, 2.0f), {20000.0f, 5.0f}, {-5000.0f, 0.2f}})
    {
        sheet.attackSpeed = speed;
        sheet.CalcuPercent();
        EXPECT_FLOAT_EQ(sheet.NormalAttackSpeedFactor, factor) << speed;
    }
}

TEST(FightForce, AMagicWeaponFillsItsGauge)
{
    const auto weapon = std::make_shared<MagicCfg>();
    weapon->energyReceive = 50;
    weapon->struckEnergy = 100;
    weapon->initialEnergy = 300;

    FightForce sheet;
    sheet.SetMagic(weapon, 0.5f);
    EXPECT_EQ(sheet.FightForceMagicCfg, weapon);
    EXPECT_EQ(sheet.MagicPercent, 0) << "it has no gauge";

    sheet.SetMagicState(true);
    // A negative share means that none was saved, so the weapon's initial energy counts: 300 of
    // 1000 is 0.3. A share of 0 or more is taken as it is, up to 1.
    sheet.SetMagic(weapon, -1);
    EXPECT_FLOAT_EQ(sheet.MagicDeltaValue, 0.05f);
    EXPECT_FLOAT_EQ(sheet.MagicReceiveValue, 0.1f);
    EXPECT_FLOAT_EQ(sheet.MagicPercent, 0.3f);
    sheet.SetMagic(weapon, 1.7f);
    EXPECT_EQ(sheet.MagicPercent, 1);
}
