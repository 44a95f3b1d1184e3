#pragma once

#include "tables/ICfgHelper.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <string>

/// What worship brings.
struct WorshipRewardCfg
{
    /// The row of those who worship.
    static constexpr const char* Worshippers = "worshippers";

    eSpecialItemId rewardType{};
    std::string rewardStr; // "3~20": the currency again, and how much of it

    int32_t Amount() const;
};
RECORD_FIELDS(WorshipRewardCfg, rewardType, rewardStr)

class WorshipRewardCfgHelper : public ICfgHelper<WorshipRewardCfgHelper, WorshipRewardCfg>
{
public:
    void ReLoad() override;
};
