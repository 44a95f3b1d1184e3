#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

struct GCompMatchData;

namespace groupCompetition
{
class CommonGetDataRspMsg;
class GCompRankItem;
} // namespace groupCompetition

/// The pages of the players' ranking.
enum class GCompPersonalRankType : int32_t
{
    RankScore,
    RankContinueWin,
    RankKill,
};

struct GCompPersonalRankViewData
{
    GCompPersonalRankType rankType{}; // the last chosen one
    std::shared_ptr<const GCompMatchData> matchData;
    /// The player himself, and then all who are ranked: he may come twice.
    std::vector<std::shared_ptr<const groupCompetition::GCompRankItem>> rankList;
};

/// The ranking of all players who have fought on one level of the bracket.
class GCompPersonalRankLogic : public PSingleton<GCompPersonalRankLogic>
{
public:
    const GCompPersonalRankViewData& ViewData() const { return viewData; }

    /// For the level of this match. Asks the server first.
    static void ShowView(const std::shared_ptr<const GCompMatchData>& match);
    /// Another tab was chosen: it is shown once the server has told.
    void OnToggleChange(GCompPersonalRankType type);

private:
    void ReqRankInfo(GCompPersonalRankType type, std::function<void()> success);
    void TakeRanking(const groupCompetition::CommonGetDataRspMsg& reply);

    GCompPersonalRankViewData viewData;
};
