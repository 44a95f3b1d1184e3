/*
 * Holds the role and the place that the window is about, and decides what its main button means.
 * Show stores both and starts the way of EquipComposeLogic at the piece, before the window opens
 * and reads them. GetBtnType works the answer out anew from the place, the bag and the recipe on
 * each call, so the look of the button and EquipOnClick follow the same rule. Both need a place,
 * so Show has to come first.
 */
#include "equipment/slot/EquipInfoLogic.h"

#include "campaign/CopySweepLogic.h"
#include "core/ScriptOverride.h"
#include "equipment/ComposeMgr.h"
#include "equipment/EquipIconData.h"
#include "equipment/NetMsg_Equip.h"
#include "equipment/slot/EquipComposeLogic.h"
#include "equipment/slot/EquipInfoView.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "ui/UIManager.h"

void EquipInfoLogic::Show(const std::shared_ptr<tagRoleData>& role, const std::shared_ptr<EquipIconData>& place)
{
    SCRIPT_OVERRIDE("EquipInfoLogic", "Show", role, place);
    Instance().m_role = role;
    Instance().equipItem = place;
    // The old way is replaced whole, so materials opened for another piece don't remain in it.
    EquipComposeLogic::Instance().pathList = {place->id};
    if (!UIManager::Instance().IsOnShowing(EquipInfoView::Id))
    {
        UIManager::Instance().ShowView<EquipInfoView>();
    }
}

void EquipInfoLogic::ActiveEvent(EquipInfoView& view)
{
    SCRIPT_OVERRIDE("EquipInfoLogic", "ActiveEvent", &view);
    view.ShowPlace();
}

void EquipInfoLogic::SucceedWear()
{
    SCRIPT_OVERRIDE("EquipInfoLogic", "SucceedWear");
    UIManager::Instance().CloseView<EquipInfoView>();
}

void EquipInfoLogic::BlankAreaClicked()
{
    SCRIPT_OVERRIDE("EquipInfoLogic", "BlankAreaClicked");
    // Only this way of closing drops the item that is being looked for; HideViewEvent leaves it
    // set.
    CopySweepItemInfo::Clear();
    SucceedWear();
}

void EquipInfoLogic::HideViewEvent(EquipInfoView& view)
{
    SCRIPT_OVERRIDE("EquipInfoLogic", "HideViewEvent", &view);
    UIManager::Instance().CloseView<EquipInfoView>();
}

void EquipInfoLogic::RefreshEquipBtn()
{
    SCRIPT_OVERRIDE("EquipInfoLogic", "RefreshEquipBtn");
    // News of the bag or of a composed item can arrive when the window is closed, and then there
    // is no button to refresh.
    if (UIManager::Instance().IsOnShowing(EquipInfoView::Id))
    {
        UIManager::Instance().GetView<EquipInfoView>()->RefreshEquipBtn();
    }
}

void EquipInfoLogic::OnShowViewEvent(EquipInfoView& view)
{
    SCRIPT_OVERRIDE("EquipInfoLogic", "OnShowViewEvent", &view);
    // The step back has to happen before the window draws its place, so that the panel starts with
    // the right item.
    EquipComposeLogic::ShowBackDepth();
}

std::shared_ptr<tagRoleData> EquipInfoLogic::Role() const
{
    // The role is looked up again by its UUID for its present state. If GameData no longer finds
    // it, the stored one serves.
    const auto present = m_role ? GameData::Instance().GetRoleDataByUUID(m_role->UUID()) : nullptr;
    return present ? present : m_role;
}

EquipInfoLogic::EquipBtnType EquipInfoLogic::GetBtnType() const
{
    // The order decides: a place with nothing to do comes first, then a piece in the bag, which is
    // worn even if it could also be composed. Only a piece that the bag lacks gets as far as the
    // recipe or its sources.
    if (equipItem->state == EquipItemState::On || equipItem->state == EquipItemState::None)
    {
        return EquipBtnType::OK;
    }
    if (GameData::Instance().GetItemCountByModelId(equipItem->id) > 0)
    {
        return EquipBtnType::Wear;
    }
    return ComposeMgr::CheckEquipCompose(equipItem->id) ? EquipBtnType::Compose : EquipBtnType::GetPath;
}

void EquipInfoLogic::EquipOnClick() const
{
    switch (GetBtnType())
    {
    case EquipBtnType::OK:
        return SucceedWear();
    case EquipBtnType::Wear:
        return NetMsg_Equip::SendWearEquipment(m_role->UUID(), equipItem->equipIndex);
    // Composing and the ways to a source are handled beside the piece, so the main button sends
    // nothing for them.
    default:
        return;
    }
}
