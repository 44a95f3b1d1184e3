/*
 * Draws the weapons from GetCanDressMagic: the first in the top panel, the rest in a scrolling
 * grid. Closing goes through MagicBattleReplaceLogic, by button or by collider, because closing
 * the window directly would leave the opener's close action uncalled.
 */
#include "magic/MagicBattleReplaceView.h"

#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "magic/MagicBattleReplaceLogic.h"
#include "magic/MagicBattleReplacePart.h"
#include "magic/MagicCells.h"
#include "magic/MagicUtil.h"
#include "ui/UITableExtension.h"

COMPONENT_TYPE(MagicBattleReplaceView) {}

namespace
{

constexpr const char* OtherTemplate =
    "Assets/Prefab/UI/MainCity/RoleInfo/Player/Magic/MagicNew/Part_MagicReplaceIem.prefab";

void CloseReplacement()
{
    MagicBattleReplaceLogic::Instance().ClickHideBtnEvent();
}

} // namespace

void MagicBattleReplaceView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = CloseReplacement;
}

void MagicBattleReplaceView::OnBindViewElements()
{
    OnClick("offset/BtnClose", CloseReplacement);
}

void MagicBattleReplaceView::UpdateView(bool resetScroll)
{
    const MagicUtil::Weapons weapons = MagicUtil::GetCanDressMagic();
    SceneObject* const carried = Find("offset/Fighted/CurSelected");
    // The first place stands for the carried weapon even when there is none, so it is tested by
    // its row. The list must never be empty.
    const bool isShown = MagicUtil::RowOf(weapons.front()) != nullptr;
    carried->SetActive(isShown);
    if (isShown)
    {
        carried->GetOrAdd<MagicBattleReplacePartFight>()->ShowItem(weapons.front(), false);
    }
    auto* const grid = Find<Grid>("offset/Scroll View/Grid");
    // Cells are found again by name. With four weapons, cells 1 to 3 are filled and shown, and the
    // size less one tells HideFrom to keep three.
    for (size_t i = 1; i < weapons.size(); ++i)
    {
        SceneObject& cell = MagicCells::GetOrMake(*grid->Owner(), "Part_MagicItem_" + std::to_string(i), OtherTemplate,
                                                  ViewID::UI_MagicHandbook);
        cell.SetActive(true);
        cell.GetOrAdd<MagicBattleReplacePartItem>()->ShowItem(weapons[i], true);
    }
    UITableExtension::HideFrom(*grid->Owner(), weapons.size() - 1);
    grid->LayOutNow();
    if (resetScroll)
    {
        Find<ScrollView>("offset/Scroll View")->ResetPosition();
    }
}
