/*
 * Checks the window that turns gold into coins, and the purchase of power that uses the same
 * command. Most tests first set the VIP level and the purchases already made at the server and
 * wait until the client has both, then open the window and compare its labels and rows. Replies
 * that need fixed numbers are set at the server or pushed straight into the client. The rows of
 * purchases belong to the open window, so they can be counted only while it's there.
 */
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "net/MessageMonitor.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "protocol/MainService/MainService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "shop/NetMsg_Main.h"
#include "shop/market/UIGoldpointLogic.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "ui/UIMsgTips.h"

using engine::SceneObject;
using MsgDef::MSG_MainService;
using namespace MainService;

/// A player who turns gold into coins.
class GoldHand : public ServerTest
{
protected:
    static inline const std::string Window = "UI_GoldHand/offset/";

    // Changes the player at the server and returns when both values have reached the client. A
    // window opened before that would show the old price.
    static void SetUsed(const GoldHand& test, int32_t vip, int32_t used)
    {
        test.AtServer(
            [=](LocalServer::Player& player)
            {
                player.SetVip(vip);
                player.records.Change(DataSyn::USER_GAME_DATA, player.id)["buyCoinTimes"] = used;
            });
        StepUntil([=] { return Player().Vip() == vip && Player().BuyCoinTimes() == used; });
    }
    // Pushes the number of allowed purchases straight to the client. The server doesn't learn of
    // it.
    static void SetAllowed(int32_t times)
    {
        Privilege::AllPrivilege all;
        Privilege::PrivilegeValue& entry = *all.mutable_login()->add_kv();
        entry.set_name("useCoinTransCount");
        entry.set_value(std::to_string(times));
        entry.set_chargetype("vip");
        PrivilegeDataMgr::NetMsg_Privilege::SynPrivilegeData(MsgDef::MSG_PRIVILEGE, ProtobufHelper::Serialize(all));
    }
    static void Open()
    {
        UIGoldpointLogic::Show();
        StepFor(0.3f);
    }
    static std::string Text(const std::string& label) { return UiDriver::Text(Window + label); }
    /// The rows of those that were made; hidden before the first one.
    static const SceneObject& Purchases()
    {
        // Needs the open window, as the grid is looked up below its view.
        return *Views().GetView(ViewID::GoldPoint)->Owner()->FindChild("offset/BuyList/Scroll View/Grid");
    }
};

TEST_F(GoldHand, ShowsWhatTheNextPurchaseCostsAndWhatTheLastOneBrought)
{
    // 7 of 12 are used, so 5 are left and the labels are about the eighth purchase.
    SetUsed(*this, 1, 7);
    SetAllowed(12);
    Open();
    EXPECT_EQ(Text("UseTimes"), "剩余次数：5/12");
    EXPECT_EQ(Text("GetCoinArea/UseGoldNum") + " " + Text("GetCoinArea/GetGoldNum"), "30 23500") << "the eighth";
    Picture("GoldHand");

    UiDriver::Click(std::string(Window) + "ContinuousUseBtn");
    StepFor(0.3f);
    // Nothing at all was sent for this command: five left don't suffice for ten, and the client
    // says so itself.
    EXPECT_EQ(Sent(MSG_MainService), "") << "ten at once are too many";
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIMsgBox));
    Views().CloseView(ViewID::UIMsgBox);

    MsgMainResponse reply;
    reply.mutable_request()->set_requesttype(BUY_COIN);
    reply.mutable_tagcfgbuycoin()->set_needpurse(30);
    reply.mutable_tagcfgbuycoin()->set_coin(1000);
    // Each reply brings 1000 coins times the multiple, and the new row has to show the product:
    // 10000, 2000 and 1000.
    const std::pair<int32_t, const char*> multiples[] = {{10, "暴击x10"}, {2, "暴击x2"}, {1, ""}};
    for (const auto& [multiple, text] : multiples)
    {
        // The number of rows so far is also the index of the one that is about to come.
        const int32_t before = Purchases().ChildCount();
        reply.mutable_tagcfgbuycoin()->set_citymultiple(multiple);
        server.SetReply(MSG_MainService, reply);
        UiDriver::Click(std::string(Window) + "UseBtn");
        StepUntil([=] { return Purchases().ChildCount() > before; });
        EXPECT_EQ(Sent(MSG_MainService), "08 01");
        SceneObject& cell = *Purchases().Child(before);
        EXPECT_EQ(UIUtility::Find<engine::Label>(cell, "GetGoldNum")->Text(), std::to_string(1000 * multiple));
        // 10 has a label of its own. 2 and 1 share the other one, which stays active but empty for
        // 1.
        const char* const label = multiple == 10 ? "CityMultipleNum_10" : "CityMultipleNum_2";
        EXPECT_TRUE(cell.FindChild(label)->IsActive());
        EXPECT_EQ(UIUtility::Find<engine::Label>(cell, label)->Text(), text);
        StepFor(0.5f);
        Picture("GoldHand" + std::to_string(multiple));
    }
}

