/*
 * Plays the first charge offer from the player's side against a local server. The button first
 * leads to the Vip view; once the server reports a charge, it takes the reward, and after that a
 * press brings just a message. Changes made in AtServer reach the client while the test steps,
 * hence the StepUntil before the view is opened.
 */
#include "localserver/Player.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "startup/charge/ChargeInfoHolder.h"
#include "support/ServerTest.h"
#include "vip/FirstChargeLogic.h"

class FirstCharge : public ServerTest
{
protected:
    static FirstChargeStatus Status() { return FirstChargeLogic::GetViewData()->ChargeStatus(); }
    static void Press()
    {
        // Lets the view run for half a second after ShowView before its button is clicked.
        StepFor(0.5f);
        UiDriver::Click("UI_FirstCharge/offset/BtnRecharge");
    }
};

TEST_F(FirstCharge, LeadsToTheChargeAndThenToItsReward)
{
    AtServer([](LocalServer::Player& player) { player.SetVip(0); });
    StepUntil([] { return Player().Vip() == 0; });
    FirstChargeLogic::ShowView();
    StepFor(0.5f);
    Picture("FirstCharge");
    EXPECT_EQ(UiDriver::Text("UI_FirstCharge/offset/BtnRecharge/Label"), "充值");
    Press();
    StepUntil([] { return Views().IsOnShowing(ViewID::Vip); });

    AtServer([](LocalServer::Player& player) { player.SetVip(1); });
    StepUntil([] { return Status() == FirstChargeStatus::NotGainReward; });
    FirstChargeLogic::ShowView();
    EXPECT_EQ(UiDriver::Text("UI_FirstCharge/offset/BtnRecharge/Label"), "领取");
    EXPECT_FALSE(FirstChargeLogic::HasFirstChargeFinish());
    Press();
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
    EXPECT_EQ(Sent(MsgDef::MSG_CHARGE), "08 02 12 00");
    EXPECT_TRUE(FirstChargeLogic::HasFirstChargeFinish());
    StepUntil([] { return engine::SceneObject::Find("UI_RewardInfo/BtnReward") != nullptr; }, Frame);
    Picture("FirstChargeReward");
    UiDriver::Click("UI_RewardInfo/BtnReward");
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::FirstCharge)) << "nothing is left to do there";

    FirstChargeLogic::ShowView();
    Press();
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "奖励已经领取过了");
}

TEST_F(FirstCharge, ARewardCountsOnlyAfterACharge)
{
    // The data say that the reward is taken, but with a count of 0 the status is still NotCharge.
    Sync({{DataSyn::Charge, R"({"count":0,"isFirstAwardTaken":true})", 99}});
    EXPECT_EQ(Status(), FirstChargeStatus::NotCharge);
}
