/*
 * Checks the reach of an attack, the distance between two units and who may be hit.
 */
#include "battle/units/CharacterUtil.h"

#include "battle/units/BattleUtil.h"
#include "battle/units/FightForceControl.h"
#include "support/BattleTest.h"

class CharacterUtilTest : public BattleTest
{
};

TEST_F(CharacterUtilTest, ReachGoesAlongTheAxisAndDistanceFromBodyToBody)
{
    Character& hero = AddHero();
    Character& monster = AddMonster(2.9f);
    // The 4 along z doesn't count for reach: the straight distance is above 4.9, yet 2.9 along x
    // is near enough and 3 isn't.
    monster.Owner()->SetPosition({2.9f, 0, 4});
    EXPECT_TRUE(CharacterUtil::IsInAttackRange(hero, &monster));
    monster.Owner()->SetPosition({3, 0, 4});
    EXPECT_FALSE(CharacterUtil::IsInAttackRange(hero, &monster));
    EXPECT_FALSE(CharacterUtil::IsInAttackRange(hero, nullptr));

    // The straight distance is 5, from 3 along x and 4 along z, and the two radii take 2 off it.
    // Where the bodies overlap, the result stops at 0.
    EXPECT_FLOAT_EQ(BattleUtil::GetCharacterDistance(&hero, &monster), 3);
    monster.Owner()->SetPosition({1, 0, 0});
    EXPECT_EQ(BattleUtil::GetCharacterDistance(&hero, &monster), 0);
    // The result has the x of the second point and the y and z of the first.
    EXPECT_EQ(BattleUtil::GetXAxisDistance({1, 2, 3}, {7, 8, 9}), engine::Vec3(7, 2, 3));
}

TEST_F(CharacterUtilTest, OnlyTheLivingWithLivingOpponentsCanBeHit)
{
    Character& hero = AddHero();
    Character& monster = AddMonster();
    EXPECT_TRUE(CharacterUtil::CanBeAttacked(monster, hero, nullptr));
    monster.fightForceControl->SetHp(0);
    EXPECT_FALSE(CharacterUtil::CanBeAttacked(monster, hero, nullptr));
    EXPECT_FALSE(CharacterUtil::CanBeAttacked(hero, monster, nullptr)) << "the fight is over";
}
