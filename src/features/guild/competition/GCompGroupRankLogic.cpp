/*
 * Fetches the ranking from the server and turns it into rows that can draw themselves. The score
 * page and the page of champions are both built from one reply, so changing the tab needs no new
 * request. Each row object hides which kind of data it holds, and the view merely passes it a
 * widget and an index. The chosen tab and both lists live in the singleton, which the view reads
 * whenever it is updated.
 */
#include "guild/competition/GCompGroupRankLogic.h"

#include "core/ScriptOverride.h"
#include "guild/competition/GCompGroupRankView.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"

#include <algorithm>

using groupCompetition::GCompGroupScoreRankItem;
using groupCompetition::GCompGroupScoreRankRspData;
using groupCompetition::GCompHistoryChampion;

namespace
{

/// A rank; without a guild nobody holds it.
class GCompGroupRankBattle : public IGCompGroupRankInfo
{
public:
    // The item is copied because the pointer leads into the server's reply, while the row stays in
    // the list after the reply has been handled.
    explicit GCompGroupRankBattle(const GCompGroupScoreRankItem* guild)
        : groupInfo(guild ? std::make_unique<GCompGroupScoreRankItem>(*guild) : nullptr)
    {
    }
    void UpdateView(const GCompGroupRankItem& row, int32_t index) const override
    {
        // An empty rank has no data to take its number from, so it comes from the place in the
        // list: index 4 is rank 5.
        groupInfo ? row.ShowGuild(*groupInfo) : row.ShowNobody(index + 1);
    }

private:
    std::unique_ptr<const GCompGroupScoreRankItem> groupInfo;
};

class GCompGroupRankChampion : public IGCompGroupRankInfo
{
public:
    explicit GCompGroupRankChampion(const GCompHistoryChampion& champion)
        : groupInfo(std::make_unique<GCompHistoryChampion>(champion))
    {
    }
    void UpdateView(const GCompGroupRankItem& row, int32_t /*index*/) const override { row.ShowChampion(*groupInfo); }

private:
    std::unique_ptr<const GCompHistoryChampion> groupInfo;
};

} // namespace

void GCompGroupRankLogic::ShowView(GCompGroupRankType type)
{
    SCRIPT_OVERRIDE("GCompGroupRankLogic", "ShowView", type);
    Instance().viewData.rankType = type;
    // The window opens from the success callback, so the lists are filled before it draws. When
    // the request fails, it isn't opened here.
    Instance().ReqRankData(
        []
        { UIManager::Instance().OpenView<GCompGroupRankView>([](GCompGroupRankView& view) { view.UpdateView(); }); });
}

void GCompGroupRankLogic::OnToggleChange(GCompGroupRankType type)
{
    // Choosing the current tab again does nothing, which also keeps the scroll position that
    // UpdateView would reset.
    if (type == viewData.rankType)
    {
        return;
    }
    viewData.rankType = type;
    if (auto* const view = UIManager::Instance().GetView<GCompGroupRankView>())
    {
        view->UpdateView();
    }
}

void GCompGroupRankLogic::ReqRankData(std::function<void()> success)
{
    groupCompetition::CommonGetDataReqMsg request;
    request.set_reqtype(groupCompetition::GetGroupScoreRank);
    const auto receive = [success = std::move(success)](const groupCompetition::CommonGetDataRspMsg& reply)
    {
        // The lists must be rebuilt before success runs, as that callback may draw from them at
        // once.
        Instance().ServerDataToViewData(reply.groupscorerankrspdata());
        success();
    };
    NetMsg_GroupCompetition::GetData(request, receive, NetMsg_GroupCompetition::TellServerError);
}

void GCompGroupRankLogic::ServerDataToViewData(const GCompGroupScoreRankRspData& ranking)
{
    constexpr uint32_t LongestRanking = 500;

    viewData.scoreRankList.clear();
    const auto& guilds = ranking.scorerankitem();
    // The loop goes over ranks rather than guilds, so that gaps get a row. With a count of 3 and
    // guilds ranked 1 and 3, the rows are guild, nobody, guild. Ranks past the count or past 500
    // are left out.
    for (uint32_t rank = 1; rank <= std::min(ranking.totalscorerankitemcount(), LongestRanking); ++rank)
    {
        const auto guild = std::ranges::find(guilds, rank, &GCompGroupScoreRankItem::ranking);
        viewData.scoreRankList.push_back(
            std::make_shared<GCompGroupRankBattle>(guild == guilds.end() ? nullptr : &*guild));
    }
    viewData.championRankList.clear();
    for (const GCompHistoryChampion& champion : ranking.historychampion())
    {
        viewData.championRankList.push_back(std::make_shared<GCompGroupRankChampion>(champion));
    }
    // The reply's last champion becomes the first row.
    std::ranges::reverse(viewData.championRankList);
}
