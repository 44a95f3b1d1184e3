/*
 * Lists the weapons that can take over the source's growth and lets a click choose one. The window
 * reads source and target from MagicInheritSelectLogic and gives each cell its weapon together
 * with the target's id. A click stores the choice there, tells MagicMainLogic of it and closes the
 * window.
 */
#include "magic/MagicInheritSelectView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "hero/RoleCfgHelper.h"
#include "magic/MagicCells.h"
#include "magic/MagicInheritSelectLogic.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIManager.h"
#include "ui/UITableExtension.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

using engine::Label;
using engine::Sprite;

COMPONENT_TYPE(MagicInheritSelectView) {}
COMPONENT_TYPE(MagicInheritSelectPartItem) {}

// --- the window

void MagicInheritSelectView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
}

void MagicInheritSelectView::OnShowView()
{
    UpdateView();
    // Only opening the window scrolls to the start; a redraw through UpdateView leaves the
    // position as it is.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void MagicInheritSelectView::UpdateView() const
{
    constexpr const char* Template = "Assets/Prefab/UI/MainCity/RoleInfo/Player/Magic/MagicNew/Part_MagicItem2.prefab";
    const MagicInheritSelectLogic& logic = MagicInheritSelectLogic::Instance();
    auto* const grid = Find<Grid>("offset/Scroll View/Table");
    const auto weapons = MagicUtil::GetInheritSelectMagics(logic.SourceMagic());
    for (size_t i = 0; i < weapons.size(); ++i)
    {
        SceneObject& cell = MagicCells::GetOrMake(*grid->Owner(), "Part_MagicItem_" + std::to_string(i), Template, Id);
        // Cells are reused by index, so one that an earlier, longer list left hidden has to be
        // switched on again.
        cell.SetActive(true);
        cell.GetOrAdd<MagicInheritSelectPartItem>()->ShowItem(weapons[i], logic.TargetMagic());
    }
    // Cells beyond the present list still hold weapons from an earlier draw; they are hidden
    // before the grid is laid out.
    UITableExtension::HideFrom(*grid->Owner(), weapons.size());
    grid->LayOutNow();
}

// --- its cells

void MagicInheritSelectPartItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "", [this] { ClickMagicEvent(); });
}

void MagicInheritSelectPartItem::ShowItem(const std::shared_ptr<tagItemData>& magic, const std::string& target)
{
    using UIUtility::Find;
    // The shared pointer keeps the record alive for the click, until the cell is given another
    // weapon.
    m_CurMagic = magic;
    const auto row = MagicUtil::RowOf(magic);
    Find<Label>(*Owner(), "Level")->SetText("Lv." + std::to_string(MagicItemExt::GetLevel(*magic)));
    Find<Label>(*Owner(), "Quality")
        ->SetText(Text(TextKey::Aptitude) + std::to_string(MagictagItemDataExt::GetAptitude(*magic)));
    Find<Sprite>(*Owner(), "Frame")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    Find<Sprite>(*Owner(), "Sign")->SetSpriteName(RoleCfgHelper::GetAttackTypeStr(row->attackType));
    GameUtil::LoadHeadIcon(Find(*Owner(), "Icon"), row->icon);
    Find(*Owner(), "Battel")->SetActive(MagicUtil::CheckMagicBattle(magic->id));
    // Records are compared by their own id, not by model, so of two weapons of the same model only
    // the chosen one is marked.
    Find(*Owner(), "Select")->SetActive(magic->id == target);
}

void MagicInheritSelectPartItem::ClickMagicEvent() const
{
    MagicInheritSelectLogic& logic = MagicInheritSelectLogic::Instance();
    // A click on the weapon that is already chosen changes nothing, and the window stays open.
    if (logic.TargetMagic() == m_CurMagic->id)
    {
        return;
    }
    // The order matters: the redraw compares each cell with the stored target, and it does
    // something only while the window is showing, so closing comes last.
    logic.SetTargetMagic(m_CurMagic->id);
    logic.UpdateView();
    MagicMainLogic::Instance().RefreshInheritView(m_CurMagic->id);
    UIManager::Instance().CloseView<MagicInheritSelectView>();
}
