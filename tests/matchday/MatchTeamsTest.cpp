/*
 * Plays a client through the team battles of a guild competition against a local server: founding
 * or joining a team, searching for enemies, waiting for results and returning to the meeting
 * ground. The fixture puts the server into the team events and opens the ground, so a test begins
 * there. Tests then tap the interface, push messages straight into the client or sync handmade
 * data, let time pass, and check windows, texts and the bytes sent. Time has to be stepped between
 * an action and its check, because answers, windows and countdowns move on with it.
 */
#include "chat/ChatLocalCommond.h"
#include "core/UIEventMgr.h"
#include "engine/scene/SceneObject.h"
#include "guild/competition/GCompHolders.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompOnline.h"
#include "guild/matchday/GCompPersonalMatchingLogic.h"
#include "guild/matchday/GCompStartBattleView.h"
#include "guild/matchday/GCompTeamCreationLogic.h"
#include "guild/matchday/GCompTeamCreationView.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "guild/matchday/GCompTeamMatchingLogic.h"
#include "guild/matchday/GCompTeamMatchingView.h"
#include "guild/matchday/UIGroupPrepare.h"
#include "localserver/Guilds.h"
#include "localserver/services/CompetitionTeams.h"
#include "net/MessageMonitor.h"
#include "net/NetworkTaskMgr.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/ServerTest.h"
#include "ui/UIMsgBox.h"
#include "util/TimeUtil.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace groupCompetition;
using testing::HasSubstr;
using testing::StartsWith;

namespace
{

// Keys by which Sent, SetReply and Push pick a kind of message. Members also carries the
// invitations that the tests push to the client.
constexpr int32_t Teams = MsgDef::MSG_GROUP_COMPETITION_TEAM_REQ;
constexpr int32_t Members = MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ;
constexpr int32_t Status = MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ;
constexpr int32_t FightMessages = MsgDef::MSG_GROUP_COMPETITION_BATTLE;

// Both paths end in a slash, so a part is simply appended. Cell adds its own slashes and therefore
// wants a container without one at its end.
const std::string Window = "UI_GCompCreateTeam/offset/";
const std::string Matching = "UI_GCompGroupMatching/offset/";

// With the container Matching + "Table", row 0 and part "My/TeamInfo" the path is
// UI_GCompGroupMatching/offset/Table/0/My/TeamInfo.
std::string Cell(const std::string& container, int32_t row, const std::string& part)
{
    return container + "/" + std::to_string(row) + "/" + part;
}

/// During the fights of teams, on the screen of the meeting ground.
class MatchTeamsTest : public ServerTest
{
protected:
    MatchTeamsTest()
    {
        server.Run(
            [](LocalServer::World& world)
            {
                // Runs delayed work of the server after a tenth of its time, so a wait of 1000 ms
                // takes 100. The former function is copied into the capture before the assignment;
                // a call through world.after itself would go round in circles.
                world.after = [later = world.after](std::chrono::milliseconds time, std::function<void()> work)
                { later(time / 10, std::move(work)); };
            });
        SetDay("2");
        AtServer(localserver::LetSettleIn);
        // The change of day is made at the server, so the client's own copy of the status has to
        // catch up before the ground is shown.
        StepUntil([] { return GCompHolderVisitor::GetBaseInfoSyn()->eventStatus == GCompEventsStatus::TeamEvents; });
        Views().ShowView<UIGroupPrepare>();
        StepFor(0.5f);
    }

