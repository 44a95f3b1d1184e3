/*
 * Fetches the player's own rank record into rankInfo, with one request under way at a time. A call
 * during that time only replaces the stored callback, so the last caller alone is told. Both
 * handlers clear m_isAsking, which lets the next request out.
 */
#include "activity/rank/UserRankInfoMgr.h"

#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RankService/RankService.pb.h"

#include <utility>

using RankService::BaseRankInfo;
using RankService::MsgRankResponse;

// An empty record, so that rankInfo isn't null before the first reply.
UserRankInfoMgr::UserRankInfoMgr() : rankInfo(std::make_shared<BaseRankInfo>()) {}

void UserRankInfoMgr::RequestUserRankInfo(std::function<void()> succCallback)
{
    m_succCallback = std::move(succCallback);
    if (std::exchange(m_isAsking, true))
    {
        return;
    }
    RankService::MsgRankRequest request;
    request.set_requesttype(RankService::RANK_MY_INFO);
    request.set_ranktype(0);
    const auto onReply = [](const std::shared_ptr<MsgRankResponse>& reply)
    {
        UserRankInfoMgr& own = Instance();
        const bool wasAsking = std::exchange(own.m_isAsking, false); // else another player did
        if (!wasAsking || !reply || reply->resulttype() != RankService::SUCCESS)
        {
            return;
        }
        if (reply->has_baserankinfo())
        {
            // A new object takes the old one's place, so whoever still holds the earlier pointer
            // sees no change in it.
            own.rankInfo = std::make_shared<BaseRankInfo>(reply->baserankinfo());
        }
        own.Finish();
    };
    const auto onFailure = [](int32_t, const std::string&)
    {
        Instance().m_isAsking = false;
        Instance().Finish();
    };
    RequestSender::SendMessage<MsgRankResponse>(MsgDef::MSG_RANKING, request, onReply, onFailure);
}

void UserRankInfoMgr::Finish()
{
    // Emptied before the call, so that a callback which asks again doesn't lose the new one.
    if (const auto callback = std::exchange(m_succCallback, {}))
    {
        callback();
    }
}
