#pragma once

#include "core/PSingleton.h"
#include "net/SynMapHolder.h"
#include "welfare/fresher/FrshActCfg.h"

#include <cstdint>
#include <string>

/// One of the goals for new roles, or the record of their final reward.
struct FrshActItem
{
    enum class State : int32_t
    {
        unfinish,
        unreceive, // done, with its reward to be taken
        received,
    };

    std::string id;
    std::string ownerId;
    eActivityType type{};
    int32_t cfgId = 0; // its row in the table of goals
    int64_t startTime = 0;
    int64_t endTime = 0;
    uint8_t status = 0;
    std::string currentValue; // progress in words; of the final reward the last stage taken

    bool IsFinish() const { return (status & 1) != 0; }
    bool IsGiftTaken() const { return (status & 2) != 0; }
    bool IsClosed() const { return (status & 4) != 0; }
    State state() const { return IsGiftTaken() ? State::received : IsFinish() ? State::unreceive : State::unfinish; }
    /// None, and a line in the log, when the table lacks it.
    FrshActCfgHelper::Pointer cfg() const;
};
RECORD_FIELDS(FrshActItem, id, ownerId, type, cfgId, startTime, endTime, status, currentValue)

enum class FrshActEvents : int32_t
{
    FinalState, // goals have come or changed
};
ENUM_NAMES(FrshActEvents, FinalState)

class FrshActDataHolder : public SynMapHolder<FrshActItem>, public PSingleton<FrshActDataHolder>
{
public:
    FrshActDataHolder() : SynMapHolder("cfgId", ListMeans::TheseChanged) {}

    bool SynItem(const DataSyn::MsgDataSyn& record);

    /// The goals end together; 0 without any.
    int64_t FrshActEndTime() const;
    /// The model that is shown with the final reward; 0 for none.
    int32_t FrshActModelId() const;
};
