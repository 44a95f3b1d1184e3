/*
 * Checks the trial windows without a battle: tries and buying them back, the levels that open
 * difficulties, the wheel of celestial trials, sweeps, and a difficulty item by itself. Records
 * built by Tries go straight into the list's logic, gold and VIP arrive as synced data, and the
 * requests sent are counted. Where cases run one after another in the same window, messages left
 * open by one have to be closed before the next.
 */
#include "campaign/CopyCfg.h"
#include "engine/base/Preferences.h"
#include "engine/ui/Label.h"
#include "playerdata/ChargeEntrance.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/trials/DegreeItem.h"
#include "pve/trials/PVETrialLogic.h"
#include "pve/trials/PVETrialScLogic.h"
#include "pve/trials/SweepPanel.h"
#include "pve/trials/UIPVETrialView.h"
#include "support/ForegroundRequests.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "ui/UIPoolManager.h"
#include "util/TimeUtil.h"

#include <fmt/format.h>

using engine::Preferences::GetText;
using engine::Preferences::SetText;

namespace
{

constexpr int32_t TrialCopy = 1; // by their ids in the table
constexpr int32_t Biyou = 3;     // open on Mondays, but not on Tuesdays
constexpr int32_t Yuxu = 4;

// The record is shared, not copied: a test that changes it after showing it changes what the list
// sees. For passStar, 0 means not passed yet, a positive number passed, and -1 is used for a trial
// that is closed today.
TrialRecord Tries(int32_t trial, int32_t triesLeft, int32_t passStar = 0)
{
    auto record = std::make_shared<CopyTrialService::TrialData>();
    record->set_infoid(trial);
    record->set_copycount(triesLeft);
    record->set_passstar(passStar);
    return record;
}

class TrialsTest : public PlayerTest
{
protected:
    TrialsTest()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 20)});
        SetDay(21);
    }

    /// Of December 2026; the 21st is a Monday.
    static void SetDay(int32_t day)
    {
        TimeUtil::SetServerTime(TimeUtil::GetTimeStamp({.year = 2026, .month = 12, .day = day, .hour = 12}));
    }
    static void ShowList(int32_t copyType, const TrialRecords& records)
    {
        PVETrialLogic::Instance().showType = copyType;
        PVETrialLogic::show(records);
        Step();
    }
    void SetGold(int32_t gold) const { Sync({{DataSyn::MajorData, fmt::format(R"({{"id":"me","gold":{}}})", gold)}}); }
    static void SetVip(int32_t vip) { Sync({{DataSyn::USER_DATA, fmt::format(R"({{"userId":"me","vip":{}}})", vip)}}); }

    /// The last toast since the last call.
    static std::string Toast()
    {
        // An empty text means there was no toast. Closing it here keeps a later call from reading
        // the same one again.
        const std::string text = UiDriver::IsShown("UI_MsgTips") ? UiDriver::Text("UI_MsgTips/LblContent") : "";
        Views().CloseView(ViewID::MsgTips);
        return text;
    }
    static std::string Question()
    {
        return UiDriver::IsShown("UI_MsgBox") ? UiDriver::Text("UI_MsgBox/offset/content") : "";
    }

    int32_t requests = 0;
    // Declared after requests, which its callback raises, so the number outlives the counter.
    // Tests that need a fresh start set requests to 0.
    const ForegroundRequests counter{[this] { ++requests; }};
};

// --- the list

TEST_F(TrialsTest, OnlyUsedTriesOfTodayCanBeBoughtBack)
{
    struct Case
    {
        int32_t triesLeft;
        int32_t passStar;
        int32_t day;
        const char* text;
        bool canBuy;
    };
    // The button needs no tries left and a day on which the trial is open. The third case has the
    // second one's record but falls on a Tuesday, so the 0 stays red without a button. With -1 it
    // isn't even red.
    const Case cases[] = {
        {2, 0, 21, "2", false}, {0, 1, 21, "[FF0000]0", true}, {0, 1, 22, "[FF0000]0", false}, {0, -1, 21, "0", false}};
    for (const Case& each : cases)
    {
        SetDay(each.day);
        PVETrialScLogic::show({Tries(Biyou, each.triesLeft, each.passStar), Tries(Yuxu, 2, 1)});
        PVETrialScLogic::ChangeCard(0);
        Step();
        // Read from the label itself, because the colour mark belongs to the expected text.
        EXPECT_EQ(UiDriver::Find("offset/LblCount")->Get<engine::Label>()->Text(), each.text);
        EXPECT_EQ(UiDriver::IsShown("offset/BtnReset"), each.canBuy) << each.text;
    }
}

