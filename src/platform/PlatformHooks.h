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

    /// The publisher's SDK that is in use.
    struct Sdk
    {
        std::optional<std::string> version;
        std::optional<std::string> appId;
        std::string channelId;
        int32_t subChannelId = 0;
    };
    std::function<Sdk()> sdk = [] { return Sdk{}; };
    /// Fills ClientInfo and hands it to the phone's logger.
    std::function<void(const RegLog& device, const std::string& accountId)> initClientInfo = [](const RegLog&,
                                                                                                const std::string&) {};
};
