/*
 * Plays the saving activities from end to end against the local server: red envelopes, buying back
 * missed rewards, and the growth fund with its packs. AtServer changes the player's state on the
 * server, and StepUntil then waits until the client has it before the test reads the page. Clicks
 * go through the real buttons, and Sent gives the bytes of the request, so both the message and
 * its effect on gold, goods and labels are checked. Each test follows one open page through its
 * states, so its steps depend on those before them.
 */
#include "ActivityPageTest.h"
#include "activity/centre/ActivityModifyDataHolder.h"
#include "activity/fund/ActivityGrowthFundItem.h"
#include "activity/redenvelope/ActivityRedEnvelopeTypeItem.h"
#include "activity/retrieval/ActivityRetrieveRewardSynItem.h"
#include "localserver/Player.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/growthFund/growthFund.pb.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

/// What the player saves, has missed and invests: gold in red envelopes, rewards of yesterday, the growth fund.
class ActivitySavings : public ActivityPageTest
{
protected:
    /// Days pass until it is the right one.
    template <class Condition>
    void GoToDay(Condition isRight) const
    {
        // Today is tested first, so no time passes if it already fits. A condition that no day
        // meets would keep this going for ever.
        while (!isRight(Today()))
        {
            PassTime(Day);
        }
    }
    static const SceneObject& Head()
    {
        // The result is dereferenced unchecked, so a page with an active head has to be open.
        const auto& heads = UiDriver::Find("UI_ActivityMain/offset/PanelRight/TitleParent")->Children();
        return **std::ranges::find_if(heads, &SceneObject::IsActive);
    }
    void HasGold(int32_t gold) const
    {
        AtServer(
            [gold](LocalServer::Player& player)
            {
                // Giving first makes sure there is enough to pay down from. With 300 in hand and
                // 100 wanted, the player has 100,300 and pays 100,200.
                player.Give(2, 100'000);
                player.Pay(2, player.Amount(2) - gold);
            });
        StepUntil([gold] { return Player().Gold() == gold; });
    }
    static void SeeTip(const std::string& text)
    {
        // The text is compared as well, so a tip still on screen from an earlier click does not
        // pass for the new one.
        StepUntil([&] { return Views().IsOnShowing(ViewID::MsgTips) && UiDriver::Text("UI_MsgTips") == text; });
    }
    static bool Has(const SceneObject& row, const char* part) { return row.FindChild(part)->IsActive(); }

    static constexpr const char* Missed = "offset/Scroll View/Table";
    static constexpr const char* Fund = "Scroll View/Grid";
};

TEST_F(ActivitySavings, GoldThatIsSpentComesBackInRedEnvelopes)
{
    constexpr int32_t DaysOfARun = 9;
    // A run has nine days. Remainder 0 is its first day and 7 the day of the claim.
    GoToDay([](int32_t today) { return today % DaysOfARun == 0; });
    const auto savings = [] { return ActivityRedEnvelopeItemHolder::Instance().GetItemList(); };
    StepUntil([&] { return !savings().empty() && savings().front()->day == 1; });
    AtServer([](LocalServer::Player& player) { player.Pay(2, 500); });
    // The share of the first day is 10 percent, so 500 spent gold bring 50.
    StepUntil([&] { return savings().front()->goldCount == 50; });

    Open("1101");
    EXPECT_EQ(TextIn(Page(), "offset/RedPacket/Item_0/Label"), "50");
    EXPECT_FALSE(Has(Page(), "offset/RedPacket/Item_0/TimeNotTo"));
    EXPECT_TRUE(Has(Page(), "offset/RedPacket/Item_1/TimeNotTo"));
    EXPECT_EQ(TextIn(Page(), "offset/Bottem/Distance"), "还有7天");
    EXPECT_THAT(TextIn(Head(), "bg_time/time"), testing::StartsWith("6天")) << "until the saving ends";
    Picture("ActivityRedEnvelope");
    const SceneObject& claim = *Page().FindChild("offset/Bottem/Btn_Receive");
    // Both refusals come from the client: the button is too early and the second envelope's day
    // has not come. The check for an empty Sent below shows that neither click reached the server.
    UiDriver::Click(claim);
    SeeTip("还没有到领取时间");
    UiDriver::Click(*Page().FindChild("offset/RedPacket/Item_1"));
    SeeTip("登录天数还没有达到");

    GoToDay([](int32_t today) { return today % DaysOfARun == 7; });
    StepUntil([] { return TextIn(Page(), "offset/Bottem/Distance") == "今日可以领取"; });
    const int32_t gold = Player().Gold();
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_RedEnvelope_TYPE), "");
    UiDriver::Click(claim);
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_OpenRedPacket); });
    // Protobuf bytes: 08 is field 1 as a varint, here with the value 1.
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_RedEnvelope_TYPE), "08 01");
    EXPECT_EQ(UiDriver::Text("UI_OpenRedPacket/offset/fx_kaihongbao/Particles/number"), "50");
    StepFor(0.8f);
    Picture("OpenRedPacket");
    // The window closes by itself. It still stands after about 1.7 seconds and is gone after 2.1,
    // and only then is the reward taken.
    StepFor(0.9f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_OpenRedPacket));
    StepFor(0.4f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_OpenRedPacket));
    TakeReward();
    EXPECT_EQ(Player().Gold(), gold + 50);
    EXPECT_EQ(TextIn(claim, "Label"), "已领取");
    UiDriver::Click(claim);
    SeeTip("已经领取过了");
}

