/*
 * Carries out what a player does with a row of daily tasks: taking its reward, following its
 * button to another screen, and filling its reward grid. It also opens, closes and refreshes the
 * window made for them, through a reference kept in the singleton. Clicks hand over the scene
 * object alone, and its name holds the task id and state or the number of the destination, so
 * whoever fills a row must set those names first. A claim goes on to NetMsg_DailyActivity, whose
 * answer comes back to ShowTaskList.
 */
#include "welfare/tasks/DailyActivityLogic.h"

#include "campaign/CopyCfg.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Pictures.h"
#include "guild/secretrealm/GroupSecretEntryLogic.h"
#include "hero/RoleUpgradeCfg.h"
#include "hero/panel/RoleLogic.h"
#include "navigation/GotoUtil.h"
#include "peakarena/PeakArenaLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/tagPlayerData.h"
#include "pve/battletower/BattleTowerMainViewLogic.h"
#include "pve/hub/PVEEntryLogic.h"
#include "randomboss/RBMainLogic.h"
#include "shop/market/UIGoldpointLogic.h"
#include "tables/CellParsers.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "welfare/tasks/DailyActivityCfg.h"
#include "welfare/tasks/NetMsg_DailyActivity.h"
#include "welfare/tasks/TaskRewards.h"
#include "welfare/tasks/UIDailyView.h"

#include <algorithm>

using engine::SceneObject;

namespace
{

/// Where the button of a daily task leads. Its table has numbers of its own for what others call a GoToType.
enum class TaskGotoType : int32_t
{
    // DailyTaskItem writes the table's gotoType into the button's name and OnBtnGoClick casts it
    // back, so these values must stay equal to the table's. 0 is no member: a task with it has its
    // button hidden.
    DailyGoto_Copy = 1,
    DailyGoto_EliteCopy = 2,
    DailyGoto_GoldPoint = 3,
    DailyGoto_HeroSkill = 4,
    DailyGoto_Gamble = 5,
    DailyGoto_HeroStrength = 6,
    DailyGoto_Arena = 7,
    DailyGoto_Trial = 8,
    DailyGoto_Celestial = 9,
    DailyGoto_Tower = 10,
    DailyGoto_TrialValley = 11,
    DailyGoto_Warfare = 12,
    DailyGoto_Group = 13,
    DailyGoto_Inlay = 14,
    DailyGoto_BattleTower = 15,
    DailyGoto_Magic = 16,
    DailyGoto_Friend = 17,
    DailyGoto_FixEquip = 18,
    DailyGoto_Taoist = 19,
    DailyGoto_GroupSecret = 20,
    DailyGoto_PeakArena = 21,
    DailyGoto_TeamBattle = 22,
    DailyGoto_RandomBoss = 23,
};

// Opens no view itself: it sends a request, and nothing at all while the level check fails.
void GoToWarfare()
{
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::COPY_TYPE_WARFARE, true))
    {
        NetMsg_UnendingWar::getInfoRequest();
    }
}

// There is no default, so a number without a member, such as 0 or 24, leads nowhere. The cases
// return the call's void result, which keeps one from falling into the next.
void GoTo(TaskGotoType target)
{
    switch (target)
    {
    case TaskGotoType::DailyGoto_Copy:
        return GotoUtil::GoToView(GoToType::TO_COPY);
    case TaskGotoType::DailyGoto_EliteCopy:
        return GotoUtil::GoToView(GoToType::TO_ELITE_COPY);
    case TaskGotoType::DailyGoto_GoldPoint:
        return UIGoldpointLogic::Show();
    case TaskGotoType::DailyGoto_HeroSkill:
        return RoleLogic::ShowForAssistantUpgradeSkill();
    case TaskGotoType::DailyGoto_Gamble:
        return GotoUtil::GoToView(GoToType::TO_GAMBLE);
    case TaskGotoType::DailyGoto_HeroStrength:
        return GotoUtil::GoToView(GoToType::TO_STRENGTHEN);
    case TaskGotoType::DailyGoto_Arena:
        return GotoUtil::GoToView(GoToType::TO_ARENA);
    // The names don't line up here: Trial (8) opens the FORTUNE copies, while TrialValley (11) is
    // the one that opens the TRIAL copies.
    case TaskGotoType::DailyGoto_Trial:
        return PVEEntryLogic::sendMsgByCopyType(CopyType::COPY_TYPE_FORTUNE);
    case TaskGotoType::DailyGoto_Celestial:
        return PVEEntryLogic::sendMsgByCopyType(CopyType::COPY_TYPE_CELESTIAL);
    case TaskGotoType::DailyGoto_Tower:
        return PVEEntryLogic::sendMsgByCopyType(CopyType::COPY_TYPE_TOWER);
    case TaskGotoType::DailyGoto_TrialValley:
        return PVEEntryLogic::sendMsgByCopyType(CopyType::COPY_TYPE_TRIAL);
    case TaskGotoType::DailyGoto_Warfare:
        return GoToWarfare();
    case TaskGotoType::DailyGoto_Group:
        return GotoUtil::GoToView(GoToType::TO_GROUP);
    case TaskGotoType::DailyGoto_Inlay:
        return GotoUtil::GoToView(GoToType::TO_INLAY);
    case TaskGotoType::DailyGoto_BattleTower:
        return BattleTowerMainViewLogic::ShowBattleTowerMainView();
    case TaskGotoType::DailyGoto_Magic:
        return GotoUtil::GoToView(GoToType::TO_MAGICWEAPON);
    case TaskGotoType::DailyGoto_Friend:
        return GotoUtil::GoToView(GoToType::TO_FRIEND);
    case TaskGotoType::DailyGoto_FixEquip:
        return GotoUtil::GoToView(GoToType::TO_FIXEQUIP);
    case TaskGotoType::DailyGoto_Taoist:
        return GotoUtil::GoToView(GoToType::TO_TAOIST);
    case TaskGotoType::DailyGoto_GroupSecret:
        return GroupSecretEntryLogic::Show();
    case TaskGotoType::DailyGoto_PeakArena:
        return PeakArenaLogic::ShowPeakArenaView();
    case TaskGotoType::DailyGoto_TeamBattle:
        return NetMsg_TeamBatlle::SendEntryView();
    case TaskGotoType::DailyGoto_RandomBoss:
        return RBMainLogic::Show();
    }
}

