/*
 * Plays the tower through its own screens against the server that the ServerTest fixture provides:
 * floors won and lost, resets, sweeps and gifts. The tests tap a button, then step the game until
 * TowerMgr or a view shows that the reply has come. All but the first call Open, because the taps
 * need the tower view, and those that only need a beaten floor get it from ReportFloor, which
 * skips the fight. What TowerMgr holds links one step to the next, so the order of the taps
 * matters.
 */
#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/rules/HurtValue.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Pictures.h"
#include "lineup/ArmyInfo.h"
#include "lineup/EmbattleView.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TowerService/TowerService.pb.h"
#include "pve/tower/NetMsg_Tower.h"
#include "pve/tower/TowerMgr.h"
#include "pve/tower/UITowerFightPanel.h"
#include "pve/tower/UITowerView.h"
#include "support/BattleDriver.h"
#include "support/ServerTest.h"
#include "vip/VipLogic.h"

using battle::HurtValue;

class TowerAtServerTest : public ServerTest
{
protected:
    // Steps until the tower view is showing, so a caller can tap the floors as soon as this
    // returns.
    void Open()
    {
        NetMsg_Tower::SendMsgGetTowerPanel();
        StepUntil([] { return Views().IsOnShowing(UITowerView::Id); });
        StepFor(0.5f);
    }

    /// Without fighting the battle; the player loses his heroes in it.
    void ReportFloor(bool isWin)
    {
        // The server is told of the battle first, and the report goes out only after the callback
        // has run.
        BattleServer::BattleServerPara battle;
        battle.set_copyid(190002);
        battle.set_postypekey("tower");
        bool hasBegun = false;
        BattleDataMgr::Instance().RequestEnterBattle(*CopyCfgHelper::Instance().GetCopyCfg(190002), battle,
                                                     [&](auto&&...) { hasBegun = true; });
        StepUntil([&] { return hasBegun; });
        const std::string before = Sent(MsgDef::MSG_TOWER);
        // Taken before the report is sent. The wait below ends when TowerMgr holds other data than
        // this; a record read after sending could already be the new one, and the wait would not
        // end.
        const auto record = TowerMgr::Instance().getTowerData();
        TowerMgr::Instance().getEnemyData(TowerMgr::Instance().selectTowerId);
        // Both heroes are dead whether the floor is won or lost, and the main role keeps 800 life.
        // The lineup test relies on 201001 being among the fallen.
        NetMsg_Tower::SendTowerEndFight(isWin ? towerSucess::SUCESS : towerSucess::FAIL,
                                        {{.roleId = "100001_1", .Hp = 800, .Sp = 250},
                                         {.roleId = "201001_1", .isDead = true, .m_PlayerType = ePlayerType::HIRE},
                                         {.roleId = "204001_1", .isDead = true, .m_PlayerType = ePlayerType::HIRE}});
        StepUntil([&] { return TowerMgr::Instance().getTowerData() != record; });
    }

    /// When the server has heard of what was done before.
    static void Tap(const std::string& path)
    {
        // An earlier step may still be waiting for its reply, so the waiting view has to be gone
        // before the click.
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        UiDriver::Click(path);
        StepFor(0.5f);
    }

    static bool IsGiftOpen(int32_t floor)
    {
        // Judged by the sprite on the gift and not by TowerMgr, since the test of the refused gift
        // asks what the player sees before the reply has come.
        return engine::SceneObject::Find("openTowerItem" + std::to_string(floor) + "/gift/Background")
                   ->Get<engine::Sprite>()
                   ->SpriteName() == "ect_BaoXiang_06";
    }
    static std::string Toast() { return UiDriver::Text("UI_MsgTips/LblContent"); }
};

/// A main role with a magic weapon whose gauge is half full.
static Character& AddMainRole(Battle& battle)
{
    auto* const object = engine::SceneObject::Create("Unit");
    engine::SceneObject::Create("100001", object);
    auto& unit = *object->Add<Character>();
    unit.ModelId = 100001;
    unit.InitData(battle);
    // The half that the report test expects back from TowerMgr once this role has died.
    unit.Force().MagicPercent = 0.5f;
    battle.units.addMePlayer(unit);
    return unit;
}

