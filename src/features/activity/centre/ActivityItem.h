#pragma once

#include "activity/ActivityUtil.h"
#include "activity/centre/IActivityItem.h"
#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"

#include <algorithm>
#include <string>

/// Base of the records of nearly all kinds: the server's record names a row of the kind's table, and the row has the
/// texts. See docs/activities.md.
template <class THelper, ActivityMainType Kind>
class ActivityItem : public IActivityItem
{
public:
    using Row = typename THelper::Pointer;

    /// None when the table has no such row; the holder then drops the record.
    Row Cfg() const { return THelper::Instance().GetCfg(CfgId()); }

    ActivityMainType MainType() const override { return Kind; }
    /// By the row's time and level. Kinds that go by anything else say so themselves.
    bool Open() const override
    {
        const Row row = Cfg();
        if constexpr (requires { row->startTimeStr, row->levelLimit; })
        {
            return row && ActivityUtil::IsOpen(ActivityUtil::PeriodOf(*row), row->levelLimit);
        }
        else
        {
            return row != nullptr;
        }
    }
    std::string Title() const override
    {
        const Row row = Cfg();
        return row ? row->title : std::string();
    }
    std::string Icon() const override
    {
        const Row row = Cfg();
        if constexpr (requires { row->activityIcon; }) // some tables call it so
        {
            return row ? row->activityIcon : std::string();
        }
        else if constexpr (requires { row->icon; })
        {
            return row ? row->icon : std::string();
        }
        else
        {
            return {}; // it has no tab
        }
    }
    std::string Icon2() const override
    {
        const Row row = Cfg();
        if constexpr (requires { row->icon2; })
        {
            return row ? row->icon2 : std::string();
        }
        else
        {
            return {};
        }
    }
};

/// The player's activities of one kind:
///
///     class ActivityDailyTypeItemHolder : public ActivityItemHolder<ActivityDailyTypeItemHolder,
///     ActivityDailyTypeItem>
///     {
///     };
template <class TSelf, SynItem TItem>
class ActivityItemHolder : public PSingleton<TSelf>
{
public:
    using List = typename SynDataListHolder<TItem>::List;

    bool Syn(const DataSyn::MsgDataSyn& record) { return dataListHolder.Syn(record); }

    /// Those that the kind's table knows, by its `sort` if it has one. The list itself; take a copy to keep it.
    List& GetItemList()
    {
        List& items = dataListHolder.getItemList();
        ActivityUtil::AFilter(items, [](const TItem& item) { return !item.Cfg(); });
        if constexpr (requires(const TItem& item) { item.Cfg()->sort; })
        {
            std::ranges::stable_sort(items, {}, [](const auto& item) { return item->Cfg()->sort; });
        }
        return items;
    }

    SynDataListHolder<TItem> dataListHolder;
};
