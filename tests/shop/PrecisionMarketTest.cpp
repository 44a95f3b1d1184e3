#include "core/UIEventMgr.h"
#include "net/MessageMonitor.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/TargetSell/TargetSell.pb.h"
#include "shop/market/NetMsg_PrecisionMarket.h"
#include "shop/market/PrecisionMarketMainLogic.h"
#include "shop/market/TargetSellRecord.h"
#include "support/ServerTest.h"
#include "ui/UIMsgTips.h"

#include <gmock/gmock.h>

using MsgDef::MSG_BENEFIT_ITEM;
using namespace TargetSell;
using testing::ElementsAre;

class PrecisionMarket : public ServerTest
{
protected:
    static constexpr const char* Offer =
        R"({"userId":"me","benefitScore":30,"nextClearScoreTime":99,"itemMap":)"
        R"({"7":{"itemGroupId":7,"itemIds":"801001*3","recharge":60},"2":{"itemGroupId":2}}})";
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
    std::vector<bool> told;
    const RemovalAction removal =
        UIEventMgr::Register("Sell", [&](const ScriptValue& isThere) { told.push_back(isThere.As<bool>()); });
    Sync({{DataSyn::BENEFIT_SELL_DATA, Offer}});
    EXPECT_EQ(TargetSellRecordHolder::Instance().get()->itemMap.begin()->first, 7) << "in the server's order";
    EXPECT_EQ(PrecisionMarketRefreshData::Instance().CurScore(), 30);
    Sync({{DataSyn::BENEFIT_SELL_DATA, R"({"userId":"me","benefitScore":5})", 2}});
    Sync({{DataSyn::BENEFIT_SELL_DATA, "{}", 3, DataSyn::REMOVE_SINGLE}});
    EXPECT_THAT(told, ElementsAre(true, false, false));
    EXPECT_EQ(PrecisionMarketRefreshData::Instance().CurScore(), 5) << "the last that was known";
    removal();
}

TEST_F(PrecisionMarket, APushBringsTheScoreAndSometimesABundle)
{
    const auto& market = PrecisionMarketMainLogic::Instance();
    Push(40, "801001*3", 0);
    Push(45, "", 7);
    EXPECT_THAT(market.GetGetedReward(), ElementsAre());
    EXPECT_EQ(PrecisionMarketRefreshData::Instance().CurScore(), 45);
    Push(50, "801001*3", 7);
    EXPECT_THAT(market.GetGetedReward(), ElementsAre(7));
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow); // it waits for its turn
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIRewardInfo));
}

TEST_F(PrecisionMarket, ARefusalTellsWhy)
{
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
    EXPECT_EQ(Sent(MSG_BENEFIT_ITEM), "08 02 10 07");

    reply.set_issuccess(true);
    server.SetReply(MSG_BENEFIT_ITEM, reply);
    NetMsg_PrecisionMarket::SendGet(GET_ITEM, 7, [&](const std::string& items) { got = items; });
    StepUntil([&] { return got.empty(); });
}

TEST_F(PrecisionMarket, ReadsRewards)
{
    const auto items = PrecisionMarketMainLogic::GetRewardItems(
        std::vector<std::string>{"801001*3,802001", "", "802001*2*9,801002*1"});
    std::vector<std::pair<int32_t, int32_t>> read;
    for (const TagItemInfo& item : items)
    {
        read.emplace_back(item.itemID, item.itemNum);
    }
    EXPECT_THAT(read, ElementsAre(std::pair(801001, 3), std::pair(802001, 3), std::pair(801002, 1)));
}
