#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>

/// What its screens follow.
enum class ActivityOnlineGiftEvent : int32_t
{
    UpdateTime = 0, // a second has passed
    CDEnd = 1,      // a gift can be claimed, or all are taken
};
ENUM_NAMES(ActivityOnlineGiftEvent, UpdateTime, CDEnd)

/// Counts down to the next gift for time on line: from record to record of the server the client counts by itself.
class ActivityOnlineGiftTimer : public PSingleton<ActivityOnlineGiftTimer>
{
public:
    ActivityOnlineGiftTimer();

    /// In seconds. Below 0 the gift can be claimed.
    int32_t CountDownLeft() const { return countDownLeft; }
    /// Since the first gift of all began to count.
    int32_t CountDownAccumulative() const { return countDownAccumulative; }

    /// The server's count has come.
    void ServerDataSyn();

    /// Hours, minutes and seconds; whole days are dropped. The form has a place for each of the three.
    static std::string TimeText(int32_t seconds, const std::string& form = "{0:D2}:{1:D2}:{2:D2}");

private:
    void TimerUpdate();

    int32_t countDownLeft = 0;
    int32_t countDownAccumulative = 0;
    bool m_isResting = false; // until there is time to wait for
    RemovalActions untilLogout;
};
