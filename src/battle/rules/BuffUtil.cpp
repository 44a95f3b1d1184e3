/*
 * Grants buffs to a target one at a time, from a list of numbers or from a list of texts; these
 * calls leave the target unchanged.
 */
#include "battle/rules/BuffUtil.h"

namespace BuffUtil
{

void AddBuffToTarget(Character*, Character&, int32_t, int32_t) {}

void AddBuffsToTarget(Character*, Character&, const std::vector<int32_t>&, int32_t) {}

void AddBuffsToTarget(Character*, Character&, const std::vector<std::string>&, int32_t) {}

engine::SceneObject* LoadBuffer(const std::string&)
{
    return {};
}

} // namespace BuffUtil