TEST_F(ActivitySavings, MissedRewardsCanBeBoughtBack)
{
    HasGold(100);
    Open("ActivityRetrieveRewardSynItem");
    const Texts modes = TextsIn("Title", Missed);
    ASSERT_EQ(modes.at(0), "炼气山谷");
    EXPECT_EQ(TextIn(*Rows(Missed).front(), "Speed/Num"), "5");
    Picture("ActivityRetrieval");

    const int32_t pills = Owned(801001);
    UiDriver::Click(*Rows(Missed).front()->FindChild("BtnRetrieve"));
    TakeReward();
    // Field 1 is 1, field 2 the one-letter string "1" (31 in hex) and field 3 is 1.
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_RETRIEVE), "08 01 12 01 31 18 01");
    EXPECT_EQ(Player().Gold(), 95);
    EXPECT_EQ(Owned(801001), pills + 10);
    // The row that was bought back moves from the first place to the last and swaps its button for
    // the finished mark.
    EXPECT_EQ(TextsIn("Title", Missed).back(), "炼气山谷");
    EXPECT_TRUE(Has(*Rows(Missed).back(), "Finished"));
    EXPECT_FALSE(Has(*Rows(Missed).back(), "BtnRetrieve"));

    UiDriver::Click(*Page().FindChild("offset/BtnOrdinary"));
    EXPECT_EQ(TextIn(*Rows(Missed).front(), "Speed/Num"), "5");
    EXPECT_EQ(Rows(Missed).size(), modes.size());
    // One less than the price of 5, so the click has to end in a message box instead of a request.
    HasGold(4);
    StepFor(0.5f);
    EXPECT_EQ(TextIn(*Rows(Missed).front(), "Speed/Num"), "5") << "a new record keeps the offer";
    UiDriver::Click(*Rows(Missed).front()->FindChild("BtnRetrieve"));
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    Views().CloseView(ViewID::UIMsgBox);

    AtServer([](LocalServer::Player& player) { player.SetVip(3); });
    StepUntil([] { return Player().Vip() == 3; });
    // Leaving for another page and coming back drops the choice of the ordinary offer, so the
    // price is 20 again.
    Open("1101");
    Open("ActivityRetrieveRewardSynItem");
    EXPECT_EQ(TextIn(*Rows(Missed).front(), "Speed/Num"), "20") << "a page begins with the better offer";
    UiDriver::Click(*Rows(Missed).front()->FindChild("BtnRetrieve"));
    SeeTip("VIP4才能完美找回");
    // The bytes are still those of the first purchase, so neither the lack of gold nor the VIP
    // level let a request through.
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_RETRIEVE), "08 01 12 01 31 18 01") << "nothing more was sent";
}

