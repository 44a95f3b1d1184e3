// Windows of the unending war that aren't there yet. Each takes its lines along.

#include "ui/GameUtil.h"
#include "unendingwar/UIMagicFamBuffExchangeLogic.h"
#include "unendingwar/UIMagicFamChestLogic.h"
#include "unendingwar/UIMagicFamIntegralRankingLogic.h"
#include "unendingwar/UIMagicFamIntegralRankingRoleInfoLogic.h"
#include "unendingwar/UIMagicFamIntegralRewardLogic.h"

using GameUtil::FunctionNotOpen;

void UIMagicFamBuffExchangeLogic::Show(bool)
{
    FunctionNotOpen();
}
// Show opens no window here, so a refresh has nothing to draw.
void UIMagicFamBuffExchangeLogic::UpdataView() {}
void UIMagicFamBuffExchangeLogic::CheckSweepBuffState() {}
void UIMagicFamBuffExchangeLogic::UpdataBuffViewWhenGiveUp() {}

void UIMagicFamChestLogic::Show(bool)
{
    FunctionNotOpen();
}
// The rewards handed over are neither shown nor kept here.
void UIMagicFamChestLogic::getBoxReward(const std::vector<TagItemInfo>&) {}
void UIMagicFamChestLogic::UpdateShow() {}
// False says that no other window has opened, and UIMagicFamChallengeLogic::ViewOpenOpenOther then
// starts the camera animation. True without a window would leave that animation out, as its caller
// takes it to mean that something else now has the player's attention.
bool UIMagicFamChestLogic::ViewCloseOpenOther()
{
    return false;
}

void UIMagicFamIntegralRankingLogic::Show(const std::vector<MagicSecretExtenInfo>&)
{
    FunctionNotOpen();
}

void UIMagicFamIntegralRankingRoleInfoLogic::Show()
{
    FunctionNotOpen();
}

void UIMagicFamIntegralRewardLogic::Show()
{
    FunctionNotOpen();
}
void UIMagicFamIntegralRewardLogic::getScoreReward(const std::vector<TagItemInfo>&) {}
void UIMagicFamIntegralRewardLogic::UpdateView() {}
