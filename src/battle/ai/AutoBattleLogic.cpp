/*
 * Automatic battle switch by number; the setter is empty and the getter answers false.
 */
#include "battle/ai/AutoBattleLogic.h"

namespace AutoBattleLogic
{

void SetAutoBattle(int32_t, bool) {}

bool GetAutoBattle(int32_t)
{
    return {};
}

} // namespace AutoBattleLogic
