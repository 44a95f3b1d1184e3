/*
 * Plays the battle tower against a local server and checks three things: the requests that reach
 * it, the client's data afterwards, and the windows the player sees. The fixture records the body
 * of tower requests as hex on the server's thread, and Requests hands them over and empties the
 * record, so a test calls it once before the step it wants to measure. The views for a won or lost
 * battle are replaced by functions that write a short text into a string. Battles are either
 * decided by EndBattle or fought out with a BattleDriver. Some tests write into the client's data
 * or fix the server's answer to reach a state quickly.
 */
#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/flow/ResultDataModes.h"
#include "battle/units/PlayerMgr.h"
#include "core/LoadSceneLogic.h"
#include "core/TimeScale.h"
#include "maincity/MainCityOpenWindow.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/request/request.pb.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "pve/battletower/BattleTowerFightLogic.h"
#include "pve/battletower/BattleTowerMainViewLogic.h"
#include "pve/battletower/BattleTowerSweepLogic.h"
#include "pve/battletower/NetMsg_BattleTower.h"
#include "pve/battletower/UIBattleTowerMainView.h"
#include "pve/hub/PVEEntryLogic.h"
#include "support/BattleDriver.h"
#include "support/Hex.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "ui/View.h"
#include "vip/VipLogic.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace BattleTowerServer;
using InterLayer::LoadSceneLogic;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;
using Logic = BattleTowerMainViewLogic;

namespace
{

/// The tower as its controller leads through it. Battles are decided as soon as their scene loads.
class BattleTowerAtServerTest : public ServerTest
{
protected:
    // The recorder is in place before Refresh runs, so a test starts with the three opening
    // requests already on record. Tests that compare the whole list have to drop them first.
    BattleTowerAtServerTest()
    {
        server.Run(
            [this](LocalServer::World& world)
            {
                // The callback holds the shared pointer and not the fixture, because it may still
                // be called when the fixture is gone.
                world.onRequest = [requests = m_requests](const auto&, const request::Request& request)
                {
                    // Other traffic, such as that of the city or the heroes, would make the
                    // recorded lists unpredictable.
                    if (request.header().command() == MsgDef::MSG_BATTLE_TOWER)
                    {
                        requests->push_back(Hex(request.body().serialized_content()));
                    }
                };
            });
        replaced.Add("CopyBattleResultLogic", "ShowWinView",
                     std::function(
                         [this]
                         {
                             // Reads as "win 1x3000 2x20": the item's id, then its number.
                             shown = "win";
                             for (const TagItemInfo& item : BattleDataMgr::Instance().GetBattleItem())
                             {
                                 shown += fmt::format(" {}x{}", item.itemID, item.itemNum);
                             }
                         }));
        replaced.Add("CopyBattleResultLogic", "ShowLoseView",
                     std::function([this](int32_t seconds) { shown = "lose " + std::to_string(seconds); }));
        Refresh();
    }

    static BattleTowerData& Data() { return BattleTowerDataMgr::battleTowerData(); }
    static IOpenMainViewRspMsg& MainView() { return *Data().OpenMainViewRspMsg_(); }
    // Brings the client's three tower views up to the server's state. The callbacks count in a
    // local variable, so the wait has to cover all three replies before the function returns.
    static void Refresh()
    {
        int32_t answers = 0;
        const auto count = [&] { ++answers; };
        NetMsg_BattleTower::ReqMainViewData(count);
        NetMsg_BattleTower::ReqChanllengeViewData(count);
        NetMsg_BattleTower::ReqLuckViewData(count);
        StepUntil([&] { return answers == 3; });
    }

    /// While a request is on its way the player can touch nothing.
    static void WaitForReplies()
    {
        StepUntil([] { return !UiDriver::IsShown("UI_Waiting"); });
    }
    static void OpenTower()
    {
        Logic::ShowBattleTowerMainView();
        StepUntil([] { return UiDriver::IsShown("UI_BattleTowerMain"); });
        StepFor(0.5f);
        WaitForReplies();
    }

