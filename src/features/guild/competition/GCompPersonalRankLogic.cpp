/*
 * Requests a ranking of players for one level of the bracket and one kind of ranking, and keeps
 * the answer for the window. The view data are filled by TakeRanking first, and then a callback
 * opens or redraws the window, so the window draws from a complete list. Requests that fail leave
 * the data as they were.
 */
#include "guild/competition/GCompPersonalRankLogic.h"

#include "core/ScriptOverride.h"
#include "guild/competition/GCompPersonalRankView.h"
#include "guild/competition/GCompRecords.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"

using groupCompetition::GCompRankItem;

namespace
{

groupCompetition::GCRequestType RequestFor(GCompPersonalRankType type)
{
    switch (type)
    {
    case GCompPersonalRankType::RankContinueWin:
        return groupCompetition::GetWinRank;
    case GCompPersonalRankType::RankKill:
        return groupCompetition::GetKillRank;
    // Covers the ranking by score and any value without a case of its own.
    default:
        return groupCompetition::GetScoreRank;
    }
}

void RedrawPersonalRank()
{
    // There may be no window any more by the time the answer comes.
    if (auto* const view = UIManager::Instance().GetView<GCompPersonalRankView>())
    {
        view->UpdateView();
    }
}

} // namespace

void GCompPersonalRankLogic::ShowView(const std::shared_ptr<const GCompMatchData>& match)
{
    SCRIPT_OVERRIDE("GCompPersonalRankLogic", "ShowView", match);
    GCompPersonalRankLogic& logic = Instance();
    // Has to be set before the request, since ReqRankInfo takes the level from it. The kind of
    // ranking stays the one chosen last.
    logic.viewData.matchData = match;
    logic.ReqRankInfo(logic.viewData.rankType,
                      [] {
                          UIManager::Instance().OpenView<GCompPersonalRankView>([](GCompPersonalRankView& view)
                                                                                { view.UpdateView(); });
                      });
}

void GCompPersonalRankLogic::OnToggleChange(GCompPersonalRankType type)
{
    if (type == viewData.rankType)
    {
        return;
    }
    ReqRankInfo(type,
                [type]
                {
                    // Set on success and not at the click, so after a failed request the old tab
                    // still matches the old list.
                    Instance().viewData.rankType = type;
                    RedrawPersonalRank();
                });
}

void GCompPersonalRankLogic::ReqRankInfo(GCompPersonalRankType type, std::function<void()> success)
{
    groupCompetition::CommonGetDataReqMsg request;
    request.set_reqtype(RequestFor(type));
    const int32_t level = viewData.matchData ? static_cast<int32_t>(viewData.matchData->topType) : 0;
    // The request counts levels one higher than the enum: a topType of value 2 is sent as 3.
    // Without a match the level is 0, which is sent as 1.
    request.mutable_getrankpara()->set_eventstype(level + 1);
    const auto receive = [success = std::move(success)](const groupCompetition::CommonGetDataRspMsg& reply)
    {
        // The list must be in place before the callback, which draws from it.
        Instance().TakeRanking(reply);
        success();
    };
    NetMsg_GroupCompetition::GetData(request, receive, NetMsg_GroupCompetition::TellServerError);
}

void GCompPersonalRankLogic::TakeRanking(const groupCompetition::CommonGetDataRspMsg& reply)
{
    viewData.rankList.clear();
    if (reply.has_selfrankdata())
    {
        // A copy, because its rank may be changed below. If the player is in the ranking at place
        // 3, his own row gets rank 3 as well; if he isn't, it keeps the rank that came with it.
        auto own = std::make_shared<GCompRankItem>(reply.selfrankdata());
        for (const GCompRankItem& player : reply.rankdata())
        {
            if (player.userid() == own->userid())
            {
                own->set_rank(player.rank());
            }
        }
        viewData.rankList.push_back(std::move(own));
    }
    for (const GCompRankItem& player : reply.rankdata())
    {
        // Copied, so that the rows don't depend on the lifetime of the reply.
        viewData.rankList.push_back(std::make_shared<GCompRankItem>(player));
    }
}
