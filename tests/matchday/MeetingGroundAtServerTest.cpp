/*
 * Takes a client into the meeting ground of two guilds and checks it against a local server: who
 * stands there, how walking, speech and departures are shown, and how the player gets back to the
 * city. Later tests move the server's clock through a match day and past midnight. Most begin with
 * Enter; some stop while the scene loads, to bring in news at that moment. What is seen is read
 * from the scene's objects and what was asked from the bytes sent, so answers have to be awaited
 * before a check.
 */
#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/anim/Animator.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "guild/competition/GCompHolders.h"
#include "guild/matchday/GroupPrepareData.h"
#include "guild/matchday/GroupPrepareLogic.h"
#include "guild/matchday/GroupPrepareViewData.h"
#include "guild/matchday/SceneGroupPrepare.h"
#include "guild/matchday/UIGroupPrepare.h"
#include "localserver/services/Chat.h"
#include "localserver/services/CompetitionFights.h"
#include "localserver/services/MatchDay.h"
#include "net/RequestSender.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/GameEntry.h"
#include "tests/matchday/MatchDayTest.h"
#include "util/CameraEffects.h"

#include <algorithm>
#include <gmock/gmock.h>

using engine::SceneObject;
using groupCompetition::CommonReqMsg;
using groupCompetition::CommonRspMsg;
using InterLayer::LoadSceneLogic;
using testing::StartsWith;

namespace
{

// Looks at direct children and counts those that have the part, so objects without it do not
// matter. The parent has to exist, as the result of Find is used unchecked.
int32_t CountBelow(const char* parent, std::string_view part)
{
    int32_t count = 0;
    for (const SceneObject* const child : SceneObject::Find(parent)->Children())
    {
        count += child->FindChild(part) ? 1 : 0;
    }
    return count;
}
int32_t Figures()
{
    return CountBelow("SceneObj/Models", "upper");
}
int32_t Plates()
{
    return CountBelow("UI_GCompPrepare/NameContainer", "Top/Name");
}
bool IsThere(std::string_view name)
{
    return std::ranges::any_of(SceneObject::Find("UI_GCompPrepare/NameContainer")->Children(),
                               [&](const SceneObject* plate)
                               {
                                   const SceneObject* const label = plate->FindChild("Top/Name");
                                   // Compares the end of the text, so something may stand before
                                   // the name on the plate. A plate without a label is passed
                                   // over.
                                   return label && label->Get<engine::Label>()->PrintedText().ends_with(name);
                               });
}
/// Residents speak there too.
bool IsSaid(std::string_view words)
{
    return std::ranges::any_of(SceneObject::Find("UI_GCompPrepare/PopSayContainer")->Children(),
                               [&](const SceneObject* bubble)
                               {
                                   const auto* const label = bubble->GetInSubtree<engine::Label>();
                                   // A hidden bubble does not count even if it still holds the
                                   // words, so this turns false as soon as the speech disappears.
                                   return bubble->IsActive() && label && label->PrintedText() == words;
                               });
}

class MeetingGroundAtServerTest : public MatchDayTest
{
protected:
    // Hides the inherited method and fixes the command. The base has to be named, since a plain
    // call would find this one, which takes no argument.
    std::string Sent() const { return ServerTest::Sent(MsgDef::MSG_GROUP_COMPETITION); }
};

} // namespace

TEST_F(MeetingGroundAtServerTest, BothGuildsAreThere)
{
    LoadSceneLogic::Show("MainCitynew", true); // with the chat's strip
    See("MainCitynew");
    Enter();
    EXPECT_EQ(Sent(), "08 1e") << "he is there";
    // The player is among the twenty, and each figure has its plate with a name.
    EXPECT_EQ(Figures(), 20);
    EXPECT_EQ(Plates(), 20);
    // The circle marks the player's own figure, so its parent is that figure. The place of arrival
    // may vary within the bounds checked next.
    const engine::Vec3 own = SceneObject::Find("roleCircle(Clone)")->Parent()->Position();
    EXPECT_TRUE(own.x >= -0.7f && own.x <= 11.5f && own.z >= -6 && own.z <= -1) << own.x << " " << own.z;
    // The text stops after the first digit of the seconds, so anything from 50 to 59 seconds left
    // is accepted.
    EXPECT_THAT(UiDriver::Text("UI_GCompPrepare/offset/Message/Time"), StartsWith("距离开始: 00:00:5"));
    Picture("MeetingGroundAtServer");
    UiDriver::Click("UI_GCompPrepare/offset/BtnRank");
    StepUntil([] { return Views().IsOnShowing(ViewID::GCompPersonalRank); });
    UiDriver::Click("UI_GCompPersonalRank/offset/Btn_Close");
    StepFor(0.5f);
    EXPECT_EQ(Views().GetCurrentShownViewId(), ViewID::GCompPrepareView);
}