TEST_F(TowerAtServerTest, AReportTellsWhatBothSidesHaveLeft)
{
    Sync({{DataSyn::USER_HEROS, R"({"userId":"u1","heroIds":["u1"]})"}, Base("u1", 100001, 20)});
    auto enemy = std::make_shared<ArmyInfo>();
    enemy->player = std::make_shared<ArmyHero>();
    enemy->player->roleBaseInfo = std::make_shared<RoleBaseInfo>(RoleBaseInfo{.id = "e1"});
    // The holder is stored under floor 0 and then fetched for the same floor, both before the
    // battle begins.
    TowerMgr::Instance().addTagEnenmyData(0, enemy);
    TowerMgr::Instance().getEnemyData(0);
    Battle& battle = Battle::Begin();
    Character& unit = AddMainRole(battle);

    // The hero stands before the main role, a summoned unit lies between them, and 800.9 has a
    // fraction to lose: TowerTest shows that the main role goes first, summons are left out and
    // 12.9 becomes 12.
    const std::vector<HurtValue> hurts = {{.roleId = "201001_1", .isDead = true, .m_PlayerType = ePlayerType::HIRE},
                                          {.roleId = "501001", .m_PlayerType = ePlayerType::SUMMON_NORMAL, .Hp = 70},
                                          {.roleId = "100001_1", .Hp = 800.9f, .Sp = 250},
                                          {.roleId = "101001_1", .isDead = true, .m_Camp = ePlayerCamp::Enemy}};
    // The message is compared as a whole, so a changed order of entries or one more field fails
    // here too.
    const std::string report = "08 02 12 29 0a 02 75 31 10 00 2a 0a 0a 02 75 31 18 a0 06 20 fa 01 2a 0e 0a 06 32 30 31 "
                               "30 30 31 10 00 18 00 20 00 6d 00 00 00 3f 70 00 18 01 22 0a 0a 02 65 31 10 00 18 00 20 "
                               "00 3d 00 00 00 00";
    NetMsg_Tower::SendTowerEndFight(towerSucess::SUCESS, hurts);
    StepUntil([&] { return !Sent(MsgDef::MSG_TOWER).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_TOWER), report);

    // The gauge has to be kept at the moment of death, because it is read only after the battle
    // has ended.
    UIEventMgr::Raise(BattleEvent::MEMBER_DEAD, engine::Ref<Character>(&unit));
    battle.End();
    EXPECT_EQ(TowerMgr::Instance().GetMainRoleDieMagicPer(), 0.5f);
}

TEST_F(TowerAtServerTest, TheFallenStayAwayUntilTheClimbBeginsAnew)
{
    Open();
    Picture("Tower");
    Tap("openTowerItem0/playerHend");
    Picture("TowerFight");
    EXPECT_EQ(UiDriver::Text("UI_TowerFight/offset/player/guildName"), "未加入帮派");
    Tap("UI_TowerFight/offset/ZhanDou");
    Tap("SingleTeamOperate/AutoEmbattle");
    Step();
    Picture("TowerLineup");
    // Nobody has fallen yet. This is the counterpart to the same check after the report, where the
    // mark must be there.
    EXPECT_FALSE(UiDriver::IsShown("Hero_201001/Death"));
    Tap("UI_Embattle/FanHui");

    ReportFloor(true);
    EXPECT_EQ(TowerMgr::Instance().selectTowerId, 1) << "who holds the next floor has come with the reply";
    StepFor(0.5f);
    // This time the lineup is opened without AutoEmbattle, so no hero is placed when the start
    // button is tapped below.
    Tap("openTowerItem1/playerHend");
    Tap("UI_TowerFight/offset/ZhanDou");
    Picture("TowerLineupOfTheDead");
    EXPECT_TRUE(UiDriver::IsShown("Hero_201001/Death"));
    Tap("YingXiong/Scroll View/Table/Hero_201001");
    EXPECT_EQ(Toast(), "阵亡的英雄不能出战");
    Tap("SingleTeamOperate/FuncKey");
    EXPECT_EQ(Toast(), "除主角外，至少需要一名英雄出战");
    Tap("UI_Embattle/FanHui");

    const std::string coins = "UI_Tower/toolPanel/towerCoin/coinLabel";
    std::string before = UiDriver::Text(coins);
    Tap("UI_Tower/toolPanel/Chongzhi/resetBtn");
    Tap("UI_MsgBox/offset/RightButton");
    // The reset is confirmed in the message box, but it counts only when floor 0 is no longer
    // beaten in TowerMgr.
    StepUntil([] { return !TowerMgr::Instance().isBeatByTowerId(0); });
    EXPECT_NE(UiDriver::Text(coins), before) << "the gift that he had left closed";
    EXPECT_EQ(UiDriver::Text("UI_Tower/toolPanel/Chongzhi/resetTimes"), "9");
    EXPECT_EQ(TowerMgr::Instance().getTowerPlayerData().size(), 3u);
    // The report left two heroes dead, so a loss that outlived the reset would show as curLife
    // below maxLife.
    for (const auto& [role, state] : TowerMgr::Instance().getTowerPlayerData())
    {
        EXPECT_EQ(state->curLife, state->maxLife) << role;
    }

    StepFor(0.5f);
    Tap("UI_Tower/toolPanel/towerCoin/SweepBtn");
    // One floor can be swept, the one that was beaten before the reset.
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "有1层可以扫荡，是否扫荡？");
    Picture("TowerSweep");
    before = UiDriver::Text(coins);
    Tap("UI_MsgBox/offset/RightButton");
    StepUntil([] { return UiDriver::IsShown("UI_RewardInfo"); });
    EXPECT_TRUE(TowerMgr::Instance().isGetAwardByTowerId(0));
    EXPECT_NE(UiDriver::Text(coins), before) << "the floor has paid";
}

