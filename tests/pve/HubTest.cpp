/*
 * Checks the hub whose cards lead to the PVE activities. HubAtServerTest runs against a local
 * server and can replace its answer, so requests, answers and countdowns pass through the whole
 * client. HubTest has no server: it hands activities to PVEEntryLogic::updateView itself, syncs
 * player and boss data, and counts the requests that the client would send. In both, PVEEntryLogic
 * holds what is known of the activities and checks the player's level before it leads into one.
 * That knowledge outlasts the window, so closing and reopening the hub doesn't start it afresh.
 */
#include "campaign/CopyCfg.h"
#include "engine/ui/Label.h"
#include "localserver/World.h"
#include "navigation/RedPointManager.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PveService/PveService.pb.h"
#include "pve/hub/PVEEntryCheck.h"
#include "pve/hub/PVEEntryLogic.h"
#include "support/ForegroundRequests.h"
#include "support/PutAside.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "util/ColorUtils.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

using PveService::PveServiceResponse;

namespace
{

// Plain integers, because Card counts from the first of them: TrialCopy itself is PveItem_0.
constexpr int32_t TrialCopy = CopyType::COPY_TYPE_TRIAL;
constexpr int32_t Fortune = CopyType::COPY_TYPE_FORTUNE;
constexpr int32_t Celestial = CopyType::COPY_TYPE_CELESTIAL;
constexpr int32_t Tower = CopyType::COPY_TYPE_TOWER;
constexpr int32_t War = CopyType::COPY_TYPE_WARFARE;
constexpr int32_t BattleTower = CopyType::COPY_TYPE_BATTLETOWER;

// Seconds until the next try, then the tries that are left.
PVEEntryLogic::Activities::value_type Activity(int32_t copyType, int32_t seconds, int32_t tries)
{
    auto activity = std::make_shared<PveService::PveActivity>();
    activity->set_copytpe(copyType);
    activity->set_remainseconds(seconds);
    activity->set_remaintimes(tries);
    return activity;
}

/// The cards stand in the order of the table, which is that of their kinds.
std::string Card(int32_t copyType, const std::string& part = {})
{
    return "PveItem_" + std::to_string(copyType - TrialCopy) + part;
}

} // namespace

// --- at the server

class HubAtServerTest : public ServerTest
{
protected:
    /// The server tells this from now on.
    void Tell(const PVEEntryLogic::Activities& activities)
    {
        PveServiceResponse reply;
        for (const auto& activity : activities)
        {
            *reply.add_pveactivitylist() = *activity;
        }
        // Answerers belong to the server's thread, so this one is added there. It keeps the
        // serialized bytes and a share of the counter by value, and so depends on nothing of this
        // call.
        server.Run(
            [&](LocalServer::World& world)
            {
                world.services.AddAnswerer(MsgDef::MSG_PVE_INFO,
                                           [requests = m_requests, bytes = ProtobufHelper::Serialize(reply)](auto&&...)
                                           {
                                               ++*requests;
                                               return bytes;
                                           });
            });
    }
    int32_t Requests()
    {
        int32_t requests = 0;
        // Reads the counter on the thread that raises it. The result is written to a local
        // variable by reference, so Run has to be through with the function before it returns.
        server.Run([&](LocalServer::World&) { requests = *m_requests; });
        return requests;
    }

private:
    const std::shared_ptr<int32_t> m_requests = std::make_shared<int32_t>(0); // belongs to the server's thread
};

