/*
 * The tests walk through the screens around a team battle: the list of difficulties, joining,
 * founding and inviting. The fixture replaces the method that opens a room with one that writes
 * its arguments into room, so a test reads there which room would have opened, and for which wave.
 * Clicks go through UiDriver, changes made by others go through AtServer or Sync, and the last
 * message sent shows what the client asked for. Server changes arrive later, so the client's data
 * or screens are awaited before anything is checked.
 */
#include "engine/scene/Scene.h"
#include "engine/ui/Toggle.h"
#include "guild/GroupMemberDataHolder.h"
#include "localserver/Guilds.h"
#include "localserver/services/TeamBattleTeams.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleInviteLogic.h"
#include "teambattle/TeamBattleMainLogic.h"
#include "teambattle/TeamBattleModulesData.h"
#include "teambattle/UserTeamBattleDataHolder.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace
{

const std::string MainScreen = "UI_TeamBattleMain/offset/";
const std::string JoinWindow = "UI_TeamBattleJoin/offset/";
const std::string CreateWindow = "UI_TeamBattleCreate/offset/";
const std::string InviteWindow = "UI_TeamBattleInvite/offset/";

/// Before the main screen of the team battle, at level 20. Rooms don't open, but are noted.
class TeamBattleScreensTest : public ServerTest
{
protected:
    TeamBattleScreensTest()
    {
        // The replacement comes before the first screen, so no room can open unnoticed. It writes,
        // for example, "2 309002 1".
        replaced.Add("TeamBattleChallengeLogic", "Show",
                     std::function([this](const std::tuple<std::string, std::string>& boss, int32_t wave)
                                   { room = fmt::format("{} {} {}", std::get<0>(boss), std::get<1>(boss), wave); }));
        engine::Scene::Load("PrepareGroup"); // in the city a box would tell of each full team
        ShowMainScreen();
        // The main screen appears only some time after this call, hence the wait for its grid.
        NetMsg_TeamBatlle::SendEntryView();
        StepUntil([] { return UiDriver::IsShown(MainScreen + "Grid"); });
    }

    // The place counts from 0 within the page on show: on the second page, place 0 is the seventh
    // difficulty.
    static std::string Card(int32_t place)
    {
        return MainScreen + "Grid/Part_OragnizeTeamItem_" + std::to_string(place) + "/";
    }
    // Returns when the list of the join window is there, so a test may click in it at once.
    static void OpenTeamsOf(int32_t place)
    {
        UiDriver::Click(Card(place) + "Icon");
        StepUntil([] { return UiDriver::IsShown(JoinWindow + "Scroll View"); });
    }
    static std::string Toast() { return UiDriver::Text("UI_MsgTips"); }
    static size_t TeamSize()
    {
        const auto team = TBTeamItemHolder::Instance().get();
        return team ? team->teamMembers.size() : 0;
    }
    // Needs a player without a team, as the wait is for a size of exactly 1.
    void Found(const std::string& hardId) const
    {
        AtServer([&](LocalServer::Player& player) { localserver::FoundTeam(player, hardId); });
        StepUntil([] { return TeamSize() == 1; });
    }

    ReplacedMethods replaced;
    std::string room; // the last one: difficulty, monsters and wave
};

} // namespace

TEST_F(TeamBattleScreensTest, DifficultiesComeInPagesOfSix)
{
    // Checks the last card that should be there and the place behind it, which settles the number
    // of cards on a page. With seven difficulties the pages have 6 and 1.
    const auto look = [](int32_t cards, bool hasLeft, bool hasRight, const std::string& mark)
    {
        EXPECT_TRUE(UiDriver::IsShown(Card(cards - 1) + "Icon"));
        EXPECT_FALSE(UiDriver::IsShown(Card(cards) + "Icon"));
        EXPECT_EQ(UiDriver::IsShown(MainScreen + "PreBtn"), hasLeft);
        EXPECT_EQ(UiDriver::IsShown(MainScreen + "NextBtn"), hasRight);
        EXPECT_TRUE(UiDriver::IsShown(MainScreen + "Tab/" + mark + "/Light"));
    };
    look(6, false, true, "page_0");
    Picture("TeamBattleMain");
    UiDriver::Click(MainScreen + "NextBtn");
    look(1, true, false, "page_1");
    UiDriver::Click(MainScreen + "PreBtn");
    look(6, false, true, "page_0");

    AtServer([](LocalServer::Player& player) { player.Give(14, 25); });
    StepUntil([] { return UiDriver::Text(MainScreen + "Bottem/TotalPoints/num") == "25"; });
    // A full team for difficulty "2" puts the mark on place 1 of the first page.
    Found("2");
    TBTeamItemHolder::Instance().GuildAddRobot();
    StepUntil([] { return UiDriver::IsShown(Card(1) + "redpoint"); });
    EXPECT_FALSE(UiDriver::IsShown(Card(0) + "redpoint"));
    // The mark belongs to a difficulty and not to a place, so turning the page must not carry it
    // along.
    UiDriver::Click(MainScreen + "NextBtn");
    EXPECT_FALSE(UiDriver::IsShown(Card(0) + "redpoint"));

    UiDriver::Click(MainScreen + "BtnClose");
    AwaitAnswers();
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 02");
    EXPECT_FALSE(UiDriver::IsShown(MainScreen + "Grid"));
}

