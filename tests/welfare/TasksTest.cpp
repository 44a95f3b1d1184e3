/*
 * Follows main and daily tasks from the server's lists to the claimed reward, through the task
 * window and the message handlers. TasksTest sets a date, shows the default view and offers
 * helpers that click, wait for the answer and read the lists back in their order. Some tests let
 * the local server work out the answer; others give it a prepared reply or pass a message straight
 * to a handler. The lists live in shared managers, so what a window shows is checked against them
 * after each change.
 */
#include "campaign/MainCopyLogic.h"
#include "engine/ui/Button.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Task/Task.pb.h"
#include "protocol/TaskService/TaskService.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "support/UiDriver.h"
#include "welfare/tasks/DailyActivityLogic.h"
#include "welfare/tasks/DailyActivityMgr.h"
#include "welfare/tasks/NetMsg_DailyActivity.h"
#include "welfare/tasks/NetMsg_OneKeyReward.h"
#include "welfare/tasks/TaskItemHolder.h"
#include "welfare/tasks/TaskMgr.h"
#include "welfare/tasks/TaskToCopyEffetController.h"
#include "welfare/tasks/TaskView.h"
#include "welfare/tasks/UIDailyGetView.h"

#include <gmock/gmock.h>

using testing::Contains;
using testing::IsEmpty;
using testing::Not;

namespace
{

// The server's Give, Pay and Amount use this id for what the client shows as Player().Power().
constexpr int32_t PowerItem = 3;
constexpr int32_t Pill = 801001;

} // namespace

/// A player of level 20 and his tasks, on a day of the test's choice.
class TasksTest : public ServerTest
{
protected:
    using Ids = std::vector<int32_t>;

    TasksTest()
    {
        SetDate("2028-02-04T10:00:00");
        Views().ShowDefaultView();
    }

    // Keeps the order of the list, so a comparison checks both which tasks there are and how they
    // are sorted.
    static Ids MainTasks()
    {
        Ids ids;
        for (const auto& task : TaskItemHolder::Instance().getItemList())
        {
            ids.push_back(task->taskId);
        }
        return ids;
    }
    static Ids DailyTasks()
    {
        Ids ids;
        for (const auto& task : DailyActivityMgr::Instance().AllTask())
        {
            ids.push_back(task->taskid());
        }
        return ids;
    }
    // True while the reward waits to be taken. A task that is unfinished, already paid or not in
    // the list gives false.
    static bool IsDone(int32_t daily)
    {
        const auto& tasks = DailyActivityMgr::Instance().AllTask();
        return std::ranges::any_of(tasks, [&](const auto& task)
                                   { return task->taskid() == daily && task->cangetreward() == 1; });
    }

    /// And waits until the server has answered.
    static void Settle()
    {
        // The first half second lets the waiting window appear; without it the wait below could
        // end before it had begun. The last one gives the views time to redraw.
        StepFor(0.5f);
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        StepFor(0.5f);
    }
    static void Open()
    {
        TaskView::Show();
        Settle();
    }
    static void OpenMainTab()
    {
        Open();
        Click("UI_Task/BtnTask");
    }
    // The place counts the cells shown, from 0, and is not a task id. Since a claim sorts the list
    // anew, the same task may need another place next time. A failed ASSERT leaves this helper but
    // not the test that called it.
    static void ClickRow(size_t place)
    {
        const auto& cells = UiDriver::Find("UI_Task/ListView")->Get<ListView>()->ShownCells();
        ASSERT_LT(place, cells.size());
        UiDriver::Click(*cells[place]->Content());
        Settle();
    }
    static void Click(const std::string& path)
    {
        UiDriver::Click(path);
        Settle();
    }
    static void CloseReward(const std::string& picture = "Reward")
    {
        StepFor(3); // its entries come one by one
        Picture(picture);
        Click("UI_RewardInfo/BtnReward");
    }
    static std::string Toast() { return UiDriver::Text("UI_MsgTips"); }
    // A button counts as grey when its normal colour has no green at all.
    static bool IsGrey(const char* button)
    {
        return UiDriver::Find(button)->Get<engine::Button>()->ColorIn(engine::ButtonState::Normal).g == 0;
    }
};

