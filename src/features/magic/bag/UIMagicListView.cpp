/*
 * Draws the weapon selected in the bag list and offers to wear or strengthen it. RefreshView
 * remembers the weapon's list cell, fills in the parsed level and experience, lists the skills and
 * ends with ShowWorn, which settles the worn mark and the take button. Clicks go to
 * MagicWeaponLogic, which may also supply a hook that changes how the worn state looks.
 */
#include "magic/bag/UIMagicListView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/RoleCfgHelper.h"
#include "items/rewards/PartRewardItem.h"
#include "magic/MagicCells.h"
#include "magic/MagicDataMgr.h"
#include "magic/MagicUtil.h"
#include "magic/bag/MagicSkillRows.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/SkillCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"

using engine::Label;
using UIUtility::Find;

COMPONENT_TYPE(UIMagicListView) {}

void UIMagicListView::OnWake()
{
    // m_cell is read at the moment of the click, so the handler bound once here acts on the cell
    // of the latest refresh.
    UIUtility::SetClick(*Owner(), "Anniu2/TuiJian", [this] { MagicWeaponLogic::Instance().BtnTakeHandler(m_cell); });
    UIUtility::SetClick(*Owner(), "Anniu2/PaiHangBang", [] { MagicWeaponLogic::Instance().BtnStragthenHandler(); });
}

void UIMagicListView::RefreshView(const MagicWeaponLogic::Item& weapon, const MagicWeaponLogic::Cell& cell)
{
    constexpr MagicSkillRows::Places Places{.first = {-29, -220}, .height = 40, .tipX = 35};
    m_cell = cell;
    const auto row = MagicUtil::RowOf(weapon);
    const MagicDisplayData shown = MagicDataMgr::ParseTagItemData(*weapon);
    const auto setText = [this](const char* path, const std::string& text)
    { Find<Label>(*Owner(), path)->SetText(text); };
    setText("Wupin/Mingcheng", shown.name);
    setText("Lv/labelLv", "lv." + std::to_string(shown.level));
    setText("propressBar/Shuzhi", shown.expText);
    Find<engine::ProgressBar>(*Owner(), "propressBar")->SetValue(shown.expShare);
    const MagicUtil::Skill skill = MagicUtil::GetActiveSkill(*row, shown.level);
    // A weapon without an active skill at this level gets a blank text, or the previous weapon's
    // description would stay.
    setText("Miaoshu", skill ? skill->desc : "");
    MagicSkillRows::ShowAll(*Find(*Owner(), "Container"), *row, shown.level, Places);

    auto* const item = MagicCells::GetOrMake(*Find(*Owner(), "Wupin"), "Weapon", PartRewardItem::GetPartItemTemplate(),
                                             ViewID::New_UI_MagicWeapon)
                           .GetOrAdd<PartRewardItem>();
    item->SetData(weapon, false, false, false, true);
    item->SetStateShow(false);
    Find<engine::Sprite>(*Owner(), "Wupin/attackType")->SetSpriteName(RoleCfgHelper::GetAttackTypeStr(row->attackType));
    ShowWorn(weapon);
}

void UIMagicListView::ShowWorn(const MagicWeaponLogic::Item& weapon) const
{
    // The state is kept as text, and anything other than "1" counts as not worn.
    const bool isWorn = weapon->getExtendAttr(ItemBag::Magic_State) == "1";
    auto* const wornMark = Find(*Owner(), "Wupin/Zhuangtai");
    auto* const take = Find<engine::Button>(*Owner(), "Anniu2/TuiJian");
    wornMark->SetActive(isWorn);
    GameUtil::GrayBtn(take, isWorn);
    // The hook is optional and runs last, so it can override the mark and the button set above.
    if (const auto& showWorn = MagicWeaponLogic::Instance().TheWishes().customStateAct)
    {
        showWorn(wornMark, take->Owner(), weapon);
    }
}
