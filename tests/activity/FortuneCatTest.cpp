/*
 * Plays the fortune cat, a draw whose win is rolled out on five reels, through its window. Rig
 * fixes the server's answer, Draw clicks and waits for the roll to begin, and Digits reads what
 * the reels show. The roll takes about two seconds, and the tests step to just before or just
 * after its end or break it off with another window, a new scene or the loss of the activity. In
 * each case the win must be shown once or, after a new scene, not at all. The other tests set up
 * draws, VIP level and gold with SetDraws and read the terms of the next draw.
 */
#include "activity/fortunecat/FortuneCatItem.h"
#include "activity/fortunecat/FortuneCatLogic.h"
#include "activity/fortunecat/FortuneCatView.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "localserver/Player.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/fortuneCatType/fortuneCatType.pb.h"
#include "support/ServerTest.h"

#include <gmock/gmock.h>

using engine::SceneObject;

/// The player has seven draws: the first costs 50 gold, the fourth needs VIP 1, the last one VIP 7.
class FortuneCat : public ServerTest
{
protected:
    FortuneCat() { StepUntil(FortuneCatLogic::IsOpening); }

    static void Open()
    {
        FortuneCatLogic::ShowView();
        StepUntil([] { return Views().IsOnShowing(FortuneCatView::Id); });
        StepFor(0.5f);
    }
    /// From now on each draw wins so much.
    void Rig(int32_t gold)
    {
        fortuneCatType::ActivityCommonRspMsg reply;
        reply.set_reqtype(fortuneCatType::GET_GOLD);
        reply.set_issuccess(true);
        reply.set_getgold(gold);
        // The answer holds for every request of this message, not just the next one.
        server.SetReply(MsgDef::MSG_ACTIVITY_FORTUNECAT_TYPE, reply);
    }
    /// Until the reels begin to turn.
    static void Draw()
    {
        UiDriver::Click(Button);
        StepUntil(IsRolling);
    }
    static bool IsRolling() { return FortuneCatLogic::GetViewData().isLottering; }
    static bool HasWin() { return Views().IsOnShowing(ViewID::UIRewardInfo); }
    /// What stands in the windows of the reels, from the units up.
    static std::string Digits()
    {
        std::string digits;
        for (const SceneObject* reel : UiDriver::Find("UI_FortuneCat/offset/LotteryPanel")->Children())
        {
            for (const char* name : {"LabelUp", "LabelDown"})
            {
                const SceneObject* const label = reel->FindChild(name);
                // Each reel has two labels that pass through its window; the one within 1 of the
                // middle counts. A reel caught between two digits may add nothing, so the result
                // can be shorter than five.
                digits += label && std::abs(label->LocalPosition().y) < 1 ? label->Get<engine::Label>()->Text() : "";
            }
        }
        return digits;
    }
    void SetDraws(int32_t times, int32_t vip, int64_t gold)
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                player.records.Change(DataSyn::ActivityFortuneCatType, "1121")["times"] = times;
                player.SetVip(vip);
                // Paying everything first makes the gift the exact amount, whatever the player had
                // before.
                player.Pay(2, player.Amount(2));
                player.Give(2, gold);
            });
        // Gold and draws are separate records and may arrive apart, so both are waited for before
        // the window is refreshed.
        StepUntil([&] { return Player().Gold() == gold && FortuneCatViewData::SynItem()->times == times; });
        FortuneCatLogic::FireData();
        StepFor(0.2f);
    }
    static constexpr const char* Button = "UI_FortuneCat/offset/Button";
};

TEST_F(FortuneCat, TheReelsStopOneAfterAnother)
{
    Open();
    EXPECT_EQ(Digits(), "00000");
    Rig(4070);
    Draw();
    const float start = engine::Clock::GameTime();
    StepFor(0.6f);
    // Neither click may do anything while the reels turn: the window stays open and no second draw
    // begins.
    UiDriver::Click("UI_FortuneCat/offset/BtnClose");
    UiDriver::Click(Button);
    EXPECT_TRUE(Views().IsOnShowing(FortuneCatView::Id));
    // Steps by single frames, to stop just past 1.9 seconds, when the digits stand but the win is
    // not shown yet.
    StepUntil([start] { return engine::Clock::GameTime() - start > 1.9f; }, Frame);
    // 4070 read from the units up is 0, 7, 0, 4, and the fifth reel keeps its 0.
    EXPECT_EQ(Digits(), "07040");
    EXPECT_FALSE(HasWin());
    StepFor(0.2f);
    ASSERT_TRUE(HasWin());
    EXPECT_FALSE(IsRolling());
    StepFor(2);
    EXPECT_THAT(UiDriver::Text("UI_RewardInfo/Scroll View/mGrid/Part_RewardItem(Clone)/Count"),
                testing::HasSubstr("4070"));
    Views().CloseView(ViewID::UIRewardInfo);
    StepFor(0.3f);
    Picture("FortuneCat");
    UiDriver::Click("UI_FortuneCat/offset/BtnClose");
    EXPECT_FALSE(Views().IsOnShowing(FortuneCatView::Id));
}