TEST_F(TeamBattleScreensTest, TheWayBackFromAFightLeadsToTheNextWave)
{
    // Saves, clears and restores the views, as a change of scene does, after the server's record
    // of the player has been replaced. Setting room to "none" first makes it visible when no room
    // is opened. The doubled braces are plain ones in the JSON text.
    const auto comeBack = [this](const std::string& team, const std::string& wavesWon)
    {
        room = "none";
        Sync({{DataSyn::USER_TEAM_BATTLE,
               fmt::format(R"({{"id":"me","teamID":"{}","finishedLoops":{},"enimyMap":{{"1":"309001"}}}})", team,
                           wavesWon),
               100}});
        Views().SaveCurrentShowViews(GameSceneType::MainCity);
        Views().ClearAllView(true);
        Views().RecoverShowingViews(GameSceneType::MainCity);
        StepFor(0.2f);
        EXPECT_TRUE(UiDriver::IsShown(MainScreen + "Grid"));
        return room;
    };
    // The fight is noted before the return, with the same team and monsters as in the synced
    // record. With wave 1 won the room opens for wave 2; with both won, or with no team left, only
    // the main screen comes back.
    TeamBattleModulesData::Instance().SetModuleBossId("1", 1, "1_7", "309001");
    EXPECT_EQ(comeBack("1_7", "[1]"), "1 309001 2");
    EXPECT_EQ(comeBack("1_7", "[1,2]"), "none") << "all waves are won";
    EXPECT_EQ(comeBack("", "[]"), "none") << "he has no team any more";
}

TEST_F(TeamBattleScreensTest, HeJoinsThoseWhoWait)
{
    // Returns the last team message after the answers are in, so the messages and the room that
    // follow from a click can be checked right behind it.
    const auto press = [this](const std::string& button)
    {
        UiDriver::Click(JoinWindow + button);
        AwaitAnswers();
        return Sent(MsgDef::MSG_TEAM_BATTLE);
    };
    const std::string row = "Scroll View/Table/Part_JoinTeamItem_";
    OpenTeamsOf(1);
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 11 12 01 32");
    Picture("TeamBattleJoin");
    EXPECT_EQ(UiDriver::Text(JoinWindow + "Target/TargetName"), "目标：玉石琵琶精");
    EXPECT_EQ(UiDriver::Text(JoinWindow + row + "0/TargetLevel"), "Lv.18");
    // One head is filled and the next is free, so this team still waits for somebody.
    EXPECT_TRUE(UiDriver::IsShown(JoinWindow + row + "0/HeadList/Head1/PlayerInfo"));
    EXPECT_FALSE(UiDriver::IsShown(JoinWindow + row + "0/HeadList/Head2/PlayerInfo"));
    EXPECT_FALSE(UiDriver::IsShown(JoinWindow + row + "1"));

    UiDriver::Click(JoinWindow + "Target/BtnSelect");
    Picture("TeamBattleJoinChoice");
    // The first choice stands for all difficulties. The request then goes out without one, and the
    // list grows from a single team to six or more.
    EXPECT_EQ(press("Target/selectList/Scroll View/Grid/target_0"), "08 11");
    EXPECT_FALSE(UiDriver::IsShown(JoinWindow + "Target/selectList"));
    EXPECT_EQ(UiDriver::Text(JoinWindow + "Target/TargetName"), "全部首领");
    EXPECT_TRUE(UiDriver::IsShown(JoinWindow + row + "5"));
    EXPECT_EQ(press("BtnRefresh"), "08 11");
    EXPECT_EQ(Toast(), "刷新成功");

    // The level is lowered at the server, and the client has to hear of it before he joins.
    AtServer([](LocalServer::Player& player) { player.SetHero(player.id, "level", 18); });
    StepUntil([] { return Player().Level() == 18; });
    // The client asks even though the level is too low; the refusal appears as a message, and no
    // room opens.
    EXPECT_THAT(press(row + "2/BtnJoin"), testing::StartsWith("08 13 12 01 33 1a"));
    EXPECT_EQ(Toast(), "等级不足");
    EXPECT_EQ(room, "");
    StepFor(1);
    // The first team accepts level 18, and the room opens for that team's difficulty although the
    // window was opened for another.
    EXPECT_THAT(press(row + "0/BtnJoin"), testing::StartsWith("08 13 12 01 31 1a"));
    EXPECT_EQ(room, "1 309001 1");
}

