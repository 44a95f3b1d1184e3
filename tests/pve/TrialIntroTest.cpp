/*
 * Checks the windows that introduce a trial, and how the server's trial messages are handed on.
 * The windows are fed with a difficulty from the config tables and a record built here, and the
 * tests read back what the player sees. The last test puts serialized messages through
 * MessageMonitor and replaces the methods that would open the lists, so that only the choice
 * between them is tested.
 */
#include "net/MessageMonitor.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "pve/hub/NetMsg_Trial.h"
#include "pve/hub/PVETrialIntroLogic.h"
#include "pve/hub/UIPEVTrialTipView.h"
#include "pve/hub/UIPVECelesTialIntroView.h"
#include "pve/trials/PVETrialLogic.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace CopyTrialService;
using testing::ElementsAre;

namespace
{

// The record is shared and not copied by the window; a test below sees its tries change through
// the same pointer.
TrialRecord RecordOf(int32_t trial, int32_t triesLeft, int32_t passStar)
{
    auto record = std::make_shared<TrialData>();
    record->set_infoid(trial);
    record->set_copycount(triesLeft);
    record->set_passstar(passStar);
    return record;
}

CONFIG_pve::copyLevel::Pointer Difficulty(const char* id)
{
    return CONFIG_pve::copyLevel::GetByKey(id);
}

} // namespace

class TrialIntroTest : public PlayerTest
{
protected:
    // Level 15 is the lowest that has sweeps in these tests; at 14 they are missing even with VIP
    // and tickets.
    TrialIntroTest() { SetPlayer(15, 0); }

    static void SetPlayer(int32_t level, int32_t vip)
    {
        Sync({{DataSyn::USER_DATA, fmt::format(R"({{"userId":"me","vip":{}}})", vip)}, Base("me", 100001, level)});
    }
    static void WinTheEasiest() { Sync({{DataSyn::COPY_LEVEL_RECORD, R"({"levelId":130101,"passStar":3})", 1, DataSyn::ADD_SINGLE}}); }
    static std::string TicketsShown()
    {
        // A hidden label is told apart from one that shows 0, because a VIP without tickets does
        // see the sweeps.
        return UiDriver::IsShown("TicketsNum") ? UiDriver::Text("TicketsNum") : "no sweeps";
    }
};

TEST_F(TrialIntroTest, SweepsAreForThoseWhoHavePassedAndCanPay)
{
    struct Case
    {
        int32_t level;
        int32_t vip;
        int32_t tickets;
        const char* difficulty; // the first one is won
        std::string shown;
    };
    // Sweeps need level 15, a difficulty that has been won, and either VIP or a ticket. The last
    // case repeats the first, to see that the label is hidden again after it has been shown.
    const Case cases[] = {{15, 0, 0, "1001", "no sweeps"}, {15, 1, 0, "1001", "0"},
                          {15, 0, 3, "1001", "3"},         {14, 1, 3, "1001", "no sweeps"},
                          {15, 1, 3, "1002", "no sweeps"}, {15, 0, 0, "1001", "no sweeps"}};
    WinTheEasiest();
    for (const auto& [level, vip, tickets, difficulty, shown] : cases)
    {
        SetPlayer(level, vip);
        Sync({Stack(806001, tickets)});
        PVETrialIntroLogic::show(Difficulty(difficulty), RecordOf(1, 2, 3));
        EXPECT_EQ(TicketsShown(), shown) << level << " " << vip << " " << tickets << " " << difficulty;
        PVETrialIntroLogic::CloseShow();
    }
}

TEST_F(TrialIntroTest, SweepsStayOpenAfterTheLastTicket)
{
    WinTheEasiest();
    Sync({Stack(806001, 1)});
    const TrialRecord record = RecordOf(1, 1, 1);
    PVETrialIntroLogic::show(Difficulty("1001"), record);
    StepFor(0.5f);
    Picture("TrialIntro");
    // The last ticket is gone and no try is left. Opened anew, the window would hide the sweeps
    // from a player without VIP, but while it is open they stay, with a 0.
    Sync({Stack(806001, 0)});
    PVETrialIntroLogic::RefreshData(0);
    EXPECT_EQ(TicketsShown(), "0");
    EXPECT_EQ(record->copycount(), 0) << "the list behind it shows the same record";
    UiDriver::Click("UI_PVETrialIntro/offset/BtnEnter");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "今日次数已用完");

    PVETrialIntroLogic::CloseShow();
    // After closing, the window has let go of the record, so the 2 must not reach it.
    PVETrialIntroLogic::RefreshData(2);
    EXPECT_EQ(record->copycount(), 0);
}

