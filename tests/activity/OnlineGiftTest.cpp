/*
 * Checks the gifts for time on line: the main screen's button, the window, the notice and the
 * timer behind them. Stand writes the server's record and waits for the client's new item. Seconds
 * then runs the client's countdown, while PassTime moves the server on. The two are separate, so a
 * test that claims a gift needs the server to be far enough too, or the claim is refused.
 */
#include "activity/online/ActivityOnlineGiftLogic.h"
#include "activity/online/ActivityOnlineGiftTimer.h"
#include "activity/online/ActivityOnlineGiftView.h"
#include "activity/online/ActivityTimeCountTypeItem.h"
#include "core/UIEventMgr.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "localserver/Player.h"
#include "localserver/World.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/PutAside.h"
#include "support/ServerTest.h"

/// The main screen's button for the gifts for time on line, which come after 60, 1200, 1800 and 4140 seconds.
class OnlineGifts : public ServerTest
{
protected:
    OnlineGifts()
    {
        for (const char* feature : {"BtnArena", "BtnExercise", "BtnSwitch"}) // no news to him
        {
            engine::Preferences::SetInt("UnlockFunc_" + Player().UUID() + "_" + feature, 1);
        }
        engine::Scene::Load("MainCitynew");
        // The block itself is kept, because a test asks it later while it is hidden.
        StepUntil([this] { return (block = engine::SceneObject::Find("Part_OnlineGift")) != nullptr; }, Frame);
        AwaitAnswers(); // the login tells him his time, too
    }

    /// So many have been taken, and he has been on line for so long since.
    void Stand(size_t taken, int32_t seconds)
    {
        // A sync puts a new item in the holder, so a changed pointer tells that the record has
        // arrived, even if its numbers are equal. Holding the old item keeps its address from
        // being used again.
        const auto before = Gifts();
        AtServer(
            [=](LocalServer::Player& player)
            {
                auto& record = player.records.Change(DataSyn::ActivityTimeCountType, "401");
                record["count"] = seconds;
                auto& gifts = record.at("subItemList").as_array();
                for (size_t i = 0; i < gifts.size(); ++i)
                {
                    gifts[i].as_object()["taken"] = i < taken;
                }
            });
        StepUntil([&before] { return Gifts() != before; });
    }
    static std::shared_ptr<ActivityTimeCountTypeItem> Gifts()
    {
        return ActivityTimeCountTypeItemHolder::Instance().GetTimeCountItem();
    }
    static std::string Icon() { return UiDriver::Text("Part_OnlineGift/BtnOnlineGift/z_bg/Label"); }
    static void Seconds(int32_t count)
    {
        // Steps one second at a time, so the timer gets each tick instead of one long jump.
        for (int32_t i = 0; i < count; ++i)
        {
            Step(1);
        }
    }
    static constexpr const char* Window = "UI_OnlineGift/offset/";

    engine::SceneObject* block = nullptr; // of the main screen's button
};

TEST_F(OnlineGifts, TheButtonCountsDownAndClaims)
{
    // The second gift needs 1200 seconds, so 1200 - 300 = 900 are left. Together with the 60 of
    // the first gift he has 360 in all.
    Stand(1, 300);
    EXPECT_EQ(ActivityOnlineGiftTimer::Instance().CountDownLeft(), 900);
    EXPECT_EQ(ActivityOnlineGiftTimer::Instance().CountDownAccumulative(), 360);
    // After 900 ticks the icon stands at zero; the gift can be taken (可以领取) one tick later.
    Seconds(900);
    EXPECT_EQ(Icon(), "00:00:00");
    Seconds(1);
    EXPECT_EQ(Icon(), "可以领取");
    Picture("OnlineGiftIcon");

    // The client's seconds did not move the server, so it has to catch up before the claim. 1800
    // are 600 more than this gift needs, and they count for the next one: 1800 - 600 = 1200.
    PassTime(1800);
    const int32_t pills = Owned(801001);
    UiDriver::Click("Part_OnlineGift/BtnOnlineGift");
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); }, Frame);
    // Field 1 is 1, followed by the texts 401 for the activity and 12 for the gift.
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_TIME_COUNT_TYPE), "08 01 12 03 34 30 31 1a 02 31 32");
    EXPECT_EQ(Owned(801001), pills + 5);
    EXPECT_EQ(Gifts()->GetCurrentSubItem()->cfgId, "13");
    EXPECT_NEAR(ActivityOnlineGiftTimer::Instance().CountDownLeft(), 1200, 60) << "he was there for 600 seconds more";
}

