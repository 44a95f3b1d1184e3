#pragma once

#include <string>

namespace engine
{
class LayoutContainer;
}

/// Fills a list with the items of a gift of the common gift table, in place of what it held. A press tells about each.
void ShowGiftIcons(engine::LayoutContainer& list, const std::string& giftId, float scale = 1);