    void SetDay(const std::string& status) const
    {
        AtServer(
            [&](LocalServer::Player& player) {
                // Goes through the server's handler for the chat line "competition", with the
                // status as second argument. The tests use "2" for the team events and "3" for
                // their end.
                player.world.services.chatLines.at("competition")(player, {"1", status});
            });
    }
    static size_t TeamSize()
    {
        // A missing team counts as empty, so conditions can poll this before the first team data
        // has come.
        const auto team = GCompTeamHolder::Instance().GetTeamInfo();
        return team ? team->size() : 0;
    }
    static void Answer(const std::string& button)
    {
        // The box may still be on its way when this is called, so it is awaited first and then
        // given a moment before the tap.
        StepUntil([] { return Views().IsOnShowing(UIMsgBox::Id); });
        StepFor(0.3f);
        UiDriver::Click("UI_MsgBox/offset/" + button);
    }
    /// A resident asks who waits for a while into his team.
    void WaitForInvitation() const
    {
        // Requests under way are finished before the clock jumps 21 seconds ahead. The box is then
        // awaited in steps of one frame, so that little time passes after it appears.
        StepFor(1);
        AwaitAnswers();
        PassTime(21);
        StepUntil([] { return Views().IsOnShowing(UIMsgBox::Id); }, Frame);
    }
    /// In the team of a resident, for which nobody is found.
    void SearchInVain() const
    {
        WaitForInvitation();
        Answer("RightButton");
        StepUntil([] { return Views().IsOnShowing(GCompTeamCreationView::Id); });
        StepFor(0.3f);
        // From here on the server drops whatever it would do later, so no enemies are found. This
        // has to come after the invitation is accepted and before the search begins.
        server.Run([](LocalServer::World& world) { world.after = [](auto, const auto&) {}; });
        UiDriver::Click(Window + "BtnBegin");
        StepUntil([] { return Views().IsOnShowing(GCompTeamMatchingView::Id); });
        StepFor(0.3f);
    }
    /// He hears of it without a tap, and connects again.
    void LoseLine()
    {
        // The connection is closed from the server's side; the client has asked for nothing and
        // has to notice it by itself.
        AtServer([](LocalServer::Player& player) { player.session.lock()->Close(); });
        const auto isAsked = []
        {
            NetworkTaskMgr::Instance().OnUpdateTask(); // as in each frame of the game
            return UiDriver::IsShown("UI_MsgBox");
        };
        // The condition also does work: it runs the network task on each poll. Without that call
        // the client would not get to handle the lost connection here.
        StepUntil(isAsked, Frame);
        StepFor(0.3f);
        EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/MiddleButton"), "重新连接");
        UiDriver::Click("UI_MsgBox/offset/MiddleButton");
        AwaitAnswers();
        log.Clear(); // the end of the connection leaves lines there
    }
    static void Found()
    {
        UiDriver::Click("UI_GCompPrepare/offset/BtnCreateTeam");
        UiDriver::ClickAgain();
        // Waits for the data as well as the window, since the tests go on to use both. The second
        // tap before it must not disturb the founding.
        StepUntil([] { return TeamSize() > 0 && Views().IsOnShowing(GCompTeamCreationView::Id); });
        StepFor(0.3f);
    }
    static std::string OnlineCell(int32_t row, const std::string& part)
    {
        return Window + "RightPanel/Scroll View/Grid/GCompTeamOnline_" + std::to_string(row) + "/" + part;
    }
    static std::string MemberCell(int32_t row, const std::string& part)
    {
        return Cell(Window + "LeftPanel/Table", row, part);
    }
    static std::string Toast() { return UiDriver::Text("UI_MsgTips"); }
    template <class T>
    static void Push(int32_t command, const T& message)
    {
        // Hands the serialized message to the client as if it had arrived, past the server. The
        // server's own state stays as it was, so the two can differ on purpose.
        MessageMonitor::ExecuteMessageEvent(command, message.SerializeAsString());
    }
    static void PushStatus(TeamStatusType status)
    {
        TeamStatusChange news;
        news.set_status(status);
        Push(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_CHANGE, news);
    }
};

} // namespace

