/*
 * Asks the server for the guild ranking and opens the window when a successful answer comes; a
 * refusal leaves it closed and is told by Send.
 */
#include "guild/GroupRankLogic.h"

#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "guild/GroupRankView.h"
#include "guild/NetMsg_GroupPersonal.h"
#include "protocol/groupproto/groupproto.pb.h"

void GroupRankLogic::ShowGroupRank()
{
    SCRIPT_OVERRIDE("GroupRankLogic", "ShowGroupRank");
    const auto show = [](const groupproto::GroupPersonalCommonRspMsg& reply)
    {
        const auto& ranking = DefaultSingletonPool::Get<FRP::EventStream<GroupRankViewData>>();
        // The reply is merely lent to this handler, so the stream gets its own copy of the ranking
        // to keep.
        ranking.Hold(std::make_shared<groupproto::GetGroupRankRspMsg>(reply.getgrouprankrsp()));
        GroupRankView::Show(ranking, InitRankEvt);
    };
    NetMsg_GroupPersonal::Send(NetMsg_GroupPersonal::getCommonReqMsg(groupproto::GET_GROUP_RANK_INFO_TYPE), show);
}

void GroupRankLogic::InitRankEvt(GroupRankView& view)
{
    SCRIPT_OVERRIDE("GroupRankLogic", "InitRankEvt", &view);
}