TEST_F(HubAtServerTest, ACardCountsTheSecondsUntilTheNextTry)
{
    // Told before the main screen is shown, so the first request already gets this answer. 302
    // seconds are 5 * 60 + 2, which the card writes as 00:05:02.
    Tell({Activity(Tower, 302, 3)});
    ShowMainScreen();
    UiDriver::Click("BtnExercise");
    // The answer comes from another thread, so the test steps until something is known instead of
    // for a fixed time.
    StepUntil([] { return !PVEEntryLogic::Known().empty(); });
    const std::string triesLeft = Card(Tower, "/Container/Label/Label");
    EXPECT_EQ(UiDriver::Text(triesLeft), "3");
    EXPECT_EQ(UiDriver::Find(triesLeft)->Get<engine::Label>()->GetColor(), StandardColor::vRed);
    EXPECT_EQ(UiDriver::Text(Card(Tower, "/Label1")), "00:05:02");
    // 300 of the 302 seconds pass without frames. The countdown has to go by the clock, as one
    // that counts frames would still be near five minutes.
    PutAside(300);
    StepFor(0.1f);
    EXPECT_EQ(UiDriver::Text(Card(Tower, "/Label1")), "00:00:02") << "the phone was put aside";
    // Two seconds are left: the click gives a message, and nothing is sent to the tower.
    UiDriver::Click(Card(Tower));
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "冷却中，请稍后再试");
    EXPECT_EQ(Sent(MsgDef::MSG_TOWER), "");

    UiDriver::Click("UI_PVEEntry/BtnBack");
    PVEEntryLogic::show();
    // The remaining two seconds run out in the reopened window, after which the same click does
    // send its request.
    StepFor(2);
    EXPECT_FALSE(UiDriver::IsShown(Card(Tower, "/Label1"))) << "it went on counting, though it couldn't ask again";
    UiDriver::Click(Card(Tower));
    StepUntil([&] { return Sent(MsgDef::MSG_TOWER) == "08 00"; });
    // The hub was opened twice but asked once, since the second opening came too soon after the
    // first request.
    EXPECT_EQ(Requests(), 1);
}

TEST_F(HubAtServerTest, TheServerTellsWhatIsLeft)
{
    ShowMainScreen();
    UiDriver::Click("BtnExercise");
    StepUntil([] { return !PVEEntryLogic::Known().empty(); });
    StepFor(0.5f);
    Picture("Hub");
    // Uses the server's own answer, with nothing replaced by Tell. The exact numbers don't matter
    // here, just that these kinds have tries left.
    for (const int32_t copyType : {TrialCopy, Fortune, Celestial, Tower, BattleTower})
    {
        EXPECT_NE(UiDriver::Text(Card(copyType, "/Container/Label/Label")), "0") << copyType;
    }
    EXPECT_FALSE(UiDriver::IsShown(Card(War, "/Container/Label/Label"))) << "it counts nothing";
}

/// A server may answer with the list alone that it is asked for.
TEST_F(HubAtServerTest, EachTrialIsAskedForByItself)
{
    ShowMainScreen();
    PVEEntryLogic::show();
    // Both trials use the same message and differ in its first field: in protobuf's encoding 08 is
    // the tag of field 1, followed by the value 4 or 0.
    for (const auto& [copyType, request] : {std::pair(TrialCopy, "08 04"), {Fortune, "08 00"}})
    {
        PVEEntryLogic::GoIntoPveWithLvCheck(copyType); // as the ways of the tables do
        AwaitAnswers();
        EXPECT_EQ(Sent(MsgDef::MSG_TRIAL), request) << copyType;
    }
}

TEST_F(HubAtServerTest, AnItemLeadsToItsTrialOnce)
{
    std::vector<int32_t> parts; // 0 without a target
    ReplacedMethods replaced;
    // Stands in for the trial's window and notes which part it was to show.
    replaced.Add("PVETrialScLogic", "show",
                 [&](const TrialRecords&, const TrialTarget& target) { parts.push_back(target ? target->subId : 0); });
    // The second call has no target and must give 0. A 4 there would mean that the first target
    // had been kept.
    const TrialTarget targets[] = {ItemGainCfg::Trial{Celestial, 1, 4}, std::nullopt};
    for (const TrialTarget& target : targets)
    {
        PVEEntryLogic::GoIntoPveWithLvCheck(Celestial, target);
        // The count is taken after the call above, so this waits for a window that is shown in a
        // later step, not during the call.
        StepUntil([&, before = parts.size()] { return parts.size() > before; });
    }
    EXPECT_EQ(parts, (std::vector{4, 0}));
}

// --- without a server

class HubTest : public PlayerTest
{
protected:
    // Level 13 lies between the gates: enough for the tower at 10, one short of the celestial
    // trial at 14.
    HubTest() { Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 13)}); }

    int32_t requests = 0;
    // Declared after the number it raises, so it is destroyed first and never counts into a member
    // that is gone.
    const ForegroundRequests counter{[this] { ++requests; }};
};