    /// What the tower's server was asked since the last call.
    std::vector<std::string> Requests()
    {
        std::vector<std::string> requests;
        // The list is swapped on the server's thread, which also fills it, so no lock is needed.
        // Run has to finish before the result is returned, as the lambda writes into a local
        // variable.
        server.Run([&](LocalServer::World&) { requests.swap(*m_requests); });
        return requests;
    }
    /// Until the server was asked so often, and has answered.
    std::vector<std::string> WaitForRequests(size_t count)
    {
        std::vector<std::string> requests;
        // Requests empties the record at each look, so what was found is gathered here. More than
        // the wanted number can come back if several arrive together.
        StepUntil(
            [&]
            {
                const auto more = Requests();
                requests.insert(requests.end(), more.begin(), more.end());
                return requests.size() >= count;
            });
        return requests;
    }
    /// From now on the server says only this.
    void Answer(ERequestType type, const std::string& body, const std::string& refusal = {})
    {
        // An empty refusal means success; otherwise its text goes out as the tip of a failed
        // reply. The type is sent along as given, so a test can also answer with the wrong one.
        BattleTowerCommonRspMsg reply;
        reply.set_reqtype(type);
        reply.set_rspstate(refusal.empty() ? RSP_SUCESS : RSP_FAIL);
        reply.set_rspbody(body);
        reply.set_tips(refusal);
        server.SetReply(MsgDef::MSG_BATTLE_TOWER, reply);
    }

    /// With all heroes, so that nobody asks.
    static void BeginInLineup()
    {
        StepFor(1);
        UiDriver::Click("SingleTeamOperate/AutoEmbattle");
        UiDriver::Click("SingleTeamOperate/FuncKey");
        // Returns when the battle's scene begins to load, not when it is there.
        StepUntil([] { return !LoadSceneLogic::Loading().empty(); });
    }
    // Decides the running battle without fighting it. The round is the floor's number in the whole
    // tower, not in its group: the last floor of group 2 is 6.
    void EndBattle(bool isWin, int32_t round)
    {
        // The wait below ends as soon as there is a text, so that of an earlier battle must go.
        shown.clear();
        Battle& battle = Battle::Current();
        battle.info.CurrentRound = round;
        battle.resultData.SetMode(std::make_unique<DefaultResultData>());
        BattleResultLogicMgr::Instance().HandleBattleResult(
            battle, isWin ? BattleEnums::eBattleStatus::Win : BattleEnums::eBattleStatus::Lose, true);
        StepUntil([&] { return !shown.empty(); });
        WaitForScene();
        MainCityOpenWindow::BackMainSceen({});
        WaitForScene();
    }
    static void WaitForScene()
    {
        StepUntil([] { return LoadSceneLogic::Loading().empty(); }, Frame);
    }
    // Wins the group that is next in turn; the number only serves to work out its last floor, as a
    // group has three. Refresh then fetches the new state, and the requests made on the way are
    // dropped, so the caller starts with an empty record.
    void WinGroup(int32_t group)
    {
        BattleTowerFightLogic::ChallengeFloors();
        BeginInLineup();
        EndBattle(true, 3 * group);
        Refresh();
        Requests();
    }

    ReplacedMethods replaced;
    // Text of the latest battle result, written by the replaced views. Empty means that no result
    // has been shown since it was last cleared.
    std::string shown;

private:
    /// Belongs to the server's thread, which outlives the test.
    const std::shared_ptr<std::vector<std::string>> m_requests = std::make_shared<std::vector<std::string>>();
};

// The request that reports the end of a sweep: type 7 and no body.
constexpr const char* SweepEnd = "08 07";

} // namespace

