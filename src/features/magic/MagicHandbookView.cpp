/*
 * Draws the handbook's window in two passes: a tab for each weapon type, then a card for each
 * weapon of the type chosen in MagicHandbookLogic. Both passes fill numbered cells under a grid,
 * hide the surplus and lay the grid out. A click on a tab comes back here through
 * MagicHandbookLogic::UpdateView and redraws both.
 */
#include "magic/MagicHandbookView.h"

#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "magic/MagicCells.h"
#include "magic/MagicHandbookLogic.h"
#include "magic/MagicHandbookPart.h"
#include "magic/MagicUtil.h"
#include "tables/items/ItemCfg.h"
#include "ui/UITableExtension.h"

COMPONENT_TYPE(MagicHandbookView) {}

namespace
{

constexpr const char* CardTemplate =
    "Assets/Prefab/UI/MainCity/RoleInfo/Player/Magic/MagicNew/Part_HandbookItem.prefab";
constexpr const char* TabTemplate =
    "Assets/Prefab/UI/MainCity/RoleInfo/Player/Magic/MagicNew/Part_HandbookButton.prefab";

// Tabs and cards share these names without clashing, because each list has its own grid as the
// parent.
std::string HandbookCell(size_t index)
{
    return "Part_MagicItem_" + std::to_string(index);
}

} // namespace

void MagicHandbookView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void MagicHandbookView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
}

void MagicHandbookView::UpdateView() const
{
    UpdateSelectList();
    UpdateMagicList();
}

void MagicHandbookView::UpdateSelectList() const
{
    auto* const grid = Find<Grid>("offset/LeftTabel");
    const auto types = MagicUtil::GetAllMagicType(false);
    for (size_t i = 0; i < types.size(); ++i)
    {
        SceneObject& tab = MagicCells::GetOrMake(*grid->Owner(), HandbookCell(i), TabTemplate, Id);
        // A cell may have been hidden by an earlier draw with a shorter list, so it is switched on
        // again.
        tab.SetActive(true);
        tab.GetOrAdd<MagicHandbookLeftPartItem>()->ShowItem(types[i], MagicHandbookLogic::Instance().SelectMagicType());
    }
    UITableExtension::HideFrom(*grid->Owner(), types.size());
    grid->LayOutNow();
}

void MagicHandbookView::UpdateMagicList() const
{
    auto* const grid = Find<Grid>("offset/RightPanel/Scroll View/Grid");
    const auto weapons = MagicUtil::GetCfgMagicListByType(MagicHandbookLogic::Instance().SelectMagicType());
    for (size_t i = 0; i < weapons.size(); ++i)
    {
        SceneObject& card = MagicCells::GetOrMake(*grid->Owner(), HandbookCell(i), CardTemplate, Id);
        card.SetActive(true);
        // The last card gets no arrow: of 5 weapons, index 4 gives 5 < 5, which is false.
        card.GetOrAdd<MagicHandbookPartItem>()->ShowItem(weapons[i]->id, i + 1 < weapons.size());
    }
    // After a type with 12 weapons, one with 5 leaves cells 5 to 11 over; they are hidden before
    // the grid is laid out.
    UITableExtension::HideFrom(*grid->Owner(), weapons.size());
    grid->LayOutNow();
    // Each redraw starts the list from its beginning, as another type has other cards.
    Find<ScrollView>("offset/RightPanel/Scroll View")->ResetPosition();
}