TEST_F(TasksTest, MainTaskPaysOnce)
{
    // Task 1 stands first because its reward is waiting. Once paid it goes to the end, which gives
    // 3, 2, 1.
    EXPECT_EQ(MainTasks(), Ids({1, 3, 2}));
    EXPECT_TRUE(TaskMgr::isTaskComplete("1"));
    OpenMainTab();
    Picture("MainTasks");
    const int32_t gold = Player().Gold();
    const int32_t pills = Owned(Pill);
    ClickRow(0);
    // In protobuf's wire format, fields 1 and 2 both hold the number 1.
    EXPECT_EQ(Sent(MsgDef::MSG_TASK), "08 01 10 01");
    EXPECT_EQ(Player().Gold(), gold + 50);
    EXPECT_EQ(Owned(Pill), pills + 3);
    EXPECT_EQ(MainTasks(), Ids({3, 2, 1}));
    CloseReward("MainTaskReward");

    // Task 1 is now in the third row, hence place 2. Clicking it must not pay a second time.
    ClickRow(2);
    EXPECT_EQ(Player().Gold(), gold + 50) << "its reward is taken";
    EXPECT_TRUE(TaskMgr::isTaskComplete("1")) << "guides still ask for it";
    // An unfinished task, an unknown one, a word and an empty text all count as not complete, and
    // none of them may break the call.
    for (const char* const task : {"2", "99", "one", ""})
    {
        EXPECT_FALSE(TaskMgr::isTaskComplete(task)) << task;
    }
}

TEST_F(TasksTest, RefusedClaimsShowWhyAndNoReward)
{
    // This refusal brings its own text, which has to reach the player as it is. The daily reply
    // further down has none, so the client uses a general one.
    Task::TaskResponse refusal;
    refusal.set_resluttype(Task::FAIL);
    refusal.set_reslutvalue("背包已满");
    refusal.set_id(1);
    server.SetReply(MsgDef::MSG_TASK, refusal);
    OpenMainTab();
    ClickRow(0);
    EXPECT_EQ(Toast(), "背包已满");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIRewardInfo));

    TaskService::MsgTaskResponse reply;
    reply.set_responsetype(TaskService::Task_Finish);
    reply.set_resulttype(TaskService::FAIL);
    reply.set_taskid(1);
    // A list comes along with the refusal. It has to replace the old tasks even though the claim
    // itself failed.
    reply.add_tasklist()->set_taskid(5);
    server.SetReply(MsgDef::MSG_DAILY_ACTIVITY, reply);
    NetMsg_DailyActivity::SendTaskFinish(1);
    Settle();
    EXPECT_EQ(Toast(), "领取失败");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIRewardInfo));
    EXPECT_EQ(DailyTasks(), Ids({5})) << "the list that comes with it counts";

    // The cleared field reads as its default value, and the same reply now has to open the reward
    // window.
    reply.clear_resulttype(); // a server may leave out that all is well
    server.SetReply(MsgDef::MSG_DAILY_ACTIVITY, reply);
    NetMsg_DailyActivity::SendTaskFinish(1);
    Settle();
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIRewardInfo));
}

