/*
 * Checks the player's own fashions against a local server, without opening a window. The fixture
 * raises the login event and waits for the price list and the list of fashions, which Buy needs to
 * find a plan. The tests then follow the data through purchase, wearing, expiry and refusal.
 */
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "fashion/FashionMgr.h"
#include "fashion/NetMsg_Fashion.h"
#include "lineup/ArmyInfo.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"

/// The server sells suit 900004 for 7 or 30 days.
class OwnFashions : public ServerTest
{
protected:
    OwnFashions()
    {
        AtServer([](LocalServer::Player& player) { player.Give(2, 1'000); });
        UIEventMgr::Raise(GameMainEvent::OnLogin);
        StepUntil([] { return FashionMgr::FashionData::BuyRenewCfg() && !FashionMgr::FashData().allFashList.empty(); });
    }
    // Buys the plan with the lowest price and wears the suit at once. The callback and the new
    // record can arrive at different times, so both are awaited.
    void Buy()
    {
        bool isDone = false;
        NetMsg_Fashion::SendBuy(900004, FashionMgr::FashionData::GetMinBuyPayCfgByFashionID(900004)->planid(),
                                [&] { isDone = true; }, true);
        StepUntil([&] { return isDone && FashionMgr::IsHasFashion(900004); });
    }
};

TEST_F(OwnFashions, AreBoughtWornAndGoWithTheirTerm)
{
    EXPECT_FALSE(FashionMgr::IsHasFashion(900004));
    Buy();
    EXPECT_EQ(FashionMgr::GetFashionUsed()->SuitId, 900004);
    EXPECT_EQ(FashionMgr::GetArmyFashion()->suitId, 900004);
    EXPECT_EQ(FashionMgr::GetArmyFashion()->gender, 1);

    // Sets the server's clock eight days ahead, one more than the 7 days bought. The suit must
    // then leave both the owned ones and the worn set.
    AtServer([](LocalServer::Player& player)
             { player.world.clock.Set(player.world.clock.Now() + int64_t{8} * 24 * 3'600'000); });
    StepUntil([] { return !FashionMgr::IsHasFashion(900004) && !FashionMgr::GetFashionUsed()->SuitId; });
    EXPECT_EQ(FashionMgr::FashData().GetOwnedCnt(), 0);
}

TEST_F(OwnFashions, ARefusedWearTellsOnlyItsFailure)
{
    std::string heard;
    // Suit 900001 isn't owned, so the server refuses. Both callbacks write into the same text, so
    // a call of the wrong one, or of both, would show.
    NetMsg_Fashion::SendOn(900001, [&] { heard += "worn"; }, [&] { heard += "refused"; });
    StepUntil([&] { return !heard.empty(); });
    EXPECT_EQ(heard, "refused");
    EXPECT_EQ(Sent(MsgDef::MSG_FASHION), "08 04 10 a1 f7 36");
}
