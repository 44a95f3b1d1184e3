/*
 * Asks the server for the player's own places and keeps the last answer for the views to read. The
 * flag m_isAsking lets one request run at a time, and m_succCallback holds the latest asker, whom
 * Tell calls.
 */
#include "activity/rank/UserRankInfoMgr.h"

#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RankService/RankService.pb.h"

#include <utility>

using RankService::BaseRankInfo;
using RankService::MsgRankResponse;

UserRankInfoMgr::UserRankInfoMgr() : rankInfo(std::make_shared<BaseRankInfo>()) {}

void UserRankInfoMgr::RequestUserRankInfo(std::function<void()> succCallback)
{
    // Stored before the flag is tested, so that an asker who comes during a request is still
    // served by its answer.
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
        // Cleared before the callback runs, or a callback that asks again would send nothing.
        Instance().m_isAsking = false;
        if (!reply || reply->resulttype() != RankService::SUCCESS)
        {
            return;
        }
        if (reply->has_baserankinfo())
        {
            // A new object replaces the old one, so whoever still holds the old pointer sees its
            // places unchanged.
            Instance().rankInfo = std::make_shared<BaseRankInfo>(reply->baserankinfo());
        }
        Instance().Tell();
    };
    const auto onFailure = [](int32_t, const std::string&)
    {
        Instance().m_isAsking = false;
        // The asker is called here too, and finds the places of the last good answer.
        Instance().Tell();
    };
    RequestSender::SendMessage<MsgRankResponse>(MsgDef::MSG_RANKING, request, onReply, onFailure);
}

void UserRankInfoMgr::Tell() const
{
    // The copy keeps the function alive while it runs: a new request from inside it overwrites
    // m_succCallback.
    if (const auto callback = m_succCallback) // which may ask again
    {
        callback();
    }
}
