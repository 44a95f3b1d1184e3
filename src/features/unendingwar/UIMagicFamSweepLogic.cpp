#include "unendingwar/UIMagicFamSweepLogic.h"

#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "ui/UIManager.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/UIMagicFamChestLogic.h"
#include "unendingwar/UIMagicFamSweepView.h"
#include "unendingwar/UnendingWarLogic.h"

void UIMagicFamSweepLogic::Show(const std::vector<TagItemInfo>& rewards)
{
    SCRIPT_OVERRIDE("UIMagicFamSweepLogic", "Show", rewards);
    if (auto* const view = UIManager::Instance().ShowView<UIMagicFamSweepView>())
    {
        view->UpdateView(UpdateRewardData(rewards));
    }
}

UIMagicFamSweepViewData UIMagicFamSweepLogic::UpdateRewardData(const std::vector<TagItemInfo>& rewards)
{
    constexpr int32_t LastCurrency = 19;

    UIMagicFamSweepViewData data;
    for (const TagItemInfo& reward : rewards)
    {
        if (reward.itemID > LastCurrency)
        {
            data.RewardDatas.push_back(reward);
        }
        else if (reward.itemID == UnendingWarLogic::SCOREID)
        {
            data.gotScores += reward.itemNum;
        }
    }
    data.RewardDatas = UIMagicFamChestLogic::MergeTagItemInfoData(data.RewardDatas);
    return data;
}

void UIMagicFamSweepLogic::Hide()
{
    SCRIPT_OVERRIDE("UIMagicFamSweepLogic", "Hide");
    UIManager::Instance().CloseView<UIMagicFamSweepView>();
    HideOrOpenBox();
    UnendingWarLogic::UpdateView();
}

void UIMagicFamSweepLogic::HideOrOpenBox()
{
    const auto chapter =
        MagicFamChapterDataHolder::Instance().getChapterInfo(UnendingWarLogic::Instance().entryChpterId);
    if (chapter && chapter->canOpenBoxes.size() > 1 && chapter->canOpenBoxes.front().itemNum > 0)
    {
        return UIMagicFamChestLogic::Show(true);
    }
    GameDebug::LogError("普通打开箱子时开箱子是数据异常，为空或种类数量小于2或可打开数量小于2！！！！！！");
}
