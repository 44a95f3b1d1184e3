/*
 * Follows a team battle from the founding of the team through its fights to the win screen, with
 * the local server as the other side. Found and FillTeam come first, then SetModuleBossId, then
 * BeginFight, which takes the boss from what was set. The fights are decided by letting the
 * current army of one camp fall. A hook on the server's thread notes the team battle requests as
 * hex, and Requests hands them to the test.
 */
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "core/SceneHelper.h"
#include "core/UIEventMgr.h"
#include "engine/scene/SceneObject.h"
#include "items/widgets/PartItemIcon.h"
#include "localserver/Armies.h"
#include "localserver/People.h"
#include "localserver/services/TeamBattleTeams.h"
#include "navigation/RedPointManager.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/request/request.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "support/GameEntry.h"
#include "support/Hex.h"
#include "support/HudFight.h"
#include "support/ReplacedMethods.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleBattleViewData.h"
#include "teambattle/TeamBattleEntry.h"
#include "teambattle/TeamBattleModulesData.h"
#include "teambattle/TeamBattleTables.h"
#include "teambattle/TeamBattleWinLogic.h"
#include "teambattle/UserTeamBattleDataHolder.h"

#include <gmock/gmock.h>

using namespace teamBattle;
using testing::ElementsAre;

namespace
{

/// The player founds a team of the first difficulty, whose boss has two waves.
class TeamBattleTest : public HudFight
{
protected:
    // The hook is put around the one that is already there and calls it first, so whatever the
    // base class does with requests goes on. It is set through server.Run because the world
    // belongs to the server's thread.
    TeamBattleTest()
    {
        server.Run(
            [this](LocalServer::World& world)
            {
                world.onRequest = [this, before = world.onRequest](const auto& session, const request::Request& request)
                {
                    before(session, request);
                    if (request.header().command() == MsgDef::MSG_TEAM_BATTLE)
                    {
                        m_requests.push_back(Hex(request.body().serialized_content()));
                    }
                };
            });
    }
    // The hook writes to m_requests, which is destroyed before the base destructor runs. It is
    // therefore replaced here by one that touches nothing of this object.
    ~TeamBattleTest() override
    {
        // Requests still come while the player logs out.
        server.Run([](LocalServer::World& world) { world.onRequest = [](const auto&, const auto&) {}; });
    }

    /// Those of the team battle since the last call.
    std::vector<std::string> Requests()
    {
        // Waiting first brings in requests that are still on their way. The swap then runs on the
        // server's thread, which owns the list, and leaves it empty for the next call.
        AwaitAnswers();
        std::vector<std::string> requests;
        server.Run([&](LocalServer::World&) { requests.swap(m_requests); });
        return requests;
    }
    // Without a team the size is 0, so waiting for 0 means waiting for the end of the team.
    static size_t TeamSize()
    {
        const auto team = TBTeamItemHolder::Instance().get();
        return team ? team->teamMembers.size() : 0;
    }
    // Returns once the client knows of the team with the player as its one member; the tests read
    // the team's id right after it.
    static void Found()
    {
        TeamBattleReqMsg request;
        request.set_reqtype(CREATE_TEAM);
        request.set_hardid("1");
        NetMsg_TeamBatlle::SendCreateTeam(request);
        StepUntil([] { return TeamSize() == 1; });
    }
    // Needs a founded team. One call brings it to three members, so tests of the fight needn't
    // wait for the timer that adds robots one by one.
    static void FillTeam()
    {
        TBTeamItemHolder::Instance().GuildAddRobot();
        StepUntil([] { return TeamSize() == 3; });
    }
    // Goes in steps of one second rather than one long step, so that whatever counts time sees
    // each second pass.
    static void Seconds(int32_t count)
    {
        for (int32_t i = 0; i < count; ++i)
        {
            Step(1);
        }
    }

private:
    std::vector<std::string> m_requests; // belongs to the server's thread
};

} // namespace

