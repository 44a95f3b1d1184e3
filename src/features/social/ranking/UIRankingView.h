#pragma once

#include "social/ranking/RankingType.h"
#include "social/ranking/UILastChampionInfo.h"
#include "social/ranking/UIRankingList.h"
#include "social/ranking/UIRankingTree.h"
#include "ui/UIBaseView.h"

namespace RankService
{
class MsgRankResponse;
class RankInfo;
} // namespace RankService

/// The rankings: a menu on the left; on the right the last champion of the arena, the player's own row and all others.
class UIRankingView : public UIBaseView
{
    COMPONENT(UIRankingView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Ranking;
    /// Sprites of the first three places.
    static constexpr const char* rankLevelName[] = {"font_1st", "font_2nd", "font_3rd"};

    /// Chooses it in the menu.
    void GotoRanking(eRankingType ranking) { m_tree.GotoRanking(ranking); }
    /// Shows the rows that the server has sent before its answer.
    void UpdateList(const RankService::MsgRankResponse& response, eRankingType lastSelect);
    bool IsActiveMyInfo() const;

private:
    void OnBindViewElements() override;
    void InitUIView() override;

    void UpdateMyInfo(eRankingType ranking, const RankService::RankInfo* info) const;

    UIRankingTree m_tree;
    UIRankingList m_list;
    UILastChampionInfo m_champion;
};
