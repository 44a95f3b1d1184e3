/*
 * Joins the month card table with the synced records. Items are made from the table's keys, so
 * they exist without any record, and each call of GetItemList copies the synced cards into them
 * before it picks the open ones.
 */
#include "activity/monthcard/ActivityTimeCardTypeItem.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"

#include <algorithm>
#include <iterator>

namespace
{

/// The first of this type; none without one.
template <class List>
typename List::value_type FirstCard(const List& cards, MonthCardType type)
{
    const auto found = std::ranges::find_if(cards, [type](const auto& card) { return card->timeCardType == type; });
    return found == cards.end() ? nullptr : *found;
}

} // namespace

bool ActivityTimeCardTypeItem::Open() const
{
    const Row row = Cfg();
    return row && GameData::MainRole()->Level() >= row->levelLimit;
}

ActivityTimeCardTypeItem::Card ActivityTimeCardTypeItem::GetCfgOf(MonthCardType type)
{
    return FirstCard(ActivityTimeCardSubItemCfgHelper::Instance().GetAllCfg(), type);
}

ActivityTimeCardTypeItem::SubItem ActivityTimeCardTypeItem::GetItemOf(MonthCardType type) const
{
    return FirstCard(subItemList, type);
}

bool ActivityTimeCardTypeItem::HasAllDays(const ActivityTimeCardTypeSubItemCfg& card) const
{
    const SubItem own = GetItemOf(card.timeCardType);
    // A player without the card has no days of it, so the limit isn't reached.
    return own && own->dayLeft >= card.daysLimit;
}

ActivityTimecardTypeItemHolder::List ActivityTimecardTypeItemHolder::GetItemList()
{
    // Filled once and then kept. The lists handed out share these items, so a later call updates
    // them for earlier callers too.
    if (m_itemListCache.empty())
    {
        for (const std::string& id : ActivityTimeCardCfgHelper::Instance().GetAllKey())
        {
            m_itemListCache.push_back(std::make_shared<ActivityTimeCardTypeItem>());
            m_itemListCache.back()->cfgId = id;
        }
    }
    for (const auto& synced : dataListHolder.getItemList())
    {
        // A record whose cfgId isn't in the table is passed over.
        const auto item = std::ranges::find(m_itemListCache, synced->cfgId, &ActivityTimeCardTypeItem::cfgId);
        if (item != m_itemListCache.end())
        {
            (*item)->subItemList = synced->subItemList;
        }
    }
    List open;
    // The level is checked on each call, so an item appears once the player has reached its limit.
    std::ranges::copy_if(m_itemListCache, std::back_inserter(open), &ActivityTimeCardTypeItem::Open);
    return open;
}