TEST_F(FortuneCat, WhoeverTakesTheWinByADoubleTapStakesNoMore)
{
    Open();
    Draw();
    StepUntil([] { return UiDriver::IsShown("UI_RewardInfo/BtnReward"); }, Frame);
    UiDriver::Click("UI_RewardInfo/BtnReward");
    StepFor(0.4f);
    // The first tap has closed the win, so this one falls on whatever lies at the same spot. It
    // must not start a draw.
    UiDriver::ClickAgain(); // the button that draws lies below
    StepFor(0.2f);
    EXPECT_FALSE(HasWin());
    EXPECT_FALSE(IsRolling());
}

TEST_F(FortuneCat, AnotherScreenEndsTheRoll)
{
    Open();
    Rig(123456);
    Draw();
    StepFor(1);
    Views().ShowView(ViewID::ActivityMain);
    // Far less than the roll had left, so the win can only come from breaking it off.
    StepFor(0.1f);
    EXPECT_TRUE(HasWin()) << "the player has it at once";
    Views().CloseView(ViewID::UIRewardInfo);
    // Long enough for the first roll to have ended on its own; a timer left running would show the
    // win a second time.
    StepFor(2);
    EXPECT_FALSE(HasWin()) << "and once";
    Views().CloseView(ViewID::ActivityMain);
    StepFor(0.5f);
    ASSERT_TRUE(Views().IsOnShowing(FortuneCatView::Id));
    EXPECT_EQ(Digits(), "00000");
    Draw();
    StepFor(1.9f);
    // 123456 from the units up is 6, 5, 4, 3, 2, and the leading 1 has no reel.
    EXPECT_EQ(Digits(), "65432") << "five reels have no room for more";
    StepFor(0.2f);
    EXPECT_TRUE(HasWin());
}

TEST_F(FortuneCat, ANewSceneEndsTheRollWithoutAWord)
{
    Open();
    Rig(88);
    Draw();
    // Throws the window away in mid-roll. The draw further down shows that the rolling state was
    // reset as well, since it would otherwise block the button.
    Views().ClearAllView(true);
    StepFor(3);
    EXPECT_FALSE(HasWin());
    EXPECT_FALSE(IsRolling());
    Open();
    Draw();
    StepFor(2.1f);
    EXPECT_TRUE(HasWin());
}