TEST_F(TrialsTest, BuyingTriesBackTakesTheGoldForIt)
{
    std::string opened;
    ReplacedMethods replaced;
    replaced.Add("VipLogic", "ShowView", [&](eChargeEntranceType) { opened = "charge"; });
    ShowList(CopyType::COPY_TYPE_TRIAL, {Tries(TrialCopy, 0, 1)});
    // One short, then exactly enough. At 49 the first yes leads to the offer to charge and no
    // request goes out; at 50 it sends the one request and the box is gone.
    for (const int32_t gold : {49, 50})
    {
        SetGold(gold);
        UiDriver::Click("offset/BtnReset");
        EXPECT_EQ(Question(), "是否花费50元宝重置次数？（今日已重置0次）");
        UiDriver::Click("UI_MsgBox/offset/RightButton");
        Step();
        EXPECT_EQ(Question(), gold < 50 ? "元宝不足，是否前往充值？" : "");
        EXPECT_EQ(requests, gold < 50 ? 0 : 1);
        if (gold < 50)
        {
            UiDriver::Click("UI_MsgBox/offset/RightButton");
            Step();
            EXPECT_EQ(opened, "charge");
        }
    }
    PVETrialLogic::UpdateData(Tries(2, 7));
    EXPECT_EQ(UiDriver::Text("offset/LblCount"), "0") << "that was another trial";
    PVETrialLogic::UpdateData(Tries(TrialCopy, 2));
    EXPECT_EQ(UiDriver::Text("offset/LblCount"), "2");
    EXPECT_FALSE(UiDriver::IsShown("offset/BtnReset"));
}

TEST_F(TrialsTest, ADifficultyNeedsItsLevelAndATry)
{
    const TrialRecord record = Tries(TrialCopy, 1);
    ShowList(CopyType::COPY_TYPE_TRIAL, {record});
    EXPECT_EQ(UiDriver::Text("PART_Degree3/Label"), "(25级开放)");
    UiDriver::Click("PART_Degree3");
    EXPECT_EQ(Toast(), "主角达到25级后开放");
    UiDriver::Click("PART_Degree6");
    EXPECT_EQ(Toast(), "") << "it is only there to be looked at";

    // The list holds this very record, so it needs no second show to notice the change.
    record->set_copycount(0);
    UiDriver::Click("PART_Degree2");
    EXPECT_EQ(Toast(), "今日次数已用完");
    record->set_copycount(1);
    UiDriver::Click("PART_Degree2");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIPVETrialIntro));
}

// --- the wheel

class TrialWheelTest : public TrialsTest
{
protected:
    TrialWheelTest()
    {
        // With difficulty 1 in front, each place can be learnt from the card that stands there:
        // m_places[0] is the front and the others follow around the wheel.
        Show();
        for (int32_t i = 1; i <= 5; ++i)
        {
            m_places.push_back(Card(i).LocalPosition()); // the first difficulty is in front
        }
    }

    static void Show(const TrialTarget& target = {})
    {
        PVETrialScLogic::show({Tries(Biyou, 2), Tries(Yuxu, 2)}, target);
        Step();
    }
    static engine::SceneObject& Card(int32_t difficulty)
    {
        return *UiDriver::Find(fmt::format("PART_Degree{}", difficulty));
    }
    /// From the one in front, around: "34512".
    std::string Order() const
    {
        std::string order;
        for (const engine::Vec3& place : m_places)
        {
            // Places are compared exactly, so a card still on its way adds nothing and the text
            // comes out shorter than five. Let a turn finish before asking for the order.
            for (int32_t i = 1; i <= 5; ++i)
            {
                order += Card(i).LocalPosition() == place ? std::to_string(i) : "";
            }
        }
        return order;
    }

private:
    std::vector<engine::Vec3> m_places;
};