TEST_F(TasksTest, RewardsStandFirst)
{
    Sync({{DataSyn::TASK_DATA, R"({"taskId":1,"drawState":2})"},
          {DataSyn::TASK_DATA, R"({"taskId":7,"drawState":1})"},
          {DataSyn::TASK_DATA, R"({"taskId":99,"drawState":0})"}, // not in the table
          {DataSyn::TASK_DATA, R"({"taskId":4,"drawState":0})"}});
    // State 1, a waiting reward, comes first with task 7. State 0 follows, and state 2, already
    // taken, closes the list with task 1. Tasks 3 and 2 were not in the message and stay; the
    // unknown 99 is kept as well.
    EXPECT_EQ(MainTasks(), Ids({7, 99, 3, 4, 2, 1}));
    log.Clear();

    TaskService::MsgTaskResponse list;
    for (const auto& [id, isDone] : {std::pair(6, 0), {10, 1}, {99, 1}, {5, 0}, {7, 1}})
    {
        auto& task = *list.add_tasklist();
        task.set_taskid(id);
        task.set_cangetreward(isDone);
    }
    NetMsg_DailyActivity::OnTaskList(list);
    // Finished tasks lead with 7, 10 and 99, then come the open ones, 5 and 6. Within both groups
    // the ids rise, whatever order the message had.
    EXPECT_EQ(DailyTasks(), Ids({7, 10, 99, 5, 6}));
    Logout();
    EXPECT_THAT(DailyTasks(), IsEmpty()) << "they were those of another player";
}

TEST_F(TasksTest, PowerIsRefusedToWhoIsFull)
{
    constexpr int32_t Login = 1;
    constexpr int32_t Lunch = 2;
    // The time of day matters: at half past twelve the lunch task can be claimed.
    SetDate("2028-02-04T12:30:00");
    // Gives just what is lacking, so that the player ends at exactly 600, where power counts as
    // full.
    AtServer([](LocalServer::Player& player) { player.Give(PowerItem, 600 - player.Amount(PowerItem)); });
    StepUntil([] { return Player().Power() == 600; });
    Open();
    StepUntil([] { return IsDone(Lunch); });
    EXPECT_EQ(DailyTasks().front(), Login);
    Picture("DailyTasks");
    Click("2_1");
    EXPECT_EQ(Toast(), "体力已满，请先使用体力");
    // The last message is still the request for the list, so the client has refused the claim by
    // itself and sent nothing.
    EXPECT_EQ(Sent(MsgDef::MSG_DAILY_ACTIVITY), "08 00");

    Click("1_1"); // pays 804003, which has a 3 in it too
    // Full power blocks only rewards that contain power. The item ids have to be compared as a
    // whole, or the 3 within 804003 would block this claim too.
    EXPECT_EQ(Sent(MsgDef::MSG_DAILY_ACTIVITY), "08 01 10 01");
    EXPECT_EQ(Owned(804003), 1);
    EXPECT_EQ(DailyTasks().front(), Lunch);
    CloseReward();

    AtServer([](LocalServer::Player& player) { player.Pay(PowerItem, 1); });
    StepUntil([] { return Player().Power() == 599; });
    Click("2_1");
    // One point below the limit is enough to claim, and the reward is then paid in full: 599 and
    // 60 make 659, above 600.
    EXPECT_EQ(Player().Power(), 659);
    EXPECT_FALSE(IsDone(Lunch));
}

TEST_F(TasksTest, OneButtonTakesAllRewards)
{
    Open();
    EXPECT_FALSE(IsGrey("UI_Task/BtnFastGet"));
    Click("UI_Task/BtnFastGet");
    // The number in field 1 names the kind of task: 3 for the daily ones here, and 2 after the
    // change to the main tab below.
    EXPECT_EQ(Sent(MsgDef::MSG_ONE_KEY_REWARD), "08 03");
    EXPECT_EQ(Owned(804003), 1);
    EXPECT_FALSE(DailyActivityMgr::Instance().isRed());
    CloseReward("OneKeyReward");
    EXPECT_TRUE(IsGrey("UI_Task/BtnFastGet"));
    // The grey button still takes clicks, but it answers with a toast.
    Click("UI_Task/BtnFastGet");
    EXPECT_EQ(Toast(), "没有可以领取的任务奖励");

    Click("UI_Task/BtnTask");
    Click("UI_Task/BtnFastGet");
    EXPECT_EQ(Sent(MsgDef::MSG_ONE_KEY_REWARD), "08 02");
    EXPECT_EQ(MainTasks(), Ids({3, 2, 1}));
    CloseReward();

    // Lowers the player to level 9, one short of what the button needs, and then redraws the main
    // tab by hand.
    Sync({Base(Player().UUID(), 100001, 9)});
    TaskView::UpdateView(Task::TASK);
    EXPECT_FALSE(UiDriver::Find("UI_Task")->FindChild("BtnFastGet")->IsActive()) << "it takes level 10";
}