TEST_F(TeamBattleScreensTest, TheServerChoosesATeamForHim)
{
    OpenTeamsOf(1);
    UiDriver::Click(JoinWindow + "BtnFastJoin");
    // A double tap must count once. A second request would bring the message that he is in a team
    // already, which is why no message may be showing below.
    UiDriver::ClickAgain();
    StepUntil([this] { return !room.empty(); });
    AwaitAnswers();
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 05 12 01 32");
    EXPECT_EQ(room, "2 309002 1");
    EXPECT_EQ(TeamSize(), 3u);
    EXPECT_FALSE(UiDriver::IsShown("UI_MsgTips"));
    StepFor(1);
    // A second later the same button works again, and now the message does come.
    UiDriver::Click(JoinWindow + "BtnFastJoin");
    AwaitAnswers();
    EXPECT_EQ(Toast(), "你已经在队伍中");
}

TEST_F(TeamBattleScreensTest, HeFoundsATeam)
{
    const auto row = [](int32_t place)
    { return CreateWindow + "Scroll View/Table/Part_JoinTeamItem_" + std::to_string(place) + "/"; };
    OpenTeamsOf(0);
    UiDriver::Click(JoinWindow + "BtnCreateTeam");
    // The difficulty from which the window was reached is chosen at first. Choosing another takes
    // the mark away from it, so one is chosen at a time.
    EXPECT_TRUE(UiDriver::IsShown(row(0) + "BtnSelect/gou"));
    UiDriver::Click(row(1) + "BtnSelect");
    EXPECT_FALSE(UiDriver::IsShown(row(0) + "BtnSelect/gou"));
    EXPECT_TRUE(UiDriver::IsShown(row(1) + "BtnSelect/gou"));
    EXPECT_EQ(UiDriver::Text(row(1) + "Time"), "剩余挑战次数：3");
    EXPECT_EQ(UiDriver::Text(row(6) + "Time"), "挑战次数: 0") << "he is too weak";
    Picture("TeamBattleCreate");
    UiDriver::Click(CreateWindow + "BtnCreate");
    // The second tap must have no effect here either: no message appears, and the room is for the
    // row that was chosen.
    UiDriver::ClickAgain();
    StepUntil([this] { return !room.empty(); });
    AwaitAnswers();
    EXPECT_FALSE(UiDriver::IsShown("UI_MsgTips"));
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 04 12 01 32");
    EXPECT_EQ(room, "2 309002 1");
}

TEST_F(TeamBattleScreensTest, WhoKnowsNobodyReadsItWhereHeInvites)
{
    // He leaves his guild at the server, and the wait makes sure that the client's member list is
    // empty before the window opens. The friends are empty because an empty list is passed in.
    AtServer([](LocalServer::Player& player) { localserver::Leave(player); });
    StepUntil([] { return GroupMemberDataHolder::Instance().GetMemberListByMe().empty(); });
    TeamBattleInviteLogic::Show({}, "1", "1_7");
    EXPECT_EQ(UiDriver::Text(InviteWindow + "Nobody"), "没有可以邀请的好友");
    Picture("TeamBattleInviteNobody");
    UiDriver::Click(InviteWindow + "LeftButtonList/BtnGroup");
    EXPECT_EQ(UiDriver::Text(InviteWindow + "Nobody"), "没有可以邀请的帮派成员");
    // A call to the world needs no list of people, so the note must vanish when this tab is
    // chosen.
    UiDriver::Click(InviteWindow + "LeftButtonList/BtnWrold");
    EXPECT_FALSE(UiDriver::IsShown(InviteWindow + "Nobody"));
}