TEST_F(BattleTowerAtServerTest, AGroupIsFoughtFromItsFirstFloorAndLeadsToTheNext)
{
    WinGroup(1);
    EXPECT_EQ(shown, "win 1x3000 2x20");
    // The rewards are gone once the battle is left, or they would show up again in the next win.
    EXPECT_TRUE(BattleDataMgr::Instance().GetBattleItem().empty());

    BattleTowerFightLogic::ChallengeFloors();
    BeginInLineup();
    // Type 10 with a body of 6 bytes: floor 4, then a2 fe 0a, which is 34 + 126 * 128 + 10 * 16384
    // = 180002.
    EXPECT_THAT(Requests(), ElementsAre("08 0a 12 06 08 04 10 a2 fe 0a"));
    EXPECT_EQ(BattleHooks::Instance().towerFirstFloor(), 4);
    EXPECT_EQ(BattleHooks::Instance().towerFloorCount(), 21);
    // Losing on floor 5 keeps the player in group 2, which covers floors 4 to 6, so the whole
    // group has to be fought again.
    EndBattle(false, 5);
    EXPECT_EQ(shown, "lose 0");
    EXPECT_TRUE(Data().isBreak());
    EXPECT_EQ(Data().OpenChallengeViewRspMsg_()->groupid(), 2);

    WinGroup(2);
    EXPECT_EQ(MainView().highestfloor(), 6);
    EXPECT_EQ(Data().OpenChallengeViewRspMsg_()->groupid(), 3);
    EXPECT_EQ(Data().MinFloor(), 7);
    // One gold key for each of the two groups won; the defeat brought none.
    EXPECT_EQ(Data().LuckKeyNumber(KEY_GOLD), 2);
}

TEST_F(BattleTowerAtServerTest, TheFightersClimbFromFloorToFloor)
{
    WinGroup(1);
    // Still holds the text of the first group, which would end the wait for this battle's result
    // at once.
    shown.clear();
    BattleDriver driver(true);
    driver.isFierce = false;
    BattleTowerFightLogic::ChallengeFloors();
    BeginInLineup();
    std::string floors;
    float climbed = 0;
    for (int32_t floor = 4; floor <= 6; ++floor)
    {
        ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
        floors += UiDriver::Text("UI_BattleNormal/Round/round_txt") + " ";
        Picture("battletower-floor" + std::to_string(floor));
        const engine::SceneObject& tower = *engine::SceneObject::Find("ScenesBuilding")->FindChild("Animator");
        EXPECT_EQ(tower.LocalPosition().y, 0);
        BattleDriver::Fell(ePlayerCamp::Enemy);
        // After floors 4 and 5 the tower moves down past the fighters. The loop keeps the lowest
        // point it reaches, since it is back at 0 when the next floor begins. Floor 6 ends the
        // battle, so there is nothing to climb.
        for (int32_t frame = 0; frame < 120 && floor < 6; ++frame)
        {
            driver.Step();
            climbed = std::min(climbed, tower.LocalPosition().y);
        }
    }
    EXPECT_EQ(floors, "4/21 5/21 6/21 ");
    EXPECT_LT(climbed, -10);
    StepUntil([&] { return !shown.empty(); }, Frame);
    EXPECT_EQ(shown, "win 1x6000 2x20");
    EXPECT_EQ(MainView().highestfloor(), 6);
    BattleDriver::Leave();
}

TEST_F(BattleTowerAtServerTest, TheReportNamesAllWhoFought)
{
    BattleTowerFightLogic::ChallengeFloors();
    BeginInLineup();
    // Drops the request that started the fight, so that the report is the first one on record.
    Requests();
    EndBattle(true, 3);
    BattleTowerCommonReqMsg request;
    ChallengeEndReqMsg report;
    // The report is wrapped twice: the hex text gives the common request, whose body holds the
    // report's own bytes.
    request.ParseFromString(Bytes(Requests().front()));
    report.ParseFromString(request.reqbody());
    EXPECT_EQ(report.floor(), 3);
    EXPECT_TRUE(report.result());
    std::string who;
    for (const auto& fighter : report.rankingheroinfomsg())
    {
        who += fmt::format("{}{} ", fighter.heroid(), fighter.ismainrole() ? " himself" : "");
    }
    EXPECT_EQ(who, "Head/head_1_1 himself Head/head_201001 Head/head_204001 ");
}

