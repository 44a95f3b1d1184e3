/*
 * Checks the entry window of the secret realms, whose tiles show a realm's state, its walking
 * defenders and the ways to open, collect or search for one. Most tests change the local server's
 * state, wait until the client has it, open the window and then read texts and visibility by the
 * path of the scene objects. Game time is moved with PassTime, while animations run on the seconds
 * given to StepFor, so the order and length of these steps matter. One test works without realms
 * on a server and syncs its records directly.
 */
#include "engine/scene/SceneObject.h"
#include "engine/ui/EventListener.h"
#include "guild/secretrealm/GroupSecretEntryLogic.h"
#include "guild/secretrealm/GroupSecretEntryView.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "secretrealm/RealmTest.h"
#include "support/UiDriver.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

class RealmEntryTest : public RealmTest
{
protected:
    // Waits for the window and then for the requests still under way, so that late answers don't
    // redraw the tiles in the middle of a test.
    static void Enter()
    {
        GroupSecretEntryLogic::Show();
        StepUntil([] { return IsShown("UI_GroupSecretEntry"); });
        AwaitAnswers();
    }
    // Positions count from 1 as the player sees them, the scene objects from 0: Tile(1, "Title")
    // is "Part_InvitationItems0/Scroll View/Title".
    static std::string Tile(int32_t position, const std::string& part)
    {
        return "Part_InvitationItems" + std::to_string(position - 1) + "/Scroll View/" + part;
    }
};

TEST_F(RealmEntryTest, TilesTellHowTheRealmsGetOn)
{
    OpenRealm();
    AtServer(
        [](LocalServer::Player& player)
        {
            player.records.Change(DataSyn::USER_DATA, player.id)["vip"] = 0;
            player.world.Settle();
            Privilege::AllPrivilege all;
            // Two tiles are granted at V5, while the player is at VIP 0. The first two can then be
            // used, and the third and fourth name VIP5 as what opens them.
            Privilege::PrivilegeValue& tiles = *all.mutable_group()->add_kv();
            tiles.set_name("mysteryChallengeCount");
            tiles.set_value("2");
            tiles.set_chargetype("V5");
            player.Push(MsgDef::MSG_PRIVILEGE, all);
        });
    StepUntil([] { return Player().Vip() == 0; });
    // Ten minutes on, the tile has 00:20:01 left. It counts down by itself, as the 1.1 seconds
    // below take it to 00:20:00 without another record.
    PassTime(10 * 60);
    Enter();
    EXPECT_EQ(Text(Tile(1, "Title")), "小金矿（1号位）");
    EXPECT_EQ(Text(Tile(1, "Tips")), "00:20:01");
    StepFor(1.1f);
    EXPECT_EQ(Text(Tile(1, "Tips")), "00:20:00");
    EXPECT_EQ(Text(Tile(2, "Tips")), "点击寻找秘境");
    EXPECT_EQ(Text(Tile(3, "Tips")), "VIP5开启");
    EXPECT_EQ(Text(Tile(4, "Tips")), "VIP5开启");
    Picture("SecretRealmEntry");
    Click(Tile(4, "NotOpen"));
    EXPECT_EQ(Text("UI_MsgTips"), "VIP5开启");
    // The tip has to go, because further down its absence shows that the reward was asked for only
    // once.
    Views().CloseView(ViewID::MsgTips);

    PassTime(20 * 60);
    StepFor(0.1f);
    // The time is up now, and redrawing the tiles brings out the button to collect.
    GroupSecretEntryLogic::UpdateViewDataAndFire();
    StepUntil([] { return IsShown(Tile(1, "Receive")); });
    Picture("SecretRealmFinished");
    UiDriver::Click(Tile(1, "Receive"));
    // A second tap before the answer is here must not collect again, which would end in a tip.
    UiDriver::ClickAgain();
    StepUntil([] { return IsShown("UI_RewardInfo"); });
    AwaitAnswers();
    EXPECT_FALSE(IsShown("UI_MsgTips")) << "collected once";
    StepFor(2);
    Click("UI_RewardInfo/BtnReward");
    StepUntil([] { return IsShown(Tile(1, "Explore")); });
}

