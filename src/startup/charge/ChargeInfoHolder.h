#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"

#include <cstdint>
#include <string>
#include <vector>

/// What the player has charged so far, and whether he may.
struct ChargeInfo
{
    bool isFirstAwardTaken = false;
    int32_t count = 0;
    int32_t lastCharge = 0; // money
    int64_t lastChargeTime = 0;
    int32_t totalChargeMoney = 0;
    int32_t totalChargeGold = 0;
    bool isChargeOn = true;
    bool isTest = false; // everything costs 1
    std::vector<std::string> alreadyChargeIds;
};
RECORD_FIELDS(ChargeInfo, isFirstAwardTaken, count, lastCharge, lastChargeTime, totalChargeMoney, totalChargeGold,
              isChargeOn, isTest, alreadyChargeIds)

/// Empty until the server has sent the record.
class ChargeInfoHolder : public SynDataSingleHolder<ChargeInfo>, public PSingleton<ChargeInfoHolder>
{
};
