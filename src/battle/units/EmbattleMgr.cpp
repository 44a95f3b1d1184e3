/*
 * Takes requests to place players, heroes, enemies and NPCs before a fight, and leaves every unit
 * where it stands. The unit lists, offsets and coordinates passed in are not read, so the order of
 * the calls makes no difference.
 */
#include "battle/units/EmbattleMgr.h"

void EmbattleMgr::EmbattleUnitPosition(const UnitList&, float, float) {}

void EmbattleMgr::EmbattleMainPlayer(Character*, BattleOffset) {}

void EmbattleMgr::EmbattleHeroList(const Character*, const UnitList&, std::vector<BattleOffset>) {}

void EmbattleMgr::EmbattlePlayerPosition() {}

void EmbattleMgr::EmbattleOurTeamPositionWithOffset(engine::Vec3) {}

void EmbattleMgr::EmbattleUnitWithOffset(const UnitList&, engine::Vec3) {}

void EmbattleMgr::EmbattleEnemyPosition() {}

void EmbattleMgr::EmbattleNpc(Character&, float, float) {}

void EmbattleMgr::EmbattlePvPEnemy() {}

void EmbattleMgr::moveAllPVPUnit(engine::Vec3) {}

void EmbattleMgr::EmbattleServerPVP() {}

void EmbattleMgr::EmbattleLocalPVP() {}

// Returns a value-initialised BattleOffset whatever the two coordinates are.
BattleOffset EmbattleMgr::getBattleOffSet(float, float)
{
    return {};
}

void EmbattleMgr::Place(Character&, BattleOffset) {}
