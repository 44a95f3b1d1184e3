/*
 * Plays the trials against the local server, from the list through a difficulty's window and
 * lineup to the battle's result, and checks the messages sent as well as what the windows show.
 * Wins come from Win, which hands a finished battle to the result logic instead of playing one
 * through. Taps wait for pending answers before and after the click. Several tests move the
 * server's date, since tries, sweeps and open trials change at midnight.
 */
#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/flow/ResultDataModes.h"
#include "campaign/CopyBattleResultView.h"
#include "campaign/CopyCfg.h"
#include "core/LoadSceneLogic.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "maincity/MainCityOpenWindow.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "pve/hub/PVEEntryLogic.h"
#include "pve/trials/FortuneBattleResultView.h"
#include "pve/trials/UIPVETrialScView.h"
#include "pve/trials/UIPVETrialView.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"

using InterLayer::LoadSceneLogic;

namespace
{

constexpr int32_t Ticket = 806001;

/// Goes into the trials as a player does. Their battles are decided as soon as the lineup stands.
class TrialsAtServerTest : public ServerTest
{
protected:
    TrialsAtServerTest()
    {
        BattleServer::BattleServerResponse refusal;
        refusal.set_resulttype(BattleServer::Fail);
        server.SetReply(MsgDef::MSG_BATTLE_SERVER, refusal); // what follows is the battle's own
        BattleHooks::Instance().restTime = [] { return 30; };
        ShowMainScreen();
    }
    ~TrialsAtServerTest() override
    {
        // The hooks are one shared instance, so the rest time set by a test must not reach the
        // next one.
        BattleHooks::Instance() = {};
        Battle::Current().End();
    }

    template <class List>
    static void Open(int32_t copyType)
    {
        PVEEntryLogic::GoIntoPveWithLvCheck(copyType);
        StepUntil([] { return Views().IsOnShowing(List::Id); });
        Settle();
    }
    /// When the server has heard of what was done before.
    static void Tap(const std::string& path)
    {
        Settle();
        UiDriver::Click(path);
        Settle();
    }
    static void Settle()
    {
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        StepFor(0.5f);
    }

    /// From a difficulty's window.
    void BeginBattle()
    {
        Tap("offset/BtnEnter");
        if (UiDriver::IsShown("UI_MsgBox/offset/RightButton"))
        {
            Tap("UI_MsgBox/offset/RightButton");
        }
        Tap("SingleTeamOperate/AutoEmbattle");
        Tap("SingleTeamOperate/FuncKey");
    }
    // Skips the fight and reports its result at once. The gold goes into the purse before the
    // move, since the pointer is empty afterwards, and the mode is in place before the result is
    // handled.
    static void Win(int32_t level, int32_t gold = 0)
    {
        Battle& battle = Battle::Begin();
        battle.info.CopyID = level;
        auto purse = std::make_unique<FortuneResultData>(battle);
        purse->AddDropItemData(1, gold);
        battle.resultData.SetMode(std::move(purse));
        BattleResultLogicMgr::Instance().HandleBattleResult(battle, BattleEnums::eBattleStatus::Win, true);
    }
    static void LeaveBattle()
    {
        MainCityOpenWindow::BackMainSceen({});
        StepUntil([] { return LoadSceneLogic::Loading().empty(); });
        Settle();
    }

