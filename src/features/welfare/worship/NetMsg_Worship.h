#pragma once

#include <functional>

namespace WorshipService
{
enum EWorshipRequestType : int;
class WorshipResponse;
} // namespace WorshipService

/// The worship service's messages. Replies and what the server sends unasked are the same to the client.
class NetMsg_Worship
{
public:
    /// Once per login.
    static void Init();
    /// The callback runs after the reply, whatever it says.
    static void SendWroshipMsg(WorshipService::EWorshipRequestType type, std::function<void()> callback = {});
    static void OnWorshipMsg(const WorshipService::WorshipResponse& reply);
};
