/*
 * Turns a product into a purchase and hands it to the SDK. DoCharge lets DoChargeActivity build
 * the BaseCharge from the player's data, the product and the synced charge state, and calls Pay
 * only if one comes back. The purchase also carries a JSON description with the device, the
 * account, the role and what led the player to the charge window. DoChargeSuccess merely raises an
 * event on the bus.
 */
#include "startup/charge/BaseChargeHandler.h"

#include "core/UIEventMgr.h"
#include "platform/PhoneInfoObject.h"
#include "platform/log/LogService.h"
#include "playerdata/GameData.h"
#include "playerdata/UserRecords.h"
#include "startup/charge/ChargeCfgDataManager.h"
#include "startup/charge/ChargeEntranceRecordMgr.h"
#include "startup/charge/ChargeInfoHolder.h"
#include "startup/sdk/SDKMgr.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Json.h"
#include "util/StringUtils.h"

using CONFIG_chineseString::ChineseString;

namespace
{

// Keeps a missing text apart from an empty one, which stays a string.
Json::Value ValueOf(const std::optional<std::string>& text)
{
    return text ? Json::Value(*text) : Json::Value();
}

/// What the server has to know of the purchase. The payment's way leads through others, so it is plain ASCII.
std::string Describe(const ChargeCfg& product, const std::optional<std::string>& friendId)
{
    const PhoneInfoObject& phone = LogService::getPhoneInfo();
    const SDKMgr& sdk = SDKMgr::Instance();
    // May be missing, in which case the description carries zone 0 and no role id. The zone comes
    // from this record, while BaseCharge::serverId comes from ZoneListMgr::LastZone.
    const std::shared_ptr<UserData> user = GameData::Instance().GetUserDataByDataHolder();
    return Json::WriteAscii(Json::Object{
        {"productId", product.id},
        {"chargeEntrance", std::to_string(ChargeEntranceRecordMgr::Instance().GetEntranceId())},
        {"friendId", ValueOf(friendId)},
        {"orderInfo", nullptr},
        {"imei", ValueOf(phone.imei)},
        {"sysVer", ValueOf(phone.systemVersion)},
        {"accountId", ValueOf(sdk.Uid)},
        {"channelId", sdk.ChannelId},
        {"zoneId", user ? user->zoneId : 0},
        {"roleId", user ? Json::Value(user->userId) : Json::Value()},
    });
}

} // namespace

std::string BaseChargeHandler::ParseUid() const
{
    const std::vector<std::string> pieces = StringUtils::Split(Uid, '#');
    // "a#b#c" gives "b"; a text without "#" has no second piece and gives an empty string.
    return pieces.size() > 1 ? pieces[1] : std::string();
}

void BaseChargeHandler::DoCharge(const ChargeCfg& product, const std::optional<std::string>& friendId)
{
    if (const std::optional<BaseCharge> charge = DoChargeActivity(product, friendId))
    {
        SDKMgr::Instance().Pay(*charge);
    }
}

std::optional<BaseCharge> BaseChargeHandler::DoChargeActivity(const ChargeCfg& product,
                                                              const std::optional<std::string>& friendId) const
{
    const std::shared_ptr<ChargeInfo> synced = ChargeInfoHolder::Instance().get();
    // Before the server's record arrives the defaults apply: charging is on and prices are real.
    const ChargeInfo state = synced ? *synced : ChargeInfo();
    if (!state.isChargeOn)
    {
        UIMsgTips::Show(ChineseString::GetWithDefault("CHARGE_CLOSE_TIPS", Text(TextKey::ChargingIsClosed)));
        return std::nullopt;
    }
    // What isn't set below keeps its default, such as ratio 100, coinNum 10 and an empty giftId.
    BaseCharge charge;
    charge.InitBaseData();
    charge.uid = ParseUid();
    charge.productId = product.id;
    charge.productName = product.productName;
    charge.productDesc = product.productDesc;
    // In hundredths, so a test purchase of a product at 600 asks for 0.01 instead of 6.00.
    charge.price = state.isTest ? 1 : product.moneyCount;
    charge.buyNum = 1;
    charge.privateField = Describe(product, friendId);
    charge.channelItemId = product.channelItemId;
    charge.iOSPayment = product.iOSPayment;
    return charge;
}

void BaseChargeHandler::DoChargeSuccess()
{
    UIEventMgr::Raise(ChargeEvent::ChargeInfoSyn);
}
