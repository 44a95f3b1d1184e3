/*
 * Plays the world boss from the city through the lobby and the battle to the result and back,
 * against the local server. The fixture's helpers form a chain: EnterLobby goes through the main
 * window, EnterFight adds the wait for the boss to become open to attack, and Begin sends the
 * line-up into battle. Server and client each hold part of the state, so a test moves the clock or
 * changes the server and then steps until the client shows the effect. Faults at the server delay
 * or refuse a reply where the order of messages matters, while some tests feed records to the
 * client alone.
 */
#include "battle/Battle.h"
#include "battle/BattleEnums.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfg.h"
#include "chat/text/HyperLinkFactory.h"
#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "items/links/IHyperLink.h"
#include "localserver/World.h"
#include "localserver/services/Chat.h"
#include "maincity/FixLayerMgr.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"
#include "util/CodeText.h"
#include "util/GameTypes.h"
#include "util/TimeUtil.h"
#include "worldboss/WBBattleReadyView.h"
#include "worldboss/WBBattleReadyViewLogic.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBEmbattleLogic.h"
#include "worldboss/WBFightEndView.h"
#include "worldboss/WBMainView.h"
#include "worldboss/WBMainViewLogic.h"
#include "worldboss/WBReAliveView.h"

#include <fmt/format.h>

using engine::SceneObject;
using InterLayer::LoadSceneLogic;

namespace
{

/// From the city to the boss and back.
class WorldBossAtServerTest : public ServerTest
{
protected:
    // Steps by Frame, so that a view which shows for a short time is noticed.
    static void See(ViewID view)
    {
        StepUntil([view] { return Views().IsOnShowing(view); }, Frame);
    }
    // The window and the scene come separately, so both are awaited. The last step is longer than
    // a second, which gives whatever runs once a second its turn.
    void SeeLobby() const
    {
        StepUntil([] { return UiDriver::IsShown("UI_WBBattleReady") && LoadSceneLogic::Loading().empty(); }, Frame);
        PassTime();
        StepFor(1.1f);
    }
    // The scene's name alone is not enough: it may be active while loading still goes on, and
    // clicks would come too early.
    static void SeeCity()
    {
        StepUntil([] { return engine::Scene::ActiveName() == "MainCitynew" && LoadSceneLogic::Loading().empty(); },
                  Frame);
    }
    // Takes the player's way through the main window instead of loading the lobby directly. The
    // way back depends on it: after the fight this window opens again.
    void EnterLobby() const
    {
        ShowMainScreen();
        WBMainViewLogic::showView();
        See(WBMainView::Id);
        StepFor(0.5f);
        UiDriver::Click("UI_WBMain/offset/Fight");
        SeeLobby();
    }
    // Ends in the lobby with the boss open to attack, not in battle; Begin does the rest.
    void EnterFight() const
    {
        EnterLobby();
        PassTime(20);
        // Moving the clock is not sufficient, as the new state has to reach the client first.
        StepUntil([] { return WBDataHolder::Instance().isFightState(); }, Frame);
        StepFor(1);
    }
    // Needs the fight state, for before it a click on the boss gives just a tip. It returns right
    // after the start button, without waiting for the battle, so a caller can also watch a refused
    // start or the loading.
    static void Begin()
    {
        UiDriver::Click("Boss/309001");
        See(ViewID::EmbattleView);
        StepFor(1);
        UiDriver::Click("SingleTeamOperate/AutoEmbattle");
        UiDriver::Click("SingleTeamOperate/FuncKey");
    }
};

} // namespace

