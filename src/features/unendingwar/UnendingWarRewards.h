#pragma once

#include "playerdata/TagItemInfo.h"
#include "util/ViewID.h"

#include <vector>

namespace engine
{
class LayoutContainer;
}

namespace UnendingWarRewards
{
/// Shows rewards as the cells "Part_RewardItem_0" and on of a view's grid or table, and hides those left over.
void Show(engine::LayoutContainer& container, const std::vector<TagItemInfo>& rewards, ViewID view, bool hasTips = true,
          float scale = 1);
} // namespace UnendingWarRewards