TEST_F(MeetingGroundAtServerTest, ATapLeadsThePlayerAndIsReportedTwiceASecondAtMost)
{
    Enter();
    SceneGroupPrepare& scene = *SceneGroupPrepare::Current();
    const engine::Ref own = SceneObject::Find("roleCircle(Clone)")->Parent();
    scene.MoveByClick({2.5f, 0, -3});
    StepUntil([this] { return Sent() == "08 03 12 0a 0d 00 00 20 40 15 00 00 40 c0"; });
    // With 0.3 s between them the second tap falls within half a second of the first report. The
    // bytes last sent must therefore still be those of the first target.
    StepFor(0.3f);
    scene.MoveByClick({3, 0, -3});
    AwaitAnswers();
    EXPECT_EQ(Sent(), "08 03 12 0a 0d 00 00 20 40 15 00 00 40 c0");
    StepFor(3);
    // The figure does reach the second target: holding back the report does not hold back the
    // walk.
    EXPECT_FLOAT_EQ(own->Position().x, 3);

    const engine::Vec3 aim(8, 0, -5);
    const auto tap = [&aim]
    {
        // Turns the place on the ground into a point on the screen, so the tap takes the way of a
        // real one. It is worked out anew for each tap, in case the camera has moved with the
        // player.
        const engine::Vec3 onScreen =
            SceneObject::Find("BattleCamera/MainCamera")->Get<engine::Camera>()->WorldToScreen(aim);
        UiDriver::ClickAt({onScreen.x, onScreen.y});
        StepFor(3);
    };
    // While this is off a tap on the ground must not move him; the same tap has to work once it is
    // on again.
    UIEventMgr::Raise(SceneGroupPreparEnum::CanSenceClickMove, false);
    tap();
    EXPECT_FLOAT_EQ(own->Position().x, 3) << "he types";
    UIEventMgr::Raise(SceneGroupPreparEnum::CanSenceClickMove, true);
    tap();
    // A little distance is allowed, as the target goes to the screen and back to the ground.
    EXPECT_LT(glm::distance(own->Position(), aim), 0.1f);
}

TEST_F(MeetingGroundAtServerTest, WhoComesAgainBeforeHeHasLeftStays)
{
    Enter();
    // Holds the server's messages back, so that he asks to come in again before the answer to his
    // leaving has arrived. When both are released, the late answer must not put him out.
    server.Add({.kind = localserver::Fault::Kind::Hold, .command = MsgDef::MSG_GROUP_COMPETITION});
    GroupPrepareLogic::Instance().SendLeavePrepareArea();
    GroupPrepareLogic::Instance().SendEnterPrepareArea({});
    StepUntil([this] { return Sent().starts_with("08 01"); });
    server.ReleaseHeld();
    AwaitAnswers();
    StepFor(1);
    EXPECT_TRUE(GroupPrepaerDataMgr::Instance().isInGroupPrepareScene);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::GCompPrepareView));
}