TEST_F(BattleTowerAtServerTest, WhoComesFromTheTopIsAskedWhetherHeWantsToBeginAnew)
{
    // Six groups reach floor 18. The seventh and last is started through the windows, because what
    // matters is where the player lands after it.
    for (int32_t group = 1; group <= 6; ++group)
    {
        WinGroup(group);
    }
    Logic::ShowBattleTowerMainView();
    StepUntil([] { return UiDriver::IsShown("UI_BattleTowerMain"); });
    StepFor(0.5f);
    UiDriver::Click("UI_BattleTowerMain/JinRu/BackBtn1");
    StepUntil([] { return UiDriver::IsShown("UI_BattleTowerMainInto"); });
    StepFor(2);
    UiDriver::Click("UI_BattleTowerMainInto/BtnContainer/BattleBtn");
    BeginInLineup();
    EndBattle(true, 21);
    StepUntil([] { return UiDriver::IsShown("UI_BattleTowerMain"); });
    StepFor(0.5f);
    // No group is left to enter, so the main window comes back alone, and its button opens a
    // question in place of the next window.
    EXPECT_FALSE(UiDriver::IsShown("UI_BattleTowerMainInto"));
    EXPECT_EQ(UiDriver::Text("UI_BattleTowerMain/Label"), "21/21");
    UiDriver::Click("UI_BattleTowerMain/JinRu/BackBtn1");
    StepUntil([] { return UiDriver::IsShown("UI_MsgBox"); });
    Picture("battletower-top");
}

// A sweep of six floors is announced with 60 seconds, so a floor takes 10. The client counts down
// by itself, and the server hears nothing until the end.
TEST_F(BattleTowerAtServerTest, ASweepIsCountedByRealTimeAndReportedOnce)
{
    WinGroup(1);
    WinGroup(2);
    Logic::ResetLogic(false);
    StepUntil([] { return UiDriver::IsShown("UI_MsgTips"); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "已经重置，从第一层重新开始");
    EXPECT_EQ(Data().MinFloor(), 1);
    Requests();

    BattleTowerSweepLogic::RaidLogic();
    StepUntil([] { return MainView().sweeplefttotaltime() > 0; });
    EXPECT_THAT(Requests(), ElementsAre("08 06 12 02 08 01"));
    EXPECT_EQ(MainView().sweeplefttotaltime(), 60);
    BattleTowerSweepLogic::CheckCountDown();
    // At triple speed 10.1 seconds would count as 30 if the countdown followed the game's time. It
    // must have lost just 10.
    TimeScale::SetSpeed(3); // a fight meanwhile
    StepFor(10.1f);
    EXPECT_EQ(MainView().sweepfloor(), 2);
    EXPECT_EQ(MainView().sweeplefttotaltime(), 50);
    // Both calls are refused by the client itself: the tip is there without a step in between.
    Logic::ResetLogic(false);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "扫荡中不能重置");
    BattleTowerSweepLogic::RaidLogic();
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "正在扫荡");

    // The server's clock is moved past the sweep's end, since the steps below only advance the
    // client.
    server.Run([](LocalServer::World& world) { world.clock.Set(world.clock.Now() + 60'000); });
    // 10.1 + 50.5 = 60.6 seconds have passed, and still nothing has been sent. The report follows
    // within the next second.
    StepFor(50.5f);
    EXPECT_THAT(Requests(), IsEmpty());
    StepFor(1);
    // The report comes first, and two more requests follow it.
    const auto requests = WaitForRequests(3);
    EXPECT_EQ(requests.front(), SweepEnd);
    StepFor(3);
    // Counts the report in what was gathered and in the three seconds after, so that a repeated
    // one would be noticed.
    EXPECT_EQ(std::ranges::count(requests, SweepEnd) + std::ranges::count(Requests(), SweepEnd), 1);
    EXPECT_EQ(MainView().sweepfloor(), 6);
    EXPECT_EQ(Data().LuckKeyNumber(KEY_COPPER), 4) << "one of each for each group, twice";
    BattleTowerSweepLogic::RaidLogic();
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "已经扫荡到最高层，重置后可以再次扫荡");
}

TEST_F(BattleTowerAtServerTest, AMainViewWithoutASweepEndsTheOneThatWasCounted)
{
    // The sweep exists only in the client's data; the server knows of none. The refused reset
    // below proves that it is being counted.
    Data().server.mainView->set_sweeplefttotaltime(30);
    Data().server.mainView->set_highestfloor(3);
    BattleTowerSweepLogic::CheckCountDown();
    StepFor(2.1f);
    Logic::ResetLogic(false);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "扫荡中不能重置");

    // The server's main view replaces the invented one and has no sweep in it.
    Refresh();
    Requests();
    // Two checks in a row must still lead to a single report.
    BattleTowerSweepLogic::CheckCountDown();
    BattleTowerSweepLogic::CheckCountDown();
    StepFor(0.5f);
    EXPECT_EQ(WaitForRequests(1).front(), SweepEnd);
    StepFor(2);
    EXPECT_THAT(Requests(), Not(Contains(SweepEnd)));
    Logic::ResetLogic(false);
    // The reset gets past the check for a sweep and fails for another reason: the invented floor 3
    // was overwritten too.
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "还没有通过任何一层，不需要重置");
}