TEST_F(RealmEntryTest, TheOwnersHeadFallsIntoANewRealm)
{
    Enter();
    // Each button leads to the window that holds the next one: the tile, the kind of realm, its
    // duration, the team. The half second lets that window open first.
    for (const std::string& button :
         {Tile(2, "Explore"), std::string("UI_GroupSecretRes/offset/TagRes/btn_liandan"),
          std::string("UI_GroupSecretRes/offset/TagTime/btn_one"), std::string("SingleTeamOperate/FuncKey")})
    {
        Click(button);
        StepFor(0.5f);
    }
    Click("UI_MsgBox/offset/RightButton"); // he defends it alone
    StepUntil([] { return IsShown("UI_GroupSecretMain"); });
    AwaitAnswers();
    const engine::SceneObject* const head =
        UiDriver::Find("UI_GroupSecretMain/offset/TagViews/TagDefen/MidPoint/Part_GroupSecretDropHead(Clone)/"
                       "SpriteBack/PointMid");
    // There was no StepFor since the screen appeared, so the head must still be above its resting
    // height of 0.
    EXPECT_GT(head->LocalPosition().y, 0) << "no time has passed";
}

TEST_F(RealmEntryTest, ATeamWalksAndOpensAChest)
{
    OpenRealm();
    Enter();
    const std::string team = Tile(1, "InExploration/HeadTable");
    const std::string chest = Tile(1, "InExploration/Sprite");
    const engine::SceneObject& ground = *UiDriver::Find(Tile(1, "Background/Bgs"));
    // A single defender doesn't stand at the place of his number but in the middle, which is
    // Hero_02.
    EXPECT_TRUE(IsShown(team + "/Hero_02")) << "alone in the middle";
    EXPECT_FALSE(IsShown(team + "/Hero_01"));
    // The team seems to walk because the ground moves left under it. After 9.5 seconds there is no
    // chest yet, after 10.5 there is, and the ground stands still at 12.1. By 14.1 the chest is
    // gone and the walk goes on.
    StepFor(9.5f);
    EXPECT_LT(ground.LocalPosition().x, -100);
    EXPECT_FALSE(IsShown(chest));
    StepFor(1);
    EXPECT_TRUE(IsShown(chest));
    const float stop = ground.LocalPosition().x;
    StepFor(1.6f);
    Picture("SecretRealmChest");
    EXPECT_EQ(ground.LocalPosition().x, stop);
    StepFor(2);
    EXPECT_FALSE(IsShown(chest));
    EXPECT_LT(ground.LocalPosition().x, stop);

    // The scene repeats: another 9.5 seconds bring the next chest. The tiles are then redrawn
    // while it is shown, and this must also drop whatever the old scene still had to do.
    StepFor(9.5f);
    EXPECT_TRUE(IsShown(chest));
    GroupSecretEntryLogic::UpdateViewDataAndFire();
    AwaitAnswers();
    EXPECT_FALSE(IsShown(chest)) << "the tile was drawn anew";
    StepFor(4);
    EXPECT_FALSE(IsShown(chest)) << "and it doesn't come back";
}

TEST_F(PlayerTest, TilesShowTheirOwnDefenders)
{
    Sync({{DataSyn::USER_DATA, R"({"userId":"me","vip":10})"}, Base("me", 100001, 60)});
    SetPrivileges(10);
    // Syncs a realm for one tile together with its team. For tile 2 and the places 1 and 3 the
    // realm is r2 with cfgId 2 * 3 - 2 = 4, and the map gets the entries "1" and "3" with a comma
    // between them. Doubled braces stand for single ones in the formatted text.
    const auto put = [](int32_t tile, const std::vector<int32_t>& places)
    {
        std::string team;
        for (const int32_t place : places)
        {
            team += FormatText(R"({0}"{1}":{{"index":{1},"teamInfo":{{"headImageId":"head_1_1"}}}})",
                               team.empty() ? "" : ",", place);
        }
        Sync({{DataSyn::SECRETAREA_BASE_INFO,
               FormatText(R"({{"id":"r{0}","cfgId":{1},"myIndex":1,"mainPos":{0},"creatTime":{2}}})", tile,
                          tile * 3 - 2, TimeUtil::GetServerTime()),
               1, DataSyn::ADD_SINGLE},
              {DataSyn::SECRETAREA_DEFEND_TEAM_INFO, FormatText(R"({{"id":"r{0}","map":{{{1}}}}})", tile, team), 1,
               DataSyn::ADD_SINGLE}});
    };
    // Joins the numbers of the walkers that are visible on a tile, so places 1 and 3 give "13" and
    // an empty tile gives an empty text.
    const auto walkers = [](int32_t tile)
    {
        std::string shown;
        for (const char* const place : {"1", "2", "3"})
        {
            const std::string walker = "/Scroll View/InExploration/HeadTable/Hero_0";
            shown += IsShown(FormatText("Part_InvitationItems{0}{1}{2}", tile - 1, walker, place)) ? place : "";
        }
        return shown;
    };
    put(1, {1, 2, 3});
    put(2, {1, 3});
    put(3, {3});
    auto* const entry = UIManager::Instance().ShowView<GroupSecretEntryView>();
    StepFor(0.5f);
    EXPECT_EQ(walkers(1), "123");
    EXPECT_EQ(walkers(2), "13");
    // The defender has the place 3 but is alone, so the middle walker shows him.
    EXPECT_EQ(walkers(3), "2") << "in the middle";
    engine::EventListener& keys =
        engine::EventListener::Get(*UiDriver::Find("UI_GroupSecretEntry/offset/Base/icon_fire"));
    keys.onPress(*keys.Owner(), true);
    StepFor(0.1f);
    Picture("SecretRealmTeams");
    put(1, {1, 2});
    entry->UpdateView();
    // With one defender fewer, the walker drawn for him before has to be hidden again. UpdateView
    // does this at once, without a step in between.
    EXPECT_EQ(walkers(1), "12");
}

