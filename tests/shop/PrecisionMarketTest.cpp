/*
 * Checks the precision market, where a player's score pays for bundles of items, first without its
 * window and then with it. Records reach the client through Sync, and pushes go straight to
 * MessageMonitor. The tests then read what TargetSellRecordHolder, PrecisionMarketRefreshData and
 * PrecisionMarketMainLogic have kept, or the bytes the client has sent. The window tests let the
 * local server make the offer and have to wait for it before they open the window. From there on
 * they click, and compare labels, messages and coins.
 */
#include "core/UIEventMgr.h"
#include "net/MessageMonitor.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/TargetSell/TargetSell.pb.h"
#include "shop/market/NetMsg_PrecisionMarket.h"
#include "shop/market/PrecisionMarketMainLogic.h"
#include "shop/market/TargetSellRecord.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "ui/UIMsgTips.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

using MsgDef::MSG_BENEFIT_ITEM;
using namespace TargetSell;
using testing::ElementsAre;

class PrecisionMarket : public ServerTest
{
protected:
    // Group 7 stands before group 2 on purpose: a map sorted by its keys would put 2 first, and
    // the check for the server's order would fail.
    static constexpr const char* Offer =
        R"({"userId":"me","benefitScore":30,"nextClearScoreTime":99,"itemMap":)"
        R"({"7":{"itemGroupId":7,"itemIds":"801001*3","recharge":60},"2":{"itemGroupId":2}}})";
    // Hands the serialized push to the message handlers at once, so a test can check the result on
    // the next line without stepping.
    static void Push(int32_t score, const std::string& items, int32_t group)
    {
        UpdateBenefitScore push;
        push.set_score(score);
        push.set_nextrefreshtime(1000);
        push.set_datastr(items);
        push.set_itemgroupid(group);
        MessageMonitor::ExecuteMessageEvent(MSG_BENEFIT_ITEM, ProtobufHelper::Serialize(push));
    }
};

TEST_F(PrecisionMarket, OffersWhatTheServerChooses)
{
    // Gets one entry for each time the event is raised: true for the offer, false for a record
    // without an itemMap, and false again for the removal.
    std::vector<bool> told;
    const RemovalAction removal =
        UIEventMgr::Register("Sell", [&](const ScriptValue& isThere) { told.push_back(isThere.As<bool>()); });
    Sync({{DataSyn::BENEFIT_SELL_DATA, Offer}});
    EXPECT_EQ(TargetSellRecordHolder::Instance().get()->itemMap.begin()->first, 7) << "in the server's order";
    EXPECT_EQ(PrecisionMarketRefreshData::Instance().CurScore(), 30);
    Sync({{DataSyn::BENEFIT_SELL_DATA, R"({"userId":"me","benefitScore":5})", 2}});
    Sync({{DataSyn::BENEFIT_SELL_DATA, "{}", 3, DataSyn::REMOVE_SINGLE}});
    EXPECT_THAT(told, ElementsAre(true, false, false));
    // The removal takes the offer away but not the score, which stays at the 5 of the second
    // record.
    EXPECT_EQ(PrecisionMarketRefreshData::Instance().CurScore(), 5) << "the last that was known";
    // The listener writes to a local vector, so it has to go before the test returns.
    removal();
}

TEST_F(PrecisionMarket, APushBringsTheScoreAndSometimesABundle)
{
    const auto& market = PrecisionMarketMainLogic::Instance();
    // Items without a group, and then a group without items, give no reward. The score is taken
    // over all the same, so 45 is the last one known.
    Push(40, "801001*3", 0);
    Push(45, "", 7);
    EXPECT_THAT(market.GetGetedReward(), ElementsAre());
    EXPECT_EQ(PrecisionMarketRefreshData::Instance().CurScore(), 45);
    // With both a group and items the push counts as a received bundle: group 7 is noted and the
    // reward window is queued.
    Push(50, "801001*3", 7);
    EXPECT_THAT(market.GetGetedReward(), ElementsAre(7));
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow); // it waits for its turn
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIRewardInfo));
}

