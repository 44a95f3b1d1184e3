#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace GambleService
{
class GambleResponse;
}

/// What the server says of draws unasked.
class NetMsg_Gamble
{
public:
    /// Once per login.
    static void Init();
    /// Takes a push, or a reply that nobody waits for any more.
    static void OnMsgGambleResponseData(int32_t command, std::string_view message);
    /// Asks in the background how the free draws stand.
    static void NotifyServer();
    /// A reply in one line, for the log.
    static std::string CheckResponse(const GambleService::GambleResponse* reply, int32_t command,
                                     std::string_view message);
};
