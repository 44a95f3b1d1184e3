#pragma once

#include "battle/Battle.h"
#include "battle/units/Character.h"
#include "support/ViewTest.h"

/// The client with its real content, and a battle without scene and flow: units stand where the test puts them, and do
/// what it says.
class BattleTest : public ViewTest
{
protected:
    BattleTest() : battle(Battle::Begin()) {}
    ~BattleTest() override { Battle::Current().End(); } // the test may have begun another one

    /// A unit on the field, with a model of this id but without animations: 1000 of 1000 life, 0 of 1000 energy, a
    /// body of radius 1 and a reach of 2.
    Character& AddUnit(ePlayerCamp camp, ePlayerType type, float x = 0, int32_t modelId = 201001);
    Character& AddHero(float x = 0) { return AddUnit(ePlayerCamp::Me, ePlayerType::HIRE, x); }
    Character& AddMonster(float x = 0) { return AddUnit(ePlayerCamp::Enemy, ePlayerType::MONSTER, x, 301001); }

    Battle& battle;
};
