#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

struct RegLog;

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

    /// Who publishes this client, as his SDK tells it.
    struct Publisher
    {
        std::string channelId;
        int32_t subChannelId = 0;
        std::optional<std::string> appId;
        std::optional<std::string> sdkVersion;
    };
    std::function<Publisher()> publisher = [] { return Publisher(); };
    /// Tells the phone's logger about this installation.
    std::function<void(const RegLog& device)> describeClient = [](const RegLog&) {};
};