TEST_F(TeamBattleScreensTest, InvitationsHaveToWaitForTenSeconds)
{
    std::vector<FriendService::FriendInfo> friends;
    const auto add = [&](const std::string& id, const std::string& name, int32_t level, int32_t fighting)
    {
        FriendService::FriendInfo& info = friends.emplace_back();
        info.set_userid(id);
        info.set_username(name);
        info.set_headimage("head_1_1");
        info.set_career(2);
        info.set_level(level);
        info.set_fighting(fighting);
    };
    // Of these five, the one at level 17 and the player himself are left out, which leaves three
    // rows. At the same level the one with more fighting strength comes first: 200 before 100.
    add("resident1_1", "[b]", 18, 100);
    add("resident2_1", "木吒", 20, 100);
    add("resident3_1", "采薇", 20, 200);
    add("resident4_1", "小妖", 17, 300);
    add(Player().UUID(), "阿福", 20, 300);
    Found("1");
    TeamBattleInviteLogic::Show(friends, "1", "1_7");
    EXPECT_FALSE(UiDriver::IsShown(InviteWindow + "Nobody"));
    const auto row = [](int32_t place)
    { return InviteWindow + "Scroll View/Table/Part_InvitationItems_" + std::to_string(place) + "/"; };
    EXPECT_EQ(UiDriver::Text(row(0) + "Name"), "采薇");
    EXPECT_EQ(UiDriver::Text(row(1) + "Name"), "木吒");
    EXPECT_FALSE(UiDriver::IsShown(row(3) + "Name")) << "one is too weak, and he himself is there";
    Picture("TeamBattleInvite");

    UiDriver::Click(row(0) + "BtnEnsure/light");
    AwaitAnswers();
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 0a 1a 03 31 5f 37 60 03 6a 0b 72 65 73 69 64 65 6e 74 33 5f 31");
    EXPECT_EQ(Toast(), "邀请已发送");
    // The pause is ten seconds: after 3 a new try is turned down, after 3 + 6 = 9 the button is
    // still dark, and after 15 it is lit again. It holds for each friend by himself, so the next
    // row stays lit.
    StepFor(3);
    UiDriver::Click(row(0) + "BtnEnsure/normal");
    EXPECT_EQ(Toast(), "邀请过于频繁，请稍后再试");
    EXPECT_TRUE(UiDriver::IsShown(row(1) + "BtnEnsure/light"));
    StepFor(6);
    EXPECT_FALSE(UiDriver::IsShown(row(0) + "BtnEnsure/light"));
    StepFor(6);
    EXPECT_TRUE(UiDriver::IsShown(row(0) + "BtnEnsure/light"));

    UiDriver::Click(InviteWindow + "LeftButtonList/BtnGroup");
    Picture("TeamBattleInviteGuild");
    UiDriver::Click(InviteWindow + "LeftButtonList/BtnWrold");
    EXPECT_EQ(UiDriver::Text(InviteWindow + "WorldInfo/Message"), "挑战九尾狐，18级以上的玩家速来！");
    UiDriver::Click(InviteWindow + "WorldInfo/Input");
    UiDriver::Type("hi");
    Picture("TeamBattleInviteWorld");
    // Has to be set before the click. With the answer held back, the button must not turn grey
    // yet, which shows that the pause starts with the server's answer and not with the tap.
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_TEAM_BATTLE});
    UiDriver::Click(InviteWindow + "WorldInfo/BtnSendOut");
    UiDriver::ClickAgain();
    AwaitAnswers();
    EXPECT_FALSE(UiDriver::IsShown(InviteWindow + "WorldInfo/BtnSendOutGray")) << "a double tap calls once";
    // Once the answer is let through, the button turns grey, and the request holds the text that
    // was typed.
    server.ReleaseHeld();
    AwaitAnswers();
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 0a 1a 03 31 5f 37 60 01 72 02 68 69");
    EXPECT_TRUE(UiDriver::IsShown(InviteWindow + "WorldInfo/BtnSendOutGray"));
}
