#pragma once

#include <functional>
#include <string>

namespace PraiseService
{
class GetPraiseRspMsg;
}

/// The praise service's messages. Whatever the server says of a request is shown as a toast.
class NetMsg_Praise
{
public:
    /// Once per login: who holds the list of those whom the player has praised.
    static void Init();

    /// How often a player was praised, and his place by that.
    static void SendGetPraiseDataMsg(const std::string& userId,
                                     std::function<void(const PraiseService::GetPraiseRspMsg&)> onRspReceive);
    /// The action runs only when it is done. Each player may be praised once: ask PraiseDataHolder before.
    static void SendPraiseToSomeoneMsg(const std::string& userId, std::function<void()> onRspSuccessReceive);
};