// Proves that the ranking travels in the reply to the window's own request and not in what the
// server sends unasked.
TEST_F(WorldBossAtServerTest, TheOpenWindowGetsTheRankingWithTheReply)
{
    ShowMainScreen();
    WBMainViewLogic::showView();
    See(WBMainView::Id);
    // Keeps back the reply to the next world boss request until ReleaseHeld.
    server.Add({.kind = localserver::Fault::Kind::Hold, .command = MsgDef::MSG_WORLD_BOSS});
    PassTime(25);
    // The fault leaves the world's list when a request meets it, so an empty list means that the
    // request has arrived and its reply is being held.
    const auto isAsked = [this]
    {
        bool isHeld = false;
        server.Run([&](LocalServer::World& world) { isHeld = world.faults.empty(); });
        return isHeld;
    };
    StepFor(1.1f); // it asks once
    StepUntil(isAsked);
    const int64_t gold = Player().Gold();
    // The piece of gold is a marker: it is sent after the request came in, and once it shows at
    // the client, a ranking sent unasked before it would be there as well.
    AtServer([](LocalServer::Player& player) { player.Give(static_cast<int32_t>(eSpecialItemId::Gold), 1); });
    StepUntil([&] { return Player().Gold() > gold; }); // all that the server tells by itself has come
    const auto isRanked = [] { return !WBRankInfoHolder::Instance().Get()->rankList.empty(); };
    EXPECT_FALSE(isRanked());
    server.ReleaseHeld();
    StepUntil(isRanked);
}

// Links to another boss or to a team, clicked in the lobby, end in a tip and open nothing.
TEST_F(WorldBossAtServerTest, InvitationsElsewhereHaveToWait)
{
    EnterLobby();
    for (const auto type : {ChatService::RandomBoss, ChatService::Team})
    {
        HyperLinkFactory::GetHyperLinkHandler(type)->OnClickHandler("b1", "");
        StepFor(0.5f);
        EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "备战区内不能查看") << type;
        // Gives the first tip time to go, so that the text read for the second kind is its own.
        StepFor(4);
    }
    EXPECT_FALSE(Views().IsOnShowing(ViewID::RBMainView));
}

// Without automatic fighting a newcomer's line-up holds one unit and he has to arrange the rest
// himself; switching it on fills the line-up.
TEST_F(WorldBossAtServerTest, ANewcomerArrangesHisLineupUnlessItFightsByItself)
{
    EnterFight();
    const auto lineup = [] { return WBEmbattleLogic::Instance().RevertBattleFormation().size(); };
    EXPECT_EQ(lineup(), 1u);
    WBBattleReadyViewLogic::Instance().SetAutoFight();
    StepUntil([] { return WBBattleReadyViewLogic::Instance().IsAutoFight(); });
    EXPECT_GT(lineup(), 1u) << "that of the campaign";
}

