/*
 * Plays series of arena battles through the windows against a local server, and checks what is
 * shown and which requests go out. The fixture's constructor opens the arena and challenges an
 * enemy, so each test starts at the lineup window. From there Begin taps through the teams and
 * waits for a battle, EndBattle decides it without playing it out, and AwaitBattle waits for the
 * next one. The last two share m_ended, which tells a new battle from the one just decided.
 */
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/PlayerMgr.h"
#include "engine/time/Clock.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "peakarena/PeakArenaLogic.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "support/Hex.h"
#include "support/ServerTest.h"

using namespace PeakArenaService;
using BattleEnums::eBattleStatus;
using localserver::Fault;

namespace
{

/// The player challenges a resident, and doesn't wait for the end of his battles.
class PeakArenaSeries : public ServerTest
{
protected:
    static constexpr int32_t Command = MsgDef::MSG_PEAK_ARENA;
    static constexpr float Frame = 1.0f / 30;

    PeakArenaSeries()
    {
        ShowMainScreen();
        PeakArenaLogic::ShowPeakArenaView();
        ChallengeSomebody();
    }

    /// As soon as it can be done.
    static void Tap(const std::string& path)
    {
        StepUntil([&] { return UiDriver::IsShown(path) && !Views().IsOnShowing(ViewID::NewUIWaiting); }, Frame);
        StepFor(0.5f);
        UiDriver::Click(path);
    }
    static void Tap(const std::string& path, const std::string& then)
    {
        Tap(path);
        StepUntil([&] { return UiDriver::IsShown(then); }, Frame);
        StepFor(0.5f);
    }
    void ChallengeSomebody() const
    {
        Tap(MainWindow + "Left/Btn_Challenge");
        Tap("UI_PeakArenaEnemys/offset/group/Enemy1/Btn_Challenge", "UI_PeakEmbattle");
    }
    /// From the lineup.
    void Begin()
    {
        TapFight();
        AwaitBattle();
    }
    static void TapFight()
    {
        // The automatic choice fills the first team only. Two steps lead to the third team, whose
        // button starts the fight.
        Tap("UI_PeakEmbattle/Adapter3/SingleTeamOperate/AutoEmbattle");
        Tap("UI_PeakEmbattle/Adapter3/SingleTeamOperate/NextTeamBtn");
        Tap("UI_PeakEmbattle/Adapter3/SingleTeamOperate/NextTeamBtn");
        Tap("UI_PeakEmbattle/Adapter3/SingleTeamOperate/ChuZhan");
        // Teams with free places can bring up a question. It gets a second to appear and is
        // confirmed if it does.
        StepFor(1);
        if (UiDriver::IsShown("UI_MsgBox"))
        {
            UiDriver::Click("UI_MsgBox/offset/RightButton");
        }
    }
    void AwaitBattle()
    {
        // At first m_ended is null and any battle counts as new. After EndBattle the old one may
        // stay current for a while, so addresses are compared; the player list must be filled as
        // well.
        StepUntil([this]
                  { return m_ended.get() != &Battle::Current() && !Battle::Current().units.GetPlayerList().empty(); },
                  Frame);
        StepFor(6); // everybody has hit somebody
    }
    void EndBattle(bool isWon)
    {
        // Kept before the result is handled. Holding the pointer also keeps the old battle's
        // memory in use, so the next one can't get the same address and be mistaken for it.
        m_ended = Battle::Current().shared_from_this();
        BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(),
                                                            isWon ? eBattleStatus::Win : eBattleStatus::Lose, true);
    }
    static PeakArenaData& data() { return PeakArenaDataMgr::Data(); }
    /// A field of a message with a short text, as it is sent.
    static std::string Field(int32_t number, const std::string& text)
    {
        // Protobuf's wire form: a tag byte, which is number * 8 + 2 for a length-delimited field,
        // then the length, then the text. Field(2, "0") gives 12 01 30. One byte for each holds
        // only for numbers up to 15 and texts under 128 bytes.
        return Hex(std::string{static_cast<char>(number * 8 + 2), static_cast<char>(text.size())} + text);
    }
    static bool IsShown(ViewID view) { return Views().IsOnShowing(view); }

    const std::string MainWindow = "UI_PeakArena/offset/";

private:
    std::shared_ptr<const Battle> m_ended;
};

} // namespace