    static std::string Toast() { return UiDriver::Text("UI_MsgTips/LblContent"); }
};

TEST_F(TrialsAtServerTest, AWonTrialIsSweptFromTheNextDayOn)
{
    // Brings the tickets to 3 whatever the player starts with: with 1 in the bag, 2 are given.
    AtServer([](LocalServer::Player& player) { player.Give(Ticket, 3 - player.Amount(Ticket)); });
    Open<UIPVETrialView>(CopyType::COPY_TYPE_TRIAL);
    Picture("TrialList");
    Tap("PART_Degree1");
    EXPECT_FALSE(UiDriver::IsShown("BtnSweepMulti")) << "not won yet";
    BeginBattle();
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "08 06 10 b5 f8 07 1a 06 08 01 10 b5 f8 07");
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER),
              "08 01 10 02 1a 15 08 b5 f8 07 12 0f 63 6f 70 79 5f 74 79 70 65 5f 74 72 69 61 6c"); // copy_type_trial

    Win(130101);
    StepUntil([] { return Views().IsOnShowing(ViewID::BattleResultView); });
    LeaveBattle();
    Open<UIPVETrialView>(CopyType::COPY_TYPE_TRIAL);
    // There are two tries a day, and the win used one.
    EXPECT_EQ(UiDriver::Text("offset/LblCount"), "1");

    SetDate("2027-03-02");
    // The list is open while the date changes and has to count anew by itself.
    StepUntil([] { return UiDriver::Text("offset/LblCount") == "2"; });
    Tap("PART_Degree1");
    Picture("TrialSweep");
    // Two tries are left and three tickets are there, so the tries set the number: 2 sweeps, which
    // leave 1 ticket and bring 6 pills.
    EXPECT_EQ(UiDriver::Text("BtnSweepMulti"), "扫荡2次");
    EXPECT_EQ(UiDriver::Text("TicketsNum"), "3");
    const int32_t pills = Owned(801001);
    Tap("BtnSweepMulti");
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "08 01 10 b5 f8 07 1a 06 08 02 10 b5 f8 07");
    StepFor(2);
    Picture("TrialSwept");
    EXPECT_EQ(UiDriver::Text("UI_RewardInfo/Scroll View/mGrid"), "6");
    Tap("UI_RewardInfo/BtnReward");
    EXPECT_EQ(UiDriver::Text("TicketsNum"), "1");
    EXPECT_EQ(UiDriver::Text("BtnSweepMulti"), "不能扫荡");
    EXPECT_EQ(Owned(801001), pills + 6);
    Tap("BtnSweepOne");
    EXPECT_EQ(Toast(), "今日次数已用完");
    Tap("UI_PVETrialIntro/BtnBack");
    EXPECT_EQ(UiDriver::Text("offset/LblCount"), "0") << "the list knows it too";

    // Used-up tries can be bought back once the question is confirmed. Afterwards there are 2
    // again and nothing to buy, so the button goes.
    Tap("offset/BtnReset");
    Tap("UI_MsgBox/offset/RightButton");
    StepUntil([] { return UiDriver::Text("offset/LblCount") == "2"; });
    EXPECT_FALSE(UiDriver::IsShown("offset/BtnReset"));
}

TEST_F(TrialsAtServerTest, AScriptThatUpdatesTheLineupLeavesTheFightToTheClient)
{
    ReplacedMethods replaced;
    // Emptied, the method does nothing at all; the request to the battle server must go out
    // without it.
    replaced.Add("TRIALEmbattleLogic", "UpdateView", [] {});
    Open<UIPVETrialView>(CopyType::COPY_TYPE_TRIAL);
    Tap("PART_Degree1");
    BeginBattle();
    EXPECT_NE(Sent(MsgDef::MSG_BATTLE_SERVER), "");
}

