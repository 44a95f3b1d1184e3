/*
 * The tests drive the room of a team battle from both ends: AtServer changes teams in the local
 * server, and UiDriver clicks and reads the client's screens. Changes at the server reach the
 * client later, so a test waits with StepUntil on the client's data or views before it looks. The
 * fixture starts each test with a team of one, Enter opens the room, and FillTeam brings the team
 * to three. Requests are compared as hex text, and SetReply puts a refusal in place of the
 * server's own answer.
 */
#include "chat/PrivateChatData.h"
#include "engine/scene/Scene.h"
#include "localserver/services/TeamBattleTeams.h"
#include "net/DataSynHelper.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "support/Hex.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleChallengeLogic.h"
#include "teambattle/TeamBattlePlayerLogic.h"
#include "teambattle/UserTeamBattleDataHolder.h"

#include <gmock/gmock.h>

using namespace teamBattle;
using testing::ElementsAre;
using testing::StartsWith;

namespace
{

const std::string Room = "UI_TeamBattleTeam/offset/";

/// The player is alone in the room of a team that he has founded for the first difficulty.
class TeamBattleRoomTest : public ServerTest
{
protected:
    // The team is founded at the server and becomes known to the client only with a later update.
    // Without the wait, Enter could open a room before there is a team to show.
    TeamBattleRoomTest()
    {
        ShowMainScreen();
        AtServer([](LocalServer::Player& player) { localserver::FoundTeam(player, "1"); });
        StepUntil([] { return TeamSize() == 1; });
    }

    static void Enter() { TeamBattleChallengeLogic::Show("1", "309001", 1); }
    // Gives 0 when the client holds no team, so waiting for 0 is waiting for the loss of the team.
    static size_t TeamSize()
    {
        const auto team = TBTeamItemHolder::Instance().get();
        return team ? team->teamMembers.size() : 0;
    }
    // Needs a team to begin with. The extra tenth of a second after the third member has arrived
    // lets the screen and its messages catch up with the data.
    static void FillTeam()
    {
        TBTeamItemHolder::Instance().GuildAddRobot();
        StepUntil([] { return TeamSize() == 3; });
        StepFor(0.1f);
    }
    static std::string Toast() { return UiDriver::Text("UI_MsgTips/LblContent"); }
    static void Confirm()
    {
        UiDriver::Click("UI_MsgBox/offset/RightButton");
        StepFor(0.1f);
    }
    /// What each place shows of these parts: "Captain Close Invitation" would be all.
    static std::vector<std::string> Places()
    {
        std::vector<std::string> places;
        for (const char* const place : {"Table/Item0/", "Table/Item1/", "Table/Item2/"})
        {
            std::string& parts = places.emplace_back();
            for (const char* const part : {"Captain", "Close", "Invitation"})
            {
                parts += UiDriver::IsShown(Room + place + part) ? std::string(parts.empty() ? "" : " ") + part : "";
            }
        }
        return places;
    }
    // Waits for outstanding answers first, so a request that a click has just caused is already
    // noted.
    std::string SentLast() const
    {
        AwaitAnswers();
        return Sent(MsgDef::MSG_TEAM_BATTLE);
    }
};

/// As the server gets it; the lineup says for which fight it is.
std::string ArmyRequest(const std::string& weapon, const std::vector<std::string>& heroes, const std::string& team = {})
{
    TeamBattleReqMsg request;
    request.set_reqtype(SAVE_TEAM_INFO);
    // Without a team, these four fields are left unset and the request holds just the type and the
    // lineup, which is what entering the room sends.
    if (!team.empty())
    {
        request.set_hardid("1");
        request.set_teamid(team);
        request.set_loopid("309001");
        request.set_battletime(1);
    }
    // heroIDs is a string that itself holds a JSON array, so its quotation marks need a backslash.
    // Heroes a and b give "[\"a\",\"b\"]". The comma goes before each hero but the first.
    std::string list;
    for (const std::string& hero : heroes)
    {
        list += (list.empty() ? R"(\")" : R"(,\")") + hero + R"(\")";
    }
    request.set_armyheros(R"({"magicID":")" + weapon + R"(","heroIDs":"[)" + list + R"(]"})");
    return Hex(request.SerializeAsString());
}

} // namespace