TEST_F(OnlineGifts, AnnounceWhatIsStillToCome)
{
    Stand(0, 60);
    Seconds(2);
    PassTime(60);
    UiDriver::Click("Part_OnlineGift/BtnOnlineGift");
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); }, Frame);
    Views().CloseView(ViewID::UIRewardInfo);
    // The notice comes only after the reward window has been closed.
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_OnlineGiftNotice); }, Frame);
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_OnlineGiftNotice/offset/Time"), "2");
    Picture("OnlineGiftNotice");
}

TEST_F(OnlineGifts, TheServersCountHolds)
{
    Stand(0, 0);
    // Only the client counts these 62 seconds. The server refuses the claim for too little time on
    // line, and the client goes back to the server's count, so more than 50 of the 60 seconds are
    // left again.
    Seconds(62);
    EXPECT_EQ(Icon(), "可以领取") << "ahead of the server";
    UiDriver::Click("Part_OnlineGift/BtnOnlineGift");
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); }, Frame);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "在线时间不足");
    EXPECT_GT(ActivityOnlineGiftTimer::Instance().CountDownLeft(), 50);
    Seconds(1);
    EXPECT_EQ(Icon().substr(0, 6), "00:00:");
}

TEST_F(OnlineGifts, TheWindowShowsThisGiftAndTheNext)
{
    // With two gifts taken the third is the present one and a fourth follows, so Last stays
    // hidden.
    Stand(2, 300);
    UiDriver::Click("Part_OnlineGift/BtnOnlineGift");
    StepUntil([] { return Views().IsOnShowing(ActivityOnlineGiftView::Id); }, Frame);
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text(std::string(Window) + "Btn_Receive/Label"), "确定");
    const auto& next = *UiDriver::Find(std::string(Window) + "NextReward");
    EXPECT_FALSE(next.FindChild("Last")->IsActive());
    Picture("OnlineGift");

    // 125 of 4140 seconds leave 4015, which is 01:06:55. No gift follows the fourth, so Last is
    // shown and the table is not.
    Stand(3, 3725 - 3600);
    EXPECT_TRUE(next.FindChild("Last")->IsActive());
    EXPECT_FALSE(next.FindChild("Table")->IsActive());
    EXPECT_EQ(UiDriver::Text(std::string(Window) + "Time"), "01:06:55后可以领取");
    UiDriver::Click(std::string(Window) + "Btn_Receive");
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(ActivityOnlineGiftView::Id));
    // The gift is not due yet, so the button closes the window without asking the server.
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_TIME_COUNT_TYPE), "");

    ActivityOnlineGiftLogic::Show();
    StepFor(0.5f);
    Stand(4, 0);
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(ActivityOnlineGiftView::Id)) << "there is nothing left";
    EXPECT_FALSE(block->IsActive());
    Stand(3, 0);
    EXPECT_TRUE(block->IsActive()) << "the server has more";
}

TEST_F(OnlineGifts, TheTimerRestsWhileThereIsNothingToCount)
{
    std::string events;
    RemovalActions listeners;
    listeners += UIEventMgr::Register(ActivityOnlineGiftEvent::UpdateTime, [&] { events += "-"; });
    listeners += UIEventMgr::Register(ActivityOnlineGiftEvent::CDEnd, [&] { events += "!"; });
    const struct
    {
        int32_t count;
        const char* events; // in the next four seconds
        // With 59 one second is left: a tick to zero, then the tick that ends the wait. 60 ends
        // with its first tick, 63 is over already and raises nothing, and 40 has 20 seconds left,
        // so it only ticks.
        bool canTake;
    } cases[] = {{59, "--!", true}, {60, "-!", true}, {63, "", true}, {40, "----", false}};
    for (const auto& each : cases)
    {
        Stand(0, each.count);
        // Drops whatever the sync itself raised, so that only the four seconds are compared.
        events.clear();
        Seconds(4);
        EXPECT_EQ(events, each.events) << each.count;
        EXPECT_EQ(Gifts()->CanTake(), each.canTake) << each.count;
    }
}

TEST_F(OnlineGifts, TheCountGoesOnWhileThePhoneIsPutAside)
{
    Stand(0, 0);
    // 70 seconds away are more than the 60 needed, and a single step afterwards has to make up for
    // them.
    PutAside(70);
    Step(1);
    EXPECT_EQ(Icon(), "可以领取");
}

TEST_F(OnlineGifts, TheNextPlayerFindsNothingOfThis)
{
    Stand(1, 300);
    Logout();
    Login();
    EXPECT_TRUE(Gifts()->IsAllTaken());
    EXPECT_FALSE(Gifts()->CanTake());
    EXPECT_EQ(ActivityOnlineGiftTimer::Instance().CountDownAccumulative(), 0);
}