TEST_F(TasksTest, OneKeyClaimTellsHowItEnded)
{
    int32_t successes = 0;
    // Each known result has its own text. The 6 is not among the named ones and has to fall back
    // to the general failure text.
    const std::pair<int32_t, const char*> results[] = {{Task::DATA_ERROR, "数据错误，请稍后重试"},
                                                       {Task::NO_REWARD, "没有可以领取的奖励"},
                                                       {Task::TYPE_ERROR, "领取类型错误"},
                                                       {Task::LEVEL_LIMIT, "等级不足，不能领取"},
                                                       {6, "领取失败，请稍后重试"}};
    Task::OneKeyGetRewardResponse reply;
    // The reply is shared by all claims, so the item added further down stays in it for the last
    // one.
    const auto claim = [&](int32_t result)
    {
        reply.set_result(result);
        server.SetReply(MsgDef::MSG_ONE_KEY_REWARD, reply);
        NetMsg_OneKeyReward::SendOneKeyRewardMsg(Task::EMAIL, [&] { ++successes; });
        Settle();
    };
    for (const auto& [result, text] : results)
    {
        claim(result);
        EXPECT_EQ(Toast(), text);
    }
    EXPECT_EQ(successes, 0);
    claim(Task::OneKey_SUCCESS);
    // With no items in the reply, the callback runs as soon as the answer is in.
    EXPECT_EQ(successes, 1) << "there was nothing to show";
    reply.add_rewarditems(R"({"itemID":801001,"itemNum":2})");
    claim(Task::OneKey_SUCCESS);
    // With an item to show, the callback waits until the reward window is closed; only then does
    // the count go from 1 to 2.
    EXPECT_EQ(successes, 1);
    CloseReward();
    EXPECT_EQ(successes, 2);
}

TEST_F(TasksTest, AScriptsOwnWindowHearsOfNewTasks)
{
    std::string told;
    ReplacedMethods replaced;
    // Notes each redraw as the tab's number, with a mark when the second argument is true.
    replaced.Add("TaskView", "UpdateView",
                 [&](int32_t tab, bool isAnyWindow) { told += fmt::format("{}{} ", tab, isAnyWindow ? "!" : ""); });
    // Two main tasks in one message cause one redraw of tab 2, not two. The daily list then causes
    // one of tab 3, with the mark.
    Sync({{DataSyn::TASK_DATA, R"({"taskId":7,"drawState":1})"}, {DataSyn::TASK_DATA, R"({"taskId":4})"}});
    NetMsg_DailyActivity::OnTaskList({});
    EXPECT_EQ(told, "2 3! ") << "once for each message";
}

TEST_F(TasksTest, MidnightBringsNewTasks)
{
    SetDate("2028-02-04T23:59:00");
    Open();
    Click("1_1");
    CloseReward();
    // A paid daily task leaves the list altogether, unlike a main task, which moves to the end.
    // This makes its return after midnight certain proof of a new list.
    EXPECT_THAT(DailyTasks(), Not(Contains(1)));
    SetDate("2028-02-05T00:00:01");
    // Nothing is clicked or opened again: the new day alone has to bring the task back, first to
    // the data and then to the window.
    StepUntil([] { return IsDone(1); });
    StepFor(0.5f);
    EXPECT_TRUE(UiDriver::Find("1_1")) << "the open window shows it";
}

