/*
 * Checks what charging brings: VIP levels and their packs, the gold credited for a product, and
 * month cards for oneself or a friend. VipAtServer plays through the client, so its test changes
 * the player at the server and then steps until the client shows the result. Charging talks to the
 * services directly: Buy takes an order and has its payment answered, after which the records of
 * payer and friend are compared.
 */
#include "ServiceTest.h"
#include "localserver/Player.h"
#include "localserver/services/Emails.h"
#include "localserver/web/Web.h"
#include "protocol/ChargeVerify/ChargeVerify.pb.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "startup/charge/NetMsg_Charge.h"
#include "support/ServerTest.h"
#include "util/Base64.h"
#include "util/Json.h"
#include "vip/VipData.h"
#include "vip/cards/FriendMonthCardInfo.h"

using chargeProto::ChargeServiceCommonReqMsg;
using chargeProto::ChargeServiceCommonRspMsg;
using localserver::Player;

class VipAtServer : public ServerTest
{
};

TEST_F(VipAtServer, ChargingRaisesTheLevelWhosePackIsSoldOnce)
{
    // The total is raised twice before the changes are pushed, and the client is awaited at level
    // 2, which it has to reach before it asks for that level's pack.
    AtServer(
        [](LocalServer::Player& player)
        {
            player.SetChargedGold(250);
            player.SetChargedGold(1340);
            player.PushChanges();
        });
    StepUntil([] { return Player().Vip() == 2; });
    const int32_t gold = Player().Gold();
    NetMsg_Charge::Request request;
    request.set_reqtype(chargeProto::BuyVipGift);
    request.set_chargeitemid("2");
    int bought = 0;
    // Called when a purchase succeeds, so it also shows that the second attempt doesn't.
    const auto count = std::function<void()>([&] { ++bought; });
    NetMsg_Charge::Send(request, count);
    StepUntil([&] { return bought == 1; });
    EXPECT_EQ(Sent(MsgDef::MSG_CHARGE), "08 03 12 01 32");
    EXPECT_EQ(Player().Gold(), gold - 100);
    EXPECT_TRUE(VipDataHolder::Instance().get()->vipGiftTaken.at(2));
    NetMsg_Charge::Send(request, count);
    // The refusal shows up as a tip. Waiting for it makes sure that the second answer has arrived
    // before the count and the gold are compared.
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(bought, 1);
    EXPECT_EQ(Player().Gold(), gold - 100);
}

class Charging : public ServiceTest
{
protected:
    /// Pays for it; the friend gets it, if there is one.
    void Buy(const std::string& product, const std::string& friendId = "")
    {
        // The server hands out the order id first, and the payment must carry it. Product and
        // friend travel in privateField, as JSON in Base64; an empty friend id means that the
        // buyer keeps the goods.
        ChargeVerify::ChargeVerifyReqMsg order;
        order.set_reqtype(ChargeVerify::GET_ORDER);
        const std::string id =
            Ask<ChargeVerify::ChargeVerifyRspMsg>(MsgDef::MSG_CHARGE_VERIFY, order).generateorderrsp().orderid();
        const std::string purchase = Json::Write(Json::Object{{"productId", product}, {"friendId", friendId}});
        localserver::AnswerPayment(
            world, Json::Write(Json::Object{{"orderId", id}, {"privateField", Base64::Encode(purchase)}}));
    }
};

TEST_F(Charging, BringsMoreTheFirstTime)
{
    const auto charged = [this] { return player.records.Number(DataSyn::Charge, player.id, "totalChargeGold"); };
    Buy("p2");
    EXPECT_EQ(charged(), 330);
    Buy("p2");
    // The same product brings 330 the first time and 630 - 330 = 300 the second.
    EXPECT_EQ(charged(), 630);
    Buy("p3");
    EXPECT_EQ(charged(), 1720);
}

TEST_F(Charging, AMonthCardForAFriendIsHis)
{
    Player& mate = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1);
    ChargeServiceCommonReqMsg friends;
    friends.set_reqtype(chargeProto::GetFriendMonthCardInfo);
    // Looks into the payer's own records, where the friend's card is kept under the friend's id.
    const auto hasForLife = [&]
    { return player.records.Get<FriendMonthCardInfo>(DataSyn::FriendMonthCardInfo, mate.id).isEternalCardMax; };
    EXPECT_TRUE(Ask<ChargeServiceCommonRspMsg>(MsgDef::MSG_CHARGE, friends).issuccess());
    EXPECT_FALSE(hasForLife());

    Buy("card2", mate.id);
    // The friend is credited with the charge, and the payer's total stays at 0.
    EXPECT_EQ(mate.records.Number(DataSyn::Charge, mate.id, "totalChargeGold"), 880);
    EXPECT_EQ(player.records.Number(DataSyn::Charge, player.id, "totalChargeGold"), 0);
    EXPECT_TRUE(hasForLife()) << "so that he doesn't pay for another one";
    EXPECT_EQ(Pushed<CommonMsg::CommonMsgResponse>(MsgDef::MSG_COMMON_MESSAGE).message(), "已将至尊月卡赠送给阿寿");
    // The payer is told by a pushed message, the friend by a mail that names the payer.
    EXPECT_EQ(mate.states.Get<localserver::Mailbox>().mails.back().content, player.name + "将至尊月卡赠送给了你。");
}

TEST_F(Charging, AFriendsOwnCardIsNotGivenToHimAgain)
{
    Player& mate = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1);
    ChargeServiceCommonReqMsg friends;
    friends.set_reqtype(chargeProto::GetFriendMonthCardInfo);
    Ask<ChargeServiceCommonRspMsg>(MsgDef::MSG_CHARGE, friends);
    // From here on requests come from the friend, who buys the card for himself. The player's view
    // of him, asked for before, has to follow.
    PlayAs(mate);
    Buy("card2");
    EXPECT_TRUE(player.records.Get<FriendMonthCardInfo>(DataSyn::FriendMonthCardInfo, mate.id).isEternalCardMax);
}

TEST_F(Charging, WhatAFriendWhoIsAwayIsGivenCountsForThisWeek)
{
    Player& mate = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1);
    // Eight days are more than a week, so the friend's records still belong to an earlier week
    // when the gift arrives.
    world.clock.Set(world.clock.Now() + int64_t{8} * 24 * 60 * 60 * 1000);
    Buy("card2", mate.id);
    // His day begins only after the gift, and this must not wipe what was just credited: all 880
    // count in the ranking, and a tenth of it, 88, as benefit score.
    mate.BeginDay();
    EXPECT_EQ(mate.records.Number(DataSyn::ActivityChargeRank, "1191", "finishCount"), 880);
    EXPECT_EQ(mate.records.Number(DataSyn::BENEFIT_SELL_DATA, mate.id, "benefitScore"), 88);
}
