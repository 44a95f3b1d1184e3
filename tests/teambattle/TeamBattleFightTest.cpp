/*
 * The test sets up a team battle in its second round, opens the fight screen over it and checks
 * what is shown and what is sent to the server. The view data, the server's prepared replies and
 * the advanced team and wave indices must be in place before ShowScreenOf, since the screen is
 * checked right after it. The later steps work on that one screen: friend requests from the
 * portraits first, then the message that follows an interrupted battle.
 */
#include "battle/BattleEvents.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfg.h"
#include "lineup/ArmyInfo.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "support/HudFight.h"
#include "support/ReplacedMethods.h"
#include "teambattle/TeamBattleBattleViewData.h"
#include "teambattle/TeamBattleFightView.h"
#include "teambattle/TeamBattleModulesData.h"

class TeamBattleFightTest : public HudFight
{
};

TEST_F(TeamBattleFightTest, ShowsWhoIsNext)
{
    // Builds one team member with just a name, a portrait, an id and level 20. The id matters
    // later, because it decides whether a member is already a friend.
    const auto army = [](const std::string& id, const std::string& name)
    {
        const auto member = std::make_shared<ArmyInfo>();
        member->playerName = name;
        member->playerHeadImage = "head_1_1";
        member->player = std::make_shared<ArmyHero>();
        member->player->roleBaseInfo = std::make_shared<RoleBaseInfo>();
        member->player->roleBaseInfo->id = id;
        member->player->roleBaseInfo->level = 20;
        return TeamBattleBattleViewData::OwnArmy{member};
    };
    const std::string me = Player().UUID();
    const auto wave = BattleHelper::Instance().GetCfg("110101_1");
    auto& data = TeamBattleBattleViewData::Instance();
    // The order is the order of fighting: the second army and the second monster are up once both
    // indices have been moved on by one.
    data.SetViewData({army(me, "阿福"), army("u2", "小倩"), army("u3", "阿宁")},
                     {{.monsterName = "石头人", .imageName = "Head/head_201001", .monsterLevel = 9, .battleInfo = wave},
                      {.monsterName = "狐妖", .imageName = "Head/head_202001", .monsterLevel = 12}});
    FriendService::FriendResponse friends;
    friends.set_requesttype(FriendService::FRIEND_LIST);
    friends.set_resulttype(FriendService::SUCCESS);
    // Of the three members only "u2" is in the friend list, so a request to him must not go out,
    // while one to "u3" must.
    FriendService::FriendInfo& known = *friends.add_list();
    known.set_userid("u2");
    server.SetReply(MsgDef::MSG_FRIEND, friends);
    teamBattle::TeamBattleRspMsg done;
    done.set_rsttype(teamBattle::SUCCESS);
    server.SetReply(MsgDef::MSG_TEAM_BATTLE, done);

    Fight(110101);
    Battle& battle = Battle::Current();
    ASSERT_EQ(battle.teams.GetOurTeamIndex(), 1);
    // Both monsters' units are noted as dead before the wave index moves on, as after a first
    // round that was won.
    for (const char* const monster : {"3010011", "3020011"})
    {
        data.AddDeadEnermy(monster);
    }
    battle.waves.IncrementMonsterTeamIndex();
    battle.teams.IncrementOurTeamIndex();
    ReplacedMethods replaced;
    int32_t heard = 0;
    // The replacements just count. Each of the two methods has to be called once, and the native
    // screen must still appear.
    for (const char* const method : {"ShowView", "SetBatteViewData"})
    {
        replaced.Add("TeamBattleFightLogic", method, [&] { ++heard; });
    }
    ShowScreenOf(CopyType::COPY_TEAM_BATTLE);
    EXPECT_EQ(heard, 2) << "scripts hear of it, and the screen comes all the same";
    const std::string top = "UI_BattleTeam/Round/";
    const std::string team = top + "Red/OurTeam/";
    // Our index went from 1 to 2, so the second member stands in front and the first and third
    // fill the two side places. Of the two monsters one is left for the side, marked as dead, and
    // its second place stays empty.
    EXPECT_EQ(UiDriver::Text(top + "Red/name"), "小倩");
    EXPECT_EQ(UiDriver::Text(team + "one/Name"), "阿福");
    EXPECT_EQ(UiDriver::Text(team + "two/Name"), "阿宁");
    EXPECT_EQ(UiDriver::Text(top + "blue/Head/Name"), "狐妖");
    EXPECT_TRUE(UiDriver::IsShown(top + "blue/EnemyTeam/one/Death"));
    EXPECT_FALSE(UiDriver::IsShown(top + "blue/EnemyTeam/two/Icon"));

    // Clicks wait until the waiting screen has gone, which would otherwise still lie over the
    // fight screen after a request.
    const auto click = [&](const std::string& path)
    {
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); }); // the server answers
        UiDriver::Click(path);
    };
    click(team + "two/Icon");
    Picture("TeamBattle");
    click(team + "two/friendFunc");
    StepUntil([&] { return Sent(MsgDef::MSG_FRIEND) == "08 09 12 02 75 33"; });
    EXPECT_FALSE(UiDriver::IsShown(team + "two/friendFunc"));
    // The button hides after the request. A second click on the portrait brings it back with a
    // label saying that the request was made, and the view keeps one entry for it.
    click(team + "two/Icon");
    EXPECT_EQ(UiDriver::Text(team + "two/friendFunc/Label"), "已申请");
    EXPECT_EQ(Views().GetView<TeamBattleFightView>()->GetCurInviteState().size(), 1u);
    click(top + "Red/Head/icon");
    click(top + "Red/Head/friendFunc");
    // Nothing can be awaited when no request is expected, so a fixed time passes. The last friend
    // message must still be the one for "u3".
    StepFor(0.5f);
    EXPECT_EQ(Sent(MsgDef::MSG_FRIEND), "08 09 12 02 75 33") << "a friend already";

    // These values have to be set before the event is raised. An interrupt for another copy type
    // sends nothing; the one for the team battle does.
    TeamBattleModulesData::Instance().SetModuleBossId("2", 4, "t1", "m3");
    UIEventMgr::Raise(BattleEvent::INTERRUPT_BATTLE, CopyType::COPY_TYPE_ELITE);
    StepFor(0.2f);
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "");
    UIEventMgr::Raise(BattleEvent::INTERRUPT_BATTLE, CopyType::COPY_TEAM_BATTLE);
    StepUntil([&] { return !Sent(MsgDef::MSG_TEAM_BATTLE).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 0c 12 01 32 1a 02 74 31 40 00 4a 02 6d 33 50 04");
}
