/*
 * Sends chat invitations and news of a full team to TeamBattleTipMessages and reads which question
 * the message box shows. One box serves all tips, so they wait for each other, for foreign boxes
 * and against the clock, while a team that has ended makes its tip void. Accepting would open a
 * room; the fixture replaces that call and keeps its arguments in room instead.
 */
#include "chat/ChatTypes.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "localserver/Services.h"
#include "localserver/services/TeamBattleTeams.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleHyPerLink.h"
#include "teambattle/TeamBattleTipMessages.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIMsgBox.h"
#include "util/TimeUtil.h"

#include <fmt/format.h>

namespace
{

// Server time is in milliseconds, the ages of invitations are in seconds.
constexpr int64_t TipSecond = 1000;

// The defaults make an invitation that is shown, so a test changes just the field it is about.
struct ChatInvitation
{
    std::string team = "1_70";
    std::string text = "杨戬_九尾狐_3";
    std::string from = "somebody";
    int32_t type = ChatService::Team;
    int64_t age = 0; // seconds
};

/// In the city. Rooms don't open, but are noted.
class TeamBattleTipsTest : public ServerTest
{
protected:
    TeamBattleTipsTest()
    {
        replaced.Add("TeamBattleChallengeLogic", "Show",
                     std::function([this](const std::tuple<std::string, std::string>& boss, int32_t wave)
                                   { room = fmt::format("{} {} {}", std::get<0>(boss), std::get<1>(boss), wave); }));
        ShowMainScreen();
        engine::Scene::Load("MainCitynew");
        StepFor(0.5f);
        // A box left open from entering the city would be taken for a tip by Box and would hold
        // back the real ones.
        Views().CloseView<UIMsgBox>();
    }

    // All invitations go out in one event, in the given order, so the box opens after the whole
    // list was taken in. The short wait gives it time to appear.
    static void Receive(const std::vector<ChatInvitation>& invitations)
    {
        ChatMessages messages;
        for (const ChatInvitation& invitation : invitations)
        {
            const auto message = std::make_shared<ChatService::ChatMessageData>();
            message->mutable_sendmessageuserinfo()->set_userid(invitation.from);
            message->set_time(TimeUtil::GetServerTime() - invitation.age * TipSecond);
            ChatService::ChatAttachItem& link = *message->add_attachitem();
            link.set_type(invitation.type);
            link.set_id(invitation.team);
            link.set_extrainfo(invitation.text);
            messages.push_back(message);
        }
        UIEventMgr::Raise(ChatEvent::TEAM_UPDATE, messages);
        StepFor(0.3f);
    }
    /// The server tells him that he is in it; in none without an id.
    void Enter(const std::string& team) const
    {
        // Changes the player's own record alone; no team with this id is founded at the server.
        AtServer(
            [&team](LocalServer::Player& player)
            {
                UserTeamBattleData fighter = localserver::TeamFighterOf(player);
                fighter.teamID = team;
                localserver::StoreTeamFighter(player, fighter);
            });
        StepUntil([&team] { return UserTeamBattleDataHolder::Instance().get()->teamID == team; });
    }
    static void TellOfFullTeam()
    {
        TeamBattleTipMessages::Instance().AddFullMemberMessage(
            {.m_TeamID = "1_7", .m_HardID = "1", .m_MonsterName = "九尾狐"});
    }
    // Gives "" when no box is open, so "no tip" can be compared like a text. It doesn't tell tips
    // from other boxes.
    static std::string Box()
    {
        return UiDriver::IsShown("UI_MsgBox") ? UiDriver::Text("UI_MsgBox/offset/content") : "";
    }
    static void Answer(bool isYes)
    {
        UiDriver::Click(isYes ? "UI_MsgBox/offset/RightButton" : "UI_MsgBox/offset/LeftButton");
        StepFor(0.3f);
    }

    ReplacedMethods replaced;
    std::string room; // the last one: difficulty, monsters and wave
};

} // namespace

TEST_F(TeamBattleTipsTest, OnlyInvitationsThatHeCanAcceptAreShown)
{
    const std::vector<ChatInvitation> others = {{.from = Player().UUID()}, {.type = ChatService::RandomBoss},
                                                {.text = "杨戬_九尾狐_1"}, {.text = "杨戬_九尾狐"},
                                                {.text = "杨戬_九尾狐_x"}, {.text = ""},
                                                {.team = "99_1"},          {.age = 11}};
    // Each one differs from a good invitation in one field and is sent alone, so that none can
    // hide behind another's box. The limit of age lies below 11 seconds.
    for (const ChatInvitation& invitation : others)
    {
        Receive({invitation});
        EXPECT_EQ(Box(), "") << invitation.text << " " << invitation.team;
    }
    // The name itself holds an underscore, so the text must be split from its end: the last two
    // parts are cut off and the rest is the name. The "[u]" in it has to stay plain text.
    Receive({{.text = "杨_[u]戬_九尾狐_3"}});
    EXPECT_EQ(Box(), "杨_[u]戬邀请你挑战九尾狐");
    Picture("TeamBattleTip");
}

