#pragma once

#include "battle/units/UnitList.h"

#include <memory>
#include <string_view>
#include <vector>

namespace CONFIG_battle
{
struct skillEffect;
}
namespace engine
{
class SceneObject;
}
class BaseEffect;

namespace EffectHelper
{
/// Those that haven't ended.
UnitList StillThere(const UnitRefs& units);
/// Between the middles of two bodies that touch.
float GetUnitDistance(const Character& source, const Character& target);
/// Tells the object's events to which stage they belong.
void SetExtraScriptAttribute(const std::shared_ptr<BaseEffect>& effect, engine::SceneObject& object);
/// Also when it is blank.
bool IsNullOrEmpty(std::string_view text);
/// The time before each shot; empty for a single one.
std::vector<float> GetIntervalTime(const CONFIG_battle::skillEffect& row);
} // namespace EffectHelper
