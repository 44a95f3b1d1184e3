/*
 * Tracks the daily tasks of a player, from counting deeds to paying the rewards. Deeds raise the
 * progress of matching tasks, while meals need no deed and are ready during their hours. IsToldOf
 * and IsDone together decide whether a reward can be taken, and the list, the red point, the
 * advice and the payment all build on them. At the start of a day, unclaimed rewards are mailed
 * before the state is cleared. The client learns of changes by a push of the whole list.
 */
#include "campaign/CopyCfg.h"
#include "localserver/Gifts.h"
#include "localserver/OpenLevels.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "localserver/services/OneKeyRewards.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TaskService/TaskService.pb.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "welfare/tasks/DailyActivityCfg.h"

#include <algorithm>
#include <ctime>
#include <utility>

using namespace TaskService;

namespace localserver
{

namespace
{

constexpr int32_t RedPoint = 114;

/// Of the present day.
struct DailyTasksState
{
    // Never above the task's finishCondition, see CountForDay. Reading with [] adds a 0 for tasks
    // not begun.
    std::map<int32_t, int64_t> progress; // by task
    std::vector<int32_t> taken;
    int32_t meal = 0; // the task that was served last; 0 between meals
};
RECORD_FIELDS(DailyTasksState, progress, taken, meal)

TableRows<DailyActivityCfg> DailyRows(const Player& player)
{
    return player.world.tables.Get<DailyActivityCfg>(ConfigMgr::Instance().m_DailyActivityCfg);
}

bool IsMeal(const DailyActivityCfg& row)
{
    // Relies on the order of the enum: whatever stands at or before QV_Supper is a meal. A new
    // type must be placed with that in mind.
    return row.taskType <= TaskType::QV_Supper;
}

/// How far this brings him with tasks of the type.
int64_t StepsOf(const Deed& deed, TaskType type)
{
    // The line is the level id without its last four digits: 110023 / 10000 gives 11, which counts
    // for Dup_Normal, and 120023 gives 12 for Dup_Elite.
    const auto isOn = [&](int32_t line)
    { return (deed.kind == Deed::WinLevel || deed.kind == Deed::SweepLevel) && deed.what / 10'000 == line; };
    // A won level is one step; a sweep brings as many as it swept.
    const int64_t levels = deed.kind == Deed::SweepLevel ? deed.count : 1;
    switch (type)
    {
    case TaskType::Dup_Normal:
        return isOn(11) ? levels : 0;
    case TaskType::Dup_Elite:
        return isOn(12) ? levels : 0;
    case TaskType::Gold_Point:
        return deed.kind == Deed::BuyCoin;
    case TaskType::Hero_SkillUpgrade:
        return deed.kind == Deed::RaiseSkill;
    case TaskType::Altar:
        return deed.kind == Deed::Recruit ? deed.count : 0;
    case TaskType::Hero_Strength:
        return deed.kind == Deed::FeedSpirit;
    case TaskType::DailyType10: // he has come
        return deed.kind == Deed::EnterGame;
    case TaskType::DailyType11:
        return deed.kind == Deed::Fight && deed.what == CopyType::COPY_RANDOM_BOSS;
    case TaskType::DailyType12:
        return deed.kind == Deed::Fight && deed.what == CopyType::COPY_TEAM_BATTLE;
    case TaskType::DailyType13:
        return deed.kind == Deed::Fight && deed.what == CopyType::COPY_TYPE_ARENA;
    case TaskType::DailyJBZD: // plunder in the secret realms
        return deed.kind == Deed::Fight && deed.what == CopyType::COPY_TYPE_GROUP_SECRET;
    case TaskType::DailyPower:
        return deed.kind == Deed::BuyPower;
    case TaskType::DailyWJZH: // the unending war
        return deed.kind == Deed::Fight && deed.what == CopyType::COPY_TYPE_WARFARE;
    case TaskType::DailyConst:
        return deed.kind == Deed::Spend && deed.what == static_cast<int32_t>(eSpecialItemId::Gold) ? deed.count : 0;
    default:
        return 0;
    }
}

/// Whether it has brought him further with a task.
bool CountForDay(Player& player, const Deed& deed)
{
    bool isFurther = false;
    for (const auto& row : DailyRows(player))
    {
        if (const int64_t steps = StepsOf(deed, row->taskType); steps > 0)
        {
            int64_t& progress = player.states.Get<DailyTasksState>().progress[row->id];
            const int64_t before = progress;
            // Capped at the goal: with 4 of 5 done, 3 more steps give 5. Further deeds then leave
            // it at 5 and return false, which spares the client a needless list.
            progress = std::min<int64_t>(progress + steps, ParseInt(row->finishCondition));
            isFurther = isFurther || progress > before;
        }
    }
    return isFurther;
}

/// "12:00-14:00", by the machine's time zone.
bool IsWithin(const std::string& hours, int64_t now)
{
    // The clock gives milliseconds, time_t counts seconds.
    const std::time_t seconds = now / 1000;
    std::tm time{};
    localtime_r(&seconds, &time);
    const auto ends = SplitCell(hours, '-');
    // Needs two digits for the hour: "12:30" gives 12 * 60 + 30 = 750.
    const auto minuteOf = [](std::string_view text)
    { return ParseInt(text.substr(0, 2)) * 60 + ParseInt(text.substr(3)); };
    const int32_t minute = time.tm_hour * 60 + time.tm_min;
    // The start belongs to the span, the end doesn't: "12:00-14:00" is 720 to 840, so 13:59 (839)
    // is in and 14:00 is out. Both ends must lie on the same day, as a span across midnight would
    // contain no minute.
    return minute >= minuteOf(ends.at(0)) && minute < minuteOf(ends.at(1));
}

bool IsDone(Player& player, const DailyActivityCfg& row)
{
    // A meal's startCondition holds its hours; for other tasks the same column holds a level,
    // which IsToldOf reads.
    return IsMeal(row) ? IsWithin(row.startCondition, player.world.clock.Now())
                       : player.states.Get<DailyTasksState>().progress[row.id] >= ParseInt(row.finishCondition);
}

/// Those whose reward he has taken aren't told any more; others begin at a level.
bool IsToldOf(Player& player, const DailyActivityCfg& row)
{
    const auto& taken = player.states.Get<DailyTasksState>().taken;
    const bool isOpen = IsMeal(row) || player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level") >=
                                           ParseInt(row.startCondition);
    return isOpen && std::ranges::find(taken, row.id) == taken.end();
}

void FillList(Player& player, MsgTaskResponse& message)
{
    for (const auto& row : DailyRows(player))
    {
        if (IsToldOf(player, *row))
        {
            TaskInfo& task = *message.add_tasklist();
            task.set_taskid(row->id);
            // Unfinished tasks are listed too, with this flag off, so a meal appears outside its
            // hours as well.
            task.set_cangetreward(IsDone(player, *row));
            task.set_currentprogress(static_cast<int32_t>(player.states.Get<DailyTasksState>().progress[row->id]));
        }
    }
}

void PushList(Player& player)
{
    MsgTaskResponse message;
    message.set_responsetype(Task_List);
    FillList(player, message);
    player.Push(MsgDef::MSG_DAILY_ACTIVITY, message);
}

/// The login has a list of its own.
void WhenDeedDone(Player& player, const Deed& deed)
{
    // CountForDay has to stand first: the entry must be counted even though no list is pushed for
    // it.
    if (CountForDay(player, deed) && deed.kind != Deed::EnterGame)
    {
        PushList(player);
    }
}

bool HasReward(Player& player, const DailyActivityCfg& row)
{
    return IsToldOf(player, row) && IsDone(player, row);
}

/// False when there is no reward to be taken.
bool TakeDailyReward(Player& player, const DailyActivityCfg& row, RewardSums& sums)
{
    // This check serves both the single request and the taking of all at once, so neither can pay
    // a task twice or too early.
    if (!HasReward(player, row))
    {
        return false;
    }
    player.states.Get<DailyTasksState>().taken.push_back(row.id);
    for (const auto& [item, count] : ParserExtesion::ParsePairIntList(row.reward, ';', ':'))
    {
        player.Give(item, count);
        // Added to what is there, because several tasks may reward the same item and the caller
        // wants one sum.
        sums[item] += count;
    }
    return true;
}

void AnswerDaily(Player& player, const MsgTaskRequest& request, MsgTaskResponse& reply)
{
    reply.set_responsetype(request.requesttype());
    if (request.requesttype() == Task_Finish)
    {
        RewardSums rewards;
        const auto row = DailyRows(player).Find(request.taskid());
        reply.set_taskid(request.taskid());
        // An unknown task id fails just like a reward that isn't ready.
        reply.set_resulttype(row && TakeDailyReward(player, *row, rewards) ? SUCCESS : FAIL);
    }
    // Filled after the taking, so that a task just paid is already gone from the reply.
    FillList(player, reply);
}

/// What he hasn't taken on the day before. Meals were for those who came.
void MailDailyRewards(Player& player)
{
    RewardSums sums;
    for (const auto& row : DailyRows(player))
    {
        // HasReward still sees the progress and the taken list of the day before, as the caller
        // clears them only afterwards.
        if (!IsMeal(*row) && HasReward(player, *row))
        {
            for (const auto& [item, count] : ParserExtesion::ParsePairIntList(row->reward, ';', ':'))
            {
                // Only summed up, not given: the goods travel with the mail. Nothing is marked as
                // taken either, since the state is about to be cleared.
                sums[item] += count;
            }
        }
    }
    if (!sums.empty() && IsOpen(player, eOpenLevelType::DAILY))
    {
        SendMail(player, {.title = "日常任务奖励",
                          .content = "这是你完成日常任务后还没有领取的奖励，请收下。",
                          .goods = GoodsOf(sums)});
    }
}

// The order matters. The mail needs the old state, the reset must come before the entry is counted
// or it would wipe that progress, and the list goes out last to show the new day.
void BeginDailyTasks(Player& player)
{
    MailDailyRewards(player);
    player.states.Get<DailyTasksState>() = {};
    CountForDay(player, {Deed::EnterGame});
    PushList(player);
}

/// He may be waiting for it at the open list.
void CallToMeals(Player& player)
{
    const auto rows = DailyRows(player);
    const auto served =
        std::ranges::find_if(rows, [&](const auto& row) { return IsMeal(*row) && IsDone(player, *row); });
    const int32_t meal = served == rows.end() ? 0 : (*served)->id;
    // Stores the present meal and compares the one before, so the list goes out only when a meal
    // begins, ends or gives way to another. From 0 to a task id pushes once; later calls during
    // that meal push nothing.
    if (std::exchange(player.states.Get<DailyTasksState>().meal, meal) != meal)
    {
        PushList(player);
    }
}

void SetDailyRedPoint(Player& player)
{
    const auto hasReward = [&](const auto& row) { return HasReward(player, *row); };
    // Lit only for rewards that can be taken now, unlike HasDailyTasks, which also counts tasks
    // still to be done.
    player.SetRedPoint(RedPoint,
                       IsOpen(player, eOpenLevelType::DAILY) && std::ranges::any_of(DailyRows(player), hasReward));
}

/// Meals are there at their hours only.
bool HasDailyTasks(Player& player)
{
    // A meal outside its hours offers nothing to do, whereas another task can be worked on at any
    // time.
    const auto isThere = [&](const auto& row)
    { return IsToldOf(player, *row) && (!IsMeal(*row) || IsDone(player, *row)); };
    return IsOpen(player, eOpenLevelType::DAILY) && std::ranges::any_of(DailyRows(player), isThere);
}

} // namespace

void TakeDailyTaskRewards(Player& player, RewardSums& sums)
{
    for (const auto& row : DailyRows(player))
    {
        TakeDailyReward(player, *row, sums);
    }
    // One list for all the rewards together, sent even if there was nothing to take.
    PushList(player);
}

void AddDailyTasks(Services& services)
{
    services.Add(MsgDef::MSG_DAILY_ACTIVITY, AnswerDaily);
    services.advice[Assistant::EventID::DailyQuest] = HasDailyTasks;
    services.onDeed.push_back(WhenDeedDone);
    services.onNewDay.push_back(BeginDailyTasks);
    services.onSettle.push_back(CallToMeals);
    services.onSettle.push_back(SetDailyRedPoint);
}

} // namespace localserver
