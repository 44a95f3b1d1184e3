/*
 * Shows one type of weapon as a button and, while that type is the chosen one, the player's
 * weapons of it in a grid beneath. The chosen type and the state of the longer list live in
 * MagicMainLogic, so a drawing reads them afresh. ShowItem must come before any drawing or click,
 * since it sets the row that they use.
 */
#include "magic/MagicTypeItemComponent.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "magic/MagicCells.h"
#include "magic/MagicItemComponent.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "ui/UITableExtension.h"
#include "ui/UIUtility.h"

using engine::Grid;
using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(MagicTypeItemComponent) {}

namespace
{

constexpr const char* CellTemplate = "Assets/Prefab/UI/MainCity/RoleInfo/Player/Magic/MagicNew/Part_MagicItem.prefab";
constexpr size_t Columns = 3;
constexpr size_t MostFolded = 6; // cells, the one for more among them

/// None stands for the cell that folds or unfolds the list.
MagicUtil::Weapons CellsOf(MagicType type, bool isUnfolded)
{
    // Seven weapons make eight cells when unfolded, and six when folded: five weapons and the
    // empty one. Six weapons fit as they are, so the folded list gets no extra cell. ShowComposed
    // in the upgrade view relies on these numbers.
    MagicUtil::Weapons weapons = MagicUtil::GetUserMagicByType(type);
    if (isUnfolded)
    {
        weapons.push_back(nullptr);
    }
    else if (weapons.size() > MostFolded)
    {
        weapons.resize(MostFolded);
        weapons.back() = nullptr;
    }
    return weapons;
}

} // namespace

void MagicTypeItemComponent::OnWake()
{
    Find<Grid>(*Owner(), "Grid")->SetEnabled(false); // the cells' places follow from their numbers
    // The callback reads m_CurCfg when clicked, so one binding serves whatever type is shown
    // later.
    UIUtility::SetClick(*Owner(), "Button", [this] { MagicMainLogic::Instance().ClickSelctViewTypeBtn(m_CurCfg); });
}

void MagicTypeItemComponent::ShowItem(const MagicTypeCfgHelper::Pointer& type)
{
    m_CurCfg = type;
    ShowView();
    ShowMagicList();
}

void MagicTypeItemComponent::ShowView() const
{
    Find<engine::Label>(*Owner(), "Button/Label")->SetText(m_CurCfg->name);
    Find<engine::Sprite>(*Owner(), "Button/Sign")->SetSpriteName(m_CurCfg->icon);
    Find(*Owner(), "Button/Light")->SetActive(m_CurCfg->Type() == MagicMainLogic::Instance().GetSelectMagicType());
}

void MagicTypeItemComponent::ShowMagicList()
{
    const auto* const grid = Find<Grid>(*Owner(), "Grid");
    const MagicMainLogic& logic = MagicMainLogic::Instance();
    const bool isUnfolded = m_CurCfg->Type() == logic.GetSelectMagicType();
    // A type that is not chosen gets no cells at all, and HideFrom then hides those left from an
    // earlier drawing.
    const MagicUtil::Weapons cells =
        isUnfolded ? CellsOf(m_CurCfg->Type(), logic.GetCheckMoreState()) : MagicUtil::Weapons();
    for (size_t i = 0; i < cells.size(); ++i)
    {
        SceneObject& cell = MagicCells::GetOrMake(*grid->Owner(), "Part_MagicButton_" + std::to_string(i), CellTemplate,
                                                  ViewID::UI_MainViewNew);
        cell.SetActive(true);
        // Cell 4 stands in column 1 of row 1, one width to the right and one height down. Rows run
        // downwards, hence the minus.
        cell.SetLocalPosition({static_cast<float>(i % Columns) * grid->cellWidth,
                               -static_cast<float>(i / Columns) * grid->cellHeight, 0});
        cell.GetOrAdd<MagicItemComponent>()->ShowItem(cells[i], [this] { ShowMagicList(); });
    }
    UITableExtension::HideFrom(*grid->Owner(), cells.size());
}
