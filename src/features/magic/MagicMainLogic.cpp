/*
 * Keeps the state behind the weapon screen: the chosen weapon, its type, the part on the right,
 * and flags for the next redraw. Clicks from the view and its cells come here, change that state
 * and end in UpdateView, which has the open MagicMainView read everything back through the
 * getters. The setters alone draw nothing, so a caller sets all it needs first and then calls
 * UpdateView once.
 */
#include "magic/MagicMainLogic.h"

#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/ScriptOverride.h"
#include "magic/MagicHandbookLogic.h"
#include "magic/MagicMainView.h"
#include "magic/MagicUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "tables/openLevelLimit/OpenLevelTables.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

namespace
{

// Gives null while the screen is not showing, which turns the redraw requests below into no-ops
// instead of reaching for a closed view.
MagicMainView* OpenScreen()
{
    return UIManager::Instance().IsOnShowing(MagicMainView::Id) ? UIManager::Instance().GetView<MagicMainView>()
                                                                : nullptr;
}

/// Tells a player whose level is too low when the feature opens.
bool IsOpen(eOpenLevelType feature, TextKey tip)
{
    const auto row = OpenLevelLimitHelper::GetOpenLevelLimitCfg(feature);
    // A feature without a row counts as open. With a minLevel of 30, a player at 29 gets the tip
    // and false, and one at 30 passes.
    const bool isOpen = !row || GameData::MainRole()->Level() >= row->minLevel;
    if (!isOpen)
    {
        UIMsgTips::Show(FormatText(Text(tip), row->minLevel));
    }
    return isOpen;
}

} // namespace

void MagicMainLogic::Show()
{
    SCRIPT_OVERRIDE("MagicMainLogic", "Show");
    // The state has to be ready before the view is shown, because the view draws itself from it in
    // OnShowView.
    Instance().SetViewData();
    UIManager::Instance().ShowView<MagicMainView>();
}

// Starts from the carried weapon, or else from the first weapon of the first type listed. With
// neither, the id is empty and the type is the default one, and the view must cope with a choice
// that has no record.
void MagicMainLogic::SetViewData()
{
    m_CheckMore = false;
    m_SeletViewType = MagicViewType::UpgradeView;
    MagicUtil::Weapon first = GameData::MainRole()->GetMagic();
    if (!first)
    {
        const auto types = MagicUtil::GetAllMagicType(true);
        // Calling front() on an empty list is undefined, so this relies on GetAllMagicType(true)
        // putting first a type of which the player has at least one weapon.
        first = types.empty() ? nullptr : MagicUtil::GetUserMagicByType(types.front()->Type()).front();
    }
    m_SelectMagic = first ? first->id : std::string();
    m_SelectMagicType = first ? MagicUtil::GetMagicTypeByModelID(first->modelId) : MagicType();
}

void MagicMainLogic::ClickSelctViewTypeBtn(const MagicTypeCfgHelper::Pointer& type)
{
    SCRIPT_OVERRIDE("MagicMainLogic", "ClickSelctViewTypeBtn", type);
    if (type->Type() == m_SelectMagicType)
    {
        return;
    }
    // The first weapon of the new type becomes the chosen one. If the type has none, the earlier
    // weapon stays chosen while the unfolded type changes all the same.
    const auto weapons = MagicUtil::GetUserMagicByType(type->Type());
    if (!weapons.empty())
    {
        SetSelectMagic(weapons.front()->id);
    }
    m_SelectMagicType = type->Type();
    // The new type's list starts folded, whatever the state of the one before.
    m_CheckMore = false;
    UpdateView();
}

// --- the buttons on top

void MagicMainLogic::ShowPart(MagicViewType type)
{
    if (m_SeletViewType == type)
    {
        return;
    }
    // Changing the part does not alter the list, so the left side is spared. The early return
    // above matters too: the flag is set only when a redraw follows.
    m_OnlyUpdateRightView = true;
    m_SeletViewType = type;
    UpdateView();
}

void MagicMainLogic::ClickUpgradeBtnEvent()
{
    SCRIPT_OVERRIDE("MagicMainLogic", "ClickUpgradeBtnEvent");
    ShowPart(MagicViewType::UpgradeView);
}

void MagicMainLogic::ClickAdvanceBtnEvent()
{
    SCRIPT_OVERRIDE("MagicMainLogic", "ClickAdvanceBtnEvent");
    // The level is checked before the state changes, so a refused click leaves the current part in
    // place.
    if (IsOpen(eOpenLevelType::NEWMAGIC_ADVANCE, TextKey::AdvancingOpensAtLevel))
    {
        ShowPart(MagicViewType::AdvanceView);
    }
}

void MagicMainLogic::ClickSmeltBtnEvent()
{
    SCRIPT_OVERRIDE("MagicMainLogic", "ClickSmeltBtnEvent");
    if (IsOpen(eOpenLevelType::NEWMAGIC_SMELT, TextKey::SmeltingOpensAtLevel))
    {
        ShowPart(MagicViewType::SmeltView);
    }
}

void MagicMainLogic::ClickInheritBtnEvent()
{
    SCRIPT_OVERRIDE("MagicMainLogic", "ClickInheritBtnEvent");
    ShowPart(MagicViewType::InheritView);
}

void MagicMainLogic::ClickHandbookBtnEvent()
{
    SCRIPT_OVERRIDE("MagicMainLogic", "ClickHandbookBtnEvent");
    MagicHandbookLogic::Show();
}

