#include "activity/online/ActivityOnlineGiftTimer.h"

#include "activity/online/ActivityTimeCountTypeItem.h"
#include "core/TimerManager.h"
#include "core/UIEventMgr.h"
#include "util/Format.h"

using GameFramework::TimerInfo;
using GameFramework::TimerManager;

ActivityOnlineGiftTimer::ActivityOnlineGiftTimer()
    : timerInfo(std::make_shared<TimerInfo>([this] { TimerUpdate(); }, 1.0f))
{
    untilLogout += TimerManager::Instance()->AddTimerEvent(timerInfo);
}

void ActivityOnlineGiftTimer::ServerDataSyn()
{
    const auto item = ActivityTimeCountTypeItemHolder::Instance().GetTimeCountItem();
    const auto gift = item->GetCurrentSubItem();
    if (!gift)
    {
        return UIEventMgr::Raise(ActivityOnlineGiftEvent::CDEnd);
    }
    countDownLeft = gift->Cfg()->count - item->count;
    countDownAccumulative = item->count + gift->GetPreCfgsAccumulativeTime();
    if (countDownLeft >= 0)
    {
        timerInfo->stop = false;
    }
}

void ActivityOnlineGiftTimer::TimerUpdate()
{
    if (countDownLeft < 0)
    {
        timerInfo->stop = true;
        return UIEventMgr::Raise(ActivityOnlineGiftEvent::CDEnd);
    }
    --countDownLeft;
    ++countDownAccumulative;
    UIEventMgr::Raise(ActivityOnlineGiftEvent::UpdateTime);
}

std::string ActivityOnlineGiftTimer::TimeText(int32_t seconds, const std::string& form)
{
    return FormatText(form, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
}
