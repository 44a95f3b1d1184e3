/*
 * Tests main tasks, daily tasks, meals and signing in on a local server. Deeds are reported with
 * Did, after which the tests read the main tasks from the player's records and the daily ones from
 * replies or pushed messages. Rewards are claimed by request, and what was earned but not claimed
 * is expected by mail once the day or month is over. Many cases hang on the date, so they set the
 * world's clock first and settle the world where something has to happen without a request.
 */
#include "ServiceTest.h"

#include "campaign/WorldMapCfgHelper.h"
#include "localserver/OpenLevels.h"
#include "localserver/services/Campaign.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SignService/SignService.pb.h"
#include "protocol/Task/Task.pb.h"
#include "protocol/TaskService/TaskService.pb.h"

#include <algorithm>
#include <gmock/gmock.h>
#include <map>

using localserver::Deed;
using testing::Contains;
using testing::Key;
using testing::Not;
using testing::Pair;

namespace
{

constexpr int32_t Gold = 2;
constexpr int32_t Experience = 4;

class LocalServerTasks : public ServiceTest
{
protected:
    /// By task, 1 once its reward can be taken and 2 when it has been.
    std::map<int32_t, int64_t> MainTasks() const
    {
        std::map<int32_t, int64_t> states;
        for (const std::string& id : player.records.Ids(DataSyn::TASK_DATA))
        {
            // Reads one numeric field of the record at hand; id is captured by reference, so the
            // lambda serves this round of the loop only.
            const auto number = [&](const char* field) { return player.records.Number(DataSyn::TASK_DATA, id, field); };
            states[static_cast<int32_t>(number("taskId"))] = number("drawState");
        }
        return states;
    }
    Task::TaskResponse Claim(int32_t task)
    {
        Task::TaskRequest request;
        request.set_requesttype(Task::GetReward);
        request.set_id(task);
        return Ask<Task::TaskResponse>(MsgDef::MSG_TASK, request);
    }

    TaskService::MsgTaskResponse AskDaily(int32_t claim = 0)
    {
        TaskService::MsgTaskRequest request;
        // A claim of 0 asks for the list; any other number claims the reward of that task.
        request.set_requesttype(claim == 0 ? TaskService::Task_List : TaskService::Task_Finish);
        request.set_taskid(claim);
        return Ask<TaskService::MsgTaskResponse>(MsgDef::MSG_DAILY_ACTIVITY, request);
    }
    /// By task, whether its reward can be taken.
    std::map<int32_t, int32_t> DailyTasks()
    {
        std::map<int32_t, int32_t> tasks;
        const TaskService::MsgTaskResponse list = AskDaily();
        for (const auto& task : list.tasklist())
        {
            tasks[task.taskid()] = task.cangetreward();
        }
        return tasks;
    }
};

} // namespace