/// It would pay power to whoever has as much as he may.
bool IsPowerWasted(const DailyActivityCfg& task)
{
    const auto rewards = TaskRewards::Of(task);
    // One power reward among several is enough, whatever else the task pays.
    const bool paysPower = std::ranges::any_of(
        rewards, [](const auto& reward) { return reward.itemID == static_cast<int32_t>(eSpecialItemId::Power); });
    const auto level = RoleUpgradeCfgHelper::GetConfig(GameData::MainRole()->Level());
    // Only tasks that lead nowhere (gotoType 0) are held back. A level that the table lacks counts
    // as not wasted, and it's tested before mostPower is read. With a mostPower of 120, a player
    // at 120 or more is stopped, and one at 119 may still take the reward.
    return task.gotoType == 0 && paysPower && level && GameData::MainRole()->Power() >= level->mostPower;
}

} // namespace

void DailyActivityLogic::RequestAndShow()
{
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::DAILY, true))
    {
        // The callback sets the same reference again when the view comes back, so that
        // ShowTaskList reaches the view now in use.
        Instance().m_view = UIDailyView::Show(ShowHistoryCopyView);
    }
}

void DailyActivityLogic::ShowHistoryCopyView(View& view)
{
    // A view of another type gives null here, and ShowTaskList then does nothing.
    Instance().m_view = dynamic_cast<UIDailyView*>(&view);
}

void DailyActivityLogic::CloseShow()
{
    SCRIPT_OVERRIDE("DailyActivityLogic", "CloseShow");
    UIManager::Instance().CloseView<UIDailyView>();
}

void DailyActivityLogic::ShowTaskList()
{
    UIDailyView* const view = Instance().m_view.Get();
    // Lists also arrive while the window is closed or was never opened, so both the reference and
    // its being on show are checked.
    if (view && UIManager::Instance().IsOnShowing(UIDailyView::Id))
    {
        view->ShowTaskList();
    }
}

// The task must not be null, since it's dereferenced without a check; DailyTaskItem::SetData makes
// sure of that before it calls.
void DailyActivityLogic::ShowReward(const std::shared_ptr<const DailyActivityCfg>& task, SceneObject& grid)
{
    SCRIPT_OVERRIDE("DailyActivityLogic", "ShowReward", task, &grid);
    TaskRewards::Show(grid, TaskRewards::Of(*task), "Assets/Prefab/UI/MainCity/Daily/PART_Sprite_reward.prefab",
                      "Label");
}

void DailyActivityLogic::OnBtnTaskItemClick(SceneObject& row)
{
    SCRIPT_OVERRIDE("DailyActivityLogic", "OnBtnTaskItemClick", &row);
    const auto parts = SplitCell(row.Name(), '_');
    // "3_0" stops here because its reward isn't ready, and so does a name that doesn't split into
    // two parts, as that of a row not filled yet.
    if (parts.size() != 2 || parts[1] != "1")
    {
        return;
    }
    const int32_t id = ParseInt(parts[0]);
    const auto task = DailyActivityCfgHelper::GetTaskCfgById(id);
    // A task that the table lacks skips this check and is still sent, which leaves the decision to
    // the server.
    if (task && IsPowerWasted(*task))
    {
        return UIMsgTips::Show(TextKey::UsePowerFirst);
    }
    // The row isn't changed here. It's drawn anew once the answer has brought the new list.
    NetMsg_DailyActivity::SendTaskFinish(id);
}

void DailyActivityLogic::OnBtnGoClick(SceneObject& button)
{
    SCRIPT_OVERRIDE("DailyActivityLogic", "OnBtnGoClick", &button);
    // The cast takes any number, as GoTo passes over those it doesn't know.
    GoTo(static_cast<TaskGotoType>(ParseInt(button.Name())));
}

void DailyActivityLogic::setSpriteSize(engine::Sprite& sprite, int32_t rewardType)
{
    constexpr int32_t ArenaCoin = 4;
    // Must come before the size is read, since the proportions below are taken from what this call
    // leaves.
    sprite.MakePixelPerfect();
    const float height = rewardType == ArenaCoin ? 48 : 64;
    // The width is scaled by the same factor as the height: 128 by 96 becomes about 85.3 by 64, or
    // 64 by 48 for the arena's coin. The lower bound of 1 prevents a division by zero when the
    // sprite has no height.
    sprite.SetSize(sprite.Width() * height / std::max(sprite.Height(), 1.0f), height);
    sprite.SetEnabled(true);
}
