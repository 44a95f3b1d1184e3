/*
 * Plays through the offers of the activity centre as a player would: daily tasks, discounts,
 * charging and exchanges. Each test sets up the player's goods or deeds on the server, waits until
 * the client knows them, opens the page and claims or buys through its buttons. It then compares
 * the request, the player's goods and the order and labels of the rows. Rows can change places
 * after a claim, so they are mostly fetched anew with Rows() instead of being kept.
 */
#include "ActivityPageTest.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using localserver::Deed;
using testing::ElementsAre;

/// What the player does day by day, buys, charges and exchanges in the activity centre.
class ActivityOffers : public ActivityPageTest
{
protected:
    // The discount page keeps its rows under "Scroll View" with a space, unlike the default grid
    // of Rows().
    static constexpr const char* Shelf = "offset/Scroll View/Grid";
};

TEST_F(ActivityOffers, WhatIsDoneTodayComesFirst)
{
    AtServer(
        [](LocalServer::Player& player)
        {
            // One win and one recruiting: the login and the single recruiting are complete at 1/1,
            // while 1/3 and 1/10 remain open and stand below them.
            player.Did({Deed::WinLevel, 110101, 3});
            player.Did({Deed::Recruit, 1, 1});
        });
    Open("1051");
    StepUntil([] { return TextsIn("finish_counts") == Texts{"1/1", "1/1", "1/3", "1/10", "1/10"}; });
    EXPECT_THAT(TextsIn("Label_Details"),
                ElementsAre("登录游戏", "召唤1次", "通过关卡3次", "通过关卡10次", "召唤10次"));
    Picture("ActivityDaily");

    const int32_t pills = Owned(801001);
    UiDriver::Click(*Rows().front()->FindChild("btn_duihuan"));
    TakeReward();
    // Field 1 is 1, field 2 the activity "1051" and field 3 the row "11".
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_DAILY_TYPE), "08 01 12 04 31 30 35 31 1a 02 31 31");
    EXPECT_EQ(Owned(801001), pills + 1);
    // The claimed row moves from the first place to the last, so it has to be looked for at the
    // back.
    EXPECT_EQ(TextsIn("Label_Details").back(), "登录游戏");
    EXPECT_TRUE(Rows().back()->FindChild("HasReceive")->IsActive());
    EXPECT_FALSE(Rows().back()->FindChild("btn_duihuan")->IsActive());
}

TEST_F(ActivityOffers, GoodsAtADiscountCostGoldAndRunOut)
{
    // Item 2 is gold. Giving the difference brings the player to exactly 5000, whatever he had.
    AtServer([](LocalServer::Player& player) { player.Give(2, 5000 - player.Amount(2)); });
    StepUntil([] { return Player().Gold() == 5000; });
    Open("1091");
    const SceneObject& keys = *Rows(Shelf).at(3);
    EXPECT_EQ(TextIn(keys, "item/Name"), "宝箱钥匙");
    EXPECT_EQ(TextIn(keys, "Noble/VipLabel"), "VIP1");
    EXPECT_FALSE(Rows(Shelf).front()->FindChild("Noble")->IsActive());
    Picture("ActivityDiscount");

    const int32_t owned = Owned(803001);
    // Each purchase costs 100 gold and brings two keys, and two purchases are allowed: after the
    // first, 4900 gold and one purchase are left, after the second, 4800 and none.
    for (int i = 1; i <= 2; ++i)
    {
        UiDriver::Click(*keys.FindChild("Btn_Buy"));
        TakeReward();
        EXPECT_EQ(Owned(803001), owned + 2 * i);
        EXPECT_EQ(Player().Gold(), 5000 - 100 * i);
        EXPECT_EQ(TextIn(keys, "item/CanBuyTime"), "剩余购买次数：" + std::to_string(2 - i));
    }
    UiDriver::Click(*keys.FindChild("Btn_Buy")); // the server has the last word
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(Player().Gold(), 4800);
}