// One long visit in the order a player lives it: waiting, the start, buying a bonus, the battle,
// the boss leaving, the result and the way home. Each part relies on the state that the one before
// has left.
TEST_F(WorldBossAtServerTest, HeIsFoughtFromTheLobbyUntilHeLeaves)
{
    EnterLobby();
    Picture("WorldBossLobby");
    EXPECT_TRUE(UiDriver::IsShown("Boss/AirWall"));
    EXPECT_TRUE(UiDriver::IsShown("UI_WBBattleReady/offset/Begin"));
    // What the player says in the world channel has to appear over the figures in the lobby as
    // well.
    AtServer([](LocalServer::Player& player) { localserver::Say(player, ChatService::CHANNEL_WORLD, "我来了！"); });
    StepUntil([] { return UiDriver::IsShown("UnitUIs/Part_PopSayUIItem(Clone)"); });
    // The wall is still up, so the click may not open the line-up.
    UiDriver::Click("Boss/309001");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "现在不能挑战首领");

    PassTime(35); // the phone slept while it began
    StepUntil([] { return WBDataHolder::Instance().isFightState(); }, Frame);
    StepFor(2);
    EXPECT_FALSE(UiDriver::IsShown("Boss/AirWall"));
    EXPECT_FALSE(UiDriver::IsShown("UI_WBBattleReady/offset/Begin"));
    Picture("WorldBossLobbyFight");

    UiDriver::Click("UI_WBBattleReady/offset/Inspire");
    StepFor(0.5f);
    UiDriver::Click("UI_WBInspire/offset/Gold/Buy");
    StepUntil([] { return UiDriver::Text("UI_WBInspire/offset/BuffLabel") == "攻击提升5%"; });
    UiDriver::ClickAgain();
    // A second purchase would need its answer to show in the label, so the answers are awaited
    // before the count is read. One purchase takes the ten down to nine.
    AwaitAnswers();
    EXPECT_EQ(UiDriver::Text("UI_WBInspire/offset/InspireLabel"), "鼓舞次数：9/10") << "a double tap pays once";
    Picture("WorldBossInspire");
    UiDriver::Click("UI_WBInspire/offset/CloseBtn");
    StepFor(0.5f);

    Begin();
    See(ViewID::UI_Battle_WorldBoss);
    StepFor(10);
    Picture("WorldBossBattle");
    EXPECT_NE(UiDriver::Text("UI_BattleWorldBoss/damage/num"), "0");
    // Fifteen minutes at once carry the clock past the boss's stay while the battle is running.
    PassTime(15 * 60);
    See(ViewID::UI_BattleTip);
    Picture("WorldBossGone");
    // The result has to wait behind the tip: it is absent at first and there 2.1 seconds later.
    EXPECT_FALSE(Views().IsOnShowing(WBFightEndView::Id));
    StepFor(2.1f);
    EXPECT_TRUE(Views().IsOnShowing(WBFightEndView::Id));
    StepFor(4);
    Picture("WorldBossResult");
    UiDriver::Click("UI_WBFightEnd/Win/hurtValuButton");
    StepFor(1);
    Picture("WorldBossHurtInfo");
    UiDriver::Click("CloseBtn");
    StepFor(0.5f);
    UiDriver::Click("UI_WBFightEnd/Win/ToIndex");
    SeeCity();
    See(WBMainView::Id); // from which he went to the lobby
}

// The player deals the last blow himself, and the result counts down to the next step until he
// opens the statistics.
TEST_F(WorldBossAtServerTest, TheFinalBlowEndsTheFight)
{
    EnterFight();
    Begin();
    See(ViewID::UI_Battle_WorldBoss);
    // Makes the result go on by itself; the check of its button below needs that count.
    WBBattleReadyViewLogic::Instance().SetAutoFight();
    StepFor(8);
    Battle& battle = Battle::Current();
    // Books the damage directly in the statistics, enough to finish the boss, which spares the
    // test a long battle.
    battle.campDamage.AddDamageData(*battle.units.GetPlayerList().front(), 20'000'000);
    See(ViewID::UI_BattleTip);
    Picture("WorldBossFinalBlow");
    EXPECT_EQ(WBDataHolder::Instance().Get()->lastFightInfo->userName, "阿福");
    See(WBFightEndView::Id);
    StepFor(6);
    EXPECT_NE(UiDriver::Text("UI_WBFightEnd/Win/ToIndex/Label"), Text(TextKey::NextStep)) << "it counts";
    UiDriver::Click("UI_WBFightEnd/Win/hurtValuButton");
    // Long enough for the button's count to run out had it gone on behind the statistics.
    StepFor(12);
    EXPECT_EQ(LoadSceneLogic::Loading(), "") << "nobody is led away from the statistics";
    UiDriver::Click("CloseBtn");
    StepFor(0.5f);
    // The bare label, without a number, shows that the count does not resume after the statistics
    // are closed.
    EXPECT_EQ(UiDriver::Text("UI_WBFightEnd/Win/ToIndex/Label"), Text(TextKey::NextStep));
    UiDriver::Click("UI_WBFightEnd/Win/ToIndex");
    SeeCity();
}

