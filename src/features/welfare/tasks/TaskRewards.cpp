/*
 * Turns the reward strings of main and daily tasks into one list type and fills a row's grid with
 * it. Both Of overloads hand their string to ParseRewards, so Show needs no knowledge of the
 * task's kind.
 */
#include "welfare/tasks/TaskRewards.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "playerdata/RewardText.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/task/taskCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "ui/UIUtility.h"
#include "welfare/tasks/DailyActivityCfg.h"

using engine::SceneObject;

namespace
{

void ShowReward(SceneObject& cell, const TagItemInfo& reward, const char* label)
{
    const std::string item = std::to_string(reward.itemID);
    GameUtil::LoadItemIcon(UIUtility::Find<engine::Picture>(cell, "Icon"), item);
    UIUtility::SetText(cell, label, "X" + std::to_string(reward.itemNum));
    // Set both ways, since a cell may still show the reward of an earlier call.
    const bool isSoulStone = ItemCfgHelper::getSoulStoneCfg(reward.itemID) != nullptr;
    for (const char* decoration : {"HunYu", "Bg", "Quality"})
    {
        UIUtility::Find(cell, decoration)->SetActive(isSoulStone);
    }
}

} // namespace

ShowRewardLogic::List TaskRewards::Of(const CONFIG_task::taskCfg& task)
{
    // The two tables use different separators: ',' and '_' here, ';' and ':' for daily tasks.
    return ParseRewards(task.reward, ',', '_');
}

ShowRewardLogic::List TaskRewards::Of(const DailyActivityCfg& task)
{
    return ParseRewards(task.reward, ';', ':');
}

void TaskRewards::Show(SceneObject& grid, const ShowRewardLogic::List& rewards, const std::string& cellPath,
                       const char* label)
{
    for (size_t i = 0; i < rewards.size(); ++i)
    {
        SceneObject* cell = grid.Child(static_cast<int32_t>(i));
        if (!cell)
        {
            cell = UIUtility::AddChildToTarget(&grid, UIPoolManager::Instance().GetUITemplate(cellPath, ViewID::Task));
        }
        if (cell)
        {
            cell->SetActive(true);
            ShowReward(*cell, rewards[i], label);
        }
    }
    // With 3 rewards in a grid of 5 cells, the loop fills 0 to 2 and HideFrom gets 3, the first
    // index left over.
    UITableExtension::HideFrom(grid, rewards.size());
    UIUtility::Find<engine::Grid>(grid, "")->LayOutNow();
}
