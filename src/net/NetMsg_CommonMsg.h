#pragma once

#include <cstdint>
#include <string_view>

/// Shows the messages that the server wants the player to read.
class NetMsg_CommonMsg
{
public:
    /// Starts to listen for them; once per login.
    static void Init();

    static void onCommonMessageData(int32_t command, std::string_view message);
};
