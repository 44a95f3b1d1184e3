/*
 * Finds out which gift of the ladder is current, which follows, and whether the current one can be
 * claimed. The item holds what the server has told, the table gives the seconds, and the timer
 * gives the countdown. A new record is first applied by the holder and then handed on to the
 * timer.
 */
#include "activity/online/ActivityTimeCountTypeItem.h"

#include "activity/online/ActivityOnlineGiftTimer.h"
#include "core/GameDebug.h"
#include "util/CodeText.h"

#include <algorithm>

ActivityTimeCountTypeSubCfgHelper::Pointer ActivityTimeCountTypeSubItem::Cfg() const
{
    auto row = ActivityTimeCountTypeSubCfgHelper::Instance().GetCfg(cfgId);
    if (!row)
    {
        GameDebug::Log(Text(TextKey::OnlineGiftRowIsMissing));
    }
    return row;
}

int32_t ActivityTimeCountTypeSubItem::GetPreCfgsAccumulativeTime() const
{
    const auto own = Cfg();
    int32_t seconds = 0;
    for (const auto& row : ActivityTimeCountTypeSubCfgHelper::Instance().GetAllCfg())
    {
        // Only the rows before its own are summed: with 300, 600 and 900 seconds the third gift
        // gets 900. If its own row is missing nothing stops the loop, and the sum covers the whole
        // table.
        if (own && row->id == own->id)
        {
            break;
        }
        seconds += row->count;
    }
    return seconds;
}

void ActivityTimeCountTypeItem::SortSubItem()
{
    // Texts compare sign by sign, so "10" comes before "9"; ids of equal length keep their order
    // as numbers.
    std::ranges::stable_sort(subItemList, {}, &ActivityTimeCountTypeSubItem::cfgId);
}

ActivityTimeCountTypeItem::SubItem ActivityTimeCountTypeItem::GetUntaken(size_t place)
{
    SortSubItem();
    for (const SubItem& gift : subItemList)
    {
        // The place is counted down only for gifts that are untaken and known to the table. If the
        // first of three is taken, place 1 passes the second and returns the third.
        if (!gift->taken && gift->Cfg() && place-- == 0)
        {
            return gift;
        }
    }
    return nullptr;
}

bool ActivityTimeCountTypeItem::CanTake()
{
    // The first check is needed because the timer keeps its last count when no gift is left, and
    // that may be below 0.
    return !IsAllTaken() && ActivityOnlineGiftTimer::Instance().CountDownLeft() < 0;
}

bool ActivityTimeCountTypeItemHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = ActivityItemHolder::Syn(record);
    // This must follow the base call, as the timer reads the item that the record has just
    // brought.
    ActivityOnlineGiftTimer::Instance().ServerDataSyn();
    return isApplied;
}

std::shared_ptr<ActivityTimeCountTypeItem> ActivityTimeCountTypeItemHolder::GetTimeCountItem()
{
    if (const List& items = GetItemList(); !items.empty())
    {
        return items.front();
    }
    // Made once and kept, so that callers needn't test for null. Its list of gifts is empty, hence
    // it has no current gift and nothing to claim.
    if (!m_standIn)
    {
        m_standIn = std::make_shared<ActivityTimeCountTypeItem>();
        m_standIn->cfgId = "401";
    }
    return m_standIn;
}
