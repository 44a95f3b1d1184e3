#pragma once

#include "ui/UIBaseView.h"

#include <array>
#include <cstdint>

namespace groupCompetition
{
class GCompGroupScoreRankItem;
class GCompHistoryChampion;
} // namespace groupCompetition

class GCompGroupRankView : public UIBaseView
{
    COMPONENT(GCompGroupRankView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompGroupRank;

    /// Shows the chosen page from its beginning.
    void UpdateView() const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
};

class GCompGroupRankItem : public engine::Component
{
    COMPONENT(GCompGroupRankItem, engine::Component)

public:
    void ShowNobody(int32_t rank) const;
    /// One without a name is kept for a guild to come.
    void ShowGuild(const groupCompetition::GCompGroupScoreRankItem& guild) const;
    void ShowChampion(const groupCompetition::GCompHistoryChampion& champion) const;

private:
    void ShowRank(int32_t rank) const;
    void ShowParts(bool hasGuild, bool isChampion) const;
    void SetValues(const std::array<std::string, 3>& values) const;
};
