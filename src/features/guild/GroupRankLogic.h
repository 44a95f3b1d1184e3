#pragma once

#include <memory>

class GroupRankView;

namespace groupproto
{
class GetGroupRankRspMsg;
}

/// None before the server has told.
using GroupRankViewData = std::shared_ptr<const groupproto::GetGroupRankRspMsg>;

/// The greatest guilds, and where the player's own one stands.
class GroupRankLogic
{
public:
    static void ShowGroupRank();
    /// Each time when the window opens, for scripts that follow it.
    static void InitRankEvt(GroupRankView& view);
};
