/*
 * Checks the lists that PlayerMgr keeps of the units in a battle, and the questions answered from
 * them: who stands with whom, who can be a target, who has fallen. Dying and leaving are two
 * things here: Kill just empties the life and the unit stays listed, while RemoveUnit takes it off
 * the list. Units are told apart by their x, so most tests give each a place of its own.
 */
#include "battle/units/PlayerMgr.h"

#include "battle/units/FightForceControl.h"
#include "support/BattleTest.h"

#include <algorithm>

class PlayerMgrTest : public BattleTest
{
protected:
    static void Kill(const Character& unit) { unit.fightForceControl->SetHp(0); }
    /// Their places on the axis.
    static std::vector<float> Places(const UnitList& units)
    {
        std::vector<float> places;
        std::ranges::transform(units, std::back_inserter(places),
                               [](const Character* unit) { return unit->Position().x; });
        return places;
    }
    using PlaceList = std::vector<float>;

    PlayerMgr& units = battle.units;
};

TEST_F(PlayerMgrTest, SummonsStandByTheirSideWhereTheyAreAskedFor)
{
    Character& hero = AddHero(1);
    const Character& monster = AddMonster(10);
    AddUnit(ePlayerCamp::Enemy, ePlayerType::SUMMON_NORMAL, 11);
    AddUnit(ePlayerCamp::Me, ePlayerType::SUMMON_NORMAL, 2);
    const Character& stranger = AddUnit(ePlayerCamp::Other, ePlayerType::SUMMON_ANIMAL, 5);

    EXPECT_EQ(Places(units.GetAllUnitList()), (PlaceList{1, 10, 11, 2, 5}));
    // The flag asks for summons too. Without it the stranger below finds the hero at 1 but not the
    // summon at 2.
    EXPECT_EQ(Places(units.GetAllianceUnitList(hero, true)), (PlaceList{1, 2}));
    EXPECT_EQ(Places(units.GetOpposeUnitList(hero, true)), (PlaceList{10, 11}));
    // Camp Other opposes our side and not the monsters, yet it isn't among the hero's opponents
    // above.
    EXPECT_EQ(Places(units.GetOpposeUnitList(stranger, false)), (PlaceList{1}));

    Kill(monster);
    EXPECT_TRUE(units.IsAllianceAllDie(ePlayerCamp::Enemy)) << "summons don't hold the field";
    EXPECT_FALSE(units.OpposeAllDie(hero)) << "but they can be fought";
}

TEST_F(PlayerMgrTest, TargetsComeInTheOrderAskedForAndAtLeastOne)
{
    for (const float x : {10, 12, 14})
    {
        AddMonster(x);
    }
    Kill(*units.GetMonsterList()[1]);
    AddUnit(ePlayerCamp::Enemy, ePlayerType::SUMMON_NORMAL, 16);
    const auto farthest = [](const Character& a, const Character& b) { return a.Position().x > b.Position().x; };

    // Three are asked for, but the dead one at 12 and the summon at 16 don't count here. Asking
    // for 0 still gives one, unless nobody is alive.
    EXPECT_EQ(Places(units.GetAliveTargetsWithCamp(ePlayerCamp::Enemy, 3, farthest)), (PlaceList{14, 10}));
    EXPECT_EQ(Places(units.GetAliveTargetsWithCamp(ePlayerCamp::Enemy, 0, farthest)), (PlaceList{14}));
    // This query takes the dead and the summons as well, so the first three of 16, 14, 12 and 10
    // come back.
    EXPECT_EQ(Places(units.GetTargetsWithCamp(ePlayerCamp::Enemy, 3, farthest, {})), (PlaceList{16, 14, 12}));
    EXPECT_TRUE(units.GetAliveTargetsWithCamp(ePlayerCamp::Me, 1, farthest).empty());
}

TEST_F(PlayerMgrTest, WhoFallsIsCountedUntilHeRises)
{
    Character& hero = AddHero(1);
    Character& assist = AddUnit(ePlayerCamp::Me, ePlayerType::HIRE_ASSIST, 2);
    units.RemoveUnit(hero);
    units.RemoveUnit(assist);
    units.RemoveUnit(AddMonster(10));
    // Neither the assistant nor the monster is counted, so reviving the assistant mustn't lower
    // the number either.
    EXPECT_EQ(units.PlayerDeadCount(), 1);
    EXPECT_TRUE(units.GetAllUnitList().empty());

    units.ReviveUnit(assist);
    units.ReviveUnit(hero);
    EXPECT_EQ(units.PlayerDeadCount(), 0);
    // Who is revived joins at the end, so the order is now that of the revivals.
    EXPECT_EQ(Places(units.GetAllUnitList()), (PlaceList{2, 1}));
}

TEST_F(PlayerMgrTest, TheRearmostOfThePlayersUnitsIsAliveAndSeen)
{
    Kill(AddHero(1));
    AddHero(2).Hide();
    AddHero(5);
    const Character& last = AddHero(5);
    AddHero(7);
    // The unit at 1 is dead and the one at 2 hidden. Of the two at 5 the later one wins.
    EXPECT_EQ(units.GetMinXPlayer(), &last);
}

TEST_F(PlayerMgrTest, BetweenRoundsThePlayersUnitsRecover)
{
    const auto hurt = [](Character& unit)
    {
        unit.Force().curLife = 100;
        unit.Force().lifeReceive = 50;
        unit.Force().energyReceive = 20;
        return &unit;
    };
    const Character* hero = hurt(AddHero());
    const Character* monster = hurt(AddMonster());
    const Character* fallen = hurt(AddHero());
    // Must come after hurt, which sets the life to 100.
    Kill(*fallen);

    units.OnRoundEnd();
    EXPECT_EQ(hero->Force().curLife, 100) << "no round has begun";
    battle.info.CurrentRound = 1;
    units.OnRoundEnd();
    EXPECT_EQ(hero->Force().curLife, 150);
    EXPECT_EQ(hero->Force().curEnergy, 20);
    EXPECT_EQ(monster->Force().curLife, 100);
    // Recovery passes over the dead; the 50 would otherwise bring him back to life.
    EXPECT_EQ(fallen->Force().curLife, 0);
}