TEST_F(TasksTest, MainTaskLeadsToItsLevel)
{
    OpenMainTab();
    Click("TaskState/skipBtn");
    EXPECT_TRUE(MainCopyLogic::IsShow());
    const TaskToCopyEffetController& target = TaskToCopyEffetController::Instance();
    // Only the level the task leads to is marked, neither its neighbour nor the number 0.
    EXPECT_TRUE(target.ShouldShowEffect(110101));
    EXPECT_FALSE(target.ShouldShowEffect(110102));
    EXPECT_FALSE(target.ShouldShowEffect(0));
    Picture("TaskTarget");
    // Showing the tasks again drops the target, so that no stale mark remains on the map.
    TaskView::Show();
    EXPECT_FALSE(target.ShouldShowEffect(110101)) << "he is back at his tasks";
    Settle();

    // Task 4 leads to a level that is not open yet. The click has to end in a toast and must not
    // leave a target behind.
    Sync({{DataSyn::TASK_DATA, R"({"taskId":4,"drawState":0,"finishType":10,"totalProgress":1})", 1,
           DataSyn::UPDATE_LIST}});
    Settle();
    Click("TaskState/skipBtn");
    EXPECT_EQ(Toast(), "关卡尚未开放");
    EXPECT_FALSE(target.ShouldShowEffect(110102));
}

TEST_F(TasksTest, DailyTasksLeadToWhereTheyAreDone)
{
    ReplacedMethods replaced;
    std::string opened;
    // The method's name is captured by value, because the parameter is gone by the time the
    // replacement runs. The test's own string is captured by reference, to be read after the
    // click.
    const auto expect = [&](const char* controller, const char* method)
    { replaced.Add(controller, method, [&opened, method] { opened = method; }); };
    expect("MainCopyLogic", "ShowNormalCopyView");
    expect("MainCopyLogic", "ShowEliteCopyView");
    expect("UIGoldpointLogic", "Show");
    expect("RoleLogic", "ShowForAssistantUpgradeSkill");
    // The hero's name is appended, so a result of plain "spirits" also shows that no hero was
    // passed on.
    replaced.Add("SpriteAttachMainLogic", "ShowView", [&](const std::string& hero) { opened = "spirits" + hero; });
    replaced.Add("RBMainLogic", "Show", [&] { opened = "random bosses"; });
    engine::SceneObject& button = *engine::SceneObject::Create("");
    const std::pair<const char*, const char*> ways[] = {{"1", "ShowNormalCopyView"},
                                                        {"2", "ShowEliteCopyView"},
                                                        {"3", "Show"},
                                                        {"4", "ShowForAssistantUpgradeSkill"},
                                                        {"6", "spirits"},
                                                        {"23", "random bosses"},
                                                        {"0", ""},
                                                        {"24", ""}};
    for (const auto& [name, way] : ways)
    {
        // Without this, a name that leads nowhere would still show what the button before it had
        // opened.
        opened.clear();
        button.SetName(name);
        DailyActivityLogic::OnBtnGoClick(button);
        EXPECT_EQ(opened, way) << name;
    }
}

TEST_F(TasksTest, ScriptsOpenTheDailyWindow)
{
    DailyActivityLogic::RequestAndShow();
    Settle();
    Picture("DailyWindow");
    Click("UI_Daily/BtnFastGet");
    CloseReward();
    EXPECT_TRUE(IsGrey("UI_Daily/BtnFastGet")) << "a new list redraws it";
    // Opens another view over the daily window and closes it again, to see that the daily one
    // comes back.
    MainCopyLogic::ShowNormalCopyView();
    Settle();
    Views().CloseView(ViewID::MainCopyView);
    Settle();
    ASSERT_TRUE(Views().IsOnShowing(ViewID::UIDailyView)) << "the player is back where he was";
    // An empty list is a valid one: the open window then shows its sign that all is finished.
    NetMsg_DailyActivity::OnTaskList({});
    EXPECT_TRUE(UiDriver::Find("UI_Daily/Finishied"));
    Click("UI_Daily/ButtonBack");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIDailyView));

    // The number is a task's id, from which the window finds the title to show.
    UIDailyGetView::ShowInfo(5);
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_DailyGet/Sprite/Label_Title"), "任务：征战四方");
    Picture("DailyTaskDone");
    Click("UI_DailyGet/Button");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_DailyActivityGet));
}
