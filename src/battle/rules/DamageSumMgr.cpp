/*
 * Accepts a unit or its role data for the damage sums and adds nothing.
 */
#include "battle/rules/DamageSumMgr.h"

void DamageSumMgr::AddCharacterDamageValue(const Character&, bool) {}

void DamageSumMgr::AddCharacterDamageValue(const BattleRoleData&, ePlayerCamp, ePlayerType) {}
