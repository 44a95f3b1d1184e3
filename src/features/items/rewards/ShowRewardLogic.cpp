/*
 * Queues rewards and shows them in one pop-up, one at a time. ShowRewardView puts a reward in
 * m_waiting and calls ShowNext, which opens the pop-up unless it is already on show; the view then
 * fetches its reward with TakeNext and calls ShowNext again once closed. Empty lists and ids
 * without a table row do not reach the queue.
 */
#include "items/rewards/ShowRewardLogic.h"

#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "items/rewards/UIShowRewardView.h"
#include "playerdata/PlayerHooks.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "tables/RewardInfoCfg/RewardInfoCfg.h"
#include "ui/UIManager.h"

#include <algorithm>

void ShowRewardLogic::ShowRewardView(RewardID rewardId, const List& rewardItemList, const Options& options)
{
    SCRIPT_OVERRIDE("ShowRewardLogic", "ShowRewardView", rewardId, rewardItemList, options.isButtonShow,
                    options.buttonName, options.btnClick, options.clickShowTip, options.titleArr, options.showTip,
                    options.useBackTip, options.arr, options.showAtOnce);
    if (rewardItemList.empty())
    {
        return;
    }
    const auto cfg = CONFIG_RewardInfoCfg::RewardInfoCfg::GetByKey(rewardId);
    if (!cfg)
    {
        GameDebug::LogError("config error: RewardInfoCfg.csv does not contain key:" + EnumName(rewardId));
        return;
    }
    auto& waiting = Instance().m_waiting;
    // Behind the others that show at once but ahead of the queued ones: with A1, A2 and Q1
    // waiting, A3 goes before Q1. A queued one goes to the end.
    const auto place = options.showAtOnce ? std::ranges::find_if(waiting, [](const auto& reward)
                                                                 { return !reward->options.showAtOnce; })
                                          : waiting.end();
    waiting.insert(place, std::make_shared<const Reward>(Reward{cfg, rewardItemList, options}));
    Instance().ShowNext();
}

void ShowRewardLogic::ShowRewardView(RewardID rewardId, const std::string& giftId)
{
    SCRIPT_OVERRIDE("ShowRewardLogic", "ShowRewardView", rewardId, giftId);
    ShowRewardView(rewardId, PlayerHooks::Instance().commonGift(giftId),
                   {.isButtonShow = true, .clickShowTip = true, .titleArr = {"获得奖励"}, .showTip = true});
}

TagItemInfo ShowRewardLogic::Convert(const BattleTowerServer::RewardInfoMsg& reward)
{
    return {.itemID = reward.type(), .itemNum = reward.count()};
}

std::shared_ptr<const ShowRewardLogic::Reward> ShowRewardLogic::TakeNext()
{
    if (m_waiting.empty())
    {
        return nullptr;
    }
    // Copied before pop_front destroys the element.
    const auto next = m_waiting.front();
    m_waiting.pop_front();
    return next;
}

void ShowRewardLogic::ShowNext()
{
    UIManager& views = UIManager::Instance();
    // While the pop-up is on show the reward just stays in the queue; the view's Finish calls
    // again.
    if (m_waiting.empty() || views.IsOnShowing(UIShowRewardView::Id))
    {
        return;
    }
    // The front is only looked at; TakeNext removes it when the view shows.
    if (m_waiting.front()->options.showAtOnce)
    {
        views.ShowView<UIShowRewardView>();
    }
    else
    {
        views.CreateViewToPopupList<UIShowRewardView>();
    }
}
