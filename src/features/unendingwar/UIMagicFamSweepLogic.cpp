/*
 * Sorts the rewards of a sweep into items and integral, shows them, and leads on to the chests
 * when the window closes. Show fills m_data before it opens the window, because the callback that
 * fills the view reads it from the singleton. Hide is the way out for the view's button and for a
 * click beside it.
 */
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
    Instance().UpdateRewardData(rewards);
    UIManager::Instance().OpenView<UIMagicFamSweepView>([](UIMagicFamSweepView& view)
                                                        { Instance().InitViewEvent(view); });
}

void UIMagicFamSweepLogic::InitViewEvent(UIMagicFamSweepView& view) const
{
    SCRIPT_OVERRIDE("UIMagicFamSweepLogic", "InitViewEvent", &view);
    view.UpdateView(m_data);
}

void UIMagicFamSweepLogic::UpdateRewardData(const std::vector<TagItemInfo>& rewards)
{
    constexpr int32_t LastCurrency = 19;

    // The singleton outlives the window, so without this the integral of one sweep would be added
    // to that of the next.
    m_data = {};
    for (const TagItemInfo& reward : rewards)
    {
        // Ids up to 19 are no items. Of those, just SCOREID is counted and the others are dropped.
        if (reward.itemID > LastCurrency)
        {
            m_data.RewardDatas.push_back(reward);
        }
        else if (reward.itemID == UnendingWarLogic::SCOREID)
        {
            m_data.gotScores += reward.itemNum;
        }
    }
    // Merged after the sorting, so that the view gets one entry, and so one cell, for each item.
    m_data.RewardDatas = UIMagicFamChestLogic::MergeTagItemInfoData(m_data.RewardDatas);
}

void UIMagicFamSweepLogic::Hide(UIMagicFamSweepView& view)
{
    SCRIPT_OVERRIDE("UIMagicFamSweepLogic", "Hide", &view);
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
