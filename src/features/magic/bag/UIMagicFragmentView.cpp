/*
 * Shows one stack of weapon pieces and how far it is from a whole weapon. RefreshView redraws the
 * panel from the stack and its config row and keeps nothing between calls, so it has to run again
 * whenever the count changes. The two buttons hand their clicks to MagicWeaponLogic without saying
 * which piece is shown.
 */
#include "magic/bag/UIMagicFragmentView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "items/rewards/PartRewardItem.h"
#include "magic/MagicCells.h"
#include "magic/MagicUtil.h"
#include "magic/bag/MagicSkillRows.h"
#include "magic/bag/MagicWeaponLogic.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfg.h"
#include "ui/UIUtility.h"

#include <fmt/format.h>

using engine::Label;
using UIUtility::Find;

COMPONENT_TYPE(UIMagicFragmentView) {}

void UIMagicFragmentView::OnWake()
{
    UIUtility::SetClick(*Owner(), "HechengAnniu", [] { MagicWeaponLogic::Instance().MagicCompose(); });
    UIUtility::SetClick(*Owner(), "Lv/TuiJian", [] { MagicWeaponLogic::Instance().setGetBtnClickHandler(); });
}

// The piece and its row are dereferenced unchecked, so neither may be null.
void UIMagicFragmentView::RefreshView(const std::shared_ptr<tagItemData>& piece) const
{
    constexpr float Gap = 20; // below the description
    const auto row = MagicUtil::RowOf(piece);
    auto* const cell = MagicCells::GetOrMake(*Find(*Owner(), "Wupin"), "Weapon", PartRewardItem::GetPartItemTemplate(),
                                             ViewID::New_UI_MagicWeapon)
                           .GetOrAdd<PartRewardItem>();
    cell->SetData(piece, false, false, false, true);
    cell->SetStateShow(false);
    Find<Label>(*Owner(), "Wupin/Mingcheng")->SetText(row->name);
    Find<Label>(*Owner(), "propressBar/Shuzhi")->SetText(fmt::format("{}/{}", piece->count, row->composeNeedNum));
    // Holding 30 of 50 needed gives 0.6. A need of zero counts as full, which also avoids the
    // division.
    Find<engine::ProgressBar>(*Owner(), "propressBar")
        ->SetValue(row->composeNeedNum > 0 ? static_cast<float>(piece->count) / static_cast<float>(row->composeNeedNum)
                                           : 1);

    auto* const description = Find<Label>(*Owner(), "Shuxingyulan/Container/Miaoshu");
    description->SetText(row->description);
    // Height is read after the text is set, so the skills start below this description: y 0 and
    // height 60 give -80.
    const float below = description->Owner()->LocalPosition().y - description->Height() - Gap;
    MagicSkillRows::ShowUnlocked(*Find(*Owner(), "Shuxingyulan/Container"), *row,
                                 {.first = {-29, below}, .height = 50});
}
