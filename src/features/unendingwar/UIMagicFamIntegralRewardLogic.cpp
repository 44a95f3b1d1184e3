/*
 * Opens and refreshes the window of score rewards, shows what a claim has brought, and checks a
 * claim before the server is asked. Claim only sends the request; it doesn't mark the bonus as
 * taken.
 */
#include "unendingwar/UIMagicFamIntegralRewardLogic.h"

#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/MagicFamDataHolder.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UIMagicFamIntegralRewardView.h"
#include "unendingwar/UnendingWarTables.h"

#include <algorithm>

void UIMagicFamIntegralRewardLogic::Show()
{
    SCRIPT_OVERRIDE("UIMagicFamIntegralRewardLogic", "Show");
    UIManager::Instance().ShowView<UIMagicFamIntegralRewardView>();
}

void UIMagicFamIntegralRewardLogic::UpdateView()
{
    SCRIPT_OVERRIDE("UIMagicFamIntegralRewardLogic", "UpdateView");
    if (const auto* const view = UIManager::Instance().GetView<UIMagicFamIntegralRewardView>())
    {
        view->UpdateView();
    }
}

void UIMagicFamIntegralRewardLogic::getScoreReward(const std::vector<TagItemInfo>& rewards)
{
    SCRIPT_OVERRIDE("UIMagicFamIntegralRewardLogic", "getScoreReward", rewards);
    // The rewards are shown as they came, without merging entries of the same item.
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, rewards,
                                    {.isButtonShow = true, .clickShowTip = true});
}

void UIMagicFamIntegralRewardLogic::Claim(const DungeonScoreCfg& row)
{
    // Missing player data, too low a total and a bonus already taken all end in the same tip. For
    // a row at 500, a total of 499 is refused and 500 is enough.
    const auto player = MagicFamDataHolder::Instance().getFirstData();
    if (!player || player->TotalIntegral() < row.score || std::ranges::count(player->gotScoreReward, row.bonusId) > 0)
    {
        return UIMsgTips::Show(TextKey::CantTakeReward);
    }
    NetMsg_UnendingWar::GetIntegralReward(row.bonusId);
}
