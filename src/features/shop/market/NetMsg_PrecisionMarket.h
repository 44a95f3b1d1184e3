#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace TargetSell
{
enum RequestType : int;
}

/// The messages of the precision market.
class NetMsg_PrecisionMarket
{
public:
    /// Once per login.
    static void Init();

    /// The success callback takes the items that the player got: "801001*3,802001". A refusal is shown as a toast.
    static void SendGet(TargetSell::RequestType type, int32_t group, std::function<void(const std::string&)> success);
    static void Send(TargetSell::RequestType type, int32_t group, std::function<void()> success);

    /// A new score, and sometimes a bundle that the player has got with it.
    static void OnMsgData(int32_t command, std::string_view message);
};