TEST_F(MeetingGroundAtServerTest, OthersComeSpeakAndGo)
{
    Enter();
    CommonReqMsg request;
    request.set_reqtype(groupCompetition::EnterPrepareArea);
    request.mutable_position()->set_x(4);
    request.mutable_position()->set_y(-2);
    // The y of the message is the depth of the scene, since walking uses x and z there.
    OtherPlayer other(server, "u2", "小倩");
    other.Ask<CommonRspMsg>(MsgDef::MSG_GROUP_COMPETITION, request);
    // Twenty were there before. The newcomer also makes the client send a request of its own,
    // which is checked next.
    StepUntil([] { return Figures() == 21; });
    EXPECT_EQ(Sent(), "08 08 1a 04 75 32 5f 31");
    EXPECT_EQ(Plates(), 21);

    // Being constexpr, the words can be used in the lambdas without a capture.
    constexpr const char* Words = "道友们今天一定要打赢啊";
    server.WithPlayer("u2",
                      [](LocalServer::Player& player) { localserver::Say(player, ChatService::CHANNEL_GROUP, Words); });
    StepUntil([] { return IsSaid(Words); });
    Picture("MeetingGroundSpeech");
    // The words are still there after 3.5 s and gone after 4.1 s, so a bubble lasts about four
    // seconds.
    StepFor(3.5f);
    EXPECT_TRUE(IsSaid(Words));
    StepFor(0.6f);
    EXPECT_FALSE(IsSaid(Words));

    // The same request is used again with another type; the position stays in it.
    request.set_reqtype(groupCompetition::LeavePrepareArea);
    other.Ask<CommonRspMsg>(MsgDef::MSG_GROUP_COMPETITION, request);
    StepUntil([] { return Figures() == 20; });
    EXPECT_EQ(Plates(), 20);
}

TEST_F(MeetingGroundAtServerTest, WhoComesWhileTheSceneLoadsIsThereAndWhoHasGoneAgainIsNot)
{
    const OtherPlayer early(server, "u2", "小倩");
    const OtherPlayer brief(server, "u3", "阿宁");
    PassTime();
    StepUntil([] { return GCompMainLogic::IfCanGoIntoPrepareScene().first; });
    GCompMainLogic::ToPreparationScene();
    // Steps frame by frame to catch the loading itself. With longer steps the scene might be
    // finished before the news is synced.
    StepUntil([] { return LoadSceneLogic::Loading() == "PrepareGroup"; }, Frame);
    Sync({{DataSyn::GC_PREPARE_POSITION, R"({"synData":{"u2_1":{"px":4,"py":-2}},"addMembers":["u2_1"]})"}});
    See("PrepareGroup");
    StepFor(0.5f);
    AwaitAnswers();
    EXPECT_TRUE(IsThere("小倩"));

    // No position comes with this one, unlike the first, and he must appear nevertheless.
    Sync({{DataSyn::GC_PREPARE_POSITION, R"({"addMembers":["u3_1"]})"}});
    AwaitAnswers();
    EXPECT_TRUE(IsThere("阿宁"));
    // He goes, comes and goes again before any answer is awaited. An answer about him that arrives
    // late must not put him back on the ground.
    Sync({{DataSyn::GC_PREPARE_POSITION, R"({"removeMembers":["u3_1"]})"},
          {DataSyn::GC_PREPARE_POSITION, R"({"addMembers":["u3_1"]})"},
          {DataSyn::GC_PREPARE_POSITION, R"({"removeMembers":["u3_1"]})"}});
    AwaitAnswers();
    EXPECT_FALSE(IsThere("阿宁"));

    GroupPrepaerDataMgr& known = GroupPrepaerDataMgr::Instance();
    // The index operator creates empty entries, which stand for somebody the client still believes
    // to be there. Entering again has to clear them out while the player's own entry stays.
    known.playerPosition["u3_1"]; // he went while the player's line was broken
    known.playerData["u3_1"];
    GroupPrepareLogic::Instance().SendEnterPrepareArea({}); // as after each fight
    AwaitAnswers();
    EXPECT_FALSE(known.playerPosition.contains("u3_1") || known.playerData.contains("u3_1"));
    EXPECT_TRUE(known.playerData.contains(Player().UUID()));
}

TEST_F(MeetingGroundAtServerTest, ThePlayerGetsOutWhateverTheServerSays)
{
    Enter();
    // The request to leave fails altogether here, which has to leave an error in the log. The
    // second half has the server answer with an error code instead; he must reach the city both
    // times.
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_GROUP_COMPETITION});
    UiDriver::Click("UI_GCompPrepare/offset/BtnClose");
    See("MainCitynew");
    EXPECT_FALSE(log.Take(engine::LogKind::Error).empty());

    Enter();
    CommonRspMsg refusal;
    refusal.set_rsttype(groupCompetition::DATA_ERROR);
    server.SetReply(MsgDef::MSG_GROUP_COMPETITION, refusal);
    UiDriver::Click("UI_GCompPrepare/offset/BtnClose");
    See("MainCitynew");
}

