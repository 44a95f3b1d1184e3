#include "welfare/fresher/FrshActFinalRewardLogic.h"

#include "core/ScriptOverride.h"
#include "ui/UIManager.h"
#include "welfare/fresher/FrshActDataMgr.h"
#include "welfare/fresher/FrshActFinalRewardView.h"

void FrshActFinalRewardLogic::Show()
{
    SCRIPT_OVERRIDE("FrshActFinalRewardLogic", "Show");
    UIManager::Instance().ShowView<FrshActFinalRewardView>();
}

void FrshActFinalRewardLogic::InitView()
{
    SCRIPT_OVERRIDE("FrshActFinalRewardLogic", "InitView");
    if (auto* const view = UIManager::Instance().GetView<FrshActFinalRewardView>())
    {
        const FrshActFinalReward reward = FrshActDataMgr::frshActFinalReward();
        view->BindAllRewardList(reward.percent);
        view->BindTips(reward.desc);
    }
}

void FrshActFinalRewardLogic::CloseBtnClick()
{
    SCRIPT_OVERRIDE("FrshActFinalRewardLogic", "CloseBtnClick");
    UIManager::Instance().CloseView<FrshActFinalRewardView>();
}