TEST_F(ActivityOffers, WithoutGoldNothingIsOrdered)
{
    // The first offer costs 5 gold. With 4 the client refuses by itself, so a message box appears
    // and no request is sent; one more gold is enough.
    AtServer([](LocalServer::Player& player) { player.Pay(2, player.Amount(2) - 4); });
    StepUntil([] { return Player().Gold() == 4; });
    Open("1091");
    const SceneObject& buy = *Rows(Shelf).front()->FindChild("Btn_Buy");
    UiDriver::Click(buy);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_DailyDiscount_TYPE), "");
    Views().CloseView(ViewID::UIMsgBox);

    AtServer([](LocalServer::Player& player) { player.Give(2, 1); });
    StepUntil([] { return Player().Gold() == 5; });
    StepFor(0.5f);
    UiDriver::Click(buy);
    TakeReward();
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_DailyDiscount_TYPE), "08 01 12 04 31 30 39 31 1a 02 31 31");
}

TEST_F(ActivityOffers, ChargingBringsTheGiftsOfTheDay)
{
    Open("1111");
    EXPECT_THAT(TextsIn("finish_counts"), ElementsAre("[FFFFFF]0/60[-]", "[FFFFFF]0/300[-]", "[FFFFFF]0/980[-]"));
    AtServer([](LocalServer::Player& player) { player.Did({Deed::Charge, 1000, 100}); });
    // The charge fulfils the goal of 60 but not those of 300 and 980, so the first button offers
    // the gift and the others still offer charging.
    StepUntil([] { return TextsIn("finish_counts").front() == "[00FF00]60/60[-]"; });
    EXPECT_THAT(TextsIn("btn_duihuan/Label"), ElementsAre("领取", "充值", "充值"));
    Picture("ActivityRecharge");

    const int32_t pills = Owned(801001);
    UiDriver::Click(*Rows().front()->FindChild("btn_duihuan"));
    TakeReward();
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_DAILY_CHARGE_TYPE), "08 01 12 04 31 31 31 31 1a 02 31 31");
    EXPECT_EQ(Owned(801001), pills + 5);
    // Unlike a daily task, the claimed goal keeps its place at the front.
    EXPECT_TRUE(Rows().front()->FindChild("HasReceive")->IsActive());

    // The button of an unfulfilled goal leads to the charging view instead of claiming anything.
    UiDriver::Click(*Rows().back()->FindChild("btn_duihuan"));
    StepUntil([] { return Views().IsOnShowing(ViewID::Vip); });
}

TEST_F(ActivityOffers, ItemsAreExchangedAsOftenAsTheyLast)
{
    AtServer(
        [](LocalServer::Player& player)
        {
            // Emptying these items first makes the amounts given below the exact stock, so it is
            // certain which exchanges are possible.
            for (const int32_t item : {801001, 802001, 802002, 803001, 804001, 805001, 805302})
            {
                player.Pay(item, player.Amount(item));
            }
            player.Give(802001, 6);
            player.Give(803001, 2);
            player.Give(801001, 4);
        });
    StepUntil([] { return Owned(802001) == 6 && Owned(801001) == 4; });
    Open("1071");
    const auto reward = [](const SceneObject& row)
    { return row.FindChild("BonusDetails/FiveTexture")->Children().at(0)->Get<engine::Label>("Name")->Text(); };
    ASSERT_THAT(reward(*Rows().front()), testing::HasSubstr("黄金宝箱"));
    Picture("ActivityExchange");

    const int32_t chests = Owned(802002);
    for (int i = 1; i <= 2; ++i)
    {
        // The front row is fetched in each round, because an exchange may reorder the list.
        UiDriver::Click(*Rows().front()->FindChild("btn_duihuan"));
        TakeReward();
        EXPECT_EQ(Owned(802002), chests + i);
    }
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_EXCHANGE_TYPE), "08 01 12 04 31 30 37 31 1a 02 31 34");
    // Two exchanges have used up the six items, three each time.
    EXPECT_EQ(Owned(802001), 0);
    // Having reached its limit of two, the exchange drops from the front to the back.
    EXPECT_THAT(reward(*Rows().back()), testing::HasSubstr("黄金宝箱"));
    EXPECT_EQ(TextIn(*Rows().back(), "finish_counts"), "已兑换：2/2");

    // He lacks the pills for the first one: the server says so.
    EXPECT_THAT(TextIn(*Rows().front(), "BonusDetails/OneTexture/Part_GoodsItem(Clone)/Name"),
                testing::StartsWith("[e80100]4[-]"));
    UiDriver::Click(*Rows().front()->FindChild("btn_duihuan"));
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "道具不足");
}