TEST_F(MeetingGroundAtServerTest, WhoIsForgottenThereLeaves)
{
    Enter();
    CommonReqMsg request;
    request.set_reqtype(groupCompetition::LeavePrepareArea);
    // Sent past GroupPrepareLogic, so the client still takes him for present while the server does
    // not. The next step he reports reveals it and takes him to the city, with exactly one error
    // logged.
    RequestSender::SendMessage<CommonRspMsg>(MsgDef::MSG_GROUP_COMPETITION, request); // his client knows nothing of it
    SceneGroupPrepare::Current()->MoveByClick({2.5f, 0, -3});
    See("MainCitynew");
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U);
}

TEST_F(MeetingGroundAtServerTest, WhoIsPutOutComesBackToTheCity)
{
    Enter();
    const std::string before = Sent();
    bool isTold = false;
    const RemovalAction removal = UIEventMgr::Register(SceneGroupPreparEnum::DeleteMember, [&] { isTold = true; });
    // The player's own id is among those removed. The event for a departed member must then not be
    // raised, not even for the other one in the same news.
    Sync({{DataSyn::GC_PREPARE_POSITION, R"({"removeMembers":["resident1_1","me_1"]})"}});
    // Ends the registration while isTold still exists, since the handler refers to it.
    removal();
    EXPECT_FALSE(isTold);
    EXPECT_EQ(Sent(), before); // in the city he asks to leave as soon as the server tells of somebody's steps
    See("MainCitynew");

    // News of somebody's steps reaches him in the city. The client answers by asking to leave and
    // must not keep the position.
    Sync({{DataSyn::GC_PREPARE_POSITION, R"({"synData":{"u2":{"px":1,"py":-2}}})"}});
    StepUntil([this] { return Sent() == "08 02"; });
    EXPECT_TRUE(GroupPrepaerDataMgr::Instance().playerPosition.empty());
}

TEST_F(MeetingGroundAtServerTest, WhoIsPutOutOnHisWayComesBackToo)
{
    StepUntil([] { return GCompMainLogic::IfCanGoIntoPrepareScene().first; });
    GCompMainLogic::ToPreparationScene();
    StepUntil([] { return LoadSceneLogic::Loading() == "PrepareGroup"; });
    // He is removed while the scene is still loading, so there is no ground to leave yet. He must
    // end up in the city all the same.
    Sync({{DataSyn::GC_PREPARE_POSITION, R"({"removeMembers":["me_1"]})"}});
    See("MainCitynew");
}

