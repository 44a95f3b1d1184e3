#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

enum class ArenaTipType : int32_t
{
    Rank_Max, // a new best place
    Rank_Up,  // a rise that is none
};

/// After a fight that has brought the player up the ladder.
class ArenaRankTipView : public UIBaseView
{
    COMPONENT(ArenaRankTipView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::ArenaRankTipView;

    /// The best place is the one before the fight.
    static void ShowWithType(ArenaTipType type, int32_t maxRank, int32_t curRank, int32_t change);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
};
