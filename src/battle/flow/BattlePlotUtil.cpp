/*
 * These plot helpers ignore their arguments, change nothing in the battle and return false.
 */
#include "battle/flow/BattlePlotUtil.h"

namespace BattlePlotUtil
{

bool FullCharacterEnergy(int32_t, ePlayerCamp)
{
    return {};
}

bool FullMagicEnergy()
{
    return {};
}

bool ForceDoSkill(int32_t, const std::string&, ePlayerCamp)
{
    return {};
}

} // namespace BattlePlotUtil
