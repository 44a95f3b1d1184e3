/*
 * Drives the competition's entrances from the client's side: the icon on the main screen, the
 * guild's hall, the question in the city and the main window itself. Season sets stage and status
 * at the local server with a chat line and returns only when the client's copy has both, so each
 * test can check the screen right after it. The countdown and the winner of the day are tested
 * with data handed directly to the client.
 */
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "net/MessageMonitor.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/ServerTest.h"
#include "util/TimeUtil.h"

namespace
{

/// The player leads a guild.
class CompetitionMainViewTest : public ServerTest
{
protected:
    CompetitionMainViewTest() { ShowMainScreen(); }

    /// As testers do.
    void Season(GCompStageType stage, GCompEventsStatus status)
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                player.world.services.chatLines["competition"](player, {std::to_string(static_cast<int32_t>(stage)),
                                                                        std::to_string(static_cast<int32_t>(status))});
            });
        StepUntil(
            [&]
            {
                const auto season = GCompHolderVisitor::GetBaseInfoSyn();
                return season->currentStageType == stage && season->eventStatus == status;
            });
        StepFor(0.5f);
    }
    static bool IsOpen() { return Views().IsOnShowing(ViewID::GCompMain); }
};

} // namespace

TEST_F(CompetitionMainViewTest, TheMainScreenLeadsThereWhileMatchesAreFought)
{
    // A running season does not suffice for the icon: neither the audition nor a day whose matches
    // are over shows it.
    for (const auto& [stage, status] : {std::pair(GCompStageType::Selection, GCompEventsStatus::None),
                                        {GCompStageType::Events, GCompEventsStatus::Finish}})
    {
        Season(stage, status);
        EXPECT_FALSE(UiDriver::IsShown("BtnGroupCompetition"));
    }
    Season(GCompStageType::Events, GCompEventsStatus::TeamEvents);
    // Less than ten minutes are left, and the last digit depends on how long the client took to
    // get here, so 09:50 to 09:59 all pass.
    EXPECT_EQ(UiDriver::Text("BtnGroupCompetition/time").substr(0, 4), "09:5");
    Picture("CompetitionIcon");
    UiDriver::Click("BtnGroupCompetition");
    StepUntil(IsOpen);
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COMPETITION_GET_DATA), "08 09");
    StepFor(1);
    Picture("CompetitionMain");
    EXPECT_TRUE(UiDriver::IsShown("UI_GCompMain/offset/General/BtnToPreScene/fx_ui_anniu_huang"));
    UiDriver::Click("UI_GCompMain/offset/General/Bottem/BtnRule");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::GCompRule));
    Views().CloseView(ViewID::GCompRule);

    // The window stays open through this change, so its button has to lose the effect without
    // being opened anew.
    Season(GCompStageType::Events, GCompEventsStatus::Finish);
    EXPECT_FALSE(UiDriver::IsShown("UI_GCompMain/offset/General/BtnToPreScene/fx_ui_anniu_huang"))
        << "it follows the season";
    UiDriver::Click("UI_GCompMain/offset/General/BtnToPreScene");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "今天的比赛已经结束");
    UiDriver::Click("UI_GCompMain/offset/General/BtnClose");
    StepFor(1);
    EXPECT_FALSE(IsOpen());

    GCompMainLogic::ShowLastSessionView();
    StepFor(1);
    EXPECT_TRUE(IsOpen());
    EXPECT_FALSE(UiDriver::IsShown("UI_GCompMain/offset/General/BtnToPreScene")) << "it is over";
    // A bracket of eight guilds has 4 + 2 + 1 = 7 matches, one of sixteen has 15; both leave 7
    // when divided by 8, so either kind of last season passes.
    EXPECT_EQ(GCompMainLogic::Instance().ViewData().GetAllMatchData().size() % 8, 7U);
    GCompMainLogic::BackFromPrepareScene();
    StepFor(1);
    EXPECT_TRUE(UiDriver::IsShown("UI_GCompMain/offset/General/BtnToPreScene")) << "the same window, for this season";
}

