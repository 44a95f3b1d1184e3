/*
 * Decides when a red envelope is on show, when it saves gold and when it pays out. The whole
 * activity runs from startTimeStr to getRewardsTimeStr, and saving fills its first part.
 * CanGainReward takes what is left after SavingPeriod, and GetRewardStatus builds on that.
 */
#include "activity/redenvelope/ActivityRedEnvelopeTypeItem.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "util/TimeUtil.h"

namespace
{

/// From the first day to the last one on which the gold can be had.
ActivityPeriod WholePeriod(const ActivityRedEnvelopeTypeCfg& row)
{
    return {ActivityUtil::GetDateTimeByStr(row.startTimeStr), ActivityUtil::GetDateTimeByStr(row.getRewardsTimeStr)};
}

} // namespace

bool ActivityRedEnvelopeTypeItem::Open() const
{
    const Row row = Cfg();
    return row && ActivityUtil::IsOpen(WholePeriod(*row), row->levelLimit);
}

ActivityPeriod ActivityRedEnvelopeTypeItem::SavingPeriod() const
{
    const Row row = Cfg();
    // A period held for this version goes before the table's.
    return ActivityModifyDataHolder::Instance()
        .GetActivityViceTime(cfgId, row->version)
        .value_or(ActivityUtil::PeriodOf(*row));
}

bool ActivityRedEnvelopeTypeItem::CanGainReward() const
{
    const Row row = Cfg();
    if (!row)
    {
        return false; // the server has taken it from the table
    }
    const ActivityPeriod whole =
        ActivityModifyDataHolder::Instance().GetActivityTime(cfgId, row->version).value_or(WholePeriod(*row));
    // Saving from day 1 to 7 in a whole of 1 to 9 leaves 7 to 9 for the payout.
    return ActivityPeriod{SavingPeriod().end, whole.end}.Contains(TimeUtil::GetServerTime());
}

ActivityStatus ActivityRedEnvelopeTypeItem::GetRewardStatus() const
{
    // istaken comes first, since CanGainReward stays true after the gold is taken.
    return istaken           ? ActivityStatus::Finish
           : CanGainReward() ? ActivityStatus::CanTake
                             : ActivityStatus::ConditionNotMatch;
}