TEST_F(TeamBattleRoomTest, TheLeaderInvitesAndRemovesUntilTheFightCanBegin)
{
    Enter();
    Picture("TeamRoomAlone");
    EXPECT_THAT(Places(), ElementsAre("Captain", "Invitation", "Invitation"));
    UiDriver::Click(Room + "BtnList/BtnChallenge");
    EXPECT_EQ(Toast(), "队伍不足三人，不能开始战斗");
    // The last team message is still an earlier one, which shows that the client itself turned the
    // fight down.
    EXPECT_THAT(SentLast(), StartsWith("08 03")) << "no fight was asked for";
    UiDriver::Click(Room + "Table/Item1/Invitation");
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_TeamBattleInviteFirendView); });
    UiDriver::Click("UI_TeamBattleInvite/offset/BtnClose");

    FillTeam();
    // Taken while three are in the team and read again after one has been removed. Index 2 must
    // therefore still be the last who joined, even when the client's current team has two members.
    const auto team = TBTeamItemHolder::Instance().get();
    EXPECT_EQ(Toast(), "玩家 " + team->teamMembers[2]->userStaticTeam->playerName + " 加入了队伍");
    EXPECT_THAT(Places(), ElementsAre("Captain", "Close", "Close"));
    EXPECT_TRUE(UiDriver::IsShown(Room + "BtnList/BtnChallenge/fx_ui_anniu_huang"));
    StepFor(3);
    Picture("TeamRoomFull");

    UiDriver::Click(Room + "Table/Item1/Close");
    Confirm();
    StepUntil([] { return TeamSize() == 2; });
    EXPECT_THAT(Sent(MsgDef::MSG_TEAM_BATTLE), StartsWith("08 09 1a 03 31 5f 31"));
    StepFor(0.1f);
    // The third member moves up into the freed place, and the last place offers an invitation
    // again.
    EXPECT_EQ(UiDriver::Text(Room + "Table/Item1/PlayerInfo/Name"), team->teamMembers[2]->userStaticTeam->playerName);
    EXPECT_THAT(Places(), ElementsAre("Captain", "Close", "Invitation"));

    // Leaving also asks for confirmation, and the room closes once the team is gone.
    UiDriver::Click(Room + "BtnList/BtnLevel");
    Confirm();
    StepUntil([] { return !Views().IsOnShowing(ViewID::UI_TeamBattleTeamView); });
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 06 12 01 31 1a 03 31 5f 31");
}

TEST_F(TeamBattleRoomTest, AMemberOnlySeesWhoLeads)
{
    AtServer(
        [](LocalServer::Player& player)
        {
            // The fixture has made the player the leader of his own team, so he leaves that one
            // first. The open team he joins then has two members, and he makes the third.
            localserver::LeaveTeam(player, *localserver::TeamOf(player));
            localserver::JoinTeam(player, *localserver::OpenTeams(player, "1").front());
        });
    StepUntil([] { return TeamSize() == 3; });
    Enter();
    // No place has a button to remove or invite, his own included.
    EXPECT_THAT(Places(), ElementsAre("Captain", "", ""));
}