TEST_F(HubTest, CardsTellWhenTheyOpenAndWhatIsLeft)
{
    PVEEntryLogic::show();
    // The tower still has 30 seconds but no tries, the celestial trial has tries but is locked by
    // level, and the first trial is missing from the list. Each leaves its label in a different
    // state.
    PVEEntryLogic::updateView({Activity(Tower, 30, 0), Activity(Celestial, 0, 2), Activity(Fortune, 1, 1)});
    StepFor(0.3f);
    Picture("HubOfANewPlayer");
    const std::string triesLeft = Card(Tower, "/Container/Label/Label");
    EXPECT_EQ(UiDriver::Text(triesLeft), "0");
    EXPECT_EQ(UiDriver::Find(triesLeft)->Get<engine::Label>()->GetColor(), StandardColor::vWhite);
    EXPECT_FALSE(UiDriver::IsShown(Card(Tower, "/Label1"))) << "there is no next try";
    EXPECT_EQ(UiDriver::Text(Card(Celestial, "/Label1")), "主角14级开放");
    EXPECT_TRUE(UiDriver::IsShown(Card(Celestial, "/Suo")));
    EXPECT_FALSE(UiDriver::IsShown(Card(TrialCopy, "/Label1"))) << "nothing is known of it";

    // Taken after the hub was opened, so a request made by the opening doesn't count. The locked
    // card then sends none and the tower's card one, even with no tries left.
    const int32_t before = requests;
    UiDriver::Click(Card(Celestial));
    EXPECT_TRUE(Views().IsOnShowing(ViewID::MsgTips));
    EXPECT_EQ(requests, before);
    UiDriver::Click(Card(Tower));
    EXPECT_EQ(requests, before + 1);
}

TEST_F(HubTest, TheWorldBossHasACardWhileHeIsThere)
{
    const std::string card = Card(CopyType::COPY_TYPE_WORLDBOSS);
    Sync({Base("me", 100001, 16)});
    PVEEntryLogic::show();
    // What the server syncs and how the card's caption begins. An empty caption means that there
    // must be no card. The last entry repeats the first, to see the card go again.
    const std::pair<const char*, const char*> bosses[] = {
        {R"({"id":"1","open":false})", ""},
        {R"({"id":"1","wbcfgId":"1","open":true,"state":1})", "开启时间"},
        {R"({"id":"1","wbcfgId":"1","open":true,"state":2})", "结束时间"},
        {R"({"id":"1","open":false})", ""},
    };
    for (const auto& [boss, caption] : bosses)
    {
        // The hub stays open all the while, so the card has to follow the synced data without
        // being reopened.
        Sync({{DataSyn::WB_DATA, boss}});
        EXPECT_EQ(UiDriver::IsShown(card), *caption != '\0') << boss;
        EXPECT_THAT(UiDriver::IsShown(card) ? UiDriver::Text(card + "/Container/Label") : "",
                    testing::StartsWith(caption));
    }
}

TEST_F(HubTest, RedPointsLightTheirOwnCards)
{
    PVEEntryLogic::show();
    const std::pair<RedPointType, int32_t> cards[] = {{RedPointType::PVE_WINDOW_BATTLE_TOWER, BattleTower},
                                                      {RedPointType::PVE_MAGIC_SECRET_SCORE_REWARD, War},
                                                      {RedPointType::PVE_TEAMBATTLE, CopyType::COPY_TEAM_BATTLE}};
    for (const auto& [type, lit] : cards)
    {
        // One type is reported at a time. The inner loop looks at every card from the first trial
        // to the team battle, so the point lit by the pass before has to be out again.
        RedPointManager::Instance().ExecuteAllEvent({{type, {}}});
        for (int32_t copyType = TrialCopy; copyType <= CopyType::COPY_TEAM_BATTLE; ++copyType)
        {
            EXPECT_EQ(UiDriver::IsShown(Card(copyType, "/Icon/redPoint")), copyType == lit) << copyType;
        }
    }
}

TEST_F(HubTest, ItIsAskedForAtMostEveryThreeSeconds)
{
    // Lets the interval pass first, so that no earlier request can hold back the one expected
    // here.
    StepFor(3);
    PVEEntryLogic::PVEBackSend();
    EXPECT_EQ(requests, 1);
    StepFor(2.9f);
    PVEEntryLogic::PVEBackSend();
    EXPECT_EQ(requests, 1);
    // 2.9 + 0.2 = 3.1 seconds since the request that was sent. The call refused at 2.9 mustn't
    // start the interval anew, or this one would be refused as well.
    StepFor(0.2f);
    PVEEntryLogic::PVEBackSend();
    EXPECT_EQ(requests, 2);
}