TEST_F(TrialWheelTest, ItTurnsToNeighboursAndRemembersWhatWasTapped)
{
    // Holds one choice for each trial, Biyou's first: 3_1 puts difficulty 3 in front there and 1
    // in Yuxu.
    SetText("me_PVETrialScLastChoice", "3_1");
    Show();
    EXPECT_EQ(Order(), "34512");
    StepFor(3);
    Picture("Wheel");
    UiDriver::Click("PART_Degree4");
    UiDriver::ClickAt(UiDriver::PointOf("PART_Degree5")); // in vain, while it turns
    StepFor(0.4f);
    EXPECT_EQ(Order(), "45123");
    // With 4 in front, 3 and 5 are the neighbours; 1 is two places off, so the wheel stays but the
    // tap is still saved.
    UiDriver::Click("PART_Degree1");
    StepFor(0.4f);
    EXPECT_EQ(Order(), "45123");
    EXPECT_EQ(GetText("me_PVETrialScLastChoice"), "1_1");

    UiDriver::Click("PART_Degree3");
    UiDriver::Click("offset/PengLaiDao");
    StepFor(0.4f);
    EXPECT_EQ(Order(), "12345") << "the other trial has a choice of its own";
    UiDriver::Click("PART_Degree5");
    StepFor(0.4f);
    EXPECT_EQ(Order(), "51234");
    EXPECT_EQ(GetText("me_PVETrialScLastChoice"), "3_5");
    // There is no card 9 or x; the wheel falls back to the first.
    SetText("me_PVETrialScLastChoice", "9_x");
    Show();
    EXPECT_EQ(Order(), "12345");
}

TEST_F(TrialWheelTest, WhoComesForAnItemSeesItsTrial)
{
    const auto shown = [] { return UiDriver::IsShown("KunLunXu/XuanZhong") ? Biyou : Yuxu; };
    EXPECT_EQ(shown(), Biyou);
    // The target's subId picks the trial, although Biyou was shown before. Its difficulty 3
    // doesn't turn the wheel.
    Show(ItemGainCfg::Trial{.type = 4, .difficulty = 3, .subId = Yuxu});
    EXPECT_EQ(shown(), Yuxu);
    EXPECT_EQ(Order(), "12345");
    PVETrialScLogic::show({Tries(Biyou, 2, 3), Tries(Yuxu, 0, -1)});
    EXPECT_EQ(shown(), Biyou) << "the other one is closed today";
    PVETrialScLogic::show({Tries(Biyou, 2, 3), Tries(Yuxu, 2, 0)});
    EXPECT_EQ(shown(), Yuxu) << "it isn't passed yet";
    Logout();
    Login();
    Show();
    EXPECT_EQ(shown(), Biyou) << "another player begins with the first one";
}

TEST_F(TrialWheelTest, ALockOpensOnceBeforeThePlayersEyes)
{
    const auto isOpening = [] { return UiDriver::IsShown("PART_Degree1/offset/lockeffect"); };
    EXPECT_TRUE(isOpening());
    StepFor(1);
    EXPECT_TRUE(UiDriver::IsShown("PART_Degree1/offset/Lock"));
    StepFor(1.1f);
    EXPECT_FALSE(isOpening());
    EXPECT_FALSE(UiDriver::IsShown("PART_Degree1/offset/Lock"));
    EXPECT_TRUE(UiDriver::IsShown("PART_Degree2/offset/Lock")) << "the player's level is too low";
    // Unlike in the last choice, the first number here is the trial's id, Biyou's 3, and the
    // second the difficulty. Written once the effect has run to its end, it keeps the lock from
    // opening again.
    EXPECT_EQ(GetText("me_PVETrialScLockEffect"), "3_1;");
    Show();
    EXPECT_FALSE(isOpening());
    UiDriver::Click("offset/PengLaiDao");
    EXPECT_TRUE(isOpening());
    UiDriver::Click("offset/KunLunXu"); // it has not been seen to its end
    StepFor(3);
    EXPECT_EQ(GetText("me_PVETrialScLockEffect"), "3_1;");
}

// --- sweeps