// With a free place, the client asks for a robot about 20 seconds after the last change: nothing
// for 18 seconds, then one request within the next 3. The second round begins when the first robot
// has arrived.
TEST_F(TeamBattleTest, RobotsFillTheTeamOneByOne)
{
    Found();
    EXPECT_THAT(Requests(), ElementsAre("08 04 12 01 31"));
    for (const size_t size : {2, 3})
    {
        Seconds(18); // the answer to the last one may have come a second ago
        EXPECT_THAT(Requests(), ElementsAre());
        Seconds(3);
        EXPECT_THAT(Requests(), ElementsAre("08 10"));
        StepUntil([size] { return TeamSize() == size; });
    }
    // 45 seconds are more than two such waits, so a timer that went on with a full team would show
    // up here.
    Seconds(45);
    EXPECT_THAT(Requests(), ElementsAre());
    const auto* const waits = RedPointManager::Instance().GetRedPointNodeWithType(RedPointType::TEAMBATTLE_FULL_MEMBER);
    EXPECT_TRUE(waits && waits->IsShow());
    const auto team = TBTeamItemHolder::Instance().get();
    // The second member is a robot and the player himself is not. An id that isn't in the team
    // counts as no robot.
    EXPECT_TRUE(TBTeamItemHolder::Instance().CheckRobot(team->members[1].userID));
    EXPECT_FALSE(TBTeamItemHolder::Instance().CheckRobot(team->members[0].userID));
    EXPECT_FALSE(TBTeamItemHolder::Instance().CheckRobot("nobody"));
}

// The logout comes 15 seconds into the wait. A timer that outlived it would ask about 5 seconds
// after the login, within the 19 quiet seconds, and a second timer beside the new one would make
// two requests at the end.
TEST_F(TeamBattleTest, AfterALogoutOneTimerBeginsAnew)
{
    Found();
    Seconds(15);
    Logout();
    Login();
    bool isIn = false;
    EnterGame(server, "me", [&] { isIn = true; });
    StepUntil([&] { return isIn && TeamSize() == 1; });
    // Drops what the login itself has sent, so that the lists below hold the timer's requests
    // alone.
    Requests();
    Seconds(19);
    EXPECT_THAT(Requests(), ElementsAre());
    Seconds(2);
    EXPECT_THAT(Requests(), ElementsAre("08 10"));
}

TEST_F(TeamBattleTest, OneArmyFollowsTheOtherUntilTheWaveIsWon)
{
    Found();
    FillTeam();
    const auto team = TBTeamItemHolder::Instance().get();
    const std::string me = Player().UUID();
    const std::string second = team->teamMembers[1]->userID;
    const std::string third = team->teamMembers[2]->userID;
    // The reply names the armies as third, me, second, while the team stands as me, second, third.
    // The fight has to put them into the team's order by their ids.
    BattleServer::BattleServerResponse armies; // in an order of its own
    armies.set_requesttype(BattleServer::GetBattleInfo);
    armies.set_resulttype(BattleServer::Success);
    armies.set_battletype(static_cast<int32_t>(BattleSceneType::PVP_NORMAL_LOCAL));
    // The people live in the server's world, so their armies are turned into text on its thread.
    // The reply is complete before SetReply hands it over.
    AtServer(
        [&](LocalServer::Player& player)
        {
            for (const std::string& id : {third, me, second})
            {
                armies.add_myarmyinfo(
                    localserver::TextOf(localserver::TeamArmyOf(*localserver::FindPerson(player.world, id))));
            }
        });
    server.SetReply(MsgDef::MSG_BATTLE_SERVER, armies);
    // Empties the list of the requests from founding and filling, as the check after BeginFight
    // expects exactly two.
    Requests();

    TeamBattleModulesData::Instance().SetModuleBossId("1", 1, team->teamID, "309001");
    TeamBattleEntry::BeginFight();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER), "08 01 10 08 1a 0d 08 81 e2 09 12 07 64 65 66 61 75 6c 74");
    const std::string fight = "12 01 31 1a 03 31 5f 31 4a 06 33 30 39 30 30 31 50 01";
    // Both requests name the same fight. The second goes on after that, and of its further content
    // just the beginning is compared.
    EXPECT_THAT(Requests(), ElementsAre("08 0b " + fight, testing::StartsWith("08 0e " + fight + " 5a")));
    // Each member is written as his id, "&", his place from 0 and "|", in the team's order and not
    // in that of the reply.
    EXPECT_EQ(UserTeamBattleDataHolder::Instance().get()->memPos, me + "&0|" + second + "&1|" + third + "&2|");

    const std::string top = "UI_BattleTeam/Round/";
    const auto name = [&](const std::string& id) { return team->Find(id)->userStaticTeam->playerName; };
    EXPECT_EQ(UiDriver::Text(top + "Red/name"), "阿福");
    EXPECT_EQ(UiDriver::Text(top + "blue/name"), "石头精");
    Picture("TeamBattleRound1");
    // The winner stays and the beaten side sends its next army. After round 1 the enemy's first is
    // dead and the player goes on; after round 2 he is dead too, so round 3 is fought by the
    // second member against the enemy's second.
    BattleDriver::Fell(ePlayerCamp::Enemy);
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    EXPECT_EQ(UiDriver::Text(top + "Red/name"), "阿福") << "he goes on";
    BattleDriver::Fell(ePlayerCamp::Me);
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    EXPECT_EQ(UiDriver::Text(top + "CurrentTimes/Label"), "第3回合");
    EXPECT_EQ(UiDriver::Text(top + "Red/name"), name(second));
    EXPECT_EQ(UiDriver::Text(top + "Red/OurTeam/one/Name"), "阿福");
    EXPECT_TRUE(UiDriver::IsShown(top + "Red/OurTeam/one/Death"));
    EXPECT_FALSE(UiDriver::IsShown(top + "Red/OurTeam/two/Death"));
    EXPECT_TRUE(UiDriver::IsShown(top + "blue/EnemyTeam/one/Death"));
    EXPECT_FALSE(UiDriver::IsShown(top + "blue/EnemyTeam/two/Death"));
    Picture("TeamBattleRound3");
}