TEST_F(TeamBattleTipsTest, TipsWaitForEachOther)
{
    // The third invitation is to the same team as the first. It replaces that one and goes to the
    // end, which leaves the second in front.
    Receive({{.team = "1_70", .text = "甲_九尾狐_3"},
             {.team = "1_71", .text = "乙_九尾狐_3"},
             {.team = "1_70", .text = "丙_九尾狐_3"}});
    EXPECT_EQ(Box(), "乙邀请你挑战九尾狐") << "the first one was renewed";
    TeamBattleTipMessages& tips = TeamBattleTipMessages::Instance();
    Enter("1_7");
    // News of the own full team goes ahead of the invitation that was waiting before it.
    TellOfFullTeam();
    Answer(false);
    EXPECT_EQ(Box(), "挑战九尾狐的队伍已经满员，现在进入吗？") << "the refused one has gone, not what came before it";
    Answer(false);
    EXPECT_EQ(Box(), "丙邀请你挑战九尾狐");
    Answer(true);
    AwaitAnswers();
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "队伍已经解散");
    EXPECT_TRUE(tips.Messages().empty());

    UIMsgBox::Show("别的事");
    // While a foreign box is open the tip waits, and it isn't lost. It is about 30 seconds old at
    // the first check and over 62 at the second, past its minute.
    Receive({{.text = "甲_九尾狐_3"}});
    EXPECT_EQ(Box(), "别的事");
    Views().CloseView<UIMsgBox>();
    StepFor(30);
    tips.CheckAndShowMessage();
    StepFor(0.3f);
    EXPECT_EQ(Box(), "甲邀请你挑战九尾狐") << "it waits a minute";
    Views().CloseView<UIMsgBox>();
    StepFor(32);
    tips.CheckAndShowMessage();
    StepFor(0.3f);
    EXPECT_EQ(Box(), "");
}

TEST_F(TeamBattleTipsTest, NobodyIsAskedIntoATeamThatHasEnded)
{
    TeamBattleTipMessages& tips = TeamBattleTipMessages::Instance();
    // In the first round the team ends before the question is shown, and it never appears. In the
    // second the box is already open and stays, so the end is noticed when he says yes.
    for (const bool isAsked : {false, true})
    {
        Enter("1_7");
        TellOfFullTeam();
        if (isAsked)
        {
            tips.CheckAndShowMessage();
            StepFor(0.3f);
        }
        Enter("");
        tips.CheckAndShowMessage();
        StepFor(0.3f);
        EXPECT_EQ(!Box().empty(), isAsked);
    }
    Answer(true);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "你已经不在队伍中");
    EXPECT_TRUE(tips.Messages().empty());
}

TEST_F(TeamBattleTipsTest, AResidentInvitesHim)
{
    // Lets the server's own chat line write an invitation, so that this one, unlike those of
    // Receive, leads to a team that he can join.
    AtServer([](LocalServer::Player& player) { player.world.services.chatLines.at("team")(player, {}); });
    StepUntil([] { return UiDriver::IsShown("UI_MsgBox"); });
    const std::string team = TeamBattleTipMessages::Instance().Messages().front().m_TeamID;
    Answer(true);
    StepUntil([this] { return !room.empty(); });
    EXPECT_EQ(room, "1 309001 1");
    EXPECT_EQ(UserTeamBattleDataHolder::Instance().get()->teamID, team);

    // Without this the wait after the click would end at once on the old text.
    room.clear();
    const TeamBattleHyPerLink link;
    const auto shown = link.Decode(team, "杨戬_九尾狐_1");
    ASSERT_TRUE(shown);
    EXPECT_EQ(shown->markup, "[url=id:" + team + ";type:7&杨戬_九尾狐_1][ff0000][组队战邀请][-][/url]");
    // The team's id is enough for the click; the text may be empty.
    link.OnClickHandler(team, "");
    StepUntil([this] { return !room.empty(); });
    EXPECT_EQ(room, "1 309001 1") << "he is in already";
}
