/*
 * Checks what reading an army from JSON makes of absent fields and of text that holds no army:
 * null for absent objects, fixed values for plain fields, and null instead of an army.
 */
#include "lineup/ArmyInfo.h"

#include <gtest/gtest.h>

TEST(ArmyInfo, WhatAnArmyDoesNotSayHasItsDefault)
{
    const auto army = ArmyInfo::fromJson(R"({"playerName":"少侠","armyMagic":{"modelId":602001,"level":3},
        "heroList":[{"roleBaseInfo":{"id":"h1","modeId":201001,"starLevel":2},"position":4}]})");
    ASSERT_TRUE(army);
    EXPECT_EQ(army->playerName, "少侠");
    EXPECT_FALSE(army->player);
    EXPECT_FALSE(army->armyFashion);
    EXPECT_EQ(army->armyMagic->magicPer, -1);

    ASSERT_EQ(army->heroList.size(), 1u);
    const ArmyHero& hero = *army->heroList[0];
    // modeId 201001 and starLevel 2 join to 201001_2.
    EXPECT_EQ(hero.roleBaseInfo->TemplateId(), "201001_2");
    EXPECT_EQ(hero.position, 4);
    EXPECT_FALSE(hero.isPlayer);
    EXPECT_FALSE(hero.curAttrData);
    EXPECT_EQ(hero.PositionOffset().x, 0);
}

TEST(ArmyInfo, WhatIsNoArmyIsNone)
{
    EXPECT_FALSE(ArmyInfo::fromJson("nothing"));
    EXPECT_FALSE(ArmyInfo::fromJson(""));
}
