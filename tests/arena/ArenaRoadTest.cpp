/*
 * Plays one player's way through the arena by clicking the real windows while a local server
 * answers. The fixture wraps the server's request handler and keeps a copy of each arena request,
 * so a test can check both what the windows say and what the client sent. EnterArena comes first
 * in each test; Win then plays a whole fight from the arena window and returns to it. BeHisMaster
 * works from the other side: it runs at the server and lets a rival beat the player.
 */
#include "arena/ArenaEmbattleLogic.h"
#include "arena/ArenaMgr.h"
#include "arena/ArenaRankTipView.h"
#include "arena/UIArena.h"
#include "arena/UIArenaEnemyInfo.h"
#include "arena/UIArenaRecord.h"
#include "arena/UIPVPEntry.h"
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyUtil.h"
#include "engine/base/Preferences.h"
#include "playerdata/GameData.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/request/request.pb.h"
#include "support/ServerLine.h"
#include "support/ServerTest.h"

#include <algorithm>

using namespace ArenaService;

namespace
{

/// The player on his way through the arena, at the server.
class ArenaRoadTest : public ServerTest
{
protected:
    ArenaRoadTest()
    {
        server.Run(
            [this](LocalServer::World& world)
            {
                // The former handler is kept and called first, so the server still answers as
                // usual and the log is a mere by-product. Without that call no request would get
                // its reply.
                world.onRequest = [this, before = world.onRequest](const auto& session, const request::Request& request)
                {
                    before(session, request);
                    if (request.header().command() == MsgDef::MSG_ARENA)
                    {
                        // Runs on the server's thread, like the handler around it. The body is
                        // parsed into the element just appended, so the log keeps the order in
                        // which requests came in.
                        m_asked.emplace_back().ParseFromString(request.body().serialized_content());
                    }
                };
            });
    }

    // A window counts as seen once it shows and the waiting window is gone; a click made earlier
    // could still meet the waiting window. The half second after that is fixed, whatever the view.
    static void See(ViewID view)
    {
        StepUntil([view] { return Views().IsOnShowing(view) && !Views().IsOnShowing(ViewID::NewUIWaiting); }, Frame);
        StepFor(0.5f);
    }
    // Leaves the arena window open, which is where Win begins.
    static void EnterArena()
    {
        ShowMainScreen();
        UiDriver::Click("BtnArena");
        See(UIPVPEntry::Id);
        Picture("PvpEntry");
        UiDriver::Click("UI_PVPEntry/Zuo");
        See(UIArena::Id);
    }
    // Needs the arena window open and ends there again, so it can be called repeatedly. It attacks
    // through the first button under TiaoZhan, confirms the lineup, and closes the two result
    // windows in the order in which they appear.
    static void Win()
    {
        UiDriver::Click("UI_Arena/TiaoZhan/1/Button");
        AwaitAnswers();
        StepFor(0.3f);
        UiDriver::ClickAgain(); // by now a hero of the lineup stands there
        See(ViewID::EmbattleView);
        Picture("ArenaAttack");
        UiDriver::Click("SingleTeamOperate/FuncKey");
        // Units on the field are the sign that the battle has begun; the result below is handed to
        // the current battle, so it must not come earlier.
        StepUntil([] { return !Battle::Current().units.GetPlayerList().empty(); }, Frame);
        StepFor(3);
        // The win is declared here and not fought out, so the outcome doesn't depend on the
        // strength of the two teams.
        BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), BattleEnums::eBattleStatus::Win, true);
        See(ArenaRankTipView::Id);
        StepFor(1);
        Picture("ArenaRankTip");
        UiDriver::Click("UI_ArenaRankTip/ConfirmBtn");
        StepUntil([] { return UiDriver::IsShown("UI_BattleResult/ToIndex"); }, Frame);
        StepFor(1);
        UiDriver::Click("UI_BattleResult/ToIndex");
        See(UIArena::Id);
        // Waits for open answers, so that the texts and the request log can be checked right after
        // this method.
        AwaitAnswers();
    }
    /// All requests of a kind so far.
    std::vector<MsgArenaRequest> Asked(eArenaType type) const
    {
        std::vector<MsgArenaRequest> asked;
        // The log is copied on the server's thread, and the caller then works on its own copy. As
        // the lambda fills a local by reference, this relies on Run returning after the lambda is
        // done.
        server.Run(
            [&](LocalServer::World&)
            {
                std::ranges::copy_if(m_asked, std::back_inserter(asked),
                                     [type](const auto& request) { return request.arenatype() == type; });
            });
        return asked;
    }
    /// "hero 1, hero 2" by their places.
    template <class Positions>
    static std::string Order(const Positions& positions)
    {
        // Follows the order of the list and doesn't sort it. A space ends each entry, the last one
        // too: places 0, 1 and 2 with the main role in front give "me 0 hero 1 hero 2 ".
        std::string order;
        for (const auto& position : positions)
        {
            // The main role goes by the player's own UUID in the list of heroes, and that is how
            // he is told apart from them.
            const bool isMainRole = position.heroid() == Player().UUID();
            order += (isMainRole ? "me " : "hero ") + std::to_string(position.pos()) + " ";
        }
        return order;
    }