TEST_F(MatchTeamsTest, ATeamIsFoundedInvitedAndLedIntoItsFight)
{
    Found();
    // Compares the beginning alone, because the lineup follows in the same message.
    EXPECT_THAT(Sent(Teams), StartsWith("08 11 12 04 6d 65 5f 31")) << "with his lineup";
    EXPECT_EQ(UiDriver::Text(Window + "BtnBegin"), "开始匹配");
    EXPECT_TRUE(UiDriver::IsShown(MemberCell(0, "BtnArray")));
    EXPECT_TRUE(UiDriver::IsShown(MemberCell(1, "waiting")));
    Picture("MatchTeamFounded");
    // A team of one is turned down by the client itself: the toast says that there are fewer than
    // three, and no status request goes out.
    UiDriver::Click(Window + "BtnBegin");
    EXPECT_EQ(Toast(), "队伍不足三人");
    EXPECT_EQ(Sent(Status), "");

    // The founder is the first member, so the invitations have to bring the size to 2 and then to
    // 3. Row 0 is tapped in both rounds and has to offer somebody who can still be invited.
    for (const size_t size : {2U, 3U})
    {
        const std::string button = OnlineCell(0, "BtnInvitation");
        UiDriver::Click(button);
        UiDriver::ClickAgain(); // nothing more
        StepUntil([&] { return TeamSize() == size; });
        StepFor(0.1f);
    }
    // Three members are not enough to begin; those invited must be ready too, which may come a
    // little after they have joined.
    StepUntil([] { return GCompTeamCreationLogic::CanMatch().first; });
    StepFor(0.2f);
    Picture("MatchTeamReady");
    UiDriver::Click(Window + "BtnBegin");
    UiDriver::ClickAgain();
    StepUntil([] { return Views().IsOnShowing(GCompTeamMatchingView::Id); });
    EXPECT_EQ(Sent(Status), "08 13");
    StepFor(0.5f);
    EXPECT_TRUE(UiDriver::IsShown(Matching + "BtnClose"));
    Picture("MatchTeamSearching");
    // The times below count from the arrival of the enemies: at 0.4 s the row still searches, at
    // 0.6 s it shows the enemy and the start view is open, and the last picture is taken at 4.2 s.
    StepUntil([] { return GCompMatchBattleSynDataHolder::Instance().GetMatchBattleData() != nullptr; });
    StepFor(0.4f);
    EXPECT_TRUE(UiDriver::IsShown(Cell(Matching + "Table", 0, "Enemy/EnemyMatching")));
    StepFor(0.2f);
    EXPECT_TRUE(UiDriver::IsShown(Cell(Matching + "Table", 0, "Enemy/TeamInfo")));
    EXPECT_TRUE(Views().IsOnShowing(UIGCompStartBattleView::Id));
    StepFor(1);
    Picture("MatchTeamFound");
    StepFor(2.6f);
    Picture("MatchTeamStarts");
}

TEST_F(MatchTeamsTest, TheLeaderWaitsUntilAllAreReady)
{
    Found();
    // Three members satisfy the check of the size, and "b" has no isReady, so readiness alone can
    // hold the leader back.
    Sync({{DataSyn::GCompTeamHolder, R"({"id":"1","leaderId":"me_1","members":[
        {"isLeader":true,"userId":"me_1"},{"userId":"a","isReady":true},{"userId":"b"}]})",
           99}});
    Step();
    UiDriver::Click(Window + "BtnBegin");
    EXPECT_EQ(Toast(), "还有队员没有准备");
    // A request sent by mistake would be on its way by now; after this wait the empty result means
    // that there was none.
    AwaitAnswers();
    EXPECT_EQ(Sent(Status), "");
}

TEST_F(MatchTeamsTest, WhoAcceptsAnInvitationGetsReadyAndIsLedIntoTheFight)
{
    // The news comes when he has no team window open. It must not cling to the team he joins
    // afterwards.
    PushStatus(Kicked); // in the fight of another team
    WaitForInvitation();
    Answer("RightButton");
    StepUntil([] { return Views().IsOnShowing(GCompTeamCreationView::Id); });
    StepFor(0.3f);
    // The resident's team already has two members, and the player is the third.
    EXPECT_EQ(TeamSize(), 3U);
    EXPECT_EQ(UiDriver::Text(Window + "BtnBegin"), "准备");
    EXPECT_FALSE(UiDriver::IsShown(MemberCell(0, "Return"))) << "only the leader sends others away";
    Picture("MatchTeamJoined");
    UiDriver::Click(OnlineCell(0, "BtnInvitation"));
    EXPECT_EQ(Toast(), "只有队长可以邀请");

    // For a member the same button reports that he is ready, instead of beginning the search. The
    // search screen then opens without a further tap of his.
    UiDriver::Click(Window + "BtnBegin");
    StepUntil([] { return Views().IsOnShowing(GCompTeamMatchingView::Id); });
    EXPECT_EQ(Sent(Status), "08 0c");
    StepFor(0.3f);
    // A member gets no button to break off the search at this point; the end of it has to be told
    // to him, as the next push does.
    EXPECT_FALSE(UiDriver::IsShown(Matching + "BtnClose"));
    PushStatus(CancelMatch);
    StepFor(0.3f);
    EXPECT_TRUE(Views().IsOnShowing(GCompTeamCreationView::Id));
    // Readiness outlasts the cancelled search, so the button now offers to take it back.
    EXPECT_EQ(UiDriver::Text(Window + "BtnBegin"), "取消准备");
    UiDriver::Click(Window + "BtnBegin");
    StepUntil([] { return !GCompTeamCreationLogic::IsReady(); });
    // Once he is no longer ready the same button would mean the opposite. A quick second tap must
    // not turn into that, so the last status sent stays the withdrawal.
    UiDriver::ClickAgain(); // not the opposite
    AwaitAnswers();
    EXPECT_EQ(Sent(Status), "08 0d");
}