// After the two clicks at the start nobody touches the screen until the second line-up; the views
// in between have to follow one another by themselves.
TEST_F(WorldBossAtServerTest, WhoFightsByHimselfRevivesByHimself)
{
    // The tool bar and the small chat, looked for during the revival, belong to this layer.
    FixLayer::FixLayerMgr::InitMgr();
    EnterFight();
    UiDriver::Click("UI_WBBattleReady/offset/AutoFight");
    StepUntil([] { return WBBattleReadyViewLogic::Instance().IsAutoFight(); });
    StepFor(1.1f);
    EXPECT_EQ(UiDriver::Text("UI_WBBattleReady/offset/AutoBattleSelect/Label"), "(9)");
    UiDriver::Click("UI_WBBattleReady/offset/AutoBattleSelect/Select");
    StepFor(1);
    Picture("WorldBossAutomatic");
    // About two seconds have passed: two counts of ten make 20, less 2 is 18. The first count
    // alone would read 8.
    EXPECT_EQ(UiDriver::Text("UI_WBBattleReady/offset/AutoBattleSelect/Label"), "(18)") << "both counts";

    See(ViewID::EmbattleView);
    StepFor(1.1f);
    EXPECT_EQ(UiDriver::Text("SingleTeamOperate/FuncKey"), "开始战斗(9)");
    See(ViewID::UI_Battle_WorldBoss);
    See(WBFightEndView::Id);
    PassTime();
    See(WBReAliveView::Id);
    StepFor(1.5f);
    Picture("WorldBossRevival");
    EXPECT_TRUE(UiDriver::IsShown("UI_FixLayer/PART_ToolsBar") && UiDriver::IsShown("UI_FixLayer/MinChatView"));
    // The boss can still be fought, but the wall is back for him who has fallen.
    EXPECT_TRUE(UiDriver::IsShown("Boss/AirWall"));
    // Read before the automatic payment, which the next wait recognises by the difference of 10.
    const int64_t gold = Player().Gold();
    StepUntil([&] { return Player().Gold() == gold - 10; }, Frame);
    StepUntil([] { return !Views().IsOnShowing(WBReAliveView::Id); });
    See(ViewID::EmbattleView);

    // Has to come before the line-up's own count starts another fight.
    UiDriver::Click("FanHui");
    StepFor(1);
    EXPECT_FALSE(WBBattleReadyViewLogic::Instance().IsAutoFight()) << "he has thought better of it";
    UiDriver::Click("UI_WBBattleReady/offset/CloseBtn");
    SeeCity();
}

