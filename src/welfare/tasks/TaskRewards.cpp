/*
 * Reads task rewards from table text and shows them as cells of a grid. Both kinds of task go
 * through the same parser and differ only in their separators. Show takes the finished list,
 * reuses the cells that the grid has and adds what is missing.
 */
#include "welfare/tasks/TaskRewards.h"

#include "core/GameDebug.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/task/taskCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"
#include "welfare/tasks/DailyActivityCfg.h"

using engine::SceneObject;

namespace
{

// With ',' and '_' the text "7_5,8_20" gives item 7 five times and item 8 twenty times. The first
// entry that isn't two whole numbers is logged with the task's text and ends the reading; rewards
// before it are kept.
ShowRewardLogic::List Read(const std::string& text, char between, char within, const std::string& task)
{
    ShowRewardLogic::List rewards;
    for (const std::string_view entry : SplitCell(text, between))
    {
        const auto parts = SplitCell(entry, within);
        const auto item = parts.size() == 2 ? TryParseInt(parts[0]) : std::nullopt;
        const auto count = parts.size() == 2 ? TryParseInt(parts[1]) : std::nullopt;
        if (!item || !count)
        {
            GameDebug::LogError("-------------------" + task);
            break;
        }
        rewards.push_back({.itemID = *item, .itemNum = *count});
    }
    return rewards;
}

void ShowReward(SceneObject& cell, const TagItemInfo& reward, const char* label)
{
    const std::string item = std::to_string(reward.itemID);
    GameUtil::LoadItemIcon(UIUtility::Find<engine::Picture>(cell, "Icon"), item);
    UIUtility::SetText(cell, label, "X" + std::to_string(reward.itemNum));
    const bool isSoulStone = ItemCfgHelper::getSoulStoneCfg(reward.itemID) != nullptr;
    for (const char* decoration : {"HunYu", "Bg", "Quality"})
    {
        // Set both ways, because a reused cell may have shown a soul stone before.
        UIUtility::Find(cell, decoration)->SetActive(isSoulStone);
    }
}

} // namespace

ShowRewardLogic::List TaskRewards::Of(const CONFIG_task::taskCfg& task)
{
    return Read(task.reward, ',', '_', task.title + ",+++++++++" + task.desc);
}

ShowRewardLogic::List TaskRewards::Of(const DailyActivityCfg& task)
{
    return Read(task.reward, ';', ':', task.title + ",+++++++++" + task.description);
}

// Cells match rewards by index. With five cells and three rewards the first three are filled and
// the last two hidden, ready for a longer list.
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
        // Creating a cell can yield none; that reward is then left out.
        if (cell)
        {
            cell->SetActive(true);
            ShowReward(*cell, rewards[i], label);
        }
    }
    // Fetched after the loop above, so that it includes new cells.
    const auto cells = grid.Children();
    for (size_t i = rewards.size(); i < cells.size(); ++i)
    {
        cells[i]->SetActive(false);
    }
    UIUtility::Find<engine::Grid>(grid, "")->LayOutNow();
}