TEST_F(BattleTowerAtServerTest, TheMainScreenAsksForSweepsFromBeforeTheLogin)
{
    Requests();
    View::OnShowEventStream.Fire(ViewID::MainView);
    StepFor(0.1f);
    EXPECT_THAT(Requests(), IsEmpty()) << "known already";
    // Without a main view the client can't know whether a sweep is running, so it has to ask.
    Data().server.mainView = nullptr;
    View::OnShowEventStream.Fire(ViewID::MainView);
    EXPECT_THAT(WaitForRequests(1), ElementsAre("08 01"));
    StepUntil([] { return Data().OpenMainViewRspMsg_() != nullptr; });
}

TEST_F(BattleTowerAtServerTest, ABossIsFoughtInHisOwnLevelAndLeaves)
{
    WinGroup(1);
    ASSERT_EQ(Data().AllBossInfoMsgCount(), 1);
    // This refers into the client's list, which is empty after the victory, so it must not be used
    // beyond the start of the fight.
    IBossInfoMsg& boss = *Data().AllBossInfoMsgList().front();
    EXPECT_EQ(boss.bossinfloor(), 3);
    BattleTowerFightLogic::ChallengeBoss(boss.bosscfgid(), boss.bossid());
    StepFor(0.5f);
    Picture("battletower-boss");
    shown.clear();
    BattleDriver driver(true);
    driver.isFierce = false;
    UiDriver::Click("UI_CopyLevelDetails/EnterMercConfig");
    BeginInLineup();
    // Type 12 with a single number as its body. The floors' own start request, type 10, isn't sent
    // for a boss.
    EXPECT_THAT(Requests(), ElementsAre("08 0c 12 02 08 01"));
    EXPECT_EQ(Battle::Current().info.CopyID, 181001);
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    driver.Step();
    Picture("battletower-bossfight");
    EXPECT_NE(Battle::Current().units.GetBoss(), nullptr) << "his life has bars of its own";
    BattleDriver::Fell(ePlayerCamp::Enemy);
    StepUntil([&] { return !shown.empty(); }, Frame);
    EXPECT_EQ(shown, "win 804001x2");
    EXPECT_EQ(Data().AllBossInfoMsgCount(), 0);
    BattleDriver::Leave();
}

// Refusals are provoked by fixing the server's answer. The tips "x" and "y" differ, so that the
// second wait can't be met by the first refusal.
TEST_F(BattleTowerAtServerTest, WhatIsRefusedChangesNothing)
{
    WinGroup(1);
    Logic::ShowChallengeView();
    StepFor(0.5f); // it asks how many resets are left
    // Read after the window has asked, as its answer could change the number.
    const int32_t resets = MainView().leftresettimes();
    Answer(RESET_BATTLE_TOWER_DATA, "", "x");
    Logic::ResetLogic(false);
    StepUntil([] { return Data().LastErrorTip == "x"; });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "x");
    EXPECT_EQ(MainView().leftresettimes(), resets);
    EXPECT_EQ(Data().OpenChallengeViewRspMsg_()->groupid(), 2);
    EXPECT_TRUE(UiDriver::IsShown("UI_BattleTowerMainInto"));

    Answer(CHALLENGE_START, "", "y");
    NetMsg_BattleTower::ChallengeStart(4, 180002);
    StepUntil([] { return Data().LastErrorTip == "y"; });
    // The refused start left no fight to report, so the call declines.
    EXPECT_FALSE(NetMsg_BattleTower::ChallengeEnd({}, true, 6));

    // The answer to another request isn't read.
    Answer(OPEN_CHALLENGE_VIEW, "\x08\x07");
    // The reply is of another type than the request, which ends in the failure callback with code
    // -1. Adding the codes up would also reveal a second call.
    int32_t failures = 0;
    NetMsg_BattleTower::ReqMainViewData({}, [&](ERequestType, int32_t code, const std::string&) { failures += code; });
    StepUntil([&] { return failures == -1; });
    EXPECT_EQ(MainView().leftresettimes(), resets);
    log.Clear(); // both are faults
}

