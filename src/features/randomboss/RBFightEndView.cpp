/*
 * Draws the figures that RBFightEndLogic holds about the last fight. They must be set before the
 * window is shown, as RBFightEndLogic::Show does, because OnShowView reads them once.
 */
#include "randomboss/RBFightEndView.h"

#include "battle/hud/HurtInfoView.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "items/rewards/RewardCells.h"
#include "maincity/MainCityOpenWindow.h"
#include "randomboss/RBFightEndLogic.h"

COMPONENT_TYPE(RBFightEndView) {}

void RBFightEndView::OnBindViewElements()
{
    OnClick("Win/ToIndex", [] { MainCityOpenWindow::BackMainSceen({}); });
    OnClick("Win/hurtValuButton", HurtInfoLogic::ShowView);
}

void RBFightEndView::OnShowView()
{
    constexpr float Scale = 0.8f;

    const RBFightEndLogic& result = RBFightEndLogic::Instance();
    Find<Sprite>("effect/ZhuangShi01/bg_star1/shengli")
        ->SetSpriteName(result.IsLastBlow() ? "ZT_ZuiHouYiJi" : "ZT_ZhanDouJieShu");
    Find<Label>("Win/Harm/Harm")
        ->SetText(std::to_string(result.RemainBlood()) + "/" + std::to_string(result.TotalBlood()));
    // Both are cast before the division, since whole numbers would give 0 for anything below full
    // life. 300 of 1200 sets the bar to 0.25.
    Find<Slider>("Win/Harm/Progress Bar")
        ->SetValue(static_cast<float>(result.RemainBlood()) / static_cast<float>(result.TotalBlood()));
    Find<Label>("Win/Harm2/Harm")->SetText(std::to_string(result.CurrentHurt()));
    RewardCells::Show(*Find("Win/ScrollView/ItemList"), result.RewardItems(), Id, Scale);
}