// Lets the player fall twice, first with a window opened from the lobby and then with one that
// covers the revival.
TEST_F(WorldBossAtServerTest, OnlyTheDeadSeeTheRevival)
{
    EnterFight();
    // Writes the fall into the client's records alone: the boss's present version and an end 4.5
    // seconds ahead. Both are needed, since a fall to another version does not count. About four
    // seconds remain on return.
    const auto fall = []
    {
        Sync({{DataSyn::WB_USER_DATA,
               fmt::format(R"({{"userId":"{}","bossVersion":{},"fightCdTime":{}}})", Player().UUID(),
                           WBDataHolder::Instance().Get()->version, TimeUtil::GetServerTime() + 4'500)}});
        WBReAliveLogic::Instance().checkReAlive();
        See(WBReAliveView::Id);
        StepFor(0.5f);
    };
    fall();
    UiDriver::Click("UI_WBBattleReady/offset/Inspire");
    StepUntil([] { return !Views().IsOnShowing(WBReAliveView::Id); }, Frame);
    UiDriver::Click("UI_WBInspire/offset/CloseBtn");
    StepFor(0.5f);
    // Closing the window that lay over the lobby may not bring back a revival that is already
    // gone.
    EXPECT_FALSE(Views().IsOnShowing(WBReAliveView::Id)) << "he lives";

    fall();
    // No time is stepped between here and the view's return, so the 4.5 seconds cannot run out and
    // closing must show it again.
    Views().ShowView(ViewID::Vip);
    EXPECT_FALSE(Views().IsOnShowing(WBReAliveView::Id));
    Views().CloseView(ViewID::Vip);
    EXPECT_TRUE(Views().IsOnShowing(WBReAliveView::Id));
    StepUntil([] { return !Views().IsOnShowing(WBReAliveView::Id); }, Frame);
    UiDriver::Click("UI_WBBattleReady/offset/CloseBtn");
    SeeCity();
}

// News of the boss's end comes at four moments: after a refused start, during loading, and back in
// the city, with the one that came during loading settling the fight late. The counter tells how
// often a fight was settled.
TEST_F(WorldBossAtServerTest, NewsOfHisEndOnlySettleTheFightWithHim)
{
    int32_t settled = 0;
    const RemovalAction listener =
        UIEventMgr::Register(BattleEnums::eBattleStatus::ImmedSettle, [&settled] { ++settled; });
    // Hands the news to the client as a synced record, so the test chooses the exact moment.
    const auto tell = [](const char* news) { Sync({{DataSyn::WB_Broatcast, news}}); };
    EnterFight();
    // Turns down the next world boss request, which is the one that Begin sends.
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_WORLD_BOSS});
    Begin();
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    StepFor(1);
    tell(R"({"bossLeave":true})");
    EXPECT_EQ(settled, 0) << "no fight has begun";
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1) << "the refusal";

    // Closes message boxes until none is left, as they would lie over the start button.
    while (Views().IsOnShowing(ViewID::UIMsgBox))
    {
        UiDriver::Click("MiddleButton");
        StepFor(0.5f);
    }
    // The line-up is still open after the refusal, and the fault is used up, so the same button
    // now succeeds.
    UiDriver::Click("SingleTeamOperate/FuncKey");
    // The battle's level type is set before its screen appears, which marks the time of loading.
    StepUntil([] { return Battle::Current().info.LevelType == CopyType::COPY_TYPE_WORLDBOSS; });
    tell(R"({"killBossRole":"resident1_1","killBossRoleName":"哪吒"})");
    EXPECT_EQ(settled, 0) << "the fight is still being loaded";
    See(ViewID::UI_BattleTip);
    // The news was kept while loading and settles the fight once, as soon as there is one.
    EXPECT_EQ(settled, 1);
    EXPECT_EQ(UiDriver::Text("UI_BattleTip/offset/tip1/bossName"), "九尾狐");
    Picture("WorldBossKilledByAnother");
    See(WBFightEndView::Id);
    StepFor(4);
    UiDriver::Click("UI_WBFightEnd/Win/ToIndex");
    SeeCity();
    tell(R"({"bossLeave":true})");
    EXPECT_EQ(settled, 1);
}

// Visits the lobby three times and compares how many components are alive in the city afterwards.
TEST_F(WorldBossAtServerTest, WhoComesAndGoesLeavesNothingBehind)
{
    // Residents talk when they like.
    const auto isOfChat = [](const engine::Component* component)
    {
        // Climbs from the component's object to the root; reaching null means that it does not
        // belong to the chat. Rows of the chat would otherwise change the count at random.
        const SceneObject* object = component->Owner();
        while (object && object->Name() != "MinChatView")
        {
            object = object->Parent();
        }
        return object != nullptr;
    };
    std::vector<size_t> objects;
    for (int32_t visit = 0; visit < 3; ++visit)
    {
        EnterLobby();
        UiDriver::Click("UI_WBBattleReady/offset/Rank/BG/jiantou");
        StepFor(1);
        Picture("WorldBossRankingAside");
        UiDriver::Click("UI_WBBattleReady/offset/CloseBtn");
        SeeCity();
        // Lets what the change of scene has removed disappear before the counting.
        StepFor(1);
        std::vector<engine::Component*> all = SceneObject::FindAll<engine::Component>();
        std::erase_if(all, isOfChat);
        objects.push_back(all.size());
    }
    // The first visit is left out, as it may create things that are kept for later ones; from the
    // second on the count must stand still.
    EXPECT_EQ(objects[2], objects[1]);
}
