/*
 * Keeps the register of activity kinds and answers from it which activities have tabs, which view
 * shows a kind and which holders to watch for changes. Lists are collected afresh on each call, so
 * results are snapshots that share the records.
 */
#include "activity/centre/ActivityKinds.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "activity/centre/ActivitySortCfg.h"
#include "core/GameDebug.h"
#include "net/DataSynHelper.h"
#include "playerdata/UserHolders.h"

#include <algorithm>
#include <utility>

ActivityKinds& ActivityKinds::Instance()
{
    static ActivityKinds kinds;
    return kinds;
}

ActivityKinds::Items ActivityKinds::Collect() const
{
    Items items;
    for (const auto& [holder, collect] : m_holders)
    {
        collect(items);
    }
    return items;
}

RemovalAction ActivityKinds::WhenSynced(std::function<void()> handler) const
{
    std::vector<std::type_index> holders = {typeid(UserGameDataHolder), typeid(ActivityModifyDataHolder)};
    for (const auto& [holder, collect] : m_holders)
    {
        holders.push_back(holder);
    }
    return DataSynHelper::WhenSynced(std::move(holders), std::move(handler));
}

RemovalAction ActivityKinds::WhenSynced(const IActivityItem& item, std::function<void()> handler) const
{
    std::vector<std::type_index> holders = {typeid(UserGameDataHolder), typeid(ActivityModifyDataHolder)};
    for (const auto& [holder, collect] : m_holders)
    {
        Items own;
        collect(own);
        // The holder is chosen by what it lists at the time of this call; one that receives the
        // activity later is not watched.
        if (std::ranges::count(own, item.CfgId(), &IActivityItem::CfgId) > 0)
        {
            holders.push_back(holder);
        }
    }
    return DataSynHelper::WhenSynced(std::move(holders), std::move(handler));
}

std::unique_ptr<IActivityItemView> ActivityKinds::MakeView(ActivityMainType kind) const
{
    const auto found = m_views.find(kind);
    return found == m_views.end() ? nullptr : found->second();
}

ActivityKinds::Items ActivityOpenItems::GetOpenItems()
{
    // Sorts by number, then by id, so equal numbers still give a fixed order: (1, "z"), (2, "a"),
    // (2, "b").
    const auto place = [](const auto& item)
    {
        std::string id = item->CfgId();
        const int32_t number = ActivitySortCfgHelper::Instance().GetSortNum(id);
        return std::pair(number, std::move(id));
    };
    ActivityKinds::Items items = ActivityKinds::Instance().Collect();
    std::ranges::sort(items, {}, place);
    return items;
}

IActivityItemView* ActivityViewFactory::GetView(ActivityMainType kind)
{
    // Creates an empty entry for a new kind. If MakeView has nothing for it, the entry stays empty
    // and the next call tries and logs again.
    auto& view = m_viewDict[kind];
    if (!view)
    {
        view = ActivityKinds::Instance().MakeView(kind);
    }
    if (!view)
    {
        GameDebug::Log("Please Set View Type");
    }
    return view.get();
}
