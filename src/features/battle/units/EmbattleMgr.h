#pragma once

#include "battle/units/EmbattleControl.h"
#include "battle/units/UnitList.h"
#include "engine/base/Math.h"

#include <vector>

class Battle;

/// Puts teams in their places.
class EmbattleMgr
{
public:
    explicit EmbattleMgr(Battle& battle) : m_battle(battle) {}

    float TeamLength = 0;          // of the team placed last, along the axis
    float FrontUnitRadius = 0;     // of its foremost unit
    bool m_inManShowSpace = false; // a unit is away to where its skill is shown

    /// By the units' rows and positions; the main role takes the first place.
    void EmbattleUnitPosition(UnitList units, float startX, float startZ);
    void EmbattleMainPlayer(Character* player, BattleOffset offset);
    void EmbattleHeroList(const Character* player, const UnitList& heroes, std::vector<BattleOffset> offsets);

    /// The player's team, where the camera has its entrance.
    void EmbattlePlayerPosition();
    void EmbattleOurTeamPositionWithOffset(engine::Vec3 offset);
    void EmbattleUnitWithOffset(const UnitList& units, engine::Vec3 offset);
    /// Each enemy on its own place.
    void EmbattleEnemyPosition();
    void EmbattleNpc(Character& monster, float x, float z);
    /// A lineup like the player's, looking at him.
    void EmbattlePvPEnemy();
    void moveAllPVPUnit(engine::Vec3 offset);

    // Both armies, with one that the server sends and with monsters.
    void EmbattleServerPVP();
    void EmbattleLocalPVP();

    static BattleOffset getBattleOffSet(float x, float z);

private:
    void Place(Character& unit, BattleOffset offset);

    Battle& m_battle;
    float m_preXP = 0; // of the foremost unit
};
