/*
 * Opens and closes the view of a watched match and supplies what it draws. ShowView stores the
 * match in the singleton, asks the server for reports and shows the view only in the reply's
 * callback. The view data keeps just that match; bracket, details and reports are read from their
 * holders at each call, so asking again after a sync gives the new values.
 */
#include "guild/competition/GCompLivePlaybackLogic.h"

#include "core/ScriptOverride.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompLivePlaybackView.h"
#include "guild/competition/GCompUtil.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"

#include <algorithm>

std::shared_ptr<const GCompMatchData> GCompLivePlaybackViewData::MatchData() const
{
    const auto bracket = GCompHolderVisitor::GetMatchSyn();
    const auto isWatched = [this](const auto& match) { return match->matchId == matchData->matchId; };
    if (bracket)
    {
        // Compares ids, not pointers, so a newer record of the same match is found.
        const auto match = std::ranges::find_if(bracket->matches, isWatched);
        return match == bracket->matches.end() ? matchData : *match;
    }
    return matchData;
}

std::shared_ptr<const GCompGroupScore> GCompLivePlaybackViewData::GroupInfo(size_t side)
{
    const auto details = GCompHolderVisitor::GetDetailInfoSyn();
    // With only one score in the details, side 0 gets it and side 1 gets an empty guild, which the
    // view hides.
    return details && side < details->groupScores.size() ? details->groupScores[side]
                                                         : std::make_shared<GCompGroupScore>();
}

std::shared_ptr<const GCompPersonalRecord> GCompLivePlaybackViewData::MvpInfo()
{
    const auto details = GCompHolderVisitor::GetDetailInfoSyn();
    return details && details->mvp ? details->mvp : GCompUtil::GetDefaulMvp();
}

const GCompFightingRecordHolder::List& GCompLivePlaybackViewData::MsgList() const
{
    return GCompFightingRecordHolder::Instance().GetMatchMsg(matchData->matchId);
}

void GCompLivePlaybackLogic::ShowView(const std::shared_ptr<const GCompMatchData>& match)
{
    SCRIPT_OVERRIDE("GCompLivePlaybackLogic", "ShowView", match);
    // Set before the request, because the view reads it as soon as the callback opens it. It stays
    // replaced even if no reply comes.
    Instance().m_viewData.matchData = match;
    const bool isOver = match->curStatus == GCompEventsStatus::Finish;
    groupCompetition::CommonGetDataReqMsg request;
    request.set_reqtype(isOver ? groupCompetition::PlaybackMsg : groupCompetition::LiveMsg);
    groupCompetition::ParaForLiveMsg& known = *request.mutable_livepara();
    known.set_matchid(static_cast<uint32_t>(match->matchId));
    // The time is looked up for this match, so reports of another match watched earlier don't
    // affect what is asked for.
    known.set_latesttime(static_cast<uint64_t>(GCompFightingRecordHolder::Instance().GetLastMsgDate(match->matchId)));
    NetMsg_GroupCompetition::GetData(request,
                                     [](const auto&) { UIManager::Instance().ShowView<GCompLivePlaybackView>(); });
}

void GCompLivePlaybackLogic::Leave()
{
    groupCompetition::CommonGetDataReqMsg request;
    request.set_reqtype(groupCompetition::LeaveLivePage);
    // Until this callback runs, the view stays open.
    NetMsg_GroupCompetition::GetData(request,
                                     [](const auto&) { UIManager::Instance().CloseView<GCompLivePlaybackView>(); });
}
