#pragma once

#include "core/PSingleton.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace chargeProto
{
class ChargeServiceCommonRspMsg;
}

enum class ChargeType : int32_t
{
    None = 0,
    Normal = 1,
    MonthCard = 2,
    MonthCardLiftLong = 3, // for life
};
ENUM_NAMES(ChargeType, None, Normal, MonthCard, MonthCardLiftLong)

/// Something to buy for money.
struct ChargeCfg
{
    std::string id;
    int32_t slotWithCard = 0; // its place for players with a month card
    int32_t slotWithoutCard = 0;
    std::string icon;
    std::string title;
    std::string desc;
    int32_t recommend = 0;
    int32_t goldCount = 0;
    int32_t extraGive = 0;  // gold on top
    int32_t moneyCount = 0; // the price, in hundredths of the money's unit
    std::string extraGiftId;
    ChargeType chargeType = ChargeType::None;
    std::string productName; // for the payment's own screen
    std::string productDesc;
    int32_t channelItemId = 0;
    int32_t iOSPayment = 0; // an IOSPaymentType
    std::string displayMoney;
};
RECORD_FIELDS(ChargeCfg, id, slotWithCard, slotWithoutCard, icon, title, desc, recommend, goldCount, extraGive,
              moneyCount, extraGiftId, chargeType, productName, productDesc, channelItemId, iOSPayment, displayMoney)

/// What the server offers; empty until somebody has asked for it with NetMsg_Charge::RequireChargeData.
class ChargeCfgDataManager : public PSingleton<ChargeCfgDataManager>
{
public:
    using Pointer = std::shared_ptr<const ChargeCfg>;

    void SetChargeCfgData(const chargeProto::ChargeServiceCommonRspMsg& reply);
    const std::vector<Pointer>& GetAllChargeCfg() const { return m_products; }
    /// The first one, or none.
    Pointer GetChargeCfg(std::string_view id) const;
    Pointer GetChargeCfg(ChargeType type) const;

private:
    std::vector<Pointer> m_products;
};

/// The offer that comes with the client. What counts is the server's.
class ChargeCfgHelper : public ICfgHelper<ChargeCfgHelper, ChargeCfg>
{
public:
    void ReLoad() override;
    std::vector<Pointer> GetAllChargeCfg() const { return GetAllCfg(); }
};
