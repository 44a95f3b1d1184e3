/*
 * Shared helpers of the listener kinds: they parse trigger names, choose units and hand out buffs.
 * The parser yields an empty list and the parameter is zero.
 */
#include "battle/rules/ListenerUtil.h"

namespace ListenerUtil
{

std::vector<eTriggerDataType> StringParseToEnumList(std::string_view)
{
    return {};
}

float GetBufferTargetParam(const CONFIG_battle::ListenerCfg&)
{
    return {};
}

UnitList GetBufferTargets(Character&, Character*, const CONFIG_battle::ListenerCfg&)
{
    return {};
}

// The action is not called, so what it captures is left untouched.
void ListenerTrigger(Character&, Character*, const CONFIG_battle::ListenerCfg&,
                     const std::function<void(Character& attacker, Character& unit)>&)
{
}

void ListenerTriggerBuffs(const TriggerDataEvent&, const CONFIG_battle::ListenerCfg&, const std::vector<int32_t>&,
                          int32_t)
{
}

// Stacks stay as they are, whatever count is asked for.
void AdjustBufferCount(int32_t, Character&, Character&, const std::vector<int32_t>&, int32_t) {}

} // namespace ListenerUtil
