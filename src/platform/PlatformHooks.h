#pragma once

#include <functional>
#include <string>

/// What reports need of the layers above; they fill it in at start.
struct PlatformHooks
{
    static PlatformHooks& Instance()
    {
        static PlatformHooks hooks;
        return hooks;
    }

    /// The version of the resources that are in use now: "channel_1.2.3_4".
    std::function<std::string()> clientVersion = [] { return std::string(); };
    /// Where the present version's reports go.
    std::function<std::string()> logServerAddress = [] { return std::string(); };
};