TEST_F(BattleTowerAtServerTest, KeysOpenSeveralChestsAtOnce)
{
    Logic::UseLuckKey(KEY_GOLD, 1);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "钥匙不足");
    // The opening requests are still on record, so the list isn't empty; it just must not hold one
    // of type 8.
    EXPECT_THAT(Requests(), Not(Contains(StartsWith("08 08"))));

    // The keys are given to the client alone. The server would know nothing of them, hence the
    // fixed answer.
    Data().server.tryLuckView->set_goldkeynum(7);
    UseLuckyKeyRspMsg chests;
    RewardInfoMsg& reward = *chests.add_rewardinfomsg();
    reward.set_type(806588);
    reward.set_count(5);
    Answer(USE_LUCKY_KEY, chests.SerializeAsString());
    Requests();
    Logic::UseLuckKey(KEY_GOLD, 5);
    StepUntil([] { return UiDriver::IsShown("UI_RewardInfo"); });
    // Type 8 with a body of 4 bytes: key kind 3 and number 5. Of the 7 keys 2 remain.
    EXPECT_THAT(Requests(), ElementsAre("08 08 12 04 08 03 10 05"));
    EXPECT_EQ(Data().LuckKeyNumber(KEY_GOLD), 2);
    Logic::CheckAllRewards();
    // Looking at the rewards uses them up, so they can't be shown twice.
    EXPECT_TRUE(Data().UseLuckyKeyRspMsg_().message->rewardinfomsg().empty());
}

TEST_F(BattleTowerAtServerTest, PagesOfFriendsAreAskedForOneAtATime)
{
    Requests();
    // Page 2 is not asked for while page 1 is missing.
    Logic::RequestFriends(2);
    EXPECT_THAT(Requests(), IsEmpty());
    Logic::RequestFriends(1);
    // The first request is still on its way, so this one is ignored and the server sees a single
    // request.
    Logic::RequestFriends(1);
    StepUntil([] { return Data().LastFriendRankPageIndex() == 1; });
    EXPECT_THAT(Requests(), ElementsAre("08 03 12 02 08 01"));
    EXPECT_EQ(Data().GetFriendBattleTowerRankInfoRspMsg_()->rankingroleinfomsg_size(), 10);

    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_BATTLE_TOWER});
    Logic::RequestFriends(2);
    // A refusal has to clear this flag too, or no further page could be asked for. The page index
    // stays at 1, which is why page 2 may be tried again.
    StepUntil([] { return !Data().client.isRequestingFriend; });
    Logic::RequestFriends(2);
    StepUntil([] { return Data().LastFriendRankPageIndex() == 2; });
    log.Clear(); // of the refusal
}

