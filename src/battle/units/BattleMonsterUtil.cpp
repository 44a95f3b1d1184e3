/*
 * Leaves the unit's skills as they are and accepts a null monster config.
 */
#include "battle/units/BattleMonsterUtil.h"

namespace BattleMonsterUtil
{

void InitSkill(Character&, const CONFIG_battle::Monster*) {}

} // namespace BattleMonsterUtil
