/*
 * Checks which unit is chosen as a target from given positions, conditions and statuses. The tests
 * place units around one hero, ask the selector and compare the unit it returns, where null stands
 * for nobody. They cover the choice by distance and depth, units that are passed over, and the
 * changed sides of confused and taunted units.
 */
#include "battle/ai/UnitTargetSelector.h"

#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/units/FightForceControl.h"
#include "support/BattleTest.h"

using namespace UnitTargetSelector;

class UnitTargetSelectorTest : public BattleTest
{
protected:
    Character& AddMonsterAt(float x, float z)
    {
        Character& monster = AddMonster(x);
        // AddMonster takes no depth, so the position is set again with it.
        monster.Owner()->SetPosition({x, 0, z});
        return monster;
    }

    Character& hero = AddHero();
};

TEST_F(UnitTargetSelectorTest, AmongThoseAboutAsNearDepthDecides)
{
    struct Case
    {
        std::vector<std::pair<float, float>> places; // along the axis, and across it
        int found;
    };
    // In the first case 5 and 5.6 count as equally near, and a depth of 2 beats 3; 7 is too far
    // for its depth of 0 to matter. With depths of 2 and -2 the first one wins, so the sign is
    // ignored and a tie goes to the earlier unit. The index -1 stands for no target.
    for (const Case& test : {Case{{{5, 3}, {5.6f, -2}, {7, 0}}, 1},
                             {{{5.6f, 3}, {5, 2}, {4.7f, 1}}, 2},
                             {{{5.6f, 0}, {5, 0}, {4.5f, 9}}, 2}, // clearly the nearest
                             {{{5, 2}, {5, -2}}, 0},
                             {{{-6, 0}, {5, 4}}, 1},
                             {{}, -1}})
    {
        UnitList monsters;
        for (const auto& [x, z] : test.places)
        {
            monsters.push_back(&AddMonsterAt(x, z));
        }
        Character* expected = test.found < 0 ? nullptr : monsters[static_cast<size_t>(test.found)];
        EXPECT_EQ(FindViewRangeNearestTarget(hero), expected) << testing::PrintToString(test.places);
        for (Character* monster : monsters)
        {
            // Otherwise the monsters of this case would be targets in the next.
            monster->DestroyUnit();
        }
    }
}

TEST_F(UnitTargetSelectorTest, SomeArePassedOver)
{
    Character& first = AddMonsterAt(5, 1);
    Character& second = AddMonsterAt(5, 2);
    const Condition isFirst = [&](const Character& unit) { return &unit == &first; };
    EXPECT_EQ(FindViewRangeNearestTarget(hero, isFirst), &second);
    // The condition names those to pass over. If it covers everyone while several could be
    // attacked, nobody is found.
    EXPECT_EQ(FindViewRangeNearestTarget(hero, [](const Character&) { return true; }), nullptr);
    battle.statusPool.SetAttackable(second, false);
    // With a single attackable unit left, the condition no longer counts.
    EXPECT_EQ(FindViewRangeNearestTarget(hero, isFirst), &first) << "there is no choice";

    first.fightForceControl->Clean();
    EXPECT_EQ(FindViewRangeNearestTarget(hero), nullptr);
    // The second monster can't be attacked but still lives, so there is no target and yet an
    // enemy.
    EXPECT_TRUE(HasMoreEnemy(hero));
    second.fightForceControl->Clean();
    EXPECT_FALSE(HasMoreEnemy(hero));
}

TEST_F(UnitTargetSelectorTest, ConfusedUnitsFightTheirOwnSideAndTauntedOnesThemselves)
{
    Character& monster = AddMonster(1);
    Character& summon = AddUnit(ePlayerCamp::Me, ePlayerType::SUMMON_NORMAL, 2);
    Character& ally = AddHero(8);
    const RemovalAction confusion = hero.statusControl->AddStatus(RoleStatusEnum::PUZZLE);
    // The summon at 2 is nearer than the ally at 8, but a confused hero passes it over.
    EXPECT_EQ(FindLaughedBuffTarget(hero), &ally);
    const RemovalAction taunt = hero.statusControl->AddStatus(RoleStatusEnum::LAUGHED);
    // Both statuses are on him now, and the taunt outweighs the confusion.
    EXPECT_EQ(FindLaughedBuffTarget(hero), &hero);
    taunt();
    confusion();
    EXPECT_EQ(FindLaughedBuffTarget(hero), &monster);
    EXPECT_EQ(FindLaughedBuffTarget(monster), &hero);
    hero.fightForceControl->Clean();
    // For an enemy that isn't confused a summon is a target like others, and here it is nearer
    // than the ally.
    EXPECT_EQ(FindLaughedBuffTarget(monster), &summon);
}
