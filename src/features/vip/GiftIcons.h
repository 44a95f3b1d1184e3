#pragma once

#include <string>
#include <vector>

namespace engine
{
class LayoutContainer;
}

struct TagItemInfo;

/// Fills a list with these items, in place of what it held. A press tells about each.
void ShowItemIcons(engine::LayoutContainer& list, const std::vector<TagItemInfo>& items, float scale = 1);
/// The same with those of a gift of the common gift table.
void ShowGiftIcons(engine::LayoutContainer& list, const std::string& giftId, float scale = 1);