TEST_F(FortuneCat, EachDrawHasItsOwnTerms)
{
    Open();
    const auto text = [](const char* part) { return UiDriver::Text(std::string("UI_FortuneCat/offset/") + part); };
    SetDraws(0, 0, 50);
    EXPECT_EQ(text("Need"), "50");
    const auto gold = [] { return UiDriver::Find("UI_FortuneCat/offset/Left")->Get<engine::Label>()->Text(); };
    // Exactly the price is enough and gives the colour for enough gold. 99 for the second draw
    // gets the other colour and a message box.
    EXPECT_EQ(gold(), "[80ff00]50[-]");
    EXPECT_EQ(text("RewardMax/Reward/Num"), "80");
    EXPECT_FALSE(UiDriver::IsShown("UI_FortuneCat/offset/VIP"));

    SetDraws(1, 0, 99);
    EXPECT_EQ(gold(), "[e80100]99[-]");
    UiDriver::Click(Button);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    Views().CloseView(ViewID::UIMsgBox);

    // Three draws are used, so the fourth is next. Both VIP level and gold are missing, which
    // shows which of the two is checked first.
    SetDraws(3, 0, 0);
    EXPECT_EQ(text("VIP/Day"), "1");
    UiDriver::Click(Button);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    EXPECT_THAT(UiDriver::Text("UI_MsgBox/offset/content"), testing::StartsWith("VIP等级不足"))
        << "asked before the gold";
    Views().CloseView(ViewID::UIMsgBox);

    SetDraws(7, 9, 50'000);
    EXPECT_TRUE(UiDriver::IsShown("UI_FortuneCat/offset/UseAllTimes"));
    for (const char* part : {"Need", "Left", "RewardMax/Reward", "VIP"})
    {
        EXPECT_FALSE(UiDriver::IsShown(std::string("UI_FortuneCat/offset/") + part)) << part;
    }
    EXPECT_EQ(text("RewardMax/Desc"), "抽奖次数已用完");
    Picture("FortuneCatUsed");
    UiDriver::Click(Button);
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    // Not compared with an empty string, because the window asks for the winners' list with the
    // same message. Only a draw request must not be the last one sent.
    EXPECT_NE(Sent(MsgDef::MSG_ACTIVITY_FORTUNECAT_TYPE), "08 01");
}

TEST_F(FortuneCat, TheOpenWindowHasTheNextRunAtMidnight)
{
    const auto need = [] { return UiDriver::Text("UI_FortuneCat/offset/Need"); };
    Open();
    const std::string first = need();
    SetDraws(2, 15, 5000);
    EXPECT_NE(need(), first);
    // Unlike SetDraws this does not call FireData, so the window has to refresh itself when the
    // record arrives.
    AtServer([](LocalServer::Player& player)
             { player.records.Change(DataSyn::ActivityFortuneCatType, "1121")["times"] = 0; });
    StepUntil([] { return FortuneCatViewData::SynItem()->times == 0; });
    EXPECT_EQ(need(), first);
}

TEST_F(FortuneCat, TheWindowTellsWhatOthersHaveWon)
{
    Open();
    StepUntil([] { return FortuneCatLogic::GetViewData().msgs.size() >= 3; });
    const auto rows = [] { return UiDriver::Find("UI_FortuneCat/offset/MsgPanel/Table")->Children(); };
    EXPECT_TRUE(std::ranges::all_of(rows(), &SceneObject::IsActive));

    fortuneCatType::ActivityCommonRspMsg reply;
    reply.set_issuccess(true);
    const std::string longName = "[u]甲乙丙丁戊己庚辛壬";
    for (const std::string& name : {longName, std::string("癸")})
    {
        fortuneCatType::getRecord& record = *reply.add_getrecord();
        record.set_name(name);
        record.set_getgold(77);
    }
    // Only the answer is changed here. The window has to ask again by itself before the two names
    // can appear.
    server.SetReply(MsgDef::MSG_ACTIVITY_FORTUNECAT_TYPE, reply);
    StepFor(1.6f);
    StepUntil([] { return FortuneCatLogic::GetViewData().msgs.size() == 2; });
    EXPECT_EQ(rows().at(0)->Get<engine::Label>("table/Name")->PrintedText(), longName);
    const auto roomOfName = [&rows](size_t row)
    {
        // The distance from the start of the name to the text behind it, which is the width the
        // name takes up.
        const SceneObject& table = *rows().at(row)->FindChild("table");
        return table.FindChild("Says")->LocalPosition().x - table.FindChild("Name")->LocalPosition().x;
    };
    EXPECT_NEAR(roomOfName(0), 180, 5) << "a long one shrinks";
    EXPECT_NEAR(roomOfName(1), 30, 2) << "a short one has no gap behind it";
    EXPECT_TRUE(rows().at(1)->IsActive());
    // Rows are hidden and not removed when the list gets shorter, so the third one can still be
    // looked up.
    EXPECT_FALSE(rows().at(2)->IsActive());
}

TEST_F(FortuneCat, TheWindowClosesWithItsActivity)
{
    Open();
    Rig(5);
    Draw();
    // The activity ends while the reels turn. The window may close only after the roll, or the
    // player would not see the win.
    AtServer([](LocalServer::Player& player) { player.records.Remove(DataSyn::ActivityFortuneCatType, "1121"); });
    StepUntil([] { return !FortuneCatViewData::SynItem(); });
    EXPECT_TRUE(Views().IsOnShowing(FortuneCatView::Id)) << "the reels still turn";
    StepFor(2.1f);
    EXPECT_TRUE(HasWin());
    EXPECT_FALSE(Views().IsOnShowing(FortuneCatView::Id));
    // Without the record there is nothing to open, so a tip takes the place of the window.
    FortuneCatLogic::ShowView();
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "活动尚未开始");
}