TEST_F(LocalServerTasks, MainTasksFollowWhatThePlayerDoes)
{
    using States = std::map<int32_t, int64_t>;
    EXPECT_EQ(MainTasks(), States({{1, 1}, {2, 0}, {3, 0}}));
    EXPECT_EQ(Claim(3).resluttype(), Task::FAIL);

    // Did reports the win but is not relied on to store the stars, so the level record is written
    // first, as it would be after a real battle.
    TagCopyLevelRecord won = localserver::LevelRecordOf(player, 110101);
    won.passStar = 3;
    localserver::SetLevelRecord(player, won);
    player.Did({Deed::WinLevel, 110101, 3});
    EXPECT_EQ(MainTasks(), States({{1, 1}, {2, 0}, {3, 1}}));
    const int64_t coins = player.Amount(1);
    EXPECT_EQ(Claim(3).resluttype(), Task::SUCCESS);
    EXPECT_EQ(player.Amount(1), coins + 1'000);
    EXPECT_EQ(Claim(3).resluttype(), Task::FAIL) << "once";
    // A claimed main task stays in the records with state 2, while tasks 4 and 7 appear only now
    // that 3 has been claimed.
    EXPECT_EQ(MainTasks(), States({{1, 1}, {2, 0}, {3, 2}, {4, 0}, {7, 0}})) << "others follow it";

    // Enough experience to rise in level, which completes task 2 and brings up task 8.
    player.Give(Experience, 100'000'000);
    EXPECT_THAT(MainTasks(), Contains(Pair(2, 1)));
    EXPECT_THAT(MainTasks(), Contains(Key(8))) << "it takes a level";
}

TEST_F(LocalServerTasks, TheClientHearsOfProgressWithDailyTasks)
{
    constexpr int32_t WinFiveLevels = 5;
    player.Did({Deed::WinLevel, 110101, 3});
    // Nothing was asked here: the list has to arrive by itself after the deed.
    const auto list = Pushed<TaskService::MsgTaskResponse>(MsgDef::MSG_DAILY_ACTIVITY);
    const auto& tasks = list.tasklist();
    // Searches by the taskid of each entry. The list is kept in a local above because the
    // iterators point into it.
    const auto task = std::ranges::find(tasks, WinFiveLevels, &TaskService::TaskInfo::taskid);
    ASSERT_NE(task, tasks.end());
    EXPECT_EQ(task->currentprogress(), 1);
}

TEST_F(LocalServerTasks, WhoWaitsForAMealIsCalled)
{
    static constexpr int32_t Lunch = 2;
    const auto isServed = [this]
    {
        const auto push = Pushed<TaskService::MsgTaskResponse>(MsgDef::MSG_DAILY_ACTIVITY);
        const auto meal = std::ranges::find(push.tasklist(), Lunch, &TaskService::TaskInfo::taskid);
        // A push without lunch in it counts as not served, the same as one in which it cannot be
        // taken.
        return meal != push.tasklist().end() && meal->cangetreward() == 1;
    };
    // The meal is served from 12:00 up to but not including 14:00; the four times stand on both
    // sides of each border.
    for (const auto& [time, isExpected] :
         {std::pair("11:59", false), {"12:00", true}, {"13:59", true}, {"14:00", false}})
    {
        world.clock.Set(std::string("2028-02-04T") + time + ":00");
        // No request is made, so settling is what lets the server notice the new time.
        world.Settle();
        EXPECT_EQ(isServed(), isExpected) << time;
    }
}

TEST_F(LocalServerTasks, DailyTasksLeadToNothingClosed)
{
    constexpr int32_t WinEliteLevels = 6;
    constexpr int32_t AttachSpirits = 10;
    const int32_t firstElite = localserver::ChapterOf(player, 2001)->level;
    for (int32_t level = 8; level <= 20; ++level)
    {
        player.SetHero(player.id, "level", level);
        const std::map<int32_t, int32_t> tasks = DailyTasks();
        // With booleans "less or equal" reads as "implies": the task may be listed only from the
        // level on at which the chapter opens, but it may also be missing later. The next check is
        // stricter and demands both directions.
        EXPECT_LE(tasks.contains(WinEliteLevels), level >= firstElite) << level;
        EXPECT_EQ(tasks.contains(AttachSpirits), IsOpen(player, eOpenLevelType::SPRITE_ATTACH)) << level;
    }
}

TEST_F(LocalServerTasks, DailyTasksCountDeedsOfOneDay)
{
    world.clock.Set("2028-02-04T11:59:00");
    world.Settle();
    EXPECT_THAT(DailyTasks(), Contains(Pair(1, 1))) << "he is here";
    EXPECT_THAT(DailyTasks(), Contains(Pair(2, 0))) << "lunch is later";
    EXPECT_THAT(DailyTasks(), Not(Contains(Key(6)))) << "the elite levels are closed to him";
    // The world is not settled here; asking for the list is enough to bring it up to date.
    world.clock.Set("2028-02-04T12:00:00");
    EXPECT_THAT(DailyTasks(), Contains(Pair(2, 1)));

    // The last number means stars for a won level and times for a swept one. One win and three
    // sweeps make 4 of 5; the elite level adds nothing, and the win of 110102 is the fifth.
    player.Did({Deed::WinLevel, 110101, 3});
    player.Did({Deed::SweepLevel, 110101, 3});
    EXPECT_EQ(AskDaily(5).resulttype(), TaskService::FAIL) << "4 of 5";
    player.Did({Deed::WinLevel, 120101, 3});
    EXPECT_THAT(DailyTasks(), Contains(Pair(5, 0))) << "an elite level";
    player.Did({Deed::WinLevel, 110102, 3});
    const int64_t gold = player.Amount(Gold);
    EXPECT_EQ(AskDaily(5).resulttype(), TaskService::SUCCESS);
    EXPECT_EQ(player.Amount(Gold), gold + 20);
    // Once claimed, a daily task leaves the list, unlike a main task, and a second claim fails.
    EXPECT_THAT(DailyTasks(), Not(Contains(Key(5))));
    EXPECT_EQ(AskDaily(5).resulttype(), TaskService::FAIL);

    world.clock.Set("2028-02-05T00:00:01");
    EXPECT_THAT(DailyTasks(), Contains(Pair(5, 0))) << "the first question of a day";
}

TEST_F(LocalServerTasks, WhatADayHasEarnedAndNobodyTookComesByMail)
{
    world.clock.Set("2028-02-04T12:00:00"); // lunch
    player.Give(Experience, 100'000'000);
    world.Settle();
    // Five sweeps complete task 5, whose 20 gold are the "2~20" in the mail below.
    player.Did({Deed::SweepLevel, 110101, 5});
    player.Did({.kind = Deed::BuyCoin});
    // Task 1 is claimed by hand so that the mail can be seen to leave it out.
    EXPECT_EQ(AskDaily(1).resulttype(), TaskService::SUCCESS);
    world.clock.Set("2028-02-05T00:00:01");
    world.Settle();
    EXPECT_EQ(Mails(player, "日常任务奖励"), "2~20,801001~6 ") << "neither what he took nor the meal";
}

TEST_F(LocalServerTasks, WhatAMonthOfSigningInHasEarnedComesByMailToo)
{
    // Signs in on the first five days of February; the id of a day is year, month and day without
    // leading zeros, such as "2028_2_1".
    for (const char* day : {"1", "2", "3", "4", "5"})
    {
        world.clock.Set(std::string("2028-02-0") + day);
        SignService::MsgSignRequest request;
        request.set_requesttype(SignService::SIGN);
        request.set_signid(std::string("2028_2_") + day);
        EXPECT_EQ(Ask<SignService::MsgSignResponse>(MsgDef::MSG_SIGN, request).resultype(), SignService::SUCCESS);
    }
    // Claims one reward of the month, so that the mail has to leave it out.
    SignService::MsgSignRequest request;
    request.set_requesttype(SignService::SIGN_REWARD);
    Ask<SignService::MsgSignResponse>(MsgDef::MSG_SIGN, request);
    // The clock jumps over all of March, and what February earned must still arrive.
    world.clock.Set("2028-04-01");
    world.Settle();
    EXPECT_EQ(Mails(player, "签到奖励"), "805001~5,2~50 ") << "for five days; he has taken what two have brought";
}
