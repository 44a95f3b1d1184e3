#pragma once

#include "activity/centre/IActivityItem.h"
#include "activity/centre/IActivityItemView.h"
#include "core/RemovalAction.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <map>
#include <memory>
#include <typeindex>
#include <vector>

/// The kinds of activities that have tabs in the centre. Each enters itself at start, in ActivityWiring.cpp:
///
///     kinds.Add<ActivityRankTypeItemHolder, ActivityRankTypeItemView>(ActivityMainType::RANK_TYPE);
class ActivityKinds
{
public:
    using Items = std::vector<std::shared_ptr<IActivityItem>>;

    static ActivityKinds& Instance();

    /// The kind's activities are those of the holder's GetItemList.
    template <class THolder, class TView>
    void Add(ActivityMainType kind)
    {
        AddItems<THolder>(
            [](Items& items)
            {
                const auto& own = THolder::Instance().GetItemList();
                items.insert(items.end(), own.begin(), own.end());
            });
        AddView<TView>(kind);
    }
    /// Only those whose time it is, for a holder that has the others too.
    template <class THolder, class TView>
    void AddWhileOpen(ActivityMainType kind)
    {
        AddItems<THolder>(
            [](Items& items)
            {
                const auto& own = THolder::Instance().GetItemList();
                std::ranges::copy_if(own, std::back_inserter(items), [](const auto& item) { return item->Open(); });
            });
        AddView<TView>(kind);
    }

    // The two halves, for a holder with several kinds or one that lists its activities in another way.

    /// Adds those that are to have a tab now.
    template <class THolder>
    void AddItems(std::function<void(Items&)> collect)
    {
        m_holders.insert_or_assign(typeid(THolder), std::move(collect));
    }
    template <class TView>
    void AddView(ActivityMainType kind)
    {
        m_views[kind] = [] { return std::make_unique<TView>(); };
    }

    /// In no order.
    Items Collect() const;
    /// Runs the handler after each server message with records of activities or of the player himself.
    RemovalAction WhenSynced(std::function<void()> handler) const;
    /// The same, of activities only for those that come with this one.
    RemovalAction WhenSynced(const IActivityItem& item, std::function<void()> handler) const;
    /// None for a kind without a tab.
    std::unique_ptr<IActivityItemView> MakeView(ActivityMainType kind) const;

private:
    std::map<std::type_index, std::function<void(Items&)>> m_holders;
    std::map<ActivityMainType, std::function<std::unique_ptr<IActivityItemView>()>> m_views;
};

/// The activities with a tab.
namespace ActivityOpenItems
{
/// In the tabs' order.
ActivityKinds::Items GetOpenItems();
} // namespace ActivityOpenItems

/// The views of one window, each made when it is first needed.
class ActivityViewFactory
{
public:
    /// None for a kind without a tab.
    IActivityItemView* GetView(ActivityMainType kind);

private:
    std::map<ActivityMainType, std::unique_ptr<IActivityItemView>> m_viewDict;
};
