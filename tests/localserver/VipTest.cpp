#include "localserver/Player.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "startup/charge/NetMsg_Charge.h"
#include "support/ServerTest.h"
#include "vip/VipData.h"

class VipAtServer : public ServerTest
{
};

TEST_F(VipAtServer, ChargingRaisesTheLevelWhosePackIsSoldOnce)
{
    AtServer(
        [](LocalServer::Player& player)
        {
            player.records.Change(DataSyn::Charge, player.id)["totalChargeGold"] = 1340;
            player.Did({localserver::Deed::Charge, 9800, 1090});
            player.PushChanges();
        });
    StepUntil([] { return Player().Vip() == 2; });
    const int32_t gold = Player().Gold();
    NetMsg_Charge::Request request;
    request.set_reqtype(chargeProto::BuyVipGift);
    request.set_chargeitemid("2");
    int bought = 0;
    const auto count = std::function<void()>([&] { ++bought; });
    NetMsg_Charge::Send(request, count);
    StepUntil([&] { return bought == 1; });
    EXPECT_EQ(Sent(MsgDef::MSG_CHARGE), "08 03 12 01 32");
    EXPECT_EQ(Player().Gold(), gold - 100);
    EXPECT_TRUE(VipDataHolder::Instance().get()->vipGiftTaken.at(2));
    NetMsg_Charge::Send(request, count);
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(bought, 1);
    EXPECT_EQ(Player().Gold(), gold - 100);
}
