// Windows of the unending war that aren't there yet. Each takes its lines along.

#include "ui/GameUtil.h"
#include "unendingwar/PartMagicFamDifficultyItem.h"
#include "unendingwar/UIMagicFamBuffExchangeLogic.h"
#include "unendingwar/UIMagicFamChallengeView.h"
#include "unendingwar/UIMagicFamChapterPassLogic.h"
#include "unendingwar/UIMagicFamChestLogic.h"
#include "unendingwar/UIMagicFamIntegralRankingLogic.h"
#include "unendingwar/UIMagicFamIntegralRankingRoleInfoLogic.h"
#include "unendingwar/UIMagicFamIntegralRewardLogic.h"
#include "unendingwar/UIMagicFamSweepLogic.h"
#include "unendingwar/UIMagicFamWinLogic.h"

using GameUtil::FunctionNotOpen;

COMPONENT_TYPE(PartMagicFamDifficultyItem) {}
void PartMagicFamDifficultyItem::showUpdate(const std::shared_ptr<const MagicChapterCfg>&) {}

COMPONENT_TYPE(UIMagicFamChallengeView) {}
void UIMagicFamChallengeView::UpdateView(const UIMagicFamChallengeViewData&) {}
void UIMagicFamChallengeView::HideChallageInfos() {}
void UIMagicFamChallengeView::showCameraAnimator() {}
void UIMagicFamChallengeView::showBoxAnimator() {}
void UIMagicFamChallengeView::showBuffAnimator() {}
void UIMagicFamChallengeView::ShowBuffList(const std::string&) {}
void UIMagicFamChallengeView::HideBuffList() {}
void UIMagicFamChallengeView::HideCircleEffect() {}

void UIMagicFamBuffExchangeLogic::Show(bool)
{
    FunctionNotOpen();
}
void UIMagicFamBuffExchangeLogic::UpdataView() {}
void UIMagicFamBuffExchangeLogic::CheckSweepBuffState() {}
void UIMagicFamBuffExchangeLogic::UpdataBuffViewWhenGiveUp() {}

void UIMagicFamChapterPassLogic::Show()
{
    FunctionNotOpen();
}

void UIMagicFamChestLogic::Show(bool)
{
    FunctionNotOpen();
}
void UIMagicFamChestLogic::getBoxReward(const std::vector<TagItemInfo>&) {}
void UIMagicFamChestLogic::UpdateShow() {}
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

void UIMagicFamSweepLogic::Show(const std::vector<TagItemInfo>&)
{
    FunctionNotOpen();
}

void UIMagicFamWinLogic::Show(const std::vector<TagItemInfo>&)
{
    FunctionNotOpen();
}
