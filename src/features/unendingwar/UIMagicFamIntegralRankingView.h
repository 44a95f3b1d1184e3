#pragma once

#include "ui/UIBaseView.h"
#include "unendingwar/UIMagicFamIntegralRankingLogic.h"

#include <cstdint>
#include <tuple>
#include <vector>

/// A player in the ranking.
class UIMagicFamIntegralRankingItem : public engine::Component
{
    COMPONENT(UIMagicFamIntegralRankingItem, engine::Component)

public:
    void showItem(int32_t position, const MagicSecretExtenInfo& entry) const;
};

/// The ranking by integral, and below it the player's own place.
class UIMagicFamIntegralRankingView : public UIBaseView
{
    COMPONENT(UIMagicFamIntegralRankingView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicRank;
    using Data = std::tuple<std::vector<MagicSecretExtenInfo>, int32_t>; // the best first, and his place or 0

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;

    void updateList(const std::vector<MagicSecretExtenInfo>& entries) const;
    void updatemyRanking(int32_t ranking) const;
};
