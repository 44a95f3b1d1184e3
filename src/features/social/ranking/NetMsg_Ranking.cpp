/*
 * Sends ranking requests and sorts the answers by result and request type. Apply handles both what
 * the server sends unasked and the answers to requests that open something. Long rankings arrive
 * in parts that gather in RankingDataMgr, and the RANK_LIST answer then goes to the window. A
 * caller with its own callback bypasses Apply for that answer.
 */
#include "social/ranking/NetMsg_Ranking.h"

#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/RankingCfg.h"
#include "social/ranking/RankingDataMgr.h"
#include "social/ranking/UIRankingDetailInfoLogic.h"
#include "social/ranking/UIRankingLogic.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

using namespace RankService;

namespace
{

void TellNeededLevel(int32_t ranking)
{
    // The table is keyed by the ranking's number as text. Without a row there is no level to name,
    // so a general tip is shown.
    if (const auto row = RankingCfgHelper::Instance().GetCfg(std::to_string(ranking)))
    {
        UIMsgTips::Show(Text(TextKey::RankingNeedsLevel) + std::to_string(row->limitLevel) +
                        Text(TextKey::LevelOpensRanking));
    }
    else
    {
        GameUtil::FunctionNotOpen();
    }
}

void Apply(const std::shared_ptr<MsgRankResponse>& response)
{
    // Checked before the general failure test, which would drop it without telling the player why.
    if (response && response->resulttype() == NOT_LEVEL)
    {
        return TellNeededLevel(response->ranktype());
    }
    if (!response || response->resulttype() != SUCCESS)
    {
        return;
    }
    switch (response->requesttype())
    {
    case RANK_LIST:
        return UIRankingLogic::UpdateList(*response);
    case RANK_HERO_INFO:
        return UIRankingDetailInfoLogic::Show(response);
    case RANK_LIST_PART1:
        // The first part clears the rows of the former ranking and later parts only append: 40
        // rows and then 60 give 100. A PART2 without its PART1 would add to the old list.
        RankingDataMgr::Instance().InitRankingList();
        return RankingDataMgr::Instance().UpdateRankingList(response);
    case RANK_LIST_PART2:
        return RankingDataMgr::Instance().UpdateRankingList(response);
    default:
        return;
    }
}

} // namespace

void NetMsg_Ranking::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_RANKING, [](int32_t, std::string_view bytes)
                                    { Apply(ProtobufHelper::DeSerialize<MsgRankResponse>(bytes)); });
}

void NetMsg_Ranking::sendMainMsg(ERankRequestType requestType, int32_t rankingType, const std::string& userId)
{
    // Only these two types have something to show; the answers to other requests get a callback
    // that does nothing.
    const bool isShown = requestType == RANK_LIST || requestType == RANK_HERO_INFO;
    // Callback is named explicitly because a function and a lambda have no common type for the
    // conditional operator.
    sendMainMsg(
        requestType, rankingType, userId, isShown ? Callback(Apply) : [](const auto&) {});
}

void NetMsg_Ranking::sendMainMsg(ERankRequestType requestType, int32_t rankingType, const std::string& userId,
                                 Callback onSuccess)
{
    MsgRankRequest request;
    request.set_requesttype(requestType);
    request.set_ranktype(rankingType);
    request.set_userid(userId);
    RequestSender::SendMessage<MsgRankResponse>(MsgDef::MSG_RANKING, request, std::move(onSuccess));
}
