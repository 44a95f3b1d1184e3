/*
 * Tests the gifts of the first seven days by moving the date and looking at the rows of the
 * window. count() is the day the player has come to, and the helpers wait for it after a change of
 * date before anything is clicked. A gift that has been taken moves behind those that haven't, so
 * Take(0) aims at the earliest one left, and the same call can be repeated to take them one by
 * one.
 */
#include "protocol/DailyGif/DailyGif.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "welfare/WelfareTest.h"
#include "welfare/gift/UIDailyGif.h"
#include "welfare/gift/UIDailyGifLogic.h"

using MsgDef::MSG_DailyGif;

namespace
{

const std::string GiftWindow = "UI_DailyGift/";

class DailyGifts : public WelfareTest
{
protected:
    /// On his second day.
    DailyGifts() : WelfareTest(MSG_DailyGif)
    {
        SetDate("2028-02-04T10:00:00");
        StepUntil([] { return UIDailyGifLogic::Instance().count() == 2; });
    }

    /// The player comes to his n-th day, one after another.
    void ComeTo(int32_t day)
    {
        // The count rises by one for a new date, however many days lie between: day 2 was the 4th
        // of February and day 3 is the 13th. The dates are therefore visited one at a time. If he
        // has come that far already, nothing happens.
        const int32_t start = UIDailyGifLogic::Instance().count();
        for (int32_t next = start + 1; next <= day; ++next)
        {
            SetDate(fmt::format("2028-02-{:02}T10:00:00", 10 + next));
            StepUntil([&] { return UIDailyGifLogic::Instance().count() == next; });
        }
    }
    static void Open()
    {
        UIDailyGifLogic::Show();
        StepUntil([] { return Views().IsOnShowing(UIDailyGif::Id); });
        Settle();
    }
    static std::string Row(int32_t place) { return GiftWindow + "Scroll View/Grid/item" + std::to_string(place); }
    static void Take(int32_t place) { Click(Row(place) + "/btn_get/Background"); }
};

TEST_F(DailyGifts, EachDayBringsOne)
{
    ComeTo(3);
    Open();
    Take(0);
    CloseReward();
    EXPECT_EQ(UiDriver::Text(Row(0) + "/Label"), "第2天");
    EXPECT_EQ(UiDriver::Text(Row(6) + "/Label"), "第1天");
    EXPECT_EQ(UiDriver::Text(GiftWindow + "Right_Tips"), "1");
    Picture("DailyGifts");

    const int32_t gold = Player().Gold();
    const int32_t tickets = Owned(806001);
    Take(0);
    EXPECT_EQ(Sent(MSG_DailyGif), "08 01 10 02");
    EXPECT_EQ(Player().Gold(), gold + 50);
    EXPECT_EQ(Owned(806001), tickets + 10);
    AwaitReward();
    Picture("DailyGiftReward");
    CloseReward();

    // With days 1 and 2 taken, row 0 is day 3 and row 1 is day 4, which he hasn't reached. The
    // click must not send a request.
    const int32_t sent = SentCount();
    EXPECT_EQ(UiDriver::Text(Row(1) + "/Label"), "第4天");
    Take(1);
    EXPECT_EQ(SentCount(), sent) << "it is still to come";
}

TEST_F(DailyGifts, LieBelowEachOtherFromTheFirstPictureOn)
{
    UIDailyGifLogic::Show();
    // Steps by single frames and leaves out Settle(), so that the rows are compared on the first
    // picture that has the window.
    StepUntil([] { return Views().IsOnShowing(UIDailyGif::Id); }, Frame);
    EXPECT_GT(UiDriver::Find(Row(0))->LocalPosition().y, UiDriver::Find(Row(1))->LocalPosition().y);
}

TEST_F(DailyGifts, AnEmptyEntryIsPassedOver)
{
    auto& gift = const_cast<CONFIG_mainmsg::DailyGifCfg&>(*CONFIG_mainmsg::DailyGifCfg::GetByKey("1"));
    // The table is shared, so the old goods are put back as soon as the window is filled, before
    // the check can fail. Of the four pieces between the bars two are empty, which leaves two
    // cells.
    const std::string goods = std::exchange(gift.goods, "1_100||2_50|");
    Open();
    gift.goods = goods;
    EXPECT_EQ(UiDriver::Find(Row(0) + "/Grid")->Children().size(), 2u);
}

TEST_F(DailyGifts, AnOpenWindowHasTheNextOneAtMidnight)
{
    Open();
    EXPECT_FALSE(UiDriver::IsShown(Row(2) + "/CanReceive"));
    ComeTo(3);
    EXPECT_TRUE(UiDriver::IsShown(Row(2) + "/CanReceive"));
}

TEST_F(DailyGifts, TheIconGoesAfterTheLastOne)
{
    const auto hasIcon = []
    {
        // The main screen is closed and built again, so that it decides anew whether the icon
        // belongs there.
        Views().CloseViewOnly(ViewID::MainView);
        Views().ShowDefaultView();
        StepFor(0.5f);
        return UiDriver::IsShown("BtnSevenDays");
    };
    EXPECT_TRUE(hasIcon());
    ComeTo(7);
    SetDate("2028-02-25T10:00:00");
    Settle();
    EXPECT_TRUE(hasIcon()) << "what he hasn't taken by the last day waits for him";
    Open();
    for (int32_t day = 1; day <= 7; ++day)
    {
        Take(0);
        CloseReward();
    }
    // Once all seven are taken none has to stand behind another, and day 1 is first again.
    EXPECT_EQ(UiDriver::Text(Row(0) + "/Label"), "第1天");
    Click(GiftWindow + "closeBt");
    EXPECT_FALSE(hasIcon());
}

TEST_F(DailyGifts, OnlyWhatTheServerGaveIsShown)
{
    ComeTo(2);
    Open();
    // The reply has only a type and a count and names no goods, so there is nothing for a reward
    // window to show.
    DailyGif::DailyGifResponse refusal;
    refusal.set_type(DailyGif::GetGif);
    refusal.set_count(2);
    server.SetReply(MSG_DailyGif, refusal);
    Take(0);
    EXPECT_FALSE(UiDriver::IsShown("UI_RewardInfo"));

    Click(GiftWindow + "closeBt");
    UIDailyGifLogic::Show(true);
    Settle();
    EXPECT_FALSE(Views().IsOnShowing(UIDailyGif::Id)) << "the main screen only wants to know";
    Logout();
    EXPECT_FALSE(UIDailyGifLogic::CheckDailyGiftOpen()) << "nobody knows of the next player yet";
    Login();
}

} // namespace
