#pragma once

#include "social/ranking/RankingDataMgr.h"
#include "social/ranking/RankingType.h"
#include "ui/ListView.h"

/// The rows of the ranking that is shown. It is as long as the player's own row and the champion leave it.
class UIRankingList : private ListViewInterface
{
public:
    void InitRankingList(ListView& list);
    /// Shows the rows that are there now; from the first on, if the ranking has changed.
    void UpdateList(eRankingType ranking, bool hasMyInfo, bool hasChanged);

private:
    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    engine::Ref<ListView> m_view;
    eRankingType m_ranking{};
    RankingDataMgr::List m_rows; // later ones show with the next answer
};

/// A row, which opens the player's card.
class UIRankingItem
{
public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Ranking/PART_RankItem.prefab";

    static void UpdateItem(engine::SceneObject& row, eRankingType ranking, const RankingDataMgr::Row& info);
};