TEST_F(RealmEntryTest, ASearchCostsCoinsAndEndsWhateverItBrings)
{
    const std::string plunder = "UI_GroupSecretEntry/offset/bottom/btn_plunder";
    const std::string blocker = "Fx_Forge_Magnifying/Sprite";
    // Leaves 99 coins whatever the player had, one short of the 100 that a search costs.
    AtServer([](LocalServer::Player& player) { player.Pay(1, player.Amount(1) - 99); });
    StepUntil([] { return Player().Coin() == 99; });
    Enter();
    Click(plunder);
    StepFor(0.3f);
    EXPECT_EQ(Text("UI_MsgBox/offset/content"), Text(TextKey::AskToUseGoldHand));
    Click("UI_MsgBox/offset/LeftButton");
    StepFor(3);
    // The offer was declined, and even after the 3 seconds of a search no request may go out.
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_SECRET_MATCH), "");

    AtServer([](LocalServer::Player& player) { player.Give(1, 1); });
    StepUntil([] { return Player().Coin() == 100; });
    // Has the server refuse a search. The later search gets its answer, so the refusal holds for
    // one request.
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_GROUP_SECRET_MATCH});
    Click(plunder);
    StepFor(1.5f);
    Picture("SecretRealmEntrySearch");
    EXPECT_TRUE(IsShown(blocker));
    EXPECT_TRUE(IsShown(Tile(2, "mask")));
    // Together with the 1.5 seconds above this makes 2.3, and nothing has been sent. The request
    // follows once 3 seconds are over.
    StepFor(0.8f);
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_SECRET_MATCH), "") << "not for 3 seconds";
    StepFor(1);
    StepUntil([&] { return SentForPlunder() == "reqType: 1"; });
    AwaitAnswers();
    StepFor(2);
    // The refusal has to end the animation as well, or the blocker would go on covering the
    // buttons.
    EXPECT_FALSE(IsShown(blocker));
    Views().CloseView(ViewID::MsgTips);
    Click(Tile(2, "Explore"));
    StepFor(0.3f);
    EXPECT_TRUE(IsShown("UI_GroupSecretRes")) << "all buttons work again";
    Click("UI_GroupSecretRes/offset/TagRes/Btn_Close");
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);

    Click(plunder);
    StepFor(3.2f);
    StepUntil([] { return IsShown("UI_GroupSecretEnermy"); });
    // The 100 coins are spent now. They were all still there for this search, so the refused one
    // cost nothing.
    EXPECT_EQ(Player().Coin(), 0);
    Click("UI_GroupSecretEnermy/offset/Base/Btn_Close");
    AwaitAnswers();
    StepFor(0.5f);
    EXPECT_FALSE(IsShown(blocker)) << "it ended with the screen";
    // No coins are left and half a second is far less than a search takes: the realm found before
    // is simply opened again.
    Click(plunder);
    StepFor(0.5f);
    EXPECT_TRUE(IsShown("UI_GroupSecretEnermy")) << "as long as it can be plundered it costs nothing";
}