private:
    std::vector<MsgArenaRequest> m_asked; // belongs to the server's thread
};

/// Somebody comes, challenges him and wins.
void BeHisMaster(LocalServer::Player& player)
{
    // Runs in the server's world, so a test hands it to AtServer. The rival sends the messages of
    // a whole fight in order: prepare, start, battle info, finish.
    LocalServer::World& world = player.world;
    LocalServer::Player& rival = world.AddPlayer(world.AddAccount("rival", "1"), player.start.zone, "阿贵", 1, 20);
    // The fight log is expected to show this level beside the rival's name.
    rival.SetVip(3);
    const auto line = std::make_shared<ServerLine>(world);
    line->Enter(rival, {});
    // One request serves for all three arena steps. Only the type is replaced each time, so the
    // opponent's id stays set, and the attackers added for the start are sent with the finish too.
    MsgArenaRequest request;
    request.set_userid(player.id);
    request.set_arenatype(ARENA_FIGHT_PREPARE);
    line->Ask(MsgDef::MSG_ARENA, request);
    request.set_arenatype(ARENA_FIGHT_START);
    *request.add_atkidlist() = BattleCommon::CreateBattleHeroPosition(rival.id, 0);
    line->Ask(MsgDef::MSG_ARENA, request);
    BattleServer::BattleServerRequest battle;
    battle.set_requesttype(BattleServer::GetBattleInfo);
    battle.set_copytype(CopyType::COPY_TYPE_ARENA);
    battle.mutable_paraforcopy()->set_copyid(CopyCfgHelper::ARENA);
    battle.mutable_paraforcopy()->set_postypekey("default");
    battle.mutable_paraforcopy()->set_enemyuserid(player.id);
    line->Ask(MsgDef::MSG_BATTLE_SERVER, battle);
    request.set_arenatype(ARENA_FIGHT_FINISH);
    // The attacker himself reports the result; no battle is played here.
    request.set_win(1);
    line->Ask(MsgDef::MSG_ARENA, request);
}

} // namespace