void MagicMainLogic::OnClickBtnWatch(int32_t magicModelID)
{
    SCRIPT_OVERRIDE("MagicMainLogic", "OnClickBtnWatch", magicModelID);
    constexpr int32_t PreviewLevel = 194002;
    // Without a row for the level, nothing has been touched yet and the click has no effect.
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(PreviewLevel);
    if (!level)
    {
        return;
    }
    BattleDataMgr& battles = BattleDataMgr::Instance();
    // The level and the role with the weapon to be tried are handed over before EnterBattle starts
    // the battle.
    battles.SetBattleData(*level, 0);
    battles.SetBattleRoleData({GameData::MainRole()}, std::make_shared<ArmyMagic>(magicModelID, 1));
    battles.EnterBattle(level->levelID, GameSceneType::MainCity);
}

// --- what is chosen

void MagicMainLogic::SetSelectViewType(MagicViewType type)
{
    SCRIPT_OVERRIDE("MagicMainLogic", "SetSelectViewType", type);
    m_SeletViewType = type;
}

MagicViewType MagicMainLogic::GetSelectViewType() const
{
    SCRIPT_OVERRIDE_RESULT("MagicMainLogic", "GetSelectViewType");
    return m_SeletViewType;
}

// Stores the id even when no record is found for it. For a piece it also goes back to the upgrade
// part, since the view hides the part buttons for pieces and the player could not leave another
// part by himself. A caller that wants a different part must set it after this.
void MagicMainLogic::SetSelectMagic(const std::string& magic)
{
    SCRIPT_OVERRIDE("MagicMainLogic", "SetSelectMagic", magic);
    m_SelectMagic = magic;
    const auto row = MagicUtil::RowOf(MagicUtil::GetMagicByID(magic));
    if (row && MagicUtil::IsPiece(*row))
    {
        SetSelectViewType(MagicViewType::UpgradeView);
    }
}

std::string MagicMainLogic::GetSelectMagic() const
{
    SCRIPT_OVERRIDE_RESULT("MagicMainLogic", "GetSelectMagic");
    return m_SelectMagic;
}

void MagicMainLogic::SetSelectMagicType(MagicType type)
{
    SCRIPT_OVERRIDE("MagicMainLogic", "SetSelectMagicType", type);
    m_SelectMagicType = type;
}

MagicType MagicMainLogic::GetSelectMagicType() const
{
    SCRIPT_OVERRIDE_RESULT("MagicMainLogic", "GetSelectMagicType");
    return m_SelectMagicType;
}

void MagicMainLogic::SetCheckMoreState(bool isMore)
{
    SCRIPT_OVERRIDE("MagicMainLogic", "SetCheckMoreState", isMore);
    m_CheckMore = isMore;
}

bool MagicMainLogic::GetCheckMoreState() const
{
    SCRIPT_OVERRIDE_RESULT("MagicMainLogic", "GetCheckMoreState");
    return m_CheckMore;
}

// Holds for one redraw: the view sets it back to false as soon as it has skipped the list.
void MagicMainLogic::SetOnlyUpdateRightView(bool isOnlyRight)
{
    SCRIPT_OVERRIDE("MagicMainLogic", "SetOnlyUpdateRightView", isOnlyRight);
    m_OnlyUpdateRightView = isOnlyRight;
}

void MagicMainLogic::SetResetLeftScroll(bool isReset)
{
    SCRIPT_OVERRIDE("MagicMainLogic", "SetResetLeftScroll", isReset);
    m_ResetLeftScroll = isReset;
}

bool MagicMainLogic::GetResetLeftScroll() const
{
    SCRIPT_OVERRIDE_RESULT("MagicMainLogic", "GetResetLeftScroll");
    return m_ResetLeftScroll;
}

void MagicMainLogic::AddNewComposeMagic(const std::string& magicId)
{
    SCRIPT_OVERRIDE("MagicMainLogic", "AddNewComposeMagic", magicId);
    // Ids are not checked for duplicates. LookNewMagic takes out one entry per call, so an id
    // added twice stays marked after the first look.
    m_NewCompose.push_back(magicId);
}

bool MagicMainLogic::CheckMagicInNewCompose(const std::string& magicId) const
{
    SCRIPT_OVERRIDE_RESULT("MagicMainLogic", "CheckMagicInNewCompose", magicId);
    return std::ranges::find(m_NewCompose, magicId) != m_NewCompose.end();
}

void MagicMainLogic::LookNewMagic(const std::string& magicId)
{
    const auto mark = std::ranges::find(m_NewCompose, magicId);
    if (mark != m_NewCompose.end())
    {
        m_NewCompose.erase(mark);
    }
}

// --- the open screen

void MagicMainLogic::UpdateView()
{
    SCRIPT_OVERRIDE("MagicMainLogic", "UpdateView");
    if (MagicMainView* const view = OpenScreen())
    {
        view->UpdateView();
    }
}

void MagicMainLogic::ShowViewMask()
{
    SCRIPT_OVERRIDE("MagicMainLogic", "ShowViewMask"); // the client's own screen stays in sight
}

// Goes straight to the part on display, without a redraw of the screen and without changing the
// weapon chosen here.
void MagicMainLogic::RefreshInheritView(const std::string& magicId)
{
    SCRIPT_OVERRIDE("MagicMainLogic", "RefreshInheritView", magicId);
    if (MagicMainView* const view = OpenScreen())
    {
        view->SetInheritSelectMagic(magicId);
    }
}