TEST_F(GoldHand, ANewDayHasTheFirstPriceAtOnce)
{
    SetUsed(*this, 1, 7);
    Open();
    EXPECT_EQ(Text("GetCoinArea/UseGoldNum"), "30");
    // The window stays open while the count goes back to 0. No step follows the wait, so the price
    // has to be right as soon as the data is.
    SetUsed(*this, 1, 0);
    EXPECT_EQ(Text("GetCoinArea/UseGoldNum"), "10");
}

TEST_F(GoldHand, SendsToVipWhenNothingIsLeft)
{
    int32_t tab = -1;
    ReplacedMethods replaced;
    // Notes the tab instead of opening the VIP window. The -1 from above would remain if nobody
    // called.
    replaced.Add("VipLogic", "ShowView", [&](int32_t shown) { tab = shown; });
    // VIP 0 allows five purchases, so none is left.
    SetUsed(*this, 0, 5);
    Open();
    EXPECT_EQ(Text("UseTimes"), "剩余次数：0/5");
    EXPECT_FALSE(UiDriver::IsShown(Window + "UseBtn") || UiDriver::IsShown(Window + "ContinuousUseBtn") ||
                 UiDriver::IsShown(Window + "GetCoinArea"));
    Picture("GoldHandUsedUp");
    UiDriver::Click(std::string(Window) + "SeeVipBtn");
    EXPECT_EQ(tab, 1);

    UiDriver::Click(std::string(Window) + "CloseBtn");
    // One is left again: a single purchase is offered, but neither ten at once nor the way to VIP.
    SetUsed(*this, 0, 4);
    Open();
    EXPECT_TRUE(UiDriver::IsShown(Window + "UseBtn"));
    EXPECT_FALSE(UiDriver::IsShown(Window + "ContinuousUseBtn") || UiDriver::IsShown(Window + "SeeVipBtn"))
        << "it takes VIP 1";
}

