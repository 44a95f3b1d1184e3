/*
 * Claims a goal's gift and shows it. OnClickGetBtn sends the request, and its answer leads to
 * ShowReward, which opens the reward window. That window's button calls GetRewardRefreshView,
 * which updates the activity page.
 */
#include "activity/recharge/ActivityDailyChargeTypeItemLogic.h"

#include "activity/centre/ActivityMainLogic.h"
#include "activity/recharge/ActivityDailyChargeCfg.h"
#include "activity/recharge/NetMsg_ActivityDailyChargeType.h"
#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "protocol/activityDailyRecharge/activityDailyRecharge.pb.h"

void ActivityDailyChargeTypeItemLogic::OnClickGetBtn(const std::string& activityId, const std::string& subId)
{
    SCRIPT_OVERRIDE("ActivityDailyChargeTypeItemLogic", "OnClickGetBtn", activityId, subId);
    if (!ActivityDailyChargeTypeSubItemCfgHelper::Instance().GetCfg(subId))
    {
        return;
    }
    auto request = NetMsg_ActivityDailyChargeType::getCommonReqMsg(activityDailyRecharge::TAKE_GIFT);
    request.set_activityid(activityId);
    request.set_subitemid(subId);
    // The id is captured by value, since the answer comes after this method has returned and the
    // caller's string may be gone.
    NetMsg_ActivityDailyChargeType::Send(request, [subId](const auto&) { ShowReward(subId); });
}

void ActivityDailyChargeTypeItemLogic::ShowReward(const std::string& subId)
{
    SCRIPT_OVERRIDE("ActivityDailyChargeTypeItemLogic", "ShowReward", subId);
    const auto items = ActivityDailyChargeTypeSubItemCfgHelper::Instance().GetCfgReward(subId);
    // Empty stands both for a goal without a row and for a gift without items. No window opens
    // then.
    if (items.empty())
    {
        return GameDebug::Log("获取奖励数据为空。。。");
    }
    // The refresh is handed over as the button's action, so it waits for the player and does not
    // run here.
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, items,
                                    {.isButtonShow = true, .btnClick = GetRewardRefreshView, .clickShowTip = true});
}

void ActivityDailyChargeTypeItemLogic::GetRewardRefreshView()
{
    SCRIPT_OVERRIDE("ActivityDailyChargeTypeItemLogic", "GetRewardRefreshView");
    ActivityMainLogic::UpdateView();
}
