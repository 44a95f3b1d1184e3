#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GuidanceService
{
class GuidanceResponse;
}
namespace PlotView
{
class PlotResponse;
}

/// What the login needs of the features around it. They fill it in at start, in startup/Wiring.cpp; what is left out
/// does nothing. Main thread only.
struct LoginHooks
{
    static LoginHooks& Instance()
    {
        static LoginHooks hooks;
        return hooks;
    }

    // --- the publisher's SDK. Whether there is one, CoreHooks tells.

    /// The login server knows the SDK's user.
    std::function<bool()> isSdkVerified = [] { return false; };
    /// The platform login is made; otherwise the SDK begins it anew.
    std::function<bool()> checkPlatformLogin = [] { return true; };
    std::function<void(bool isMade)> setPlatformLogin = [](bool) {};
    std::function<void(bool isMade)> setGameLogin = [](bool) {};

    struct Role
    {
        std::string id;
        std::string name;
        std::string level;
        std::string zoneId;
        std::string zoneName;
        int64_t createTime = 0; // seconds since 1970
        bool isNew = false;     // made by this login
    };
    /// The player is in the game.
    std::function<void(const Role&)> reportRole = [](const Role&) {};

    // --- what the server has saved of the player's progress

    std::function<void(const GuidanceService::GuidanceResponse&)> setGuideProgress =
        [](const GuidanceService::GuidanceResponse&) {};
    std::function<void(const PlotView::PlotResponse&)> setPlotProgress = [](const PlotView::PlotResponse&) {};

    /// The announcements of the day.
    std::function<void()> showNotices = [] {};
};
