#pragma once

#include "core/PSingleton.h"
#include "guild/competition/GCompTypes.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

class GCompGroupRankItem;

namespace groupCompetition
{
class GCompGroupScoreRankRspData;
} // namespace groupCompetition

/// A row of the guilds' ranking.
class IGCompGroupRankInfo
{
public:
    virtual ~IGCompGroupRankInfo() = default;
    /// Draws itself as the row at this place, which counts from 0.
    virtual void UpdateView(const GCompGroupRankItem& row, int32_t index) const = 0;
};

struct GCompGroupRankViewData
{
    using List = std::vector<std::shared_ptr<const IGCompGroupRankInfo>>;

    GCompGroupRankType rankType{};
    List scoreRankList;    // every rank has its row, also when no guild holds it
    List championRankList; // the last season's first

    const List& GetRankInfo() const
    {
        return rankType == GCompGroupRankType::RankHistoryChampion ? championRankList : scoreRankList;
    }
};

/// The ranking of the guilds, and who has won the seasons before.
class GCompGroupRankLogic : public PSingleton<GCompGroupRankLogic>
{
public:
    const GCompGroupRankViewData& ViewData() const { return viewData; }

    /// Asks the server first.
    static void ShowView(GCompGroupRankType type);
    /// Another tab was chosen.
    void OnToggleChange(GCompGroupRankType type);

private:
    void ReqRankData(std::function<void()> success);
    void ServerDataToViewData(const groupCompetition::GCompGroupScoreRankRspData& ranking);

    GCompGroupRankViewData viewData;
};