TEST_F(MatchTeamsTest, WhoIsSentAwayFromHisGuildWaitsForNoEnemies)
{
    SearchInVain();
    // He leaves the guild at the server while the search screen is open. After he confirms the
    // box, the meeting ground is the current view, not the team window.
    AtServer(localserver::Leave);
    Answer("MiddleButton");
    StepFor(0.5f);
    EXPECT_EQ(Views().GetCurrentShownViewId(), ViewID::GCompPrepareView);
}

TEST_F(MatchTeamsTest, AMemberWhoWaitsInVainHearsOfABrokenLineAndGetsOut)
{
    SearchInVain();
    LoseLine();
    // Reconnecting alone does not give a member the button to close. It is tapped further down,
    // after 45 seconds of waiting without boxes, tips or a waiting screen.
    EXPECT_FALSE(UiDriver::IsShown(Matching + "BtnClose"));
    StepFor(45);
    EXPECT_FALSE(UiDriver::IsShown("UI_MsgBox") || UiDriver::IsShown("UI_MsgTips") ||
                 Views().IsOnShowing(ViewID::NewUIWaiting));

    CommonRsp refusal;
    refusal.set_resulttype(DATA_ERROR);
    // Even when the request to end the search is refused, he must get back to his team window;
    // otherwise he would be stuck on the search screen.
    server.SetReply(Teams, refusal); // the search has ended long ago
    UiDriver::Click(Matching + "BtnClose");
    Answer("RightButton");
    StepFor(0.5f);
    EXPECT_EQ(Views().GetCurrentShownViewId(), GCompTeamCreationView::Id);
}

TEST_F(MatchTeamsTest, WhoSitsWithHisTeamHearsOfABrokenLineAndKeepsIt)
{
    Found();
    LoseLine();
    // The founder's team of one and its window both outlast the new connection.
    EXPECT_EQ(TeamSize(), 1U);
    EXPECT_EQ(Views().GetCurrentShownViewId(), GCompTeamCreationView::Id);
}

TEST_F(MatchTeamsTest, AMemberWhoHasMissedTheBeginningOfTheSearchFightsAllTheSame)
{
    WaitForInvitation();
    Answer("RightButton");
    StepUntil([] { return Views().IsOnShowing(GCompTeamCreationView::Id); });
    // He still sits in the team window and was not told that a search began. The enemies alone
    // must open the start view; empty teams are enough for that.
    Sync({{DataSyn::GCompMatchEnemy, R"({"myTeam":{},"enemyTeam":{}})", 100}});
    StepFor(1);
    EXPECT_TRUE(Views().IsOnShowing(UIGCompStartBattleView::Id));
}

