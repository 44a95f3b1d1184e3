/*
 * Follows a purchase from the product to what is handed to the SDK. BaseChargeHandler turns a
 * product into an activity whose price and availability depend on charge data synced from the
 * server, and whose privateField is JSON text. Other tests cover product lookup in
 * ChargeCfgDataManager, the tables read by the client itself, and the iOS payment window. The
 * handlers and managers are singletons, so the synced state carries over from one step of a test
 * to the next.
 */
#include "engine/phone/Phone.h"
#include "platform/UserAgreementHelper.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "startup/charge/BaseChargeHandler.h"
#include "startup/charge/ChargeCfgDataManager.h"
#include "startup/charge/IOSPaymentLogic.h"
#include "startup/charge/NetMsg_Charge.h"
#include "startup/sdk/SDKMgr.h"
#include "support/LogLines.h"
#include "support/PlayerTest.h"

#include <gmock/gmock.h>

class PurchaseTest : public PlayerTest
{
protected:
    const ChargeCfg product{.id = "p1", .moneyCount = 648, .productName = "gold"};
    const BaseChargeHandler& handler = BaseChargeHandler::Instance();
};

TEST_F(PurchaseTest, TheServerSaysWhatAPurchaseCosts)
{
    EXPECT_EQ(handler.DoChargeActivity(product)->price, 648) << "charging is open until the server closes it";
    Sync({{DataSyn::Charge, R"({"isTest":"true"})"}});
    // Test mode replaces the product's own price of 648 by 1.
    EXPECT_EQ(handler.DoChargeActivity(product)->price, 1);
    Sync({{DataSyn::Charge, R"({"isChargeOn":"false"})", 2}});
    EXPECT_FALSE(handler.DoChargeActivity(product));
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "充值暂未开放");
}

TEST_F(PurchaseTest, TheServerReadsForWhomAndByWhom)
{
    engine::Phone::SetAnswer("com.quillmere.phoneInfo.PhoneInfo", "getPhoneIMEI", std::nullopt);
    const std::string text = handler.DoChargeActivity(product, "友\x7F\"\xF0\x9F\x98\x80")->privateField;
    EXPECT_THAT(text,
                testing::HasSubstr(R"("chargeEntrance":"0","friendId":"\u53CB\u007F\"\uD83D\uDE00","orderInfo":)"));
    EXPECT_THAT(text, testing::EndsWith(R"("zoneId":0,"roleId":null})"));

    BaseChargeHandler other;
    // ParseUid gives the second of the parts split by #, so "a#b#c" gives "b"; without a second
    // part the result is empty, not an error.
    for (const auto& [uid, part] : {std::pair("a#b#c", "b"), {"a", ""}, {"", ""}, {"a#", ""}})
    {
        other.Uid = uid;
        EXPECT_EQ(other.ParseUid(), part) << uid;
    }
}

TEST_F(PurchaseTest, TwoPressesBuyTwice)
{
    SDKMgr::Instance().InitSDK();
    const LogLines purchases;
    BaseChargeHandler::Instance().DoCharge(product);
    BaseChargeHandler::Instance().DoCharge(product);
    EXPECT_EQ(purchases.Count("调用SDK充值"), 2);
}

TEST_F(PurchaseTest, TheFirstProductOfAKindCounts)
{
    chargeProto::ChargeServiceCommonRspMsg reply;
    // Set once for the whole reply, yet read back below from a single product.
    reply.set_iospayment(2);
    for (const char* id : {"a", "b"})
    {
        chargeProto::ChargeCfgData& data = *reply.add_allchargecfgs();
        data.set_id(id);
        data.set_chargetype(2);
        data.set_extragift("gift");
    }
    ChargeCfgDataManager& products = ChargeCfgDataManager::Instance();
    products.SetChargeCfgData(reply);
    // Both products have type 2, so the lookup by type must choose, and it takes the one that came
    // first.
    EXPECT_EQ(products.GetChargeCfg(ChargeType::MonthCard)->id, "a");
    EXPECT_EQ(products.GetChargeCfg("b")->iOSPayment, 2);
    EXPECT_EQ(products.GetChargeCfg("b")->extraGiftId, "gift");
    // Ids are matched with regard to case.
    EXPECT_FALSE(products.GetChargeCfg("B"));
    // A new reply replaces the earlier products instead of adding to them, so an empty one clears
    // the list.
    products.SetChargeCfgData({});
    EXPECT_FALSE(products.GetChargeCfg("a"));
}

TEST_F(PurchaseTest, TablesThatComeWithTheClient)
{
    // The fixture's product has the same id but 648, so 600 can only come from the table.
    EXPECT_EQ(ChargeCfgHelper::Instance().GetCfg("p1")->moneyCount, 600);
    EXPECT_EQ(UserAgreementHelper::Instance().GetString()->title, "用户协议");
}

TEST_F(PurchaseTest, TheWindowStaysUntilThePlayerClosesIt)
{
    IOSPaymentLogic::Show(product);
    StepFor(0.5f);
    Picture("Payment");
    UiDriver::Click("UI_IOSPayment/offset/apple");
    UiDriver::Click("UI_IOSPayment/offset/other");
    UiDriver::Click("UI_IOSPayment/offset/CloseBtn");
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_IOSPAYMENTVIEW));
}
