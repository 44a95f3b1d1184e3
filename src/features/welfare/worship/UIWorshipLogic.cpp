/*
 * Decides whether the worship window may open and whether a worship request needs the player's
 * consent first. Show and StarWorship only send requests; the answers come back through
 * NetMsg_Worship and UIWorshipDataMgr to UpdateWorshipState, which hands them to the window if it
 * is showing. The second class opens and closes the pop-up with the rules.
 */
#include "welfare/worship/UIWorshipLogic.h"

#include "core/ScriptOverride.h"
#include "hero/RoleUpgradeCfg.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/WorshipService/WorshipService.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "welfare/worship/NetMsg_Worship.h"
#include "welfare/worship/UIWorshipDataMgr.h"
#include "welfare/worship/UIWorshipIntroView.h"
#include "welfare/worship/UIWorshipView.h"
#include "welfare/worship/WorshipRewardCfg.h"

void UIWorshipLogic::Show(int32_t career)
{
    SCRIPT_OVERRIDE("UIWorshipLogic", "Show", career);
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::WORSHIP, true))
    {
        return;
    }
    // Judged by the list already held, before the state is asked for.
    if (!UIWorshipDataMgr::Instance().GetWorshipInfo())
    {
        UIMsgTips::Show(TextKey::NobodyToWorship);
        return;
    }
    // The reply arrives later and refreshes the open window by UpdateWorshipState.
    NetMsg_Worship::SendWroshipMsg(WorshipService::WORSHIP_STATE);
    UIManager::Instance().ShowView<UIWorshipView>({.data = static_cast<eCareerType>(career)});
}

void UIWorshipLogic::StarWorship(const Callback& callback)
{
    SCRIPT_OVERRIDE("UIWorshipLogic", "StarWorship", callback);
    const auto reward = WorshipRewardCfgHelper::Instance().GetCfg(WorshipRewardCfg::Worshippers);
    const auto level = RoleUpgradeCfgHelper::GetConfig(GameData::MainRole()->Level());
    // Without both rows, or with a reward other than power, nothing is sent and the callback
    // doesn't run.
    if (!reward || !level || reward->rewardType != eSpecialItemId::Power)
    {
        return;
    }
    // Widened to 64 bits before adding, so a large sum can't overflow 32. With mostPower 100 and a
    // reward of 40, a player at 60 reaches exactly 100 and the request goes out; at 70 he would
    // reach 110 and is asked first.
    if (int64_t{reward->Amount()} + GameData::MainRole()->Power() <= level->mostPower)
    {
        return NetMsg_Worship::SendWroshipMsg(WorshipService::WORSHIP, callback);
    }
    UIMsgBox::Ask(ChineseCfgHelper::Instance().GetString("WORSHIP_POWER_SPILL"),
                  [callback] { NetMsg_Worship::SendWroshipMsg(WorshipService::WORSHIP, callback); });
}

void UIWorshipLogic::UpdateWorshipState(bool canWorship)
{
    SCRIPT_OVERRIDE("UIWorshipLogic", "UpdateWorshipState", canWorship);
    // The state can arrive while the window is closed, when there is no view to update.
    if (IsShow())
    {
        UIManager::Instance().GetView<UIWorshipView>()->UpdateWorshipState(canWorship);
    }
}

bool UIWorshipLogic::IsShow()
{
    SCRIPT_OVERRIDE_RESULT("UIWorshipLogic", "IsShow");
    return UIManager::Instance().IsOnShowing(UIWorshipView::Id);
}

void UIWorshipIntroLogic::Show()
{
    SCRIPT_OVERRIDE("UIWorshipIntroLogic", "Show");
    UIManager::Instance().ShowView<UIWorshipIntroView>();
}

void UIWorshipIntroLogic::Hide()
{
    SCRIPT_OVERRIDE("UIWorshipIntroLogic", "Hide");
    UIManager::Instance().CloseView<UIWorshipIntroView>();
}
