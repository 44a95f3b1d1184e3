/*
 * Drives the dialog for selling one stack of items through its buttons and compares what it shows
 * with the bag, the coins and the request the server gets. The fixture puts the stack into the bag
 * at the server, waits until the client has it and opens the dialog over the default view. Some
 * tests then change the stack at the server while the dialog is open, so they step until the
 * client knows of it before they go on.
 */
#include "items/screens/SellItemLogic.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"

/// The dialog over the main screen, for a stack of ten pills at 50 coins each.
class SellItemTest : public ServerTest
{
protected:
    SellItemTest()
    {
        AtServer(
            [](LocalServer::Player& player)
            {
                player.records.Change(DataSyn::USER_ITEM_BAG, "b7") = {
                    {"id", "b7"}, {"modelId", 801001}, {"count", 10}, {"allExtendAttr", Json::Object()}};
            });
        // The change reaches the client in later steps; opening the dialog at once would hand it a
        // null stack.
        StepUntil([] { return Stack() != nullptr; });
        Views().ShowDefaultView();
        Open();
    }

    // Looked up anew on each call, and null once the stack has left the bag.
    static std::shared_ptr<tagItemData> Stack() { return ItemBagDataHolder::Instance().GetItemDataByDbId("b7"); }
    static void Open()
    {
        SellItemLogic::ShwoSellItemView(Stack());
        StepFor(0.3f);
    }
    static bool IsOpen() { return Views().IsOnShowing(ViewID::UISellItem); }
    static void Click(const std::string& button) { UiDriver::Click("UI_SellItem/offset/" + button); }
    /// How many of how many, and for what.
    static std::string Sale()
    {
        return UiDriver::Text("UI_SellItem/offset/Count") + " " + UiDriver::Text("UI_SellItem/offset/Total");
    }
};

TEST_F(SellItemTest, SellsAsManyAsThePlayerWants)
{
    EXPECT_EQ(Sale(), "1/10 50");
    const std::pair<const char*, const char*> clicks[] = {{"MinusButton", "1/10 50"},
                                                          {"PlusButton", "2/10 100"},
                                                          {"MaxButton", "10/10 500"},
                                                          {"PlusButton", "10/10 500"},
                                                          {"MinusButton", "9/10 450"}};
    // The clicks build on one another, so their order matters: minus stops at 1, plus stops at the
    // 10 in the stack, and 9 pills give 9 * 50 = 450.
    for (const auto& [button, sale] : clicks)
    {
        Click(button);
        EXPECT_EQ(Sale(), sale) << button;
    }
    Picture("SellItem");

    const int64_t coins = Player().Coin();
    Click("SellButton");
    StepUntil([] { return Stack()->count == 1; });
    EXPECT_EQ(Sent(MsgDef::MSG_ItemBag), "08 03 12 0a 08 e9 f1 30 10 09 1a 02 62 37");
    EXPECT_EQ(Player().Coin(), coins + 450);
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "出售成功");

    Open();
    EXPECT_EQ(Sale(), "1/1 50");
}

TEST_F(SellItemTest, WhatHasNoPriceIsNotSold)
{
    AtServer([](LocalServer::Player& player)
             { player.records.Change(DataSyn::USER_ITEM_BAG, "b7")["modelId"] = 704001; });
    // Without this wait the click could still sell the pills that the client knows.
    StepUntil([] { return Stack()->modelId == 704001; });
    Click("SellButton");
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "该物品不能出售");
    EXPECT_EQ(Stack()->count, 10);
}

TEST_F(SellItemTest, AHeldButtonGoesOnFasterAndFaster)
{
    // So many that the end of the stack doesn't cut the second hold short.
    AtServer([](LocalServer::Player& player) { player.records.Change(DataSyn::USER_ITEM_BAG, "b7")["count"] = 900; });
    StepUntil([] { return Stack()->count == 900; });
    const auto hold = [](float seconds)
    {
        const int32_t before = SellItemLogic::Instance().Count();
        UiDriver::Hold("UI_SellItem/offset/PlusButton", seconds);
        StepFor(1);
        return SellItemLogic::Instance().Count() - before;
    };
    const int32_t first = hold(1);
    EXPECT_GT(first, 2);
    // At a steady pace four seconds would give about 4 times the first count; more than 8 times
    // shows that the steps come faster.
    EXPECT_GT(hold(4), 8 * first);
}

TEST_F(SellItemTest, FollowsTheBag)
{
    Click("MaxButton");
    // Ten were chosen and six are left, so the choice sinks to 6 and the sum to 6 * 50 = 300.
    AtServer([](LocalServer::Player& player) { player.TakeFromStack("b7", 4); });
    StepUntil([] { return Stack()->count == 6; });
    EXPECT_EQ(Sale(), "6/6 300");
    AtServer([](LocalServer::Player& player) { player.TakeFromStack("b7", 6); });
    StepUntil([] { return !Stack(); });
    EXPECT_FALSE(IsOpen());
}

TEST_F(SellItemTest, StaysOpenWhenTheServerRefuses)
{
    Click("PlusButton");
    ItemBag::MsgItemBagResponse refusal;
    refusal.set_eventtype(ItemBag::ItemBag_Sell);
    refusal.mutable_rspinfo()->set_success(false);
    refusal.mutable_rspinfo()->set_tipmsg("物品已锁定");
    server.SetReply(MsgDef::MSG_ItemBag, refusal);
    Click("SellButton");
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "物品已锁定");
    EXPECT_TRUE(IsOpen());
    EXPECT_EQ(Sale(), "2/10 100");
}