TEST_F(PeakArenaSeries, TwoWinsEndIt)
{
    Begin();
    const std::string rival = data().curEnemy()->info->userid();
    const auto battleRequest = [&](const std::string& team)
    {
        const std::string parameters = "08 b3 cc 0b " + Field(2, team) + " " + Field(3, rival) + " " + Field(4, team);
        // The length byte is worked out from the hex text, which has two digits and a space per
        // byte but no space at the end: 11 characters are (11 + 1) / 3 = 4 bytes.
        return "08 01 10 16 1a " + Hex(std::string(1, static_cast<char>((parameters.size() + 1) / 3))) + " " +
               parameters;
    };
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER), battleRequest("0"));

    EndBattle(true);
    StepUntil([] { return IsShown(ViewID::PeakResult_Win); }, Frame);
    // 3.5 and 1.3 seconds make 4.8, just short of the five the window stays; the 0.5 further down
    // goes past them. Until then the next start request, which begins with 08 0e, must not go out.
    StepFor(3.5f);
    Picture("PeakArenaWonBattle");
    StepFor(1.3f);
    EXPECT_TRUE(IsShown(ViewID::PeakResult_Win));
    EXPECT_NE(Sent(Command).substr(0, 5), "08 0e");
    StepFor(0.5f);
    EXPECT_FALSE(IsShown(ViewID::PeakResult_Win)) << "five seconds are over";
    AwaitBattle();
    EXPECT_EQ(Sent(Command), "08 0e " + Field(2, rival));
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER), battleRequest("1"));

    const int32_t before = data().Place();
    EndBattle(true);
    StepUntil([] { return IsShown(ViewID::PeakResult_Win); }, Frame);
    EXPECT_EQ(data().curEnemy(), nullptr);
    EXPECT_EQ(data().lastPlaceUp, before - data().Place());
    // Longer than the five seconds after the first battle, yet the window must still be there for
    // the click: after the series it waits for the player.
    StepFor(6);
    Picture("PeakArenaWonSeries");
    UiDriver::Click("UI_PeakResultWin/offset/Win/ToIndex");
    StepUntil([] { return IsShown(ViewID::UIPeakArena); }, Frame);
    StepFor(2);
    Picture("PeakArenaAfterSeries");
    UiDriver::Click(MainWindow + "RankRiseGO/RankRiseBG");
    EXPECT_FALSE(UiDriver::IsShown(MainWindow + "RankRiseGO"));
    const std::string waiting = UiDriver::Text(MainWindow + "Left/Cd");
    EXPECT_FALSE(waiting.empty());
    StepFor(1.5f);
    // Compared as text, which works because each part of the time has two digits. 1.5 seconds are
    // enough for the seconds to change.
    EXPECT_LT(UiDriver::Text(MainWindow + "Left/Cd"), waiting) << "it is counted down";

    const int64_t gold = Player().Gold();
    Tap(MainWindow + "Left/Btn_Reset", "UI_MsgBox");
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([this] { return UiDriver::IsShown(MainWindow + "Left/Btn_Challenge"); }, Frame);
    EXPECT_EQ(Player().Gold(), gold - 20);
    EXPECT_EQ(UiDriver::Text(MainWindow + "Left/Cd"), "");
    EXPECT_TRUE(PeakArenaLogic::ISCDTimeCounting());

    const std::string place = UiDriver::Text(MainWindow + "Top/MyRank/number");
    // Puts another place on the main window. Opening either of the two logs has to bring back the
    // right one, so this is called before each.
    const auto knowOldPlace = []
    {
        data().SetPlace(3);
        PeakArenaDataMgr::FireData();
    };
    knowOldPlace();
    UiDriver::Click(MainWindow + "Top/Btn_Battlefield");
    StepUntil([] { return IsShown(ViewID::UIPeakArenaRecord); });
    StepFor(0.5f);
    Picture("PeakArenaRecord");
    EXPECT_EQ(UiDriver::Text(MainWindow + "Top/MyRank/number"), place) << "as the log tells it";
    UiDriver::Click("Widget_0/BtnReplay");
    EXPECT_TRUE(IsShown(ViewID::MsgTips)) << "there is no replay yet";
    UiDriver::Click("UI_PeakArenaRecord/offset/BtnClose");

    knowOldPlace();
    Tap(MainWindow + "Top/BtnRecord");
    Tap("PART_Record_0/BtnReplay", "UI_PeakArenaBattlefieldDetail");
    EXPECT_EQ(UiDriver::Text(MainWindow + "Top/MyRank/number"), place);
    Picture("PeakArenaSeriesDetail");
    const std::string battles = "UI_PeakArenaBattlefieldDetail/offset/Scroll View/Grid/Widget_";
    EXPECT_TRUE(UiDriver::IsShown(battles + "1")) << "both were reported with their damage";
    EXPECT_FALSE(UiDriver::IsShown(battles + "2"));
}

