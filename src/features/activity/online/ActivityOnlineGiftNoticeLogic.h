#pragma once

#include <string>

/// The notice about what waits for whoever stays on line.
class ActivityOnlineGiftNoticeLogic
{
public:
    /// That of a gift's row: at once, or when its turn comes among the queued pop-ups.
    static void ShowView(const std::string& cfgId, bool popupList);
};
