/*
 * Free helpers without state, which answer with zero values: distance 0, false for the string
 * check and an empty list of intervals.
 */
#include "battle/skills/EffectHelper.h"

namespace EffectHelper
{

float GetUnitDistance(const Character&, const Character&)
{
    return {};
}

void SetExtraScriptAttribute(const std::shared_ptr<BaseEffect>&, engine::SceneObject&) {}

bool IsNullOrEmpty(std::string_view)
{
    return {};
}

std::vector<float> GetIntervalTime(const CONFIG_battle::skillEffect&)
{
    return {};
}

} // namespace EffectHelper
