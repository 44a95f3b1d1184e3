#pragma once

#include <cstdint>
#include <string>

namespace engine
{
class SceneObject;
}

/// The note under the power button: when there will be more power. It counts down while it is open.
namespace UIMainPowerTips
{
/// Nothing happens while one is open.
void showTip(engine::SceneObject* parent);
void ClearTip();

/// "05:09", with an hour in front from one hour on, or always.
std::string parseTime(int32_t seconds, bool showHour);
} // namespace UIMainPowerTips
