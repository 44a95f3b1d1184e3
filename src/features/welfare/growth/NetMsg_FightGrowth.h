#pragma once

#include <cstdint>
#include <functional>
#include <string>

/// The messages about fighting growth. What they bring goes to FightUpDataMgr before an action runs.
class NetMsg_FightGrowth
{
public:
    using Success = std::function<void()>;
    using Failure = std::function<void(int32_t code, const std::string& text)>;

    /// Once per login.
    static void Init();
    /// Without a failure action the player is told.
    static void RequestMainViewData(Success success = {}, Failure failure = {});
    /// Asks for the next title.
    static void RequestUpgrade(Success success = {}, Failure failure = {});
    static void HandleError(int32_t code, const std::string& text);
};
