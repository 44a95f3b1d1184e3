#pragma once

#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <vector>

namespace engine
{
class LayoutContainer;
class SceneObject;
} // namespace engine

/// Items as the dungeon's windows show them: a press tells about each.
namespace GroupCopyItemIcons
{
/// What a message lists.
template <class Structs>
std::vector<TagItemInfo> ItemsOf(const Structs& structs)
{
    std::vector<TagItemInfo> items;
    for (const auto& item : structs)
    {
        items.push_back({.itemID = item.itemid(), .itemNum = item.count()});
    }
    return items;
}
/// In a holder that has room for one.
void ShowOne(engine::SceneObject& holder, int32_t item, float scale = 1);
/// In a grid or table, with their counts.
void ShowAll(engine::LayoutContainer* list, const std::vector<TagItemInfo>& items);
} // namespace GroupCopyItemIcons