TEST_F(MatchTeamsTest, NobodyFightsTheEnemiesOfAnEarlierSearch)
{
    CommonRsp success;
    success.set_resulttype(SUCCESS);
    // Fixed answers take the place of the server's own handling, so a search succeeds without
    // leading to a team or enemies. What the client shows then comes from the data synced below.
    server.SetReply(Teams, success);
    server.SetReply(Status, success);
    // The leader's way: the search screen is opened by the callback that StartTeamMatch is given.
    const auto lead = []
    {
        GCompTeamCreationLogic::Instance().StartTeamMatch(
            [] { GCompTeamMatchingLogic::Instance().ShowView(GCompMatchingType::TeamMatch); });
    };
    // The ways into a search with the screen expected for each: alone, by chance, as leader, and
    // as a member who is told of it.
    const std::pair<ViewID, std::function<void()>> searches[] = {
        {ViewID::GCompPersonalMatching, [] { GCompPersonalMatchingLogic::Instance().StartPersonalMatching({}); }},
        {ViewID::GCompGroupMatching, [] { GCompTeamMatchingLogic::Instance().StartRandomMatch({}); }},
        {ViewID::GCompGroupMatching, lead},
        {ViewID::GCompGroupMatching, [] { PushStatus(StartMatch); }},
    };
    int32_t version = 100;
    for (const auto& [screen, search] : searches)
    {
        // The old enemies arrive before the search starts. The version rises from 101 to 104, so
        // each round brings newer data, and a failure prints the round: 103 is the leader's.
        Sync({{DataSyn::GCompMatchEnemy, R"({"myTeam":{},"enemyTeam":{}})", ++version}}); // no search is open
        search();
        StepUntil([view = screen] { return Views().IsOnShowing(view); });
        // Three seconds are well beyond the 0.6 s after which the start view is open in the
        // founding test, so leftover enemies would show by now.
        StepFor(3);
        EXPECT_FALSE(Views().IsOnShowing(UIGCompStartBattleView::Id)) << version;
        // Goes back to the ground, so that the next round's enemies again come while no search is
        // open.
        Views().ShowView<UIGroupPrepare>();
    }
}

TEST_F(MatchTeamsTest, InvitationsAreOfferedOneAfterAnother)
{
    const auto invite = [](const std::string& text)
    {
        TeamInvitation invitation;
        invitation.set_teamid("none");
        invitation.set_tips(text);
        Push(Members, invitation);
    };
    WaitForInvitation();
    // This one arrives while the box of the resident's invitation is open. It has to wait and
    // appear once the first is answered.
    invite("[ff0000]一");
    Answer("LeftButton");
    StepFor(0.1f);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "[ff0000]一");
    Answer("RightButton"); // into a team that is gone
    StepUntil([] { return UiDriver::IsShown("UI_MsgTips"); });
    EXPECT_EQ(Toast(), "队伍已经解散");

    // With the ground closed the invitation cannot be shown at once. Opening the ground again does
    // not bring it up by itself.
    Views().CloseView<UIGroupPrepare>();
    invite("二");
    Step();
    Views().ShowView<UIGroupPrepare>();
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id)) << "it waits for the next one";
    // After this chat line the box shows the invitation that was left waiting, so it was kept and
    // not lost.
    EXPECT_TRUE(ChatLocalCommond::ExecuteCommond("* inv"));
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "二");
}

TEST_F(MatchTeamsTest, InvitationsEndWithTheTeamEvents)
{
    const auto invite = [](const std::string& team)
    {
        TeamInvitation invitation;
        invitation.set_teamid(team);
        // The text is the team's id, so the content of a box tells whose invitation it is.
        invitation.set_tips(team);
        Push(Members, invitation);
    };
    for (const char* const team : {"一", "二", "一", "三"}) // one asks twice, and is answered once
    {
        invite(team);
    }
    // Four invitations from three teams make three boxes, in the order of their first arrival. The
    // check after the loop shows that the repeated one has left nothing behind.
    for (const char* const team : {"一", "二", "三"})
    {
        EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), team);
        Answer("LeftButton");
        StepFor(0.1f);
    }
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id));
    invite("四");
    StepFor(0.1f);
    // The end of the events closes the open box without an answer. After they begin again the next
    // box is the new one, so the old invitation does not come back.
    SetDay("3");
    StepUntil([] { return !Views().IsOnShowing(UIMsgBox::Id); });
    SetDay("2");
    StepUntil([] { return GCompHolderVisitor::GetBaseInfoSyn()->eventStatus == GCompEventsStatus::TeamEvents; });
    invite("五");
    StepFor(0.1f);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "五");
}