TEST_F(TrialsAtServerTest, TheFortuneLevelPaysTheGoldThatWasPickedUp)
{
    Open<UIPVETrialView>(CopyType::COPY_TYPE_FORTUNE);
    Picture("FortuneList");
    Tap("PART_Degree1");
    BeginBattle();
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER),
              "08 01 10 03 1a 17 08 c5 c6 08 12 11 63 6f 70 79 5f 74 79 70 65 5f 66 6f "
              "72 74 75 6e 65"); // copy_type_fortune
    // Read before Win, which is what pays the gold.
    const int64_t coins = Player().Coin();
    Win(140101, 1500);
    StepUntil([] { return Views().IsOnShowing(FortuneBattleResultView::Id); });
    StepFor(0.5f);
    Picture("FortuneResult");
    EXPECT_EQ(Player().Coin(), coins + 1500);
    EXPECT_EQ(UiDriver::Text("GetGold/number"), "1500");
    EXPECT_EQ(UiDriver::Text("GoldProportion/number"), "50%");
    EXPECT_EQ(UiDriver::Find("GoldProportion/pro")->Get<engine::Slider>()->Value(), 0.5f);
    EXPECT_EQ(UiDriver::Find("Part_WinSign/bg_star1/shengli")->Get<engine::Sprite>()->SpriteName(), "grade_b");

    UiDriver::Click("Win/Btn_Data");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::HurtInfoView));
    Views().CloseView(ViewID::HurtInfoView);
    // Clicked without Tap, whose waiting could outlast the loading: Loading() names the scene only
    // until it is there.
    UiDriver::Click("Win/Btn_Next");
    EXPECT_EQ(LoadSceneLogic::Loading(), SceneType::MainCity);
}

TEST_F(TrialsAtServerTest, ACelestialTrialHasItsDaysAndItsOwnLineup)
{
    SetDate("2027-03-02"); // a Tuesday
    Open<UIPVETrialScView>(CopyType::COPY_TYPE_CELESTIAL);
    Picture("Celestial");
    // This trial is closed on a Tuesday, so a hint comes up.
    Tap("offset/KunLunXu");
    Picture("CelestialClosed");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIPVETrialTipView));
    Tap("UI_PVETrialTip/BtnClose");
    Tap("PART_Degree1");
    BeginBattle();
    // copy_type_celestrial_{0}4
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER),
              "08 01 10 04 1a 1f 08 b9 95 09 12 19 63 6f 70 79 5f 74 79 70 65 5f 63 65 6c 65 73 74 72 69 61 6c 5f 7b "
              "30 7d 34");

    // Both rounds report a win. With 0 seconds left the time has run out and the window must not
    // show one; 1 second is enough. The hook has to be replaced before Win, which handles the
    // result on the spot.
    for (const int32_t secondsLeft : {0, 1})
    {
        BattleHooks::Instance().restTime = [=] { return secondsLeft; };
        Win(150201);
        StepUntil([] { return Views().IsOnShowing(CopyBattleResultView::Id); });
        StepFor(1.1f);
        EXPECT_EQ(Views().GetView<CopyBattleResultView>()->ShowsWin(), secondsLeft > 0);
    }
}

TEST_F(TrialsAtServerTest, AnOpenListHasTheNewDaysCelestialTrial)
{
    SetDate("2027-03-02T23:59:00"); // a Tuesday
    Open<UIPVETrialScView>(CopyType::COPY_TYPE_CELESTIAL);
    EXPECT_TRUE(UiDriver::IsShown("offset/PengLaiDao/XuanZhong"));
    // A minute takes the clock to Wednesday, when the other trial is chosen in the open list
    // without reopening it.
    PassTime(60);
    StepUntil([] { return UiDriver::IsShown("offset/KunLunXu/XuanZhong"); });
    Picture("CelestialAtMidnight");
    Tap("PART_Degree1");
    BeginBattle();
    EXPECT_NE(Sent(MsgDef::MSG_BATTLE_SERVER), "");
}

TEST_F(TrialsAtServerTest, WhoseTrialClosesWhileHeStandsInItsLineupReadsSo)
{
    SetDate("2027-03-02T23:59:00");
    Open<UIPVETrialScView>(CopyType::COPY_TYPE_CELESTIAL);
    Tap("PART_Degree1");
    // BeginBattle in single steps, because midnight has to fall between the filled lineup and the
    // key that starts the battle. The day is checked again at that key, not just when the list
    // opens.
    Tap("offset/BtnEnter");
    Tap("SingleTeamOperate/AutoEmbattle");
    PassTime(60);
    Tap("SingleTeamOperate/FuncKey");
    EXPECT_EQ(Toast(), "今日不开放");
}

} // namespace