TEST_F(GoldHand, ShowsTenPurchasesOneAfterAnother)
{
    // VIP 2 allows 15, so ten at once are possible and 5 are left afterwards.
    SetUsed(*this, 2, 0);
    const int64_t coins = Player().Coin();
    const int32_t gold = Player().Gold();
    Open();
    UiDriver::Click(std::string(Window) + "ContinuousUseBtn");
    StepUntil([] { return Views().IsOnShowing(ViewID::ContinuousGoldPoint); });
    const std::string offer = "UI_ContinuousGoldHand/offset/";
    EXPECT_EQ(UiDriver::Text(offer + "UseCountNum") + " " + UiDriver::Text(offer + "UseGoldNum"), "10 230");
    StepFor(0.3f);
    Picture("ContinuousGoldHand");
    UiDriver::Click(offer + "RightButton");
    // Looks at every frame to catch the moment of the first row, from which the times below count.
    StepUntil([] { return Purchases().ChildCount() == 1; }, Frame);
    // A row comes every half second: the ninth after 4 seconds, the tenth after 4.5. So there are
    // nine at 4.4 and ten at 4.7.
    StepFor(4.4f);
    EXPECT_EQ(Purchases().ChildCount(), 9);
    StepFor(0.3f);
    EXPECT_EQ(Purchases().ChildCount(), 10);
    Picture("GoldHandTen");
    // No eleventh row follows.
    StepFor(1);
    EXPECT_EQ(Purchases().ChildCount(), 10);
    EXPECT_EQ(Player().Gold(), gold - 230);
    // At least this much, since a purchase may bring a multiple of its coins.
    EXPECT_GE(Player().Coin(), coins + 222'500);
    EXPECT_EQ(Text("UseTimes"), "剩余次数：5/15");
}

TEST_F(GoldHand, ShowsAtOnceWhatWasLeftOfTheLastVisit)
{
    SetUsed(*this, 2, 0);
    Open();
    UiDriver::Click(std::string(Window) + "ContinuousUseBtn");
    StepUntil([] { return Views().IsOnShowing(ViewID::ContinuousGoldPoint); });
    StepFor(0.3f);
    UiDriver::Click("UI_ContinuousGoldHand/offset/RightButton");
    StepUntil([] { return Purchases().ChildCount() == 1; }, Frame);
    // Closed after the first of ten rows. The purchases themselves are made, and the next visit
    // has to show all ten without the half seconds between them.
    UiDriver::Click(std::string(Window) + "CloseBtn");
    StepFor(0.3f);
    Open();
    EXPECT_EQ(Purchases().ChildCount(), 10);
}

TEST_F(GoldHand, IsClosedToBeginners)
{
    // A player of level 2 gets a tip instead of the window.
    Sync({Base(Player().UUID(), 100001, 2)});
    Open();
    EXPECT_FALSE(Views().IsOnShowing(ViewID::GoldPoint));
    EXPECT_TRUE(Views().IsOnShowing(UIMsgTips::Id));
}

// --- power

TEST_F(GoldHand, PowerIsOfferedBeforeItIsBought)
{
    const int32_t power = Player().Power();
    // This request buys nothing yet: its reply brings the price and the amount for the question.
    // The right button of the box sends the purchase, whose bytes are checked at the end.
    NetMsg_Main::sendMainMsg(TO_BUY_POWER);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "是否花费50元宝购买120点体力？\n（今日已购买0次）");
    Picture("PowerOffer");
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([=] { return Player().Power() == power + 120; });
    StepFor(0.1f);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "购买成功");
    EXPECT_EQ(Sent(MSG_MainService), "08 03");
}

TEST_F(GoldHand, RefusalsSayWhy)
{
    const auto push = [](EMainServiceType asked, int32_t result)
    {
        // Both ways of telling are cleared first, so that what is read below comes from this reply
        // and not from the one before.
        Views().CloseViewOnly(ViewID::UIMsgBox);
        Views().CloseViewOnly(UIMsgTips::Id);
        MsgMainResponse reply;
        reply.mutable_request()->set_requesttype(asked);
        reply.set_emainresulttype(result);
        MessageMonitor::ExecuteMessageEvent(MSG_MainService, ProtobufHelper::Serialize(reply));
        StepFor(0.1f);
        // The box goes before the tip, and an empty text means that the reply said nothing.
        return Views().IsOnShowing(ViewID::UIMsgBox) ? UiDriver::Text("UI_MsgBox/offset/content")
               : Views().IsOnShowing(UIMsgTips::Id)  ? UiDriver::Text("UI_MsgTips")
                                                     : std::string();
    };
    // A lack of gold leads to a question, as the player can do something about it; the other
    // refusals are plain texts.
    EXPECT_EQ(push(BUY_COIN, NOT_ENOUGH_GOLD), "元宝不足，是否前往充值？");
    EXPECT_EQ(push(BUY_POWER, POWER_LIMIT), "体力已接近上限，暂时不能购买");
    EXPECT_EQ(push(BUY_COIN, LOW_VIP), "购买次数已用完，提升VIP等级可增加次数");
    EXPECT_EQ(push(GET_MAIN, SUCCESS), "");
    // Without a price and an amount there is nothing to ask, so no box may appear.
    EXPECT_EQ(push(TO_BUY_POWER, SUCCESS), "") << "an offer without numbers";
}