TEST_F(MatchTeamsTest, WhoIsSentAwayHasToLeaveTheWindow)
{
    PushStatus(Kicked); // while he looks at his last results, which cover the window
    Views().ShowView<GCompTeamCreationView>();
    StepFor(0.3f);
    // The window opens but shows no member as ready in the first row, and a box lies over it that
    // has to be confirmed.
    EXPECT_FALSE(UiDriver::IsShown(MemberCell(0, "Ready")));
    UiDriver::Click("UI_MsgBox/offset/MiddleButton");
    StepFor(0.3f);
    PushStatus(Kicked); // in his fight
    // Founding a team has to wipe out the earlier news; otherwise the window would greet him with
    // the box at once.
    Found();
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id)) << "this team is a new one";
    PushStatus(Kicked);
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "你已经被请出队伍");
    UiDriver::Click("UI_MsgBox/offset/MiddleButton");
    StepFor(0.3f);
    EXPECT_FALSE(Views().IsOnShowing(GCompTeamCreationView::Id));

    // The window is closed now, so no box appears. The news is remembered all the same: changes of
    // the lineup are not sent, and the box comes when the window is next opened.
    PushStatus(Kicked);
    StepFor(0.3f);
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id));
    const std::string before = Sent(Teams);
    GCompTeamCreationLogic::Instance().ReqTeamEmbattleChange({});
    AwaitAnswers();
    EXPECT_EQ(Sent(Teams), before);
    GCompTeamCreationLogic::Instance().ShowView();
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "你已经被请出队伍");
    UiDriver::Click("UI_MsgBox/offset/MiddleButton");
    StepFor(0.3f);
    EXPECT_FALSE(Views().IsOnShowing(GCompTeamCreationView::Id)) << "though he has a team again";
    // Confirming the box clears the mark, so the next team is not held up by it.
    EXPECT_FALSE(GCompTeamCreationLogic::Instance().WasKick());
}

