#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

class SocketClient;

/// Codes of the socket events; scripts know the numbers.
namespace Protocal
{
inline constexpr int32_t Connect_Success = 101;
inline constexpr int32_t Connect_Time_Out = 102;
inline constexpr int32_t Connect_Exception = 103;
inline constexpr int32_t Exception = 104; // the line broke, or sent what can't be understood
inline constexpr int32_t Disconnect = 105;
inline constexpr int32_t Message = 106;
} // namespace Protocal

/// What the I/O side tells the main thread.
struct NetworkEvent
{
    int32_t ProtocalType = 0;
    std::shared_ptr<SocketClient> Client;
    std::string ReceiveData; // the payload of a frame
    std::function<void()> ConnectSuccessEvent;
    std::function<void()> ConnectErrorEvent;
};
