#pragma once

#include "core/PSingleton.h"
#include "net/SynMapHolder.h"

#include <cstdint>
#include <string>

/// One of the goals for new roles.
struct FrshActItem
{
    std::string id;
    std::string ownerId;
    int32_t type = 0;
    int32_t cfgId = 0; // its row in the goal table
    int64_t startTime = 0;
    int64_t endTime = 0;
    uint8_t status = 0;       // bits: done, reward taken, closed
    std::string currentValue; // progress in words
};
RECORD_FIELDS(FrshActItem, id, ownerId, type, cfgId, startTime, endTime, status, currentValue)

class FrshActDataHolder : public SynMapHolder<FrshActItem>, public PSingleton<FrshActDataHolder>
{
public:
    FrshActDataHolder() : SynMapHolder("cfgId", ListMeans::TheseChanged) {}
};
