/*
 * Decides when a rate activity is announced and when it is in effect, and lists the activities
 * straight from the table. Open goes by the announced period and the level, IsTruelyOpen by the
 * run and the hours of the day. For the hours and the announced period, a change sent by the
 * server goes before the table's own value.
 */
#include "activity/rate/ActivityRateTypeItem.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "tables/CellParsers.h"
#include "util/TimeUtil.h"

#include <algorithm>

bool ActivityRateTypeCfg::IsTruelyOpen() const
{
    const int64_t now = TimeUtil::GetServerTime();
    const ActivityPeriod period = ActivityRunOf(id, *this);
    return period.start <= now && now <= period.end && IsTruelyOpenInSpecifyHour();
}

bool ActivityRateTypeCfg::IsTruelyOpenInSpecifyHour() const
{
    const std::string changed = ActivityModifyDataHolder::Instance().GetActivityRangeTime(id, version);
    // The changed hours replace the table's as a whole and aren't added to them.
    const auto ranges = SplitCell(changed.empty() ? timeStr : changed, ';');
    return std::ranges::any_of(ranges,
                               [now = TimeUtil::GetServerTime()](std::string_view range)
                               {
                                   const auto ends = SplitCell(range, ':');
                                   // "120000:140000" has two ends and matches from the first to
                                   // the second, both included. A piece without exactly two parts
                                   // is passed over, so an empty text means that no hour matches.
                                   return ends.size() == 2 && ActivityUtil::GetDateTimeByStrForHours(ends[0]) <= now &&
                                          now <= ActivityUtil::GetDateTimeByStrForHours(ends[1]);
                               });
}

bool ActivityRateTypeItem::Open() const
{
    const Row row = Cfg();
    if (!row)
    {
        return false;
    }
    const ActivityPeriod own{ActivityUtil::GetDateTimeByStr(row->adStartTimeStr),
                             ActivityUtil::GetDateTimeByStr(row->adEndTimeStr)};
    const auto changed = ActivityModifyDataHolder::Instance().GetActivityViceTime(cfgId, row->version);
    // A changed period replaces both ends together, while the level limit still comes from the
    // table.
    return ActivityUtil::IsOpen(changed.value_or(own), row->levelLimit);
}

ActivityRateTypeItemHolder::List ActivityRateTypeItemHolder::GetItemList()
{
    List items;
    for (const auto& row : ActivityRateTypeCfgHelper::Instance().GetAllCfg())
    {
        auto item = std::make_shared<ActivityRateTypeItem>();
        item->cfgId = row->id;
        // Items without a row are left out here, which the sorting below relies on when it reads
        // Cfg()->sort.
        if (item->Cfg())
        {
            items.push_back(std::move(item));
        }
    }
    // Stable, so activities with the same sort value stay in the order of the table.
    std::ranges::stable_sort(items, {}, [](const auto& item) { return item->Cfg()->sort; });
    return items;
}