TEST_F(TeamBattleTest, TheWinTellsWhatEachArmyHasDone)
{
    Found();
    FillTeam();
    const auto team = TBTeamItemHolder::Instance().get();
    // The second member is made a friend before the win opens, which lets the friend buttons below
    // meet three cases: oneself, a friend and a stranger.
    FriendService::FriendResponse friends;
    friends.set_requesttype(FriendService::FRIEND_LIST);
    friends.set_resulttype(FriendService::SUCCESS);
    friends.add_list()->set_userid(team->teamMembers[1]->userID);
    server.SetReply(MsgDef::MSG_FRIEND, friends);
    TeamBattleModulesData::Instance().SetModuleBossId("1", 1, team->teamID, "309001");
    TeamBattleEntry::BeginFight();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    const auto army = Battle::Current().units.GetUnitListByCamp(ePlayerCamp::Me, false);
    ASSERT_EQ(army.size(), 3u);
    // The fractions are cut off for each unit before adding: 100 + 50 + 25 = 175. Adding first
    // would give 176.8 and show 176.
    army[0]->m_DamageValue = 100;
    army[1]->m_DamageValue = 50.9f;
    army[2]->m_DamageValue = 25.9f;
    const auto& own = TeamBattleBattleViewData::Instance().OwnerArmy().front().army;
    // He joins the list after the three units have been counted, so none of them stands for him.
    // The win screen has to cope with a hero who has no data.
    own->heroList.push_back(std::make_shared<ArmyHero>()); // the server says nothing of him
    // The enemy has three armies: after the first two falls another fight begins, and the third
    // ends in the win.
    for (const char* const next : {"IN_BATTLE", "IN_BATTLE", "WIN"})
    {
        BattleDriver::Fell(ePlayerCamp::Enemy);
        ASSERT_TRUE(driver.StepUntil(next));
    }
    Requests();
    // Steps by single frames, so that the view has hardly aged when the wait ends. The times below
    // count from its opening, and a long step would shift them.
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_TeamBattleWinView); }, Frame);
    EXPECT_THAT(Requests(), ElementsAre("08 0c 12 01 31 1a 03 31 5f 31 40 01 4a 06 33 30 39 30 30 31 50 01"));

    const std::string win = "UI_TeamBattleWin/Win/";
    const std::string members = win + "HeroList/Part_TeamWin_";
    // The screen builds up in stages: after 3.1 seconds the members are still hidden, after 3.4
    // they show but the way back doesn't, and after 3.9 the rewards are read.
    StepFor(3.1f);
    EXPECT_FALSE(UiDriver::IsShown(win + "HeroList"));
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text(members + "0/detail/hurtValue"), "伤害：175");
    EXPECT_FALSE(UiDriver::IsShown(win + "ToIndex"));
    StepFor(0.5f);
    std::vector<std::pair<int32_t, int32_t>> rewards;
    for (const engine::SceneObject* const cell :
         engine::SceneObject::Find("UI_TeamBattleWin/Win/ScrollViewCenter/ItemListCenter")->Children())
    {
        const auto* const icon = cell->Get<PartItemIcon>();
        rewards.emplace_back(icon->ModelId(), icon->Count());
    }
    EXPECT_THAT(rewards, ElementsAre(std::pair(1, 2000), std::pair(801001, 1), std::pair(14, 10)));
    Picture("TeamBattleWin");

    // Clicks a member's friend button and returns the toast that follows. For the third member the
    // first click sends the request and changes the label, so the second click gets another
    // answer.
    const auto ask = [&](int32_t member)
    {
        UiDriver::Click(members + std::to_string(member) + "/friendFunc");
        return UiDriver::Text("UI_MsgTips/LblContent");
    };
    EXPECT_EQ(ask(0), "不能添加自己为好友");
    EXPECT_EQ(ask(1), "对方已经是你的好友");
    ask(2);
    EXPECT_EQ(UiDriver::Text(members + "2/friendFunc/Label"), "已申请");
    EXPECT_EQ(ask(2), "已经发送过好友申请");
    UiDriver::Click(win + "ToIndex");
    StepUntil([] { return SceneHelper::IsInMainScene(); });
}

