#pragma once

#include "core/PSingleton.h"
#include "playerdata/TagItemInfo.h"
#include "tables/RewardInfoCfg/RewardID.h"

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace BattleTowerServer
{
class RewardInfoMsg;
}
namespace CONFIG_RewardInfoCfg
{
struct RewardInfoCfg;
}

/// How a reward is shown.
struct ShowRewardOptions
{
    bool isButtonShow = false;
    std::string buttonName;              // empty: that of the template
    std::function<void()> btnClick = {}; // once the player has closed the pop-up, in whichever way
    bool clickShowTip = false;           // a press on an entry tells about it
    std::vector<std::string> titleArr;   // for the places of the title
    bool showTip = false;                // the table's line below the entries
    bool useBackTip = false;             // its other line
    std::vector<std::string> arr;        // for the places of that line
    bool showAtOnce = true;              // else when its turn comes among the queued pop-ups
};

/// The pop-up with what the player has got. Whoever gives him something calls it:
///
///     ShowRewardLogic::ShowRewardView(RewardID::Task, rewards, {.isButtonShow = true, .btnClick = [] { ... }});
///
/// Several rewards at a time are shown one after another.
class ShowRewardLogic : public PSingleton<ShowRewardLogic>
{
public:
    using RewardID = CONFIG_RewardInfoCfg::RewardID;
    using List = std::vector<TagItemInfo>;

    using Options = ShowRewardOptions;
    /// Nothing for an empty list.
    static void ShowRewardView(RewardID rewardId, const List& rewardItemList, const Options& options = {});
    /// What a gift of the common gift table holds.
    static void ShowRewardView(RewardID rewardId, const std::string& giftId);

    static TagItemInfo Convert(const BattleTowerServer::RewardInfoMsg& reward);

    // --- for the pop-up

    struct Reward
    {
        std::shared_ptr<const CONFIG_RewardInfoCfg::RewardInfoCfg> cfg;
        List items;
        Options options;
    };
    /// The one whose turn it is; none when all have been shown.
    std::shared_ptr<const Reward> TakeNext();
    /// Opens the pop-up for it.
    void ShowNext();

private:
    std::deque<std::shared_ptr<const Reward>> m_waiting; // those that show at once come first
};