TEST_F(TowerAtServerTest, ItCountsTheResetsThatVipHasBroughtMeanwhile)
{
    // Reads the label anew at each call, so the same lambda gives the count before and after the
    // change of VIP.
    const auto resets = [] { return std::stoi(UiDriver::Text("UI_Tower/toolPanel/Chongzhi/resetTimes")); };
    Open();
    const int32_t before = resets();
    VipLogic::ShowView(eChargeEntranceType::Tips);
    StepUntil([] { return Views().IsOnShowing(ViewID::Vip); });
    // The level is raised at the server while the VIP view covers the tower. The client has to
    // learn of it, hence the wait for Player().Vip(), before the count can be expected to grow.
    AtServer([](LocalServer::Player& player) { player.SetVip(10); });
    StepUntil([] { return Player().Vip() == 10; });
    Views().CloseView(ViewID::VipUpgrade); // which tells of it
    UiDriver::Click("UI_Vip/offset/BtnClose");
    StepFor(0.5f);
    EXPECT_GT(resets(), before);
}

// Goes through a real battle, from the lineup to the result and back, where the other tests only
// send a report.
TEST_F(TowerAtServerTest, ALostFightLeadsBackToATiredHolder)
{
    ShowMainScreen();
    Open();
    Tap("openTowerItem0/playerHend");
    Tap("UI_TowerFight/offset/ZhanDou");
    Tap("SingleTeamOperate/AutoEmbattle");
    Tap("SingleTeamOperate/FuncKey");
    StepUntil([] { return Views().IsOnShowing(ViewID::BattleNormalView); }, Frame);
    StepFor(2);
    const auto record = TowerMgr::Instance().getTowerData();
    FightForce& holder = Battle::Current().units.GetMainPlayWithCamp(ePlayerCamp::Enemy)->Force();
    // A quarter of his life is left when the player's side falls, so the reply must bring back a
    // holder who is hurt but alive. The check below allows up to half.
    holder.curLife = holder.life / 4;
    BattleDriver::Fell(ePlayerCamp::Me);
    StepUntil([&] { return TowerMgr::Instance().getTowerData() != record; }, Frame);
    const ArmyHero& left = *TowerMgr::Instance().getTowerPlayerById(0)->player;
    EXPECT_LE(left.curAttrData->curLife, left.attrData->life / 2);
    EXPECT_GT(left.curAttrData->curLife, 0);
    Tap("UI_BattleResult/ToIndex");
    StepUntil([] { return Views().IsOnShowing(UITowerView::Id); }, Frame);
    EXPECT_FALSE(TowerMgr::Instance().isBeatByTowerId(0));
}

TEST_F(TowerAtServerTest, ARefusedGiftClosesAgain)
{
    Open();
    ReportFloor(true);
    StepFor(0.5f);
    TowerService::MsgTowerResponse refusal;
    refusal.set_towertype(TowerService::TOWER_GET_REWARD);
    refusal.set_towerresulttype(TowerService::TOWER_FAIL);
    using Fault = LocalServer::Fault;
    // The refusal comes in two ways, as an answer that says TOWER_FAIL and as a fault of the
    // server. The player must see the same message and a closed gift in both.
    for (const bool isAnswered : {true, false})
    {
        if (isAnswered)
        {
            server.SetReply(MsgDef::MSG_TOWER, refusal);
        }
        else
        {
            server.Add(Fault{.kind = Fault::Kind::Refuse, .command = MsgDef::MSG_TOWER});
        }
        // A plain click instead of Tap, which would step half a second and might let the refusal
        // in before the open gift is checked.
        UiDriver::Click("openTowerItem0/gift");
        EXPECT_TRUE(IsGiftOpen(0));
        StepUntil([] { return UiDriver::IsShown("UI_MsgBox"); });
        Step();
        EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "领取封神台奖励失败");
        EXPECT_FALSE(IsGiftOpen(0));
        StepFor(0.5f);
        UiDriver::Click("UI_MsgBox/offset/MiddleButton");
        StepFor(0.5f);
    }
    log.Clear(); // the refusal has left a line there
}
