/*
 * Holds what the precision market knows on the client and turns the server's item texts into lists
 * that can be shown. Claim and Charge send a request and act only after the server has agreed.
 * Groups whose items the player has are collected in m_GetedReward, after which the window, if
 * there is one, is redrawn.
 */
#include "shop/market/PrecisionMarketMainLogic.h"

#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/RewardText.h"
#include "protocol/TargetSell/TargetSell.pb.h"
#include "shop/market/NetMsg_PrecisionMarket.h"
#include "shop/market/PrecisionMarketMainView.h"
#include "tables/CellParsers.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"
#include "vip/VipLogic.h"

#include <algorithm>

void PrecisionMarketMainLogic::Show()
{
    SCRIPT_OVERRIDE("PrecisionMarketMainLogic", "Show");
    UIManager::Instance().ShowView<PrecisionMarketMainView>();
}

void PrecisionMarketMainLogic::SaveGetedReward(int32_t group)
{
    SCRIPT_OVERRIDE("PrecisionMarketMainLogic", "SaveGetedReward", group);
    // Groups are only added, in the order in which they came.
    Instance().m_GetedReward.push_back(group);
}

void PrecisionMarketMainLogic::UpdateView()
{
    SCRIPT_OVERRIDE("PrecisionMarketMainLogic", "UpdateView");
    if (auto* const view = UIManager::Instance().GetView<PrecisionMarketMainView>())
    {
        view->UpdateView();
    }
}

std::vector<TagItemInfo> PrecisionMarketMainLogic::GetRewardItems(std::string_view rewards)
{
    std::vector<TagItemInfo> items;
    for (const std::string_view entry : SplitCell(rewards, ','))
    {
        const std::vector<std::string_view> parts = SplitCell(entry, '*');
        // An entry without a star counts as one piece, and one whose id is 0 is dropped:
        // "801001*3,0*5" gives only three of 801001.
        if (const int32_t id = parts.empty() ? 0 : ParseInt(parts[0]); id != 0)
        {
            items.push_back({.itemID = id, .itemNum = parts.size() > 1 ? ParseInt(parts[1]) : 1});
        }
    }
    return items;
}

std::vector<TagItemInfo> PrecisionMarketMainLogic::GetRewardItems(const std::vector<std::string>& rewards)
{
    std::vector<TagItemInfo> all;
    for (const std::string& text : rewards)
    {
        std::ranges::copy(GetRewardItems(text), std::back_inserter(all));
    }
    // From "801001*3" and "801001,802001" the joined list holds 801001 twice until it is merged
    // here.
    return MergeRewards(all);
}

void PrecisionMarketMainLogic::ShowRewards(const std::string& rewards, bool showAtOnce)
{
    const std::vector<TagItemInfo> items = GetRewardItems(rewards);
    // With nothing to show, the reward window isn't opened and the error goes to the log.
    if (items.empty())
    {
        return GameDebug::LogError("获取奖励数据为空。。。");
    }
    ShowRewardLogic::ShowRewardView(CONFIG_RewardInfoCfg::RewardID::Common, items,
                                    {.isButtonShow = true, .clickShowTip = true, .showAtOnce = showAtOnce});
}

void PrecisionMarketMainLogic::Claim(int32_t group)
{
    NetMsg_PrecisionMarket::SendGet(TargetSell::GET_ITEM, group,
                                    [group](const std::string& rewards)
                                    {
                                        // The player has just asked for these items, so they don't
                                        // wait in the queue as those from a push do.
                                        ShowRewards(rewards, true);
                                        // Saved before the redraw, so that the window already
                                        // finds the group among those received.
                                        SaveGetedReward(group);
                                        UpdateView();
                                    });
}

void PrecisionMarketMainLogic::Charge(int32_t group)
{
    // The server hears first which bundle is meant; the recharge page opens only if it agrees.
    NetMsg_PrecisionMarket::Send(TargetSell::CHARGE_ITEM, group, [] { VipLogic::ShowView(eTabVip::Recharge); });
}