// Two wins in a row move the player to place 22 and then 19. In between, the test visits the
// figure, the fight log, the enemy's details and the replay, and it checks which lineups went to
// the server.
TEST_F(ArenaRoadTest, WonFightsLeadUpTheLadder)
{
    EnterArena();
    Picture("Arena");
    const engine::Vec3 before = UiDriver::Find("ModelPoint_0")->LocalAngles();
    const engine::Vec2 figure = UiDriver::PointOf("ModelPoint_0/model_0");
    // Drag and click start at the same point of the figure: moving 60 to the side turns it, while
    // a plain click opens the player's details.
    UiDriver::Drag(figure, figure + engine::Vec2(60, 0));
    EXPECT_NE(UiDriver::Find("ModelPoint_0")->LocalAngles().y, before.y) << "he turns";
    UiDriver::Click("ModelPoint_0/model_0");
    See(ViewID::RankingDetailInfo);
    Views().CloseView(ViewID::RankingDetailInfo);
    UiDriver::Click("UI_Arena/BtnLeft/btns/BtnRecord");
    See(UIArenaRecord::Id);
    // Before the first fight the log shows its notice for an empty list; after the win below it
    // must be gone.
    EXPECT_TRUE(UiDriver::IsShown("UI_ArenaRecord/offset/Empty"));
    UiDriver::Click("UI_ArenaRecord/offset/BtnClose");
    Win();
    Picture("ArenaAfterwards");
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/Power"), "第22名");
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/RemainCnt"), "4/5");
    // An assertion that ends the test, because the next line reads element 0.
    ASSERT_EQ(Asked(ARENA_FIGHT_START).size(), 1U);
    // The attack includes the main role at place 0, while the defence below names just the two
    // heroes at places 1 and 2.
    EXPECT_EQ(Order(Asked(ARENA_FIGHT_START)[0].atkidlist()), "me 0 hero 1 hero 2 ");
    ASSERT_EQ(Asked(CHANGE_HERO).size(), 1U) << "his first lineup defends him too";
    EXPECT_EQ(Order(Asked(CHANGE_HERO)[0].heroids()), "hero 1 hero 2 ");

    UiDriver::Click("UI_Arena/BtnLeft/btns/BtnRecord");
    See(UIArenaRecord::Id);
    Picture("ArenaRecord");
    EXPECT_FALSE(UiDriver::IsShown("UI_ArenaRecord/offset/Empty"));
    UiDriver::Click("UI_ArenaRecord/offset/Scroll View/Grid/Widget_0/Head");
    See(UIArenaEnemyInfo::Id);
    Picture("ArenaEnemyInfo");
    UiDriver::Click("UI_ArenaEnemyInfo/BtnClose");
    UiDriver::Click("UI_ArenaRecord/offset/Scroll View/Grid/Widget_0/BtnReplay");
    See(ViewID::HurtInfoView);
    Views().CloseView(ViewID::HurtInfoView);
    UiDriver::Click("UI_ArenaRecord/offset/BtnClose");

    // Removes the lineup kept on this device. If the client judged by that entry whether a defence
    // exists, the next win would send CHANGE_HERO again.
    engine::Preferences::Delete(CopyUtil::GetLocalKey(CopyType::COPY_TYPE_ARENA, 0)); // a new device
    Win();
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/Power"), "第19名");
    // Asked counts from the beginning of the test, so 1 is still the request of the first win.
    EXPECT_EQ(Asked(CHANGE_HERO).size(), 1U) << "the second one doesn't, from wherever he attacks";
}

// A new defence is saved twice: once the server accepts it, once it refuses. The locally stored
// team may change only in the first case.
TEST_F(ArenaRoadTest, ADefenceCountsOnceTheServerHasIt)
{
    // Opens the lineup from the arena, touches the first hero's model to change the team, and
    // confirms. It doesn't wait for the outcome, since the two calls below end in different
    // windows.
    const auto sendAwayAndSave = []
    {
        UiDriver::Click("UI_Arena/BtnAdjust");
        See(ViewID::EmbattleView);
        ArenaEmbattleLogic::Instance().TouchHeroModelCallback(GameData::Instance().getAllHeroList()[0]->TemplateId());
        UiDriver::Click("SingleTeamOperate/FuncKey");
    };
    // Reads the stored team afresh at each call. It is empty until a first lineup has been saved.
    const auto stored = [] { return CopyUtil::GetLocalTeam(CopyType::COPY_TYPE_ARENA, 0); };
    EnterArena();
    const std::string power = UiDriver::Text("UI_Arena/TotalFighting/Fighting");
    EXPECT_FALSE(stored());
    sendAwayAndSave();
    See(UIArena::Id);
    // After the server's yes, three places must agree: the team on the device, the arena data in
    // memory, and the fighting power in the window.
    EXPECT_EQ(stored()->size(), 1U);
    EXPECT_EQ(ArenaMgr::Instance().GetMyArenaData()->heros_size(), 1);
    EXPECT_NE(UiDriver::Text("UI_Arena/TotalFighting/Fighting"), power);

    MsgArenaResponse refusal;
    refusal.set_arenatype(CHANGE_HERO);
    refusal.set_arenaresulttype(ARENA_FAIL);
    // Arena messages get this refusal from here on. It has to be set after entering and after the
    // first save, which need real answers.
    server.SetReply(MsgDef::MSG_ARENA, refusal);
    sendAwayAndSave();
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "操作失败，请刷新后重试");
    // After a refusal the lineup window stays open for another try, and the stored team keeps the
    // size it had after the first save.
    EXPECT_TRUE(Views().IsOnShowing(ViewID::EmbattleView));
    EXPECT_EQ(stored()->size(), 1U);
}