TEST_F(PeakArenaSeries, TwoLossesEndItToo)
{
    Begin();
    EndBattle(false);
    StepUntil([] { return IsShown(ViewID::PeakResult_Lose); }, Frame);
    StepFor(0.5f);
    Picture("PeakArenaLostBattle");
    EXPECT_EQ(UiDriver::Text("UI_PeakResultLose/offset/Next"), "3秒后开始下一场");
    UiDriver::Click("UI_PeakResultLose/offset/Lose/ToMagicBtn");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "返回主城后可以提升实力");
    UiDriver::ClickAt({5, 5}); // he doesn't wait
    EXPECT_FALSE(IsShown(ViewID::PeakResult_Lose));
    AwaitBattle();

    PeakArenaLogic::BattleFinishHandler(false, 0);
    StepUntil([] { return IsShown(ViewID::PeakResult_Lose); }, Frame);
    // More than the three seconds announced after the first loss. After the last one no battle
    // follows, and the window stays until it is tapped.
    StepFor(4);
    Picture("PeakArenaLostSeries");
    EXPECT_TRUE(UiDriver::IsShown("UI_PeakResultLose/offset/Lose/Overtime"));
    EXPECT_FALSE(UiDriver::IsShown("UI_PeakResultLose/offset/Next"));
    Tap("UI_PeakResultLose/offset/ToIndex", MainWindow + "LoseGO");
    EXPECT_EQ(Sent(Command).substr(0, 5), "08 08");
}

TEST_F(PeakArenaSeries, OneThatCantGoOnLeavesTheNextOneInOrder)
{
    // Going on takes a request to the arena and one for the battle, and each is refused in one
    // round. Both times the series is dropped and the player can challenge anew.
    for (const int32_t refused : {MsgDef::MSG_PEAK_ARENA, MsgDef::MSG_BATTLE_SERVER})
    {
        Begin();
        EXPECT_EQ(data().ShowBattleNum(), 1);
        EndBattle(true);
        StepUntil([] { return IsShown(ViewID::PeakResult_Win); }, Frame);
        // Added only now, so that it meets the requests for the second battle and not those of the
        // first.
        server.Add(Fault{.kind = Fault::Kind::Refuse, .command = refused});
        StepUntil([] { return IsShown(ViewID::UIPeakArena); }, Frame);
        EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "操作失败，请刷新后重试");
        EXPECT_EQ(data().curEnemy(), nullptr);
        EXPECT_FALSE(UiDriver::IsShown(MainWindow + "RankRiseGO"));
        ChallengeSomebody();
    }
    server.Add(Fault{.kind = Fault::Kind::Refuse, .command = MsgDef::MSG_BATTLE_SERVER});
    TapFight();
    StepUntil([] { return data().curEnemy() == nullptr; }, Frame);
    StepFor(0.5f);
    Picture("PeakArenaRefusedBattle");
    EXPECT_TRUE(IsShown(ViewID::UIPeakArena)) << "he hasn't left the city";
    log.Clear(); // the refusals have left lines there

    ChallengeSomebody();
    bool hasFought = false; // meanwhile, on another device: now he has to wait
    // The finish is sent from the callback of the start, as it has to follow it. The lineup window
    // stays open meanwhile, and its own start is then refused with no Fault added.
    NetMsg_PeakArena::ReqFightStart(
        [&hasFought] { NetMsg_PeakArena::SendPeakArenaFightFinish(false, [&hasFought] { hasFought = true; }); });
    StepUntil([&hasFought] { return hasFought; });
    TapFight();
    StepUntil([] { return data().curEnemy() == nullptr; }, Frame);
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "操作失败，请刷新后重试");
    EXPECT_TRUE(IsShown(ViewID::UIPeakArena));
}

TEST_F(PeakArenaSeries, NoneBeginsWhileTheArenaIsClosed)
{
    const std::tm now = engine::Clock::ToLocal(engine::Clock::Now());
    // Only hours and minutes are taken off, the seconds stay: 14:25:40 becomes 00:00:40 and then
    // 03:59:40. So all of the minute 03:59 has to count as closed.
    const auto sinceMidnight = std::chrono::hours(now.tm_hour) + std::chrono::minutes(now.tm_min);
    engine::Clock::DriveByHand(engine::Clock::Now() - sinceMidnight + std::chrono::minutes(3 * 60 + 59));
    PeakArenaLogic::ReqArenaFightStart([] {});
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "巅峰竞技场每天03:30至03:59关闭，请稍后再来");
    AwaitAnswers();
    // A start request would begin with 08 0e, so none has gone out.
    EXPECT_EQ(Sent(Command).substr(0, 5), "08 06");
}
