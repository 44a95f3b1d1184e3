#pragma once

#include <cstdint>
#include <string_view>

/// What the server tells of VIP unasked.
class NetMsg_Vip
{
public:
    /// Once per login.
    static void Init();
    /// Gift packs of levels that it has given to the player, all in one pop-up.
    static void RecvVipReward(int32_t nMsgId, std::string_view MsgData);
};
