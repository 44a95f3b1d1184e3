/*
 * Carries the game's calls to the SDK through engine::Phone and takes the answers as messages to a
 * scene object. A payment takes two steps: RequestOrder gets an order id from the server, then
 * PayOrder hands that id and the charge to the SDK method chosen at the start. A login answer
 * arrives as JSON in loginCallBack, which stores uid and token in SDKMgr and has it go on to the
 * login server.
 */
#include "startup/sdk/RavlokSDKCallback.h"

#include "core/SafeRun.h"
#include "engine/phone/Phone.h"
#include "engine/scene/SceneObject.h"
#include "net/RequestSender.h"
#include "protocol/ChargeVerify/ChargeVerify.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "startup/ZoneListMgr.h"
#include "startup/charge/BaseCharge.h"
#include "startup/charge/BaseChargeHandler.h"
#include "startup/charge/ChargeCfgDataManager.h"
#include "startup/sdk/ISDKHandler.h"
#include "startup/sdk/SDKMgr.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgTips.h"
#include "util/Base64.h"
#include "util/JsonRecord.h"
#include "util/Numbers.h"

using ChargeVerify::ChargeVerifyReqMsg;
using ChargeVerify::ChargeVerifyRspMsg;

namespace
{

engine::Ref<RavlokSDKCallback> g_instance;

void CallSdk(std::string_view method, engine::Phone::Arguments arguments = {})
{
    engine::Phone::Call("com.quillmere.sdk.SdkManager", method, std::move(arguments));
}

void ShowOrderError()
{
    UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("GET_ORDER_ERROR"));
}

/// The SDK reckons in whole units of the money, "6.48".
std::string PriceText(int32_t price)
{
    // The price is held in hundredths of that unit, so 648 gives 6.48.
    return ToText(price * 0.01);
}

// The arguments carry no names, so their order alone tells the SDK which is which and must not
// change. Without a last zone the zone name goes out empty.
void PayOrder(const std::string& method, const BaseCharge& charge, const std::string& orderId)
{
    const std::optional<tagZoneInfo>& zone = ZoneListMgr::Instance().LastZone;
    CallSdk(method, {PriceText(charge.price), charge.productId, orderId, std::to_string(charge.serverId),
                     zone ? zone->zoneName : std::string(), charge.roleId, charge.roleName,
                     std::to_string(charge.roleLevel), Base64::Encode(charge.privateField)});
}

/// The method is the SDK's, which gets the order.
void RequestOrder(const std::string& method, const BaseCharge& charge)
{
    ChargeVerifyReqMsg request;
    request.set_reqtype(ChargeVerify::GET_ORDER);
    // The request names neither product nor role, so method and charge are captured by copy to
    // last until the reply, when the caller's objects may be gone.
    RequestSender::SendMessage<ChargeVerifyRspMsg>(
        MsgDef::MSG_CHARGE_VERIFY, request,
        [method, charge](const std::shared_ptr<ChargeVerifyRspMsg>& reply)
        {
            // The type is checked before generateorderrsp is read, and a missing reply or one of
            // another type ends the purchase without a message.
            if (!reply || reply->reqtype() != ChargeVerify::GET_ORDER)
            {
                return;
            }
            const std::string& orderId = reply->generateorderrsp().orderid();
            if (orderId.empty()) // nobody could tell later on what was paid for
            {
                return ShowOrderError();
            }
            PayOrder(method, charge, orderId);
        },
        [](int32_t, const std::string&) { ShowOrderError(); });
}

} // namespace

COMPONENT_TYPE(RavlokSDKCallback)
{
    // Messages from the phone find their method by these strings, so they have to stay as the SDK
    // sends them, even if a method is renamed.
    type.Method("initCallBack", &RavlokSDKCallback::initCallBack);
    type.Method("loginCallBack", &RavlokSDKCallback::loginCallBack);
}

RavlokSDKCallback& RavlokSDKCallback::Instance()
{
    if (!g_instance)
    {
        engine::SceneObject* const object = engine::SceneObject::Create("RavlokSDKCallback");
        object->SurviveSceneLoads();
        g_instance = object->Add<RavlokSDKCallback>();
    }
    return *g_instance;
}

void RavlokSDKCallback::init()
{
    CallSdk("init", {appid, appkey});
}

void RavlokSDKCallback::login()
{
    CallSdk("login");
}

void RavlokSDKCallback::logout()
{
    CallSdk("logout");
}

void RavlokSDKCallback::submitRoleData(const SDKGameInfo& role, const std::string& vip)
{
    // The product comes from the list that SDKMgr::SubmitGameInfo requests at a login, which may
    // not have arrived yet. Without a product or a charge no order is requested, and the role is
    // reported all the same.
    SafeRun("Set ActivityCharge:  ",
            [this]
            {
                const auto product = ChargeCfgDataManager::Instance().GetChargeCfg("1");
                const auto charge = product ? BaseChargeHandler::Instance().DoChargeActivity(*product) : std::nullopt;
                if (charge)
                {
                    activitypay(*charge);
                }
            });
    CallSdk("submitRoleData", {role.roleId, role.roleName, role.roleLevel, role.zoneId, vip});
}

void RavlokSDKCallback::pay(const BaseCharge& charge)
{
    // Two separate requests go out, so the payment and the SDK's own offer get an order each. As
    // an activity order serves only once, every payment asks for a fresh one.
    RequestOrder("pay", charge);
    SafeRun("Set Activity Pay. Error", [&] { activitypay(charge); });
    engine::Log::Info("Set Activity Pay. 活動訂單衹能使用一次");
}

void RavlokSDKCallback::activitypay(const BaseCharge& charge)
{
    engine::Log::Info("Activity Pay");
    RequestOrder("activitypay", charge);
}

// SDKMgr isn't told of the result; it has set STATUS_INIT_FINISH before it called InitSDK and
// doesn't wait for this answer.
void RavlokSDKCallback::initCallBack(const std::string& success)
{
    if (success == "0")
    {
        engine::Log::Info("init success");
    }
}

void RavlokSDKCallback::loginCallBack(const std::string& result)
{
    const std::optional<Json::Object> object = Json::ParseObject(result);
    if (!object)
    {
        engine::Log::Error("The SDK's login result is no JSON object"); // it may hold a token
        return;
    }
    LoginResult login;
    JsonRecord::Update(RecordTypeOf<LoginResult>(), &login, *object);
    SDKMgr& sdk = SDKMgr::Instance();
    // Both must be stored before NotifyLoginFinish, because SDKMgr::Verify reads them from there
    // once the login server is connected.
    sdk.Uid = login.uid;
    sdk.LoginToken = login.token;
    sdk.NotifyLoginFinish();
}
