/*
 * Keeps two clocks, the seconds left to the current gift and the seconds counted in all. The
 * server's record sets both, and a tick each second moves them until the next record. UpdateTime
 * goes out with each step, and CDEnd once when the wait is over, after which the timer rests.
 */
#include "activity/online/ActivityOnlineGiftTimer.h"

#include "activity/online/ActivityTimeCountTypeItem.h"
#include "core/UIEventMgr.h"
#include "functional/RealTimeCounter.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

ActivityOnlineGiftTimer::ActivityOnlineGiftTimer()
{
    untilLogout += MultiTasks::RealTimeCounter::Subscribe([this] { TimerUpdate(); }, TimeUtil::ONE_SECOND_MILLIS);
}

void ActivityOnlineGiftTimer::ServerDataSyn()
{
    const auto item = ActivityTimeCountTypeItemHolder::Instance().GetTimeCountItem();
    const auto gift = item->GetCurrentSubItem();
    if (!gift)
    {
        return UIEventMgr::Raise(ActivityOnlineGiftEvent::CDEnd);
    }
    // With a gift of 600 seconds, 200 of them counted and 300 for the gifts before, 400 are left
    // and 500 have accrued.
    countDownLeft = gift->Cfg()->count - item->count;
    countDownAccumulative = item->count + gift->GetPreCfgsAccumulativeTime();
    // A rest ends only if the new gift still needs time. While the old one stays unclaimed the
    // timer rests on, so CDEnd isn't raised again by the tick.
    m_isResting = m_isResting && countDownLeft < 0;
}

void ActivityOnlineGiftTimer::TimerUpdate()
{
    if (m_isResting)
    {
        return;
    }
    // Zero is still a step: from 1 the ticks give 0 and then -1, and the one after that raises
    // CDEnd.
    if (countDownLeft < 0)
    {
        m_isResting = true;
        return UIEventMgr::Raise(ActivityOnlineGiftEvent::CDEnd);
    }
    --countDownLeft;
    ++countDownAccumulative;
    UIEventMgr::Raise(ActivityOnlineGiftEvent::UpdateTime);
}

std::string ActivityOnlineGiftTimer::TimeText(int32_t seconds, const std::string& form)
{
    // 90061 seconds are 25 hours, 1 minute and 1 second, and give "01:01:01" in the default form.
    return FormatText(form, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
}