TEST_F(MatchTeamsTest, WhoIsInvitedIsLeftAloneForTenSeconds)
{
    Found();
    // The client's own record is changed, and the event makes the list draw itself anew. Row 8 is
    // taken to be the member at index 8.
    GCompHolderVisitor::GetOnlineMembers()[8]->inTeam = true;
    UIEventMgr::Raise(GCompEvent::OnlineMemberUpdate);
    const std::string button = OnlineCell(8, "BtnInvitation");
    EXPECT_EQ(UiDriver::Text(button), "邀请");
    // Drags the list up by four rows to bring row 8 within reach of a tap.
    UiDriver::Drag(Window + "RightPanel/Scroll View/Grid/GCompTeamOnline_4",
                   Window + "RightPanel/Scroll View/Grid/GCompTeamOnline_0");
    StepFor(1);
    UiDriver::Click(button);
    EXPECT_EQ(Toast(), "对方已经有队伍了");
    EXPECT_EQ(Sent(Members), "");

    const std::string member = GCompHolderVisitor::GetOnlineMembers()[8]->userId;
    // The end of the wait is set by hand, 3.5 s ahead. The label is read at 0.5 s with 3 s left,
    // then at 1.5, 2.5 and 3.5 s with 2, 1 and 0 left; at 4.5 s the button invites again.
    GCompOnlineTimeMgr::Instance().AddTimeRecord(member, TimeUtil::GetServerTime() + 3'500);
    UIEventMgr::Raise(GCompEvent::OnlineMemberUpdate);
    for (const std::string left : {"3", "2", "1", "0", "邀请"})
    {
        StepFor(0.5f);
        EXPECT_EQ(UiDriver::Text(button), left);
        StepFor(0.5f);
    }
}

TEST_F(MatchTeamsTest, ChanceFindsTeamMatesThenEnemies)
{
    GCompTeamMatchingLogic::Instance().StartRandomMatch({GameData::MainRole()});
    StepUntil([] { return Views().IsOnShowing(GCompTeamMatchingView::Id); });
    EXPECT_EQ(Sent(Teams), "08 15 12 04 6d 65 5f 31");
    StepFor(0.3f);
    Picture("RandomMatchSearching");
    UiDriver::Click(Matching + "BtnClose");
    Answer("RightButton");
    StepUntil([] { return !Views().IsOnShowing(GCompTeamMatchingView::Id); });
    EXPECT_EQ(Sent(Teams), "08 16");

    GCBattleCommonRspMsg refusal;
    refusal.set_reqtype(BATTLE_START);
    refusal.set_issuccess(false);
    // The start of the fight will be refused, so the test stays on the search screen and can look
    // at the request itself.
    server.SetReply(FightMessages, refusal);
    GCompTeamMatchingLogic::Instance().StartRandomMatch({GameData::MainRole()});
    StepUntil([] { return Views().IsOnShowing(GCompTeamMatchingView::Id); });
    StepFor(0.1f);
    // The question is left open on purpose. When the enemies arrive it has to vanish by itself.
    UiDriver::Click(Matching + "BtnClose");
    EXPECT_TRUE(Views().IsOnShowing(UIMsgBox::Id));
    StepUntil([] { return GCompMatchBattleSynDataHolder::Instance().GetMatchBattleData() != nullptr; });
    EXPECT_FALSE(Views().IsOnShowing(UIMsgBox::Id)) << "too late to give up";
    // Two signs for each row, own side first: "A-A---" means that two own members are shown and no
    // enemy.
    const auto shown = []
    {
        std::string rows;
        for (int32_t i = 0; i < 3; ++i)
        {
            rows += UiDriver::IsShown(Cell(Matching + "Table", i, "My/TeamInfo")) ? "A" : "-";
            rows += UiDriver::IsShown(Cell(Matching + "Table", i, "Enemy/TeamInfo")) ? "B" : "-";
        }
        return rows;
    };
    // Own members appear one by one, seen at 0.4, 0.9 and 1.4 s after the match. By 1.9 s the
    // enemies stand in all three rows.
    StepFor(0.4f);
    EXPECT_EQ(shown(), "A-----");
    StepFor(0.5f);
    EXPECT_EQ(shown(), "A-A---") << "one after another";
    StepFor(0.5f);
    EXPECT_EQ(shown(), "A-A-A-");
    StepFor(0.5f);
    EXPECT_EQ(shown(), "ABABAB");
    // This brings the time to about 6.3 s, when no start has been requested; at about 6.7 s the
    // request is out. Answers are awaited first, so that a request under way is not missed.
    StepFor(4.4f);
    AwaitAnswers();
    EXPECT_EQ(Sent(FightMessages), "");
    StepFor(0.4f);
    AwaitAnswers();
    EXPECT_EQ(Sent(FightMessages), "08 01");
    EXPECT_FALSE(Views().IsOnShowing(UIGCompStartBattleView::Id));
}

TEST_F(MatchTeamsTest, TheResultsOfAllPairsAreAwaited)
{
    const auto team = [](const std::vector<std::string>& ids)
    {
        std::string members;
        for (const std::string& id : ids)
        {
            // Doubled braces are plain ones for fmt, and the first placeholder is the comma
            // between members. For "x" this yields {"userId":"x","armyInfo":{"playerName":"x"}}.
            members += fmt::format(R"({}{{"userId":"{}","armyInfo":{{"playerName":"{}"}}}})",
                                   members.empty() ? "" : ",", id, id);
        }
        return R"({"members":[)" + members + "]}";
    };
    Sync({{DataSyn::GCompMatchEnemy,
           fmt::format(R"({{"myTeam":{},"enemyTeam":{}}})", team({"me_1", "b", "c"}), team({"x", "y", "z"}))}});
    // Must be set before the view opens, so that it shows the running fights of the pairs instead
    // of a search.
    GCompMatchingMgr::Instance().WaitingResult = true;
    Views().ShowView<GCompTeamMatchingView>();
    StepFor(0.5f);
    const auto cell = [](int32_t row, const std::string& part) { return Cell(Matching + "Table", row, part); };
    EXPECT_FALSE(UiDriver::IsShown(Matching + "BtnClose"));
    EXPECT_TRUE(UiDriver::IsShown(cell(1, "General/Fighting")));
    EXPECT_EQ(UiDriver::Text(cell(1, "My/TeamInfo/AddPoint/Personal")), "等待个人结果");

    GCBattleCommonRspMsg news;
    news.set_issuccess(true);
    news.set_reqtype(PUSH_BATTLE_RESULT);
    // One pair's result settles its row for both sides, a win here and a defeat for the enemy,
    // while row 2 goes on fighting.
    news.mutable_pushbattleresultrsp()->set_index(1);
    news.mutable_pushbattleresultrsp()->set_result(WIN);
    Push(FightMessages, news);
    EXPECT_TRUE(UiDriver::IsShown(cell(1, "My/TeamInfo/Result/Vactory")));
    EXPECT_TRUE(UiDriver::IsShown(cell(1, "Enemy/TeamInfo/Result/Fail")));
    EXPECT_FALSE(UiDriver::IsShown(cell(1, "General/Fighting")));
    EXPECT_TRUE(UiDriver::IsShown(cell(2, "General/Fighting")));
    Picture("MatchTeamWaiting");
    Sync({{DataSyn::GCompMember, R"({"score":10,"totalWinTimes":1,"continueWins":1,"maxContinueWins":1})"}});
    EXPECT_EQ(UiDriver::Text(Matching + "LeftPanel/Content/CurrentDesc/PersonalPoint"), "个人积分：10");
    // While results are awaited there is no way to close the screen. After a minute the button
    // appears, so that a lost message does not keep the player there.
    StepFor(60);
    EXPECT_TRUE(UiDriver::IsShown(Matching + "BtnClose")) << "the news may have got lost";

    news.set_reqtype(PUSH_MEMBER_SCORE);
    GCPushMemberScoreRspMsg& result = *news.mutable_pushmemeberscorersp();
    result.set_result(WIN);
    for (const int32_t index : {0, 1, 2})
    {
        GCMemberScore& score = *result.add_memberscore();
        score.set_index(index);
        score.set_personalscore(3);
        // Gives 20, 10 and 5 for the three rows, which add up to the 35 that the result window
        // must show.
        score.set_groupscore(20 >> index);
    }
    Push(FightMessages, news);
    const auto scores = [&]
    {
        std::string shown;
        for (int32_t i = 0; i < 3; ++i)
        {
            shown += UiDriver::Text(cell(i, "My/TeamInfo/AddPoint/GroupPoint")) + " ";
        }
        return shown;
    };
    // The scores are revealed row by row: one at 0.6 s and all three at 1.6 s. The result window
    // is still closed then and open at 2.1 s.
    StepFor(0.6f);
    EXPECT_EQ(scores(), "帮派积分+20 等待帮派结果 等待帮派结果 ");
    EXPECT_FALSE(UiDriver::IsShown(Matching + "BtnClose"));
    StepFor(1);
    EXPECT_EQ(scores(), "帮派积分+20 帮派积分+10 帮派积分+5 ");
    Picture("MatchTeamScores");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::GCompTeamResult));
    StepFor(0.5f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::GCompTeamResult));
    EXPECT_THAT(UiDriver::Text("UI_GCompTeamResult/offset/AddPoint"), HasSubstr("35"));

    // A new search takes precedence over the open result window, which closes and leaves the
    // screen searching again.
    PushStatus(StartMatch); // the leader has seen enough of it
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::GCompTeamResult));
    EXPECT_TRUE(UiDriver::IsShown(Matching + "Matching"));
    SetDay("3");
    StepUntil([] { return Views().IsOnShowing(UIMsgBox::Id); });
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "本轮比赛已经结束");
}

TEST_F(MatchTeamsTest, TheEndOfTheFightsLeadsBackToTheMeetingGround)
{
    Found();
    SetDay("3");
    StepUntil([] { return Views().IsOnShowing(UIMsgBox::Id); });
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "本轮比赛已经结束");
    // Nobody taps the box. After ten and a half seconds the player must be back at the ground,
    // with the team window closed.
    StepFor(10.5f);
    EXPECT_TRUE(Views().IsOnShowing(UIGroupPrepare::Id));
    EXPECT_FALSE(Views().IsOnShowing(GCompTeamCreationView::Id));
}
