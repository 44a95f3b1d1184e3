/*
 * Connects the window for choosing the battle weapon with its opener and the server. Show stores
 * the opener's two actions and opens the window; a click on a weapon sends a request, and its
 * reply runs WhenTaken, which redraws and reports the change. ClickHideBtnEvent closes the window
 * and drops both actions, so they last for one opening.
 */
#include "magic/MagicBattleReplaceLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "items/rewards/PartRewardItem.h"
#include "magic/MagicBattleReplaceView.h"
#include "magic/MagicEvents.h"
#include "magic/MagicUtil.h"
#include "magic/NetMsg_Magic.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/items/ItemCfg.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <utility>

void MagicBattleReplaceLogic::Show(const Wishes& wishes)
{
    SCRIPT_OVERRIDE("MagicBattleReplaceLogic", "Show", wishes.closeAction, wishes.takeMagicHander,
                    wishes.selectThisMagic, wishes.setPartItem, wishes.hideButtons, wishes.customStateAct);
    Instance().m_CloseAction = wishes.closeAction;
    Instance().m_TakeAction = wishes.takeMagicHander;
    UIManager::Instance().ShowView<MagicBattleReplaceView>();
}

void MagicBattleReplaceLogic::UpdateView()
{
    SCRIPT_OVERRIDE("MagicBattleReplaceLogic", "UpdateView");
    if (UIManager::Instance().IsOnShowing(MagicBattleReplaceView::Id))
    {
        UIManager::Instance().GetView<MagicBattleReplaceView>()->UpdateView(false);
    }
}

void MagicBattleReplaceLogic::ClickReplaceBtnEvent(const std::shared_ptr<tagItemData>& magicData)
{
    SCRIPT_OVERRIDE("MagicBattleReplaceLogic", "ClickReplaceBtnEvent", magicData);
    if (const auto row = MagicUtil::RowOf(magicData))
    {
        // The name is copied into the callback, so the tip doesn't need the item or its row when
        // the reply arrives.
        NetMsg_MagicModify::SendMsgMagicTake(magicData->id, [name = row->name] { Instance().WhenTaken(name); });
    }
}

void MagicBattleReplaceLogic::WhenTaken(const std::string& name)
{
    UIMsgTips::Show(FormatText(Text(TextKey::WeaponTakenToBattle), name));
    UpdateView();
    UIEventMgr::Raise(MagicViewEvent::NORMAL_CHANGE_MAGIC);
    // Empty if the opener wished none, or if the window was closed before the reply came.
    if (m_TakeAction)
    {
        m_TakeAction(GameData::MainRole()->GetMagic());
    }
}

void MagicBattleReplaceLogic::ClickHideBtnEvent()
{
    UIManager::Instance().CloseView<MagicBattleReplaceView>();
    // Both members are emptied before the call, so an opener that calls Show again from its action
    // keeps the new actions that it sets.
    const auto whenClosed = std::exchange(m_CloseAction, {});
    m_TakeAction = {};
    if (whenClosed)
    {
        whenClosed(GameData::MainRole()->GetMagic());
    }
}