TEST_F(CompetitionMainViewTest, TheGuildsHallLeadsToTheAuditionAtFirst)
{
    Season(GCompStageType::Selection, GCompEventsStatus::None);
    GCompMainLogic::ShowViewFromGroupMain();
    StepUntil([] { return Views().IsOnShowing(ViewID::GCompAudition); });
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COMPETITION_GET_DATA), "08 0a");
    Views().CloseView(ViewID::GCompAudition);
    // Away from the audition stage, so that the refusal below is met on the way to the main
    // window; it must open neither window.
    Season(GCompStageType::Rest, GCompEventsStatus::None);

    groupCompetition::CommonGetDataRspMsg refusal;
    refusal.set_rsttype(groupCompetition::DATA_ERROR);
    refusal.set_tipmsg("稍后再来");
    server.SetReply(MsgDef::MSG_GROUP_COMPETITION_GET_DATA, refusal);
    GCompMainLogic::ShowViewFromGroupMain();
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "稍后再来");
    EXPECT_FALSE(IsOpen());
    EXPECT_FALSE(Views().IsOnShowing(ViewID::GCompAudition));
}

TEST_F(CompetitionMainViewTest, OnlyWhatHasFailedForGoodIsTold)
{
    NetMsg_GroupCompetition::TellServerError(NetworkTask::TimeOutCode, {});
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MsgTips)) << "it is sent again";
    NetMsg_GroupCompetition::TellServerError(500, {});
    EXPECT_TRUE(Views().IsOnShowing(ViewID::MsgTips));
}

TEST_F(CompetitionMainViewTest, WhoIsInTheCityIsAskedOnceTheMatchDayBegins)
{
    Season(GCompStageType::Events, GCompEventsStatus::Prepare);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIMsgBox)) << "he is somewhere else";
    engine::Scene::Load("MainCitynew");
    StepFor(1);
    // The question belongs to the change into Prepare. The season is already there, so it has to
    // go back to Rest first.
    Season(GCompStageType::Rest, GCompEventsStatus::None);
    Season(GCompStageType::Events, GCompEventsStatus::Prepare);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "帮派争霸已经开始，是否前往？");
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil(IsOpen);
    Season(GCompStageType::Rest, GCompEventsStatus::None);
    Season(GCompStageType::Events, GCompEventsStatus::Prepare);
    // Leaves time for a question that should not come; checking at once would prove nothing.
    AwaitAnswers();
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIMsgBox)) << "he is there already";
}

TEST_F(CompetitionMainViewTest, TheIconCountsDown)
{
    // 3725 seconds are 1 hour, 2 minutes and 5 seconds: the icon writes only minutes and seconds,
    // 02:05. With nothing left, or less, the text is empty.
    const std::pair<int64_t, const char*> times[] = {{3725, "02:05"}, {59, "00:59"}, {0, ""}, {-5, ""}};
    Season(GCompStageType::Events, GCompEventsStatus::TeamEvents);
    for (const auto& [seconds, text] : times)
    {
        // Half a second more keeps the rest off the edge of a second: 59.5 seconds are still
        // written as 00:59 after the few milliseconds until the check.
        const int64_t end = TimeUtil::GetServerTime() + seconds * TimeUtil::ONE_SECOND_MILLIS + 500;
        Sync({{DataSyn::GCompBase,
               R"({"isStart":true,"currentStageType":1,"eventStatus":2,"endTime":)" + std::to_string(end) + "}"}});
        EXPECT_EQ(UiDriver::Text("BtnGroupCompetition/time"), text);
    }
}

TEST_F(CompetitionMainViewTest, TheWinnerOfTheDayIsAnnounced)
{
    std::string winner;
    // The listener writes to winner, a local variable, and must therefore be removed before the
    // test returns; calling the action does that.
    const RemovalAction listener =
        UIEventMgr::Register("TodayMatchFinish", [&](const ScriptValue& guild) { winner = guild.As<std::string>(); });
    groupCompetition::EventsResult result;
    result.set_wingroupid("g7");
    // Handled within this call, so winner can be checked without a step.
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_GROUP_COMPETITION_EVENTS_FINISHED,
                                        ProtobufHelper::Serialize(result));
    EXPECT_EQ(winner, "g7");
    listener();
}
