#pragma once

#include "playerdata/TagItemInfo.h"
#include "util/ViewID.h"

#include <vector>

namespace engine
{
class SceneObject;
}

namespace RewardCells
{
/// Shows rewards as the cells of a grid or table of this view, or in a row where the object is neither, and hides cells
/// left over. A press on one tells about its item.
void Show(engine::SceneObject& container, const std::vector<TagItemInfo>& rewards, ViewID view, float scale = 1);
} // namespace RewardCells
