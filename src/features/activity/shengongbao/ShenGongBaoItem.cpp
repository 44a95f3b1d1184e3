/*
 * Finds the next gift to take and the activity that runs, the first in the list.
 */
#include "activity/shengongbao/ShenGongBaoItem.h"

#include "activity/centre/ActivityRows.h"

#include <algorithm>

ShenGongBaoItem::SubItem ShenGongBaoItem::GetNextSubItem() const
{
    auto open = WithRow(subItemList);
    std::erase_if(open, [](const SubItem& step) { return step->isGet; });
    // Ids compare as text, so "10" comes before "9".
    const auto next = std::ranges::min_element(open, {}, &ShenGongBaoSubItem::cfgId);
    return next == open.end() ? nullptr : *next;
}

ShenGongBaoHolder::Pointer ShenGongBaoHolder::GetItem()
{
    const auto& items = GetItemList();
    return items.empty() ? m_nothing : items.front();
}
