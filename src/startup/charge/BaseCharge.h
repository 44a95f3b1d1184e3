#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <string>

/// Who takes the money on a platform with a store of its own.
enum class IOSPaymentType : int32_t
{
    IAP_TYPE = 0, // the store
    SDK_TYPE = 1, // the publisher's SDK
    BOTH_IAP_SDK = 2,
};

/// One purchase, as the SDK is asked to carry it out.
struct BaseCharge
{
    std::string gameName;
    std::string productId;
    std::string productName;
    std::string productDesc;
    int32_t price = 0; // in hundredths of the money's unit
    int32_t ratio = 100;
    int32_t buyNum = 0;
    int32_t coinNum = 10;
    int32_t serverId = 0;
    std::string uid;
    std::string roleId;
    std::string roleName;
    int32_t roleLevel = 0;
    std::string giftId;
    std::string privateField; // describes the purchase to the server
    int32_t channelItemId = 0;
    int32_t iOSPayment = 0; // an IOSPaymentType

    /// Fills in the game, the zone and the player.
    void InitBaseData();
    std::string DataToJson() const;
};
RECORD_FIELDS(BaseCharge, gameName, productId, productName, productDesc, price, ratio, buyNum, coinNum, serverId, uid,
              roleId, roleName, roleLevel, giftId, privateField, channelItemId, iOSPayment)
