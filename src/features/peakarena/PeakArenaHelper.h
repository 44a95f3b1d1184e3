#pragma once

#include <cstdint>
#include <vector>

namespace engine
{
class SceneObject;
}

/// What the main window's button does.
enum class PeakArenaOperateState : int32_t
{
    Challenge = 0,
    ResetCD = 1,
    BuyMoreTimes = 2,
};

namespace PeakArenaHelper
{
PeakArenaOperateState GetOperateState(int32_t cdTime, int32_t remainCount);
/// Each child becomes the mark of a battle, true for a won one; those left over are hidden.
void UpdateSpriteGrid(engine::SceneObject* grid, const std::vector<bool>& results);
} // namespace PeakArenaHelper