TEST_F(MeetingGroundAtServerTest, TheDayGoesOnOnceSomebodyHasCome)
{
    using enum GCompEventsStatus;
    const auto statusAfter = [this](int32_t minutes)
    {
        GCompEventsStatus status{};
        AtServer(
            [&](LocalServer::Player& player)
            {
                localserver::Clock& clock = player.world.clock;
                // The clock counts in milliseconds, so minutes are multiplied by 60'000. Zero
                // minutes reads the status without moving on.
                clock.Set(clock.Now() + minutes * 60'000);
                status = localserver::MatchDayOf(player.world).status;
            });
        return status;
    };
    SetDate("2030-05-01T12:00:00");
    BeginDay();
    // An hour passes with nobody there and the day still stands at its preparation. It is the
    // entry below that sets it going.
    EXPECT_EQ(statusAfter(60), Prepare);
    Enter();
    EXPECT_EQ(statusAfter(0), Prepare);
    // Counted from the entry: team events at 1 and 10 minutes, rest at 11, personal events at 12
    // and the finish at 42.
    EXPECT_EQ(statusAfter(1), TeamEvents);
    EXPECT_EQ(statusAfter(9), TeamEvents);
    EXPECT_EQ(statusAfter(1), Rest);
    EXPECT_EQ(statusAfter(1), PersonalEvents);
    EXPECT_EQ(statusAfter(30), Finish);
    const auto isShown = [](const std::string& part) { return UiDriver::IsShown("UI_GCompPrepare/" + part); };
    // Either sign will do, as this test does not settle who wins.
    StepUntil([&] { return isShown("Fx_WinWin") || isShown("Fx_Fail"); });
    StepUntil([&] { return !isShown("offset/BtnFight"); });
    StepFor(0.5f);
    Picture("MeetingGroundOver");
    UiDriver::Click("UI_GCompPrepare/offset/BtnRank");
    StepUntil([] { return Views().IsOnShowing(ViewID::GCompPersonalRank); });
}

TEST_F(MeetingGroundAtServerTest, TheEndOfAMatchPastMidnightIsSeenAndTheNextDayBeginsForWhoStays)
{
    const auto isShown = [](const std::string& part) { return UiDriver::IsShown("UI_GCompPrepare/" + part); };
    // The grey is a component on the camera, so its mere presence counts.
    const auto isGray = []
    { return !SceneObject::Find("BattleCamera/MainCamera")->GetAll<CameraGrayEffect>().empty(); };
    const auto fight = [this](groupCompetition::GCBattleResult result)
    {
        AtServer(
            [result](LocalServer::Player& player)
            {
                const localserver::CompetitionDuel duel{&player, localserver::EnemiesOf(player).front(), result};
                // Books twenty equal fights against the first of the enemies, enough for the
                // guild's result to be settled in the wanted direction.
                localserver::CountFights(player, std::vector(20, duel), false);
            });
    };
    const auto enemy = [] { return UiDriver::Text("UI_GCompPrepare/offset/Message/Enemy/Name"); };
    const auto ownScore = [] { return GroupPrepareViewData::Instance().GetMixRankByIndex(0)->score; };
    // The day begins a minute before midnight, so that its match runs over into the next date.
    SetDate("2030-04-30T23:59:00");
    BeginDay(4);
    Enter();
    fight(groupCompetition::WIN);
    // The score must have reached the client before the clock jumps. The enemy's name is kept to
    // tell this match from the next.
    StepUntil([] { return UiDriver::Text("UI_GCompPrepare/offset/Message/My/Score") != "积分：0"; }, Frame);
    const std::string first = enemy();
    // Half a minute before the next day takes over, the old match is still shown with its winner,
    // its enemy and its scores, though the date has changed.
    SetDate("2030-05-01T00:09:30");
    StepUntil([&] { return isShown("Fx_WinWin") && !isShown("offset/BtnFight"); });
    StepFor(1.5f);
    EXPECT_EQ(enemy(), first);
    EXPECT_NE(UiDriver::Text("UI_GCompPrepare/offset/Message/My/Score"), "积分：0");
    EXPECT_GT(ownScore(), 0);
    Picture("MeetingGroundOverPastMidnight");

    SetDate("2030-05-01T00:10:30");
    // The countdown is back without the player leaving the ground. With it the sign must be gone,
    // his score be 0 and another guild be the enemy.
    StepUntil([&] { return UiDriver::Text("UI_GCompPrepare/offset/Message/Time").starts_with("距离开始"); }, Frame);
    EXPECT_FALSE(isShown("Fx_WinWin"));
    EXPECT_EQ(ownScore(), 0);
    EXPECT_NE(enemy(), first);
    Picture("MeetingGroundNextDay");

    BeginDay(4);
    fight(groupCompetition::LOSE);
    SetDate("2030-05-01T00:25:00");
    StepUntil([&] { return isShown("Fx_Fail"); });
    StepFor(1.5f);
    EXPECT_TRUE(isGray());
    // Another window covers the ground and is closed again. The sign of defeat does not return, so
    // the grey must not stay behind either.
    Views().ShowView(ViewID::GCompReward);
    StepFor(0.5f);
    Views().CloseView(ViewID::GCompReward);
    StepFor(0.5f);
    EXPECT_FALSE(isShown("Fx_Fail") || isGray()) << "the grey goes with the sign";
    SetDate("2030-05-02T00:00:30");
    See("MainCitynew"); // his guild has no match any more
    // Back in the city the main window of the competition opens, and the way to the ground is
    // barred.
    StepUntil([] { return Views().IsOnShowing(ViewID::GCompMain); });
    EXPECT_FALSE(GCompMainLogic::IfCanGoIntoPrepareScene().first);
}