TEST_F(ActivitySavings, TheGrowthFundPaysForLevels)
{
    HasGold(1000);
    Open("1151");
    // Joins the marks of all visible parts, so a row that wrongly shows two at once, such as
    // "-claim", fails the comparison too.
    const auto state = [](size_t gift)
    {
        const SceneObject& row = *Rows(Fund).at(gift);
        return std::string(Has(row, "Cannot") ? "-" : "") + (Has(row, "BtnReceive") ? "claim" : "") +
               (Has(row, "BtnCharge") ? "taken" : "");
    };
    const SceneObject& buy = *Head().FindChild("BtnBuy");
    EXPECT_EQ(state(0), "-");
    EXPECT_EQ(TextIn(Head(), "Speed/Num"), "980");
    Picture("GrowthFund");
    UiDriver::Click(buy);
    SeeTip("购买成功");
    EXPECT_EQ(Sent(MsgDef::MSG_BUY_GROWTH_FUND), "08 01");
    // 1000 less the price of 980.
    StepUntil([] { return Player().Gold() == 20; });
    EXPECT_THAT((Texts{state(0), state(1), state(2)}), ElementsAre("claim", "claim", "-")) << "he is at level 20";
    EXPECT_TRUE(Has(Head(), "AlreadyBuy"));
    EXPECT_FALSE(Has(Head(), "Speed"));

    UiDriver::Click(*Rows(Fund).at(1)->FindChild("BtnReceive"));
    TakeReward();
    // 15 is field 2 as a fixed 32-bit number, lowest byte first: gift 12, the second row.
    EXPECT_EQ(Sent(MsgDef::MSG_BUY_GROWTH_FUND), "08 02 15 0c 00 00 00");
    // The 20 left over and the 300 of the gift.
    EXPECT_EQ(Player().Gold(), 320);
    EXPECT_THAT((Texts{state(0), state(1), state(2)}), ElementsAre("claim", "taken", "-"));
    Picture("GrowthFundBought");
    UiDriver::Click(buy);
    SeeTip("已经购买过成长基金");

    AtServer(
        [](LocalServer::Player& player)
        {
            // Gift 13 is the third row. The page stays open, so the new number has to reach rows
            // already on screen.
            player.records.Set(DataSyn::ActivityModifiedCfg, "1151",
                               ActivityModifyItem{.id = 1151, .rewardStrMap = {{13, "1_777"}}, .version = 1});
        });
    StepUntil([] { return TextIn(*Rows(Fund).at(2), "Speed/Num") == "777"; });
}

TEST_F(ActivitySavings, PacksAreForAllWhenEnoughHaveBoughtTheFund)
{
    HasGold(0);
    AtServer([](LocalServer::Player& player) { player.SetVip(1); });
    StepUntil([] { return Player().Vip() == 1; });
    Open("1161");
    const std::string first = TextIn(Page(), "Num"); // six, and more on later days
    EXPECT_THAT(first, testing::StartsWith("全服购买人数："));
    const SceneObject& buy = *Head().FindChild("BtnBuy");
    UiDriver::Click(buy);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    Picture("GrowthFundVip");
    Views().CloseView(ViewID::UIMsgBox);

    const int32_t pills = Owned(801001);
    UiDriver::Click(*Rows(Fund).at(0)->FindChild("btn_duihuan"));
    TakeReward();
    // Request 3 with pack 11, in the same layout as the gifts above.
    EXPECT_EQ(Sent(MsgDef::MSG_BUY_GROWTH_FUND), "08 03 15 0b 00 00 00");
    EXPECT_EQ(Owned(801001), pills + 5);
    EXPECT_EQ(TextIn(*Rows(Fund).at(0), "btn_duihuan/Label"), "已领取");
    EXPECT_TRUE(Has(*Rows(Fund).at(3), "cannot"));

    // The server tells of others who buy it.
    const auto tell = [this](growthFund::EGrowthFundResultType result, uint32_t buyers)
    {
        growthFund::GrowthFundResponse news;
        news.set_reqtype(growthFund::NOTIFY_BOUGHT_COUNT_CHANGE);
        news.set_resulttype(result);
        news.set_boughtcount(buyers);
        AtServer([&news](LocalServer::Player& player) { player.Push(MsgDef::MSG_BUY_GROWTH_FUND, news); });
    };
    // The failed one goes first: if its 99 were taken over, the wait below could stop at that text
    // and the check for 50 would fail.
    tell(growthFund::FAIL, 99);
    tell(growthFund::SUCCESS, 50);
    StepUntil([&first] { return TextIn(Page(), "Num") != first; });
    EXPECT_EQ(TextIn(Page(), "Num"), "全服购买人数：50");
    // The fourth pack was locked before the news; with 50 buyers it has its button.
    EXPECT_TRUE(Has(*Rows(Fund).at(3), "btn_duihuan"));
    Picture("NumberPack");
}