TEST_F(BattleTowerAtServerTest, ButtonsLeadThroughTheTower)
{
    WinGroup(1);
    // Clicks as a player would: the waiting screen must be gone first, or the click would have no
    // effect. The pause after opening lets the window settle before its picture is taken.
    const auto click = [](const std::string& button, const std::string& opened)
    {
        WaitForReplies();
        UiDriver::Click(button);
        StepUntil([&] { return UiDriver::IsShown(opened); });
        StepFor(0.6f);
        Picture("tower-" + opened);
    };
    OpenTower();

    click("UI_BattleTowerMain/BaoXiang", "UI_BattleTowerChest");
    click("Chest_1/BaoXiang", "UI_RewardInfo");
    StepFor(3); // it comes in
    click("UI_RewardInfo/BtnReward", "UI_BattleTowerChest");
    // The one key from the single group won is spent.
    EXPECT_EQ(UiDriver::Text("Chest_1/Label"), "0");
    click("UI_BattleTowerChest/TipBtn", "UI_BattleTowerChestDesc");
    click("UI_BattleTowerChestDesc/Back", "UI_BattleTowerChest");
    click("UI_BattleTowerChest/FanHui", "UI_BattleTowerMain");
    click("UI_BattleTowerMain/ZuoBian_1/BackBtn3", "UI_BattleTowerTip");
    click("UI_BattleTowerTip/offset/Button", "UI_BattleTowerMain");

    click("UI_BattleTowerMain/ZuoBian_1/BackBtn1", "UI_BattleTowerFriend");
    EXPECT_EQ(UiDriver::Text("UI_BattleTowerFriend/Label1"), "10");
    // Drops what opening the list asked for, so that the next wait sees what closing it sends.
    Requests();
    click("UI_BattleTowerFriend/BackBtn", "UI_BattleTowerMain");
    EXPECT_THAT(WaitForRequests(1), ElementsAre("08 01"));
    EXPECT_EQ(Data().LastFriendRankPageIndex(), 0) << "next time the list begins anew";
    click("UI_BattleTowerMain/ZuoBian_1/BackBtn1", "UI_BattleTowerFriend");
    Requests();
    // Closing by a click beside the window has to do the same as the button: ask for the main view
    // and forget the page.
    UiDriver::ClickAt({5, 5}); // beside it
    EXPECT_THAT(WaitForRequests(1), ElementsAre("08 01"));
    EXPECT_EQ(Data().LastFriendRankPageIndex(), 0);

    click("UI_BattleTowerMain/JinRu/BackBtn1", "UI_BattleTowerMainInto");
    click("UI_BattleTowerMainInto/ZuoBian_2/GongLue", "UI_BattleTowerStrategy");
    click("UI_BattleTowerStrategy/Back", "UI_BattleTowerMainInto");
    click("UI_BattleTowerMainInto/ReturnBtn", "UI_BattleTowerMain");
    // The hub's data is still unknown here, so its arrival below shows that leaving the tower
    // opened the hub.
    EXPECT_TRUE(PVEEntryLogic::Known().empty());
    WaitForReplies();
    UiDriver::Click("UI_BattleTowerMain/ReturnBtn");
    StepUntil([] { return !PVEEntryLogic::Known().empty(); }); // the hub lies behind it
}

TEST_F(BattleTowerAtServerTest, TheWindowsComeBackAfterAFight)
{
    OpenTower();
    // Both windows are open when the fight begins, and nothing below opens them again.
    Logic::ShowChallengeView();
    StepFor(0.5f);
    WinGroup(1);
    StepFor(2);
    WaitForReplies();
    // The label says floors 4 to 6, so the window came back with the new group and not as it was
    // left.
    EXPECT_EQ(UiDriver::Text("UI_BattleTowerMainInto/ShouCi/Label"), "第4层至第6层");
    EXPECT_FALSE(Data().isLastFightWin()) << "its effect was shown";
    UiDriver::Click("UI_BattleTowerMainInto/BtnContainer/BattleBtn");
    StepFor(0.5f);
    EXPECT_TRUE(UiDriver::IsShown("SingleTeamOperate/FuncKey"));
}

TEST_F(BattleTowerAtServerTest, WhoWasAwayDuringASweepSeesItsRewards)
{
    WinGroup(1);
    Logic::ResetLogic(false);
    // The sweep starts from the lowest floor, so the reset has to arrive first.
    StepUntil([] { return Data().MinFloor() == 1; });
    BattleTowerSweepLogic::RaidLogic();
    StepUntil([] { return MainView().sweeplefttotaltime() > 0; });
    // An hour is far longer than the sweep, so it ends while nobody is looking. Opening the tower
    // then shows the rewards by itself.
    PassTime(60 * 60);
    Logic::ShowBattleTowerMainView();
    StepUntil([] { return UiDriver::IsShown("UI_RewardInfo"); });
    StepFor(3.5f);
    Picture("battletower-rewards");
    WaitForReplies();
    UiDriver::Click("UI_RewardInfo/BtnReward");
    StepFor(0.5f);
    EXPECT_FALSE(UiDriver::IsShown("UI_RewardInfo"));
}