TEST_F(TrialsTest, SweepsCostTicketsOrGold)
{
    // The panel is hung into the list's window by itself, so sweeps can be tried without a
    // difficulty's window around them.
    auto& panel = *UIPoolManager::Instance().GetUITemplate(SweepPanel::Path)->GetOrAdd<SweepPanel>();
    ShowList(CopyType::COPY_TYPE_TRIAL, {Tries(TrialCopy, 3, 1)});
    UiDriver::Find("offset")->SetActive(false);
    UIUtility::AddChildToTarget(Views().GetView<UIPVETrialView>()->Owner(), panel.Owner(), UIPVETrialView::Id);

    struct Case
    {
        int32_t triesLeft;
        int32_t tickets;
        int32_t vip;
        const char* button;
        const char* says; // "request" for one without a word
    };
    // Tries come first: without them neither tickets nor VIP matter. Then the tickets must cover
    // the whole count: 2 for 3 tries are refused even at VIP 9. Gold is offered when there is no
    // ticket at all, at VIP 1 but not at VIP 0, where nothing happens.
    const Case cases[] = {
        {0, 5, 1, "BtnSweepOne", "今日次数已用完"},
        {0, 0, 0, "BtnSweepMulti", "今日次数已用完"},
        {3, 2, 0, "BtnSweepOne", "request"},
        {3, 2, 9, "BtnSweepMulti", "扫荡券不足"},
        {3, 3, 0, "BtnSweepMulti", "request"},
        {1, 1, 0, "BtnSweepMulti", "request"},
        {3, 0, 0, "BtnSweepMulti", ""},
        {3, 0, 1, "BtnSweepMulti", "扫荡券不足，是否花费元宝扫荡3次？"},
        {3, 0, 1, "BtnSweepOne", "扫荡券不足，是否花费元宝扫荡1次？"},
    };
    for (const Case& each : cases)
    {
        SetVip(each.vip);
        Sync({Stack(806001, each.tickets)});
        panel.SetData(each.triesLeft, "130101");
        requests = 0;
        UiDriver::Click(each.button);
        const std::string question = Question();
        EXPECT_EQ(requests == 1 ? "request" : question + Toast(), each.says);
        // A question about gold has to be confirmed before anything is sent, and then sends one
        // request.
        if (question.find("元宝") != std::string::npos)
        {
            UiDriver::Click("UI_MsgBox/offset/RightButton");
            Step();
            EXPECT_EQ(requests, 1);
        }
        Views().CloseView(ViewID::UIMsgBox);
        Step();
    }
}

// --- a difficulty by itself

TEST_F(TrialsTest, ADifficultyByItselfLeadsToItsWindow)
{
    ShowList(CopyType::COPY_TYPE_TRIAL, {Tries(TrialCopy, 3, 1)});
    auto& item = *UiDriver::Find("PART_Degree6")->GetOrAdd<DegreeItem>();
    struct Case
    {
        int32_t trial;
        const char* difficulty;
        int32_t triesLeft;
        int32_t day;
        const char* toast;
        ViewID opened;
    };
    // Equals neither of the two windows checked below, so both must stay closed.
    constexpr ViewID Nothing = ViewID::Invaild;
    // The cases fix the order of refusals. Without tries, 3005 says closed on Tuesday and names
    // level 50 on Monday; 3001, whose level is reached, says that the tries are gone.
    const Case cases[] = {
        {Biyou, "3005", 0, 22, "今日不开放", Nothing},           {Biyou, "3005", 0, 21, "主角达到50级后开放", Nothing},
        {Biyou, "3001", 0, 21, "今日次数已用完", Nothing},       {TrialCopy, "1001", 2, 21, "", Nothing},
        {Biyou, "3001", 2, 21, "", ViewID::UIPVECelesTialIntro}, {2, "2001", 2, 21, "", ViewID::UIPVETrialIntro}};
    for (const Case& each : cases)
    {
        SetDay(each.day);
        item.SetData(Tries(each.trial, each.triesLeft), CopyInfoCfgHelper::Instance().GetcopyLevel(each.difficulty));
        UiDriver::Click("PART_Degree6");
        EXPECT_EQ(Toast(), each.toast) << each.difficulty;
        for (const ViewID view : {ViewID::UIPVECelesTialIntro, ViewID::UIPVETrialIntro})
        {
            EXPECT_EQ(Views().IsOnShowing(view), view == each.opened) << each.difficulty;
            Views().CloseView(view);
        }
        Step();
    }
}

} // namespace
