/*
 * Redeems a code whose success is announced only after a delay, while the gold is booked at once.
 */
#include "protocol/GiftCode/GiftCode.pb.h"
#include "tests/localserver/ServiceTest.h"

using namespace GiftCode;

using GiftCodes = ServiceTest;

TEST_F(GiftCodes, GiveAtOnceWhatSomeTellOfLater)
{
    std::vector<std::function<void()>> later;
    // Keeps the delayed work instead of running it, so the test decides when the delay is over.
    world.after = [&](std::chrono::milliseconds, std::function<void()> work) { later.push_back(std::move(work)); };
    UseGiftCodeReqMsg request;
    request.set_code("FRIENDS");
    const int64_t gold = player.Amount(2);
    EXPECT_EQ(Ask<UseGiftCodeRspMsg>(MsgDef::MSG_GIFT_CODE, request).resulttype(), WAIT);
    EXPECT_EQ(player.Amount(2), gold + 200) << "the server may end before it tells him";
    ASSERT_EQ(later.size(), 1);
    later.front()();
    EXPECT_EQ(Pushed<UseGiftCodeRspMsg>(MsgDef::MSG_GIFT_CODE).tipmsg(), "兑换成功，获得200元宝");
    // The announcement must not pay a second time.
    EXPECT_EQ(player.Amount(2), gold + 200);
}
