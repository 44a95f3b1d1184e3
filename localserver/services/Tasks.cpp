/*
 * Keeps the records of the main tasks: opens tasks, measures their progress and hands out rewards.
 * Progress isn't added up from events but computed anew from the player's records whenever
 * UpdateTasks runs, for every player, after a deed or after a reward. A task goes from Undone to
 * CanAward to Awarded, and being awarded is what opens the tasks that name it as their preTask.
 * Single requests and the collection of all rewards share TakeReward.
 */
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/BattleTower.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Friends.h"
#include "localserver/services/OneKeyRewards.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Task/Task.pb.h"
#include "tables/CellParsers.h"
#include "tables/task/taskCfg.h"
#include "util/Numbers.h"
#include "welfare/tasks/TaskItemHolder.h"

#include <algorithm>
#include <optional>

using CONFIG_task::taskCfg;
using Task::TaskRequest;
using Task::TaskResponse;

// The main tasks. How far the player is with one follows from his records.

namespace localserver
{

namespace
{

constexpr int32_t RedPoint = 113;

struct Count
{
    int64_t current = 0;
    int64_t total = 0;
};

// The cell is chapter_stars: 3_20 asks for 20 stars in chapter 3.
Count StarsOfChapter(const Player& player, const std::string& chapterAndStars)
{
    const auto parts = SplitCell(chapterAndStars, '_');
    return {StarsIn(player, *ChapterOf(player, ParseInt(parts.at(0)))), ParseInt(parts.at(1))};
}

/// Nothing for what no service does yet: nobody could finish such a task.
std::optional<Count> CountFor(Player& player, const taskCfg& row)
{
    const int32_t wanted = ParseInt(row.finishParam);
    switch (static_cast<eTaskFinishDef>(row.finishType))
    {
    case eTaskFinishDef::Player_Level:
        return Count{player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level"), wanted};
    case eTaskFinishDef::Hero_Count: // without himself
        // The player is himself among these records, so with 4 of them he has 3 heroes.
        return Count{std::ssize(player.records.Ids(DataSyn::ROLE_BASE_ITEM)) - 1, wanted};
    case eTaskFinishDef::Finish_Copy:
    case eTaskFinishDef::Finish_Elite_Copy:
        // Here the parameter is a level, not an amount, so the task counts 0 or 1 of 1.
        return Count{LevelRecordOf(player, wanted).passStar > 0 ? 1 : 0, 1};
    case eTaskFinishDef::Section_Star:
        return StarsOfChapter(player, row.finishParam);
    case eTaskFinishDef::Add_Friend:
        return Count{CountFriends(player), wanted};
    case eTaskFinishDef::Challage_BattleTower:
        return Count{CountTowerFights(player), wanted};
    default:
        // UpdateTask then writes nothing, and the task isn't handed out.
        return std::nullopt;
    }
}

std::string RecordId(const Player& player, int32_t task)
{
    return player.id + "_task" + std::to_string(task);
}

TaskItem TaskOf(const Player& player, int32_t task)
{
    return player.records.Get<TaskItem>(DataSyn::TASK_DATA, RecordId(player, task));
}

// The task before must have had its reward taken; being finished isn't enough. A preTask of 0
// means that there is none.
bool IsOpen(const Player& player, const taskCfg& row)
{
    return player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level") >= row.openLevel &&
           (row.preTask == 0 || TaskOf(player, row.preTask).drawState == TaskState::Awarded);
}

void UpdateTask(Player& player, const taskCfg& row)
{
    TaskItem task = TaskOf(player, row.id);
    const bool isNew = task.taskId == 0;
    // Finished and awarded tasks aren't measured again, so they can't fall back when a count goes
    // down.
    const auto count = task.drawState == TaskState::Undone ? CountFor(player, row) : std::nullopt;
    // Capped at the total: level 12 for a task that wants 10 is stored as 10 of 10.
    const auto progress = static_cast<int32_t>(count ? std::min(count->current, count->total) : 0);
    // A new task is written as soon as it is open, even at progress 0; a known one only when its
    // progress differs from the record.
    if (!count || (isNew ? !IsOpen(player, row) : progress == task.curProgress))
    {
        return;
    }
    task.id = RecordId(player, row.id);
    task.userId = player.id;
    task.taskId = row.id;
    task.finishType = row.finishType;
    task.superType = row.superType;
    task.curProgress = progress;
    task.totalProgress = static_cast<int32_t>(count->total);
    // A task can be finished in the same moment in which it is handed out, if the records already
    // suffice.
    task.drawState = progress == task.totalProgress ? TaskState::CanAward : TaskState::Undone;
    player.records.Set(DataSyn::TASK_DATA, task.id, task);
}

/// Hands out those that have become open, too.
void UpdateTasks(Player& player)
{
    for (const auto& row : player.world.tables.Get<taskCfg>())
    {
        UpdateTask(player, *row);
    }
}

/// False when there is no reward to be taken.
bool TakeReward(Player& player, int32_t id, RewardSums& sums)
{
    TaskItem task = TaskOf(player, id);
    const auto row = player.world.tables.Get<taskCfg>().Find(id);
    // This also refuses a second request for the same reward, since the first one left the state
    // at Awarded.
    if (task.drawState != TaskState::CanAward || !row)
    {
        return false;
    }
    task.drawState = TaskState::Awarded;
    // Written before UpdateTasks runs, because IsOpen reads this state to open the tasks that
    // follow.
    player.records.Set(DataSyn::TASK_DATA, task.id, task);
    for (const auto& [item, count] : ParserExtesion::ParsePairIntList(row->reward, ',', '_'))
    {
        player.Give(item, count);
        // Adds to what the caller has already, so several tasks with the same item make one sum.
        sums[item] += count;
    }
    UpdateTasks(player);
    return true;
}

void AnswerTask(Player& player, const TaskRequest& request, TaskResponse& reply)
{
    // Needed for TakeReward alone; the reply to a single request doesn't list the items.
    RewardSums rewards;
    reply.set_responsetype(request.requesttype());
    reply.set_id(request.id());
    reply.set_resluttype(Task::SUCCESS);
    if (!TakeReward(player, request.id(), rewards))
    {
        reply.set_resluttype(Task::FAIL);
        reply.set_reslutvalue("任务尚未完成");
    }
}

void SetTaskRedPoint(Player& player)
{
    // Any one task with a reward waiting is enough for the mark.
    const auto ids = player.records.Ids(DataSyn::TASK_DATA);
    player.SetRedPoint(RedPoint, std::ranges::any_of(ids,
                                                     [&](const std::string& id)
                                                     {
                                                         const auto state =
                                                             player.records.Number(DataSyn::TASK_DATA, id, "drawState");
                                                         return state == static_cast<int64_t>(TaskState::CanAward);
                                                     }));
}

} // namespace

void TakeMainTaskRewards(Player& player, RewardSums& sums)
{
    // TakeReward also updates the tasks, so one that opens finished during this pass is taken too
    // if its row is still to come; an earlier row waits for the next call.
    for (const auto& row : player.world.tables.Get<taskCfg>())
    {
        TakeReward(player, row->id, sums);
    }
}

void AddTasks(Services& services)
{
    services.Add(MsgDef::MSG_TASK, AnswerTask);
    services.forEveryPlayer.push_back(UpdateTasks);
    // The deed itself isn't looked at, as the progress follows from the records.
    services.onDeed.push_back([](Player& player, const Deed&) { UpdateTasks(player); });
    services.onSettle.push_back(SetTaskRedPoint);
    services.syncForms[DataSyn::TASK_DATA] = SyncForm::ListAtLogin;
}

} // namespace localserver
