/*
 * Collects what a day brings: the sign-in, the daily gift and the rewards of tasks, each as a
 * coroutine over the user interface. Sign-in and tasks are checked against their data managers,
 * the daily gift by its windows alone. Today supplies the part of the object path by which SignIn
 * finds the day to click.
 */
#include "road/Station.h"
#include "welfare/sign/SignDataMgr.h"
#include "welfare/tasks/DailyActivityMgr.h"
#include "welfare/tasks/TaskItemHolder.h"

#include <algorithm>

using engine::Routine;

namespace
{

// Searches the records by their value and gives the key of the one marked SignState::Today. If no
// day is marked the text is empty, and the path in SignIn then ends at the grid itself.
std::string Today()
{
    const auto& days = SignDataMgr::Instance().signRecords();
    const auto today = std::ranges::find(days, SignState::Today, [](const auto& day) { return day.second; });
    return today != days.end() ? today->first : std::string();
}

Routine SignIn(Traveller& player)
{
    constexpr const char* Reward = "UI_RewardInfo/BtnReward";
    constexpr const char* Hero = "UI_GainHeroScene/SureButton"; // on the 28th
    co_await player.Click("BtnSign");
    co_await player.See(ViewID::UISign);
    co_await player.Picture("sign-in");
    co_await player.Click("UI_Sign/offset/ScrollView/Grid/" + Today());
    // Relies on a player who hadn't signed in before, since any count above zero passes.
    co_await player.See("the day signed", [] { return SignDataMgr::Instance().getSignCount() > 0; });
    co_await player.Picture("the day's reward");
    // Either of two windows can follow, so both are awaited at once and told apart afterwards.
    // Waiting for one alone would fail on a day that brings the other.
    co_await player.See("what it brings", [] { return Traveller::IsThere(Hero) || Traveller::IsThere(Reward); });
    if (Traveller::IsThere(Hero)) // whose screen takes the place of this window
    {
        co_await player.Click(Hero);
        co_await player.Click("UI_FetterActive/closeBt"); // he has a friend among the others
        // The sign-in window has gone, so the clicks below, which close it, must not be reached.
        co_return;
    }
    co_await player.Click(Reward);
    co_await player.Click("UI_Sign/offset/CloseBtn");
}

Routine TakeTheDailyGift(Traveller& player)
{
    co_await player.Click("BtnSevenDays");
    co_await player.See(ViewID::UIDailyGif);
    co_await player.Picture("daily gifts");
    co_await player.Click("UI_DailyGift/Scroll View/Grid/item0/btn_get/Background");
    co_await player.Picture("the day's gift");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.Click("UI_DailyGift/closeBt");
}

/// All rewards of the day at once, and that of a main task.
Routine DoTasks(Traveller& player)
{
    co_await player.Click("BtnTask");
    co_await player.See(ViewID::Task);
    // The flag has to be seen set before the rewards are taken and clear afterwards. Without this
    // first wait the second could pass before anything had been collected.
    co_await player.See("the tasks of the day", [] { return DailyActivityMgr::Instance().isRed(); });
    co_await player.Picture("daily tasks");
    co_await player.Click("UI_Task/BtnFastGet");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.See("no more rewards", [] { return !DailyActivityMgr::Instance().isRed(); });

    co_await player.Click("UI_Task/BtnTask");
    co_await player.Picture("main tasks");
    // The id is kept rather than the entry, because the condition below looks the task up afresh.
    // The list must hold at least one task.
    const int32_t task = TaskItemHolder::Instance().getItemList().at(0)->taskId;
    co_await player.Click("Part_TaskItem(Clone)");
    co_await player.See("the reward taken",
                        [&] { return TaskItemHolder::Instance().Find(task)->drawState == TaskState::Awarded; });
    co_await player.Picture("task reward");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.Click("UI_Task/BtnBack");
}

} // namespace

std::vector<Station> WelfareStations()
{
    return {{.name = "signing in", .play = SignIn},
            {.name = "taking a daily gift", .play = TakeTheDailyGift},
            {.name = "taking the rewards of tasks", .play = DoTasks}};
}