TEST_F(TrialIntroTest, ACelestialTrialTellsOfItsBossAndWhoMayBeatHim)
{
    UIPVECelesTialIntroView* const view = UIPVECelesTialIntroView::Show();
    // Both difficulties go through the same view, so an enemy left from the first would make the
    // count 2.
    for (const char* const difficulty : {"3001", "3002"})
    {
        view->ShowInfo(Difficulty(difficulty), RecordOf(3, 2, 0));
        StepFor(0.5f);
        EXPECT_EQ(UiDriver::Find("UI_PVECelesTialIntro/offset/TableEnemy")->ChildCount(), 1)
            << "none is left from before";
    }
    Picture("CelestialIntro");
    EXPECT_EQ(UiDriver::Text("UI_PVECelesTialIntro/offset/LabelBossName"), "九尾狐");
    EXPECT_TRUE(UiDriver::IsShown("offset/FirstPrizeGrid/Cell_804001"));
}

TEST_F(TrialIntroTest, AClosedTrialTellsWhenItOpens)
{
    UIPEVTrialTipView::Show()->UpdateView(RecordOf(4, 2, -1));
    StepFor(0.5f);
    Picture("TrialTip");
    // Open on Tuesday, Thursday, Saturday and Sunday.
    EXPECT_EQ(UiDriver::Text("UI_PVETrialTip/Bg/Label"), "周二、四、六、日开放");
    EXPECT_TRUE(UiDriver::IsShown("Container/Cell_804003"));
    UiDriver::Click("UI_PVETrialTip/BtnClose");
    EXPECT_FALSE(Views().IsOnShowing(UIPEVTrialTipView::Id));
}

// --- what the server sends

TEST_F(TrialIntroTest, TheListThatThePlayerWantsToSeeOpens)
{
    std::vector<std::string> opened;
    ReplacedMethods replaced;
    // The replacements only note which method was called, in the list that push clears, fills and
    // returns.
    replaced.Add("PVETrialLogic", "show", [&](const TrialRecords&) { opened.emplace_back("trials"); });
    replaced.Add("PVETrialScLogic", "show",
                 [&](const TrialRecords&, const TrialTarget&) { opened.emplace_back("celestial trials"); });
    replaced.Add("PVETrialLogic", "UpdateData", [&](const TrialRecord&) { opened.emplace_back("bought back"); });

    const auto push = [&](eTrialType type, bool hasRecord = true, eTrialResultType result = SUCCESS)
    {
        opened.clear();
        MsgTrialResponse message;
        message.set_trialtype(type);
        message.set_trialresulttype(result);
        if (hasRecord)
        {
            *message.add_trialdata() = *RecordOf(1, 2, 0);
        }
        // The message is serialized and sent through the monitor, so it takes the way of one from
        // the server, parsing included.
        MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_TRIAL, ProtobufHelper::Serialize(message));
        return opened;
    };
    // The list is chosen by showType and not by the type in the reply: 2 opens the trials and 4
    // the celestial ones, even when the reply is about the other kind.
    PVETrialLogic::Instance().showType = 2;
    EXPECT_THAT(push(TRIAL_TYPE_CELESTIAL), ElementsAre("trials")) << "he has changed his mind";
    PVETrialLogic::Instance().showType = 4;
    EXPECT_THAT(push(TRIAL_TYPE_TRIAL), ElementsAre("celestial trials"));
    EXPECT_THAT(push(TRIAL_RESET_COUNT), ElementsAre("bought back"));
    // This type opens nothing and leaves no error either.
    EXPECT_THAT(push(TRAIL_VALLEY), ElementsAre());
    EXPECT_THAT(push(TRIAL_TYPE_TRIAL, false), ElementsAre());
    EXPECT_THAT(push(TRIAL_TYPE_TRIAL, true, FAIL), ElementsAre());
    EXPECT_THAT(push(TRIAL_RESET_COUNT, true, FAIL), ElementsAre());
    // One line for each of the last three pushes, in their order: no record, a failed list and a
    // failed reset.
    EXPECT_THAT(log.Take(engine::LogKind::Error),
                ElementsAre("...Trial data is null...", "...Trial fail...", "...Reset fail..."));
}