// The team ends at the server while the player still fights, since the boss has two waves and both
// are won there. The win screen can't take its members from TBTeamItemHolder any more and must use
// what the fight has kept.
TEST_F(TeamBattleTest, TheWinShowsTheArmiesOfATeamThatHasEnded)
{
    Found();
    FillTeam();
    const std::string team = TBTeamItemHolder::Instance().get()->teamID;
    TeamBattleModulesData::Instance().SetModuleBossId("1", 1, team, "309001");
    TeamBattleEntry::BeginFight();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    AtServer(
        [](LocalServer::Player& player) // a mate wins both waves, which ends the team
        {
            localserver::WinWave(player.world, *localserver::TeamOf(player));
            localserver::WinWave(player.world, *localserver::TeamOf(player));
        });
    StepUntil([] { return TeamSize() == 0; }, Frame);
    for (const char* const next : {"IN_BATTLE", "IN_BATTLE", "WIN"})
    {
        BattleDriver::Fell(ePlayerCamp::Enemy);
        ASSERT_TRUE(driver.StepUntil(next));
    }
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_TeamBattleWinView); }, Frame);
    // 4 seconds are past the moment at which the member list appears.
    StepFor(4);
    for (const char* const member : {"0", "1", "2"})
    {
        EXPECT_TRUE(UiDriver::IsShown("UI_TeamBattleWin/Win/HeroList/Part_TeamWin_" + std::string(member) +
                                      "/detail/hurtValue"));
    }
}

TEST_F(TeamBattleTest, WhoAcceptsTwiceIsLedIntoHisTeam)
{
    Found();
    const std::string team = TBTeamItemHolder::Instance().get()->teamID;
    // No team has this id, so the answer is a toast and the room stays closed. The own team's id
    // opens the room although the player is in it already.
    NetMsg_TeamBatlle::SendInviteMsg("1_99", "1");
    StepUntil([] { return UiDriver::IsShown("UI_MsgTips/LblContent"); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "队伍已经解散");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_TeamBattleTeamView));
    NetMsg_TeamBatlle::SendInviteMsg(team, "1");
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_TeamBattleTeamView); });
}

// The server refuses the friend list, and the view must open all the same instead of waiting for
// it.
TEST_F(TeamBattleTest, TheWinOpensWithoutTheFriendsToo)
{
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_FRIEND});
    TeamBattleWinLogic::Show();
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_TeamBattleWinView); });
    log.Clear(); // the refusal
}

TEST_F(TeamBattleTest, ChallengesHaveTheirPrice)
{
    const TeamBattleCostCfgHelper& prices = TeamBattleCostCfgHelper::Instance();
    int32_t usual = 0;
    // Two bought challenges on top of the usual 3 make 5; the usual number comes back through the
    // pointer.
    EXPECT_EQ(prices.GetTotalChallengeTimes("1", 2, &usual), 5);
    EXPECT_EQ(usual, 3);
    // For "8" both numbers are 0. The pointer is written here too, otherwise the 3 from the call
    // before would remain.
    EXPECT_EQ(prices.GetTotalChallengeTimes("8", 0, &usual), 0);
    EXPECT_EQ(usual, 0);
    const auto price = prices.GetCostInfo("1", 3);
    ASSERT_TRUE(price);
    EXPECT_EQ(price->cost.itemID, 2);
    EXPECT_EQ(price->cost.itemNum, 100);
    EXPECT_EQ(price->name, "元宝");
    // Five purchases have a price, so the sixth gives null, and callers have to check for that.
    EXPECT_FALSE(prices.GetCostInfo("1", 6));
    // The table is shared and outlasts this test, so the cost is put back below. The check in
    // between is an EXPECT, which goes on after a failure and can't skip that.
    auto& row = const_cast<TeamBattleCostCfg&>(*prices.GetCfg("1_3"));
    const std::string cost = std::exchange(row.cost, "");
    EXPECT_FALSE(prices.GetCostInfo("1", 3));
    row.cost = cost;
    EXPECT_EQ(TBMonsterCombinationCfgHelper::Instance().GetTotalWave("309001"), 2);
    EXPECT_EQ(TBMonsterCombinationCfgHelper::Instance().GetTotalWave("309"), 0);
}
