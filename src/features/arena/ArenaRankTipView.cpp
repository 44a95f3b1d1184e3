/*
 * Shows a tip about a changed rank over the result of the battle, with a title by type and three
 * numbers, until the player confirms it.
 */
#include "arena/ArenaRankTipView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(ArenaRankTipView) {}

/// The battle's result stays below it.
void ArenaRankTipView::InitViewProperty()
{
    // Called first, so that the two settings below have the last word.
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void ArenaRankTipView::OnBindViewElements()
{
    OnClick("ConfirmBtn", [this] { Close(); });
}

void ArenaRankTipView::ShowWithType(ArenaTipType type, int32_t maxRank, int32_t curRank, int32_t change)
{
    const auto* const view = UIManager::Instance().ShowView<ArenaRankTipView>();
    // Without a view the tip is simply dropped.
    if (!view)
    {
        return;
    }
    // Every type other than Rank_Up gets the title for a new best place.
    view->Find<Sprite>("Title")->SetSpriteName(type == ArenaTipType::Rank_Up ? "ZT_PaiMingShangSheng"
                                                                             : "ZT_LiShiZuiGao");
    view->Find<Label>("Table/MaxRank")->SetText(std::to_string(maxRank));
    view->Find<Label>("Table/CurrentRank")->SetText(std::to_string(curRank));
    view->Find<Label>("Table/CurrentRank/ChangeLabel")->SetText(std::to_string(change));
    // Comes after all three texts, so that the layout works with their final sizes.
    view->Find<Table>("Table")->LayOutNow();
}