TEST_F(BattleTowerAtServerTest, TheMainWindowHasTheNewDaysResets)
{
    WinGroup(1);
    OpenTower();
    const int32_t resets = MainView().leftresettimes();
    Logic::ResetLogic(false);
    StepUntil([&] { return MainView().leftresettimes() == resets - 1; });
    // With the window open the new day is noticed without the player doing anything.
    PassTime(24 * 60 * 60);
    StepUntil([&] { return MainView().leftresettimes() == resets; });

    // A reset is refused before a floor has been passed, so a group has to be won again.
    WinGroup(1);
    Logic::ResetLogic(false);
    StepUntil([&] { return MainView().leftresettimes() == resets - 1; });
    WaitForReplies();
    Views().ClearAllView(true); // as before a fight
    Requests();
    PassTime(24 * 60 * 60);
    StepFor(1);
    EXPECT_THAT(Requests(), IsEmpty()) << "nobody waits in the middle of it";
    // The day that went by unnoticed is caught up on when the window is shown again.
    UIBattleTowerMainView::Show(BattleTowerDataMgr::Instance().DataStream(), Logic::InitMainView);
    StepUntil([&] { return MainView().leftresettimes() == resets; });
}

TEST_F(BattleTowerAtServerTest, TheMainWindowHearsOfMoreResets)
{
    OpenTower();
    const int32_t resets = MainView().leftresettimes();
    Requests();
    AtServer([](LocalServer::Player& player) { player.SetVip(10); });
    StepUntil([&] { return MainView().leftresettimes() == resets + 1; });
    EXPECT_THAT(Requests(), ElementsAre("08 01"));
    // The level changes from 10 to 8, and that is no reason to ask.
    AtServer([](LocalServer::Player& player) { player.SetVip(8); });
    StepUntil([] { return Player().Vip() == 8; });
    StepFor(0.2f);
    EXPECT_THAT(Requests(), IsEmpty());

    // Even a higher level sends no request once the window is closed.
    UIBattleTowerMainView::Close();
    AtServer([](LocalServer::Player& player) { player.SetVip(11); });
    StepUntil([] { return Player().Vip() == 11; });
    StepFor(0.2f);
    EXPECT_THAT(Requests(), IsEmpty()) << "nobody looks";
}

// The VIP screen covers the tower while the level rises. The first round returns to the main
// window; the second returns to the challenge window, which the end of the first one opened.
TEST_F(BattleTowerAtServerTest, ResetsThatCameBehindAnotherScreenAreThereOnReturn)
{
    OpenTower();
    for (const int32_t vip : {10, 11})
    {
        const int32_t resets = MainView().leftresettimes();
        VipLogic::ShowView(eChargeEntranceType::Tips);
        StepUntil([] { return Views().IsOnShowing(ViewID::Vip); });
        AtServer([vip](LocalServer::Player& player) { player.SetVip(vip); });
        StepUntil([vip] { return Player().Vip() == vip; });
        // The level has arrived by now, so what is counted below was sent on the way back.
        Requests();
        Views().CloseView(ViewID::VipUpgrade); // which tells of it
        UiDriver::Click("UI_Vip/offset/BtnClose");
        StepFor(0.5f);
        WaitForReplies();
        EXPECT_EQ(MainView().leftresettimes(), resets + 1);
        // Two windows close in turn, yet the main view must be asked for once and not twice.
        EXPECT_EQ(std::ranges::count(Requests(), "08 01"), 1);
        Logic::ShowChallengeView(); // the same from there
        StepFor(0.5f);
    }
}

TEST_F(BattleTowerAtServerTest, AFightWithoutAStartLeadsBackToTheCity)
{
    // No start came before this result, so there is no tower to return to, and the city begins to
    // load at once.
    BattleTowerFightLogic::HandleBattleTowerResult(true, 10);
    EXPECT_EQ(LoadSceneLogic::Loading(), SceneType::MainCity);
    WaitForScene();
    log.Clear(); // it was a fault
}

TEST_F(BattleTowerAtServerTest, TheLogoutForgetsAll)
{
    WinGroup(1);
    // Starts a countdown that would run well past the logout.
    Data().server.mainView->set_sweeplefttotaltime(30);
    BattleTowerSweepLogic::CheckCountDown();
    StepFor(1.1f);
    // Fetched before the logout, so that the check is about the stream the windows were using.
    const auto stream = BattleTowerDataMgr::Instance().DataStream();
    Logout();
    StepFor(0.1f);
    EXPECT_FALSE(stream.isOpen());
    EXPECT_EQ(Data().OpenMainViewRspMsg_(), nullptr);
    // The main view is null by now, so a countdown still running would have nothing to work on.
    StepFor(2); // nobody counts any more
}