TEST_F(HubTest, OnlyALevelThatIsHighEnoughLeadsIn)
{
    ReplacedMethods replaced;
    replaced.Add("UnendingWarLogic", "show", [] {}); // it would hide the hub
    const std::pair<int32_t, int32_t> gates[] = {{TrialCopy, 12}, {Fortune, 8}, {Celestial, 14},
                                                 {Tower, 10},     {War, 16},    {BattleTower, 12}};
    for (const auto& [copyType, level] : gates)
    {
        // One level below the gate there is a message and no hub. At the gate itself the hub
        // opens.
        Sync({Base("me", 100001, level - 1)});
        PVEEntryLogic::GoIntoPveWithLvCheck(copyType);
        EXPECT_FALSE(Views().IsOnShowing(ViewID::UIPVEEntry)) << copyType;
        EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "主角达到" + std::to_string(level) + "级后开放");
        Sync({Base("me", 100001, level)});
        PVEEntryLogic::GoIntoPveWithLvCheck(copyType);
        EXPECT_TRUE(Views().IsOnShowing(ViewID::UIPVEEntry)) << copyType;
        // Closed again, or the next kind would find the hub showing before its level is enough.
        Views().CloseView(ViewID::UIPVEEntry);
    }
    // The lowest of the gates above, that of the fortune trial.
    EXPECT_EQ(PVEEntryLogic::getMineOpenLevel(), 8);
}

TEST_F(HubTest, AnItemIsOnlySoughtWhereThePlayerCanFight)
{
    struct Case
    {
        int32_t copyType;
        int32_t difficulty;
        int32_t subId;
        int32_t openLevel; // 0: never
    };
    // The first trial opens by difficulty, at 8 for the first and 15 for the second, which differs
    // from the 12 that its card asks for. The celestial trial goes by its part and the day: on
    // this Tuesday part 4 is open, part 3 isn't, and there is no part 9.
    const Case cases[] = {{TrialCopy, 1, 0, 8},  {TrialCopy, 2, 0, 15},  {Fortune, 0, 0, 0},   {Fortune, 9, 0, 0},
                          {Celestial, 1, 4, 14}, {Celestial, 1, 3, 0},   {Celestial, 1, 9, 0}, {Tower, 1, 0, 10},
                          {War, 1, 0, 16},       {BattleTower, 1, 0, 12}};
    TimeUtil::SetServerTime(TimeUtil::GetTimeStamp({.year = 2026, .month = 12, .day = 22, .hour = 5})); // a Tuesday
    for (const auto& [copyType, difficulty, subId, openLevel] : cases)
    {
        const auto check = PVEEntryCheckFactory::GetInstance(copyType);
        // Just below the gate, at it and far above. With an openLevel of 0 the levels are -1, 0
        // and 60, and all three have to be refused.
        for (const int32_t level : {openLevel - 1, openLevel, 60})
        {
            Sync({Base("me", 100001, level)});
            EXPECT_EQ(check->IsOpen(copyType, difficulty, subId), openLevel > 0 && level >= openLevel)
                << copyType << " " << difficulty << " " << subId << " at level " << level;
        }
    }
    // The same date one minute before five. The game's day changes at five, so it is still Monday
    // here and part 3 is open.
    TimeUtil::SetServerTime(TimeUtil::GetTimeStamp({.year = 2026, .month = 12, .day = 22, .hour = 4, .minute = 59}));
    EXPECT_TRUE(PVEEntryCheckCelestial().IsOpen(Celestial, 1, 3)) << "its day isn't over";
    EXPECT_EQ(PVEEntryCheckCelestial::GetCopyInfoName(Celestial, 4), "玉虚幻境");
    // The team battle has no check of its own and the factory gives null, so whoever calls it with
    // any kind has to test the result.
    EXPECT_FALSE(PVEEntryCheckFactory::GetInstance(CopyType::COPY_TEAM_BATTLE));
}
