#pragma once

#include "battle/rules/HurtValue.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <string>
#include <vector>

/// A battle that has ended, as the result screens show it.
struct BattleClearingData
{
    std::vector<TagItemInfo> tagDropGoods;
    std::vector<std::string> heroUUIds;
    std::vector<battle::HurtValue> hurtValues;
    int32_t starLevel = 0;
    int32_t m_RestTime = 0; // seconds that were left
    int32_t levelId = 0;
    int32_t m_nCurRound = 0; // from 1
    int32_t m_count = 0;     // of all rounds
    int32_t m_BattleTotalTime = 0;
};