TEST_F(PrecisionMarket, NothingIsLeftForTheNextPlayer)
{
    // Fills all three holders, so that the zeros and empty lists after the logout prove something.
    Sync({{DataSyn::BENEFIT_SELL_DATA, Offer}});
    Push(50, "801001*3", 7);
    Logout();
    EXPECT_FALSE(TargetSellRecordHolder::Instance().GetBtnState());
    EXPECT_EQ(PrecisionMarketRefreshData::Instance().CurScore(), 0);
    EXPECT_THAT(PrecisionMarketMainLogic::Instance().GetGetedReward(), ElementsAre());
}

TEST_F(PrecisionMarket, ARefusalTellsWhy)
{
    // A word that no reply contains, so that it shows whether the callback has run. After the
    // refusal it must still be there.
    std::string got = "nothing";
    TargetSellRespMsg reply;
    reply.set_reqtype(GET_ITEM);
    reply.set_issuccess(false);
    reply.set_tipsmsg("积分不足");
    server.SetReply(MSG_BENEFIT_ITEM, reply);
    NetMsg_PrecisionMarket::SendGet(GET_ITEM, 7, [&](const std::string& items) { got = items; });
    StepUntil([] { return Views().IsOnShowing(UIMsgTips::Id); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "积分不足");
    EXPECT_EQ(got, "nothing");
    // In protobuf's encoding 08 is field 1 and 10 is field 2, both varints: request type 2, which
    // is GET_ITEM, for group 7.
    EXPECT_EQ(Sent(MSG_BENEFIT_ITEM), "08 02 10 07");

    // The same reply as a success does reach the callback, which overwrites the word. The wait
    // would not end otherwise.
    reply.set_issuccess(true);
    server.SetReply(MSG_BENEFIT_ITEM, reply);
    NetMsg_PrecisionMarket::SendGet(GET_ITEM, 7, [&](const std::string& items) { got = items; });
    StepUntil([&] { return got.empty(); });
}

TEST_F(PrecisionMarket, ReadsRewards)
{
    // An item without a number counts once, a third part such as *9 is ignored, and an empty
    // string adds nothing. Equal items are summed where they first stood: 802001 gives 1 + 2 = 3
    // and stays in second place.
    const auto items = PrecisionMarketMainLogic::GetRewardItems(
        std::vector<std::string>{"801001*3,802001", "", "802001*2*9,801002*1"});
    std::vector<std::pair<int32_t, int32_t>> read;
    for (const TagItemInfo& item : items)
    {
        read.emplace_back(item.itemID, item.itemNum);
    }
    EXPECT_THAT(read, ElementsAre(std::pair(801001, 3), std::pair(802001, 3), std::pair(801002, 1)));
}

// --- the window

class PrecisionMarketWindow : public PrecisionMarket
{
protected:
    PrecisionMarketWindow()
    {
        // A charge of nothing adds no score, yet it brings the player the market's record. The
        // window is opened after that record has reached the client.
        AtServer([](LocalServer::Player& player) { player.Did({localserver::Deed::Charge, 0, 0}); });
        StepUntil([] { return PrecisionMarketRefreshData::Instance().NextRefreshTime() > 0; });
        PrecisionMarketMainLogic::Show();
        StepFor(0.3f);
    }
    static std::string Cell(int32_t place, const std::string& part)
    {
        return "Part_PreferentialItem_" + std::to_string(place) + "/" + part;
    }
    // A cell that does not exist and one that is switched off, by itself or through a parent, both
    // count as not seen.
    static bool IsSeen(int32_t place)
    {
        const engine::SceneObject* const object =
            engine::SceneObject::Find("Part_PreferentialItem_" + std::to_string(place));
        return object && object->IsActiveInHierarchy();
    }
};

TEST_F(PrecisionMarketWindow, TheScorePaysForBundles)
{
    Picture("PrecisionMarket");
    // The second label is the part the score can pay, at most the whole price. With a score of 42
    // that is 30 of 30 here, and 42 of 68 in the next cell, which leaves 68 - 42 = 26 to be
    // charged.
    EXPECT_EQ(UiDriver::Text(Cell(1, "Price/Num")) + " " + UiDriver::Text(Cell(1, "Deductible/Num")), "30元 30元");
    EXPECT_EQ(UiDriver::Text(Cell(2, "Price/Num")) + " " + UiDriver::Text(Cell(2, "Deductible/Num")), "68元 42元");
    EXPECT_EQ(UiDriver::Text(Cell(2, "BtnRecharge")), "还需充值26元");
    const int64_t coins = Player().Coin();
    UiDriver::Click(Cell(1, "BtnReceive"));
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
    // The cell at place 1 holds group 2, since places count from 0.
    EXPECT_EQ(Sent(MSG_BENEFIT_ITEM), "08 02 10 02");
    EXPECT_EQ(Player().Coin(), coins + 200'000);
    EXPECT_THAT(PrecisionMarketMainLogic::Instance().GetGetedReward(), ElementsAre(2));
    Views().CloseView(ViewID::UIRewardInfo);
    StepFor(0.3f);
    // 42 less the price of 30.
    EXPECT_EQ(UiDriver::Text("UI_PrecisionMarket/offset/Deductibles"), "当前积分：12");
    EXPECT_FALSE(IsSeen(2)) << "two are left";
    EXPECT_TRUE(UiDriver::IsShown(Cell(0, "BtnReceive"))) << "the rest pays for the smallest, too";
}

TEST_F(PrecisionMarketWindow, WhatIsMissingIsCharged)
{
    // Starts at -1 because 0 is the tab that is expected.
    int32_t tab = -1;
    ReplacedMethods replaced;
    replaced.Add("VipLogic", "ShowView", [&](int32_t shown) { tab = shown; });
    UiDriver::Click(Cell(2, "BtnRecharge"));
    StepUntil([&] { return tab == 0; });
    // Request type 1 for group 3, sent although nothing can be taken yet. Once the charge has
    // arrived the bundle comes without another click.
    EXPECT_EQ(Sent(MSG_BENEFIT_ITEM), "08 01 10 03");
    // 9'800 is the price in hundredths, so it adds 98 to the score: 42 + 98 - 68 = 72.
    AtServer([](LocalServer::Player& player) { player.Did({localserver::Deed::Charge, 9'800, 980}); });
    StepUntil([] { return !PrecisionMarketMainLogic::Instance().GetGetedReward().empty(); });
    EXPECT_EQ(UiDriver::Text("UI_PrecisionMarket/offset/Deductibles"), "当前积分：72") << "42 and 98 less 68";
}

TEST_F(PrecisionMarketWindow, HidesWhatIsOver)
{
    UiDriver::Click("UI_PrecisionMarket/offset/BtnRule");
    StepFor(0.3f);
    Picture("PrecisionMarketRule");
    UiDriver::Click("UI_PrecisionMarketRule/offset/BtnClose");
    StepFor(0.3f);

    constexpr int64_t Now = 1'800'000'000;
    // The clock runs in milliseconds and finishTime in seconds. Half a second past Now, a bundle
    // that ends at Now is still offered, while the one that ended at Now - 1 is hidden.
    TimeUtil::SetServerTime(Now * 1000 + 500);
    const auto bundle = [](int32_t group, int64_t end)
    {
        // Doubled braces come out of fmt as single ones. Item 999 is there because it has no
        // configuration.
        return fmt::format(R"("{0}":{{"itemGroupId":{0},"finishTime":{1},"itemIds":"801001*3,999","recharge":60}})",
                           group, end);
    };
    Sync({{DataSyn::BENEFIT_SELL_DATA,
           fmt::format(R"({{"userId":"me","itemMap":{{{},{}}}}})", bundle(1, Now - 1), bundle(2, Now)), 9}});
    // The bundle that is over leaves its place empty: group 2 stays at place 1 and does not move
    // up.
    EXPECT_FALSE(IsSeen(0));
    EXPECT_TRUE(IsSeen(1));
    // Icons count from 0, so this is the second item, 999. The click must end in a message and a
    // logged error.
    UiDriver::Click(Cell(1, "Scroll View/Grid/PartItemIcon_1"));
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "没有ID为999的配置");
    EXPECT_FALSE(log.Take(engine::LogKind::Error).empty()) << "somebody has to mend the table";
    UiDriver::Click("UI_PrecisionMarket/offset/BtnClose");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::PrecisionMarketMainView));
}