TEST_F(TeamBattleRoomTest, ItOpensWithTheCampaignsLineupAndKeepsTheOneThatIsSavedThen)
{
    ReplacedMethods replaced; // that the new heroes know each other is no news here
    replaced.Add("FetterActiveLogic", "ReceActiveDataFromeServer", std::function([](int32_t, const std::string&) {}));
    AtServer(
        [](LocalServer::Player& player)
        {
            for (const int32_t model : {202001, 203001, 205001})
            {
                player.AddHero(model, 1, 20);
            }
        });
    // Two heroes are there from the start, 201001 and 204001, and three are added. Their ids can
    // be looked up only after the client knows them.
    StepUntil([] { return GameData::Instance().getAllHeroList().size() == 5; });
    const auto idOf = [](int32_t model) { return GameData::Instance().GetHeroByModelID(model)->UUID(); };
    const std::string first = idOf(201001);
    const std::string weapon = Player().GetMagic()->id;
    Enter();
    // Entering already sends a lineup, with the two heroes of the campaign and no team in the
    // request.
    EXPECT_EQ(SentLast(), ArmyRequest(weapon, {first, idOf(204001)}));

    const auto tap = [](int32_t model)
    { UiDriver::Click("YingXiong/Scroll View/Table/Hero_" + std::to_string(model)); };
    UiDriver::Click(Room + "BtnList/BtnArray");
    StepFor(1);
    // Tapping a hero who is not in the lineup adds him, and tapping one who is takes him out. From
    // 201001 and 204001 this leads to 201001, 202001 and 203001.
    for (const int32_t model : {202001, 203001, 204001}) // the last one leaves the second place
    {
        tap(model);
    }
    Picture("TeamLineup");
    // Fewer heroes than there are places still may be saved, but only after a confirmation.
    UiDriver::Click("SingleTeamOperate/FuncKey");
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "上阵英雄不足，是否保存？");
    Confirm();
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_TeamBattleTeamView); });
    EXPECT_EQ(Toast(), "阵容保存成功");

    UiDriver::Click(Room + "Table/Item0/icon");
    StepFor(1);
    // The refusal has to be set before the second save, or the server's own answer would come.
    // This time nobody is tapped: if the request holds the three heroes from before, the room has
    // kept the saved lineup.
    TeamBattleRspMsg refusal;
    refusal.set_rsttype(DATA_ERROR);
    refusal.set_tipmsg("阵容无效");
    server.SetReply(MsgDef::MSG_TEAM_BATTLE, refusal);
    UiDriver::Click("SingleTeamOperate/FuncKey");
    Confirm();
    EXPECT_EQ(SentLast(), ArmyRequest(weapon, {idOf(203001), idOf(202001), first}, "1_1")) << "from the last place on";
    EXPECT_EQ(Toast(), "阵容无效");
    // A refused save leaves the lineup open, with the server's own text as the message.
    EXPECT_TRUE(Views().IsOnShowing(ViewID::EmbattleView));
}

TEST_F(TeamBattleRoomTest, AMateMayWinAWaveWhileItIsOpen)
{
    const auto winWave = [this] {
        AtServer([](LocalServer::Player& player) { localserver::WinWave(player.world, *localserver::TeamOf(player)); });
    };
    Enter();
    FillTeam();
    winWave();
    // The room was opened for wave 1, and now the client's data must name wave 2 before the
    // challenge is clicked. The refusal keeps a real fight from starting, so the room stays open
    // for the next step.
    StepUntil([] { return UserTeamBattleDataHolder::Instance().get()->NextWave() == 2; });
    TeamBattleRspMsg refusal;
    refusal.set_rsttype(DATA_ERROR);
    server.SetReply(MsgDef::MSG_TEAM_BATTLE, refusal);
    UiDriver::Click(Room + "BtnList/BtnChallenge");
    EXPECT_EQ(SentLast(), "08 0b 12 01 31 1a 03 31 5f 31 4a 06 33 30 39 30 30 31 50 02");

    // After this second win the player is in no team any more, and the open room closes by itself
    // with a message.
    winWave();
    StepUntil([] { return !Views().IsOnShowing(ViewID::UI_TeamBattleTeamView); });
    EXPECT_EQ(Toast(), "你已经不在队伍中");
}

TEST_F(TeamBattleRoomTest, WhoLosesHisTeamBehindTheLineupFindsNoRoom)
{
    Enter();
    UiDriver::Click(Room + "BtnList/BtnArray");
    StepFor(1);
    AtServer([](LocalServer::Player& player) { localserver::LeaveTeam(player, *localserver::TeamOf(player)); });
    // The client must know of the loss before the lineup is closed; the way back then leads to the
    // main screen instead of the room.
    StepUntil([] { return TeamSize() == 0; });
    UiDriver::Click("UI_Embattle/FanHui");
    StepFor(1);
    Picture("TeamRoomGone");
    EXPECT_EQ(Toast(), "你已经不在队伍中");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_TeamBattleTeamView));
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_MainViewNew));
}

