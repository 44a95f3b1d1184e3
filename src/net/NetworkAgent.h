#pragma once

#include <string>
#include <string_view>

/// Between the connection and the game: codes what is sent, and gives what arrives to the request that waits for it or,
/// if none does, to the handler of its command.
class NetworkAgent
{
public:
    /// Sends an envelope. If there is no line, the facade hears "SendMessageFail".
    static void Send(std::string_view envelope);

    /// Takes the payload of a frame.
    static void OnReceiveNetworkData(std::string_view payload);
    /// Takes an envelope; false when it can't be read.
    static bool HandleRecieveData(std::string_view envelope);
};