TEST_F(ArenaRoadTest, AnOpenArenaHasTheNewDaysFights)
{
    // Ten minutes before midnight, so the fight below still belongs to the old day.
    SetDate("2028-02-04T23:50:00");
    EnterArena();
    Win();
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/RemainCnt"), "4/5");
    SetDate("2028-02-05T00:00:00");
    // Nothing is clicked here: the open window has to notice the new day itself and go from 4/5
    // back to 5/5.
    StepUntil([] { return UiDriver::Text("UI_Arena/BtnLeft/RemainCnt") == "5/5"; });

    // Taken after the first change of day, so requests made for that one are already in the count.
    const size_t asked = Asked(GET_INFO).size();
    Views().ClearAllView(true); // as before a fight
    SetDate("2028-02-06T00:00:00");
    StepFor(1);
    EXPECT_EQ(Asked(GET_INFO).size(), asked) << "nobody waits in the middle of it";
}

// The player loses a fight in which he takes no part. The hot point tells him first, the place in
// the window follows with his next action, and opening the log clears the hot point.
TEST_F(ArenaRoadTest, WhoIsBeatenWhileHePlaysSeesItInHisLog)
{
    EnterArena();
    EXPECT_FALSE(UiDriver::IsShown("UI_Arena/BtnLeft/btns/BtnRecord/HotPoint"));
    AtServer(BeHisMaster);
    StepUntil([] { return UiDriver::IsShown("UI_Arena/BtnLeft/btns/BtnRecord/HotPoint"); });
    // Still the old place: the hot point has arrived, but the window's own data is from before the
    // defeat.
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/Power"), "第25名");
    // The attack rests on the outdated ranking. The server refuses it, and the client answers with
    // a tip and fresh data, which brings place 26.
    UiDriver::Click("UI_Arena/TiaoZhan/1/Button");
    StepUntil([] { return UiDriver::Text("UI_Arena/BtnLeft/Power") == "第26名"; });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "对手的名次已变化");
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U) << "a refused request";
    UiDriver::Click("UI_Arena/BtnLeft/btns/BtnRecord");
    See(UIArenaRecord::Id);
    Picture("ArenaLost");
    EXPECT_EQ(UiDriver::Text("UI_ArenaRecord/offset/Scroll View/Grid/Widget_0/PlayerName"), "阿贵");
    // One place was lost, from 25 to 26.
    EXPECT_EQ(UiDriver::Text("UI_ArenaRecord/offset/Scroll View/Grid/Widget_0/PlaceUp"), "1");
    EXPECT_EQ(UiDriver::Text("UI_ArenaRecord/offset/Scroll View/Grid/Widget_0/extra/vip/VipLevel"), "3");
    // Compares positions and not texts: the VIP level has to stand less than 110 to the right of
    // the level caption.
    EXPECT_LT(UiDriver::PointOf("UI_ArenaRecord/offset/Scroll View/Grid/Widget_0/extra/vip/VipLevel").x -
                  UiDriver::PointOf("UI_ArenaRecord/offset/Scroll View/Grid/Widget_0/LevelCaption").x,
              110)
        << "right behind his short name, which has more room";
    UiDriver::Click("UI_ArenaRecord/offset/BtnClose");
    EXPECT_FALSE(UiDriver::IsShown("UI_Arena/BtnLeft/btns/BtnRecord/HotPoint"));
    // Leaves the arena and enters it again, to see that 26 is also what a fresh visit shows.
    UiDriver::Click("UI_Arena/BtnBack");
    UiDriver::Click("UI_PVPEntry/Zuo");
    See(UIArena::Id);
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/Power"), "第26名");
}

// Here the log is opened straight after the defeat, without waiting for the hot point. The arena
// window behind it must then show place 26 as well.
TEST_F(ArenaRoadTest, TheLogAndTheWindowBehindItTellTheSamePlace)
{
    EnterArena();
    AtServer(BeHisMaster);
    UiDriver::Click("UI_Arena/BtnLeft/btns/BtnRecord");
    See(UIArenaRecord::Id);
    StepFor(0.5f);
    // The log has to survive the refresh of the window behind it, so it is checked again after
    // half a second.
    EXPECT_TRUE(Views().IsOnShowing(UIArenaRecord::Id));
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/Power"), "第26名");
}