TEST_F(TeamBattleRoomTest, NobodyIsCalledFromHisLineupIntoTheRoomBehindIt)
{
    // In another scene no box would appear in any case, and the check at the end would prove
    // nothing.
    engine::Scene::Load("MainCitynew"); // boxes are shown only there
    StepFor(0.5f);
    Enter();
    StepFor(0.1f); // the guide covers it at first
    UiDriver::Click(Room + "BtnList/BtnArray");
    StepFor(1);
    FillTeam();
    // Gives a box the time to come up, since its absence can't be awaited.
    StepFor(0.5f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::EmbattleView));
    EXPECT_FALSE(UiDriver::IsShown("UI_MsgBox"));
}

TEST_F(TeamBattleRoomTest, AMembersCardTellsOfHisArmy)
{
    // One member object serves both calls; show just replaces its army, so what differs on the
    // card comes from the army alone.
    const auto member = std::make_shared<StaticMemberTeamInfo>();
    member->userID = "resident2_1";
    const auto show = [&member](const std::string& army)
    {
        member->userStaticTeam = ArmyInfoSimple::fromJson(army);
        TeamBattlePlayerLogic::Show(member);
    };
    const std::string card = "UI_TeamBattlePlayer/offset/";
    const std::string hero = card + "Enemy/Grid/TowerHeroItem_";
    // Left open on purpose: the first call adds the attributes before closing the player's object,
    // the second closes it at once.
    const std::string player =
        R"({"playerName":"[b]","teamFighting":900,"player":{"modeId":100001,"starLevel":1,"level":21)";
    const std::string fallen = R"("curAttrData":{"curLife":0,"maxLife":10,"curEnergy":0,"maxEnergy":10})";
    // The player and the second hero have 0 of 10 life and must show as fallen. The first hero
    // comes without attributes and must count as alive.
    show(player + "," + fallen + R"(},"armyMagic":{"modelId":602001,"level":1},"heroList":[
        {"modeId":201001,"starLevel":2,"level":20},{"modeId":204001,"starLevel":1,"level":19,)" +
         fallen + "}]}");
    Picture("TeamBattlePlayer");
    EXPECT_TRUE(UiDriver::IsShown(card + "Enemy/OwnHero/roleWind/ZhengWang"));
    EXPECT_FALSE(UiDriver::IsShown(hero + "0/showDead"));
    EXPECT_TRUE(UiDriver::IsShown(hero + "1/showDead/MenBan"));
    EXPECT_EQ(UiDriver::Text(hero + "1/level"), "Lv.19");
    UiDriver::Click(card + "BtnAddFriend");
    AwaitAnswers();
    EXPECT_EQ(Sent(MsgDef::MSG_FRIEND), "08 09 12 0b 72 65 73 69 64 65 6e 74 32 5f 31");

    UiDriver::Click(card + "BtnClose");
    // This army has less than the one before: no attributes, no weapon and one hero. Marks and
    // items from the first card must be gone, even where the card's parts are used again.
    show(player + R"(},"heroList":[{"modeId":201001,"starLevel":2,"level":20}]})"); // fresh, and without a weapon
    EXPECT_FALSE(UiDriver::IsShown(card + "Enemy/OwnHero/roleWind/ZhengWang"));
    EXPECT_FALSE(UiDriver::IsShown(card + "Enemy/Magic"));
    EXPECT_FALSE(UiDriver::IsShown(hero + "1"));
    UiDriver::Click(card + "BtnPrivateChat");
    StepFor(0.5f);
    EXPECT_EQ(PrivateChatData::Instance().CurPersonalChatUserId(), "resident2_1");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_MainViewNew));
}
