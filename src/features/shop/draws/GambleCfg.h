#pragma once

#include "engine/base/Math.h"
#include "tables/ICfgHelper.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <memory>
#include <string>

namespace GambleService
{
enum EGambleType : int;
}

/// What draws of one kind cost and give.
struct GambleCfg
{
    int32_t id = 0;
    eSpecialItemId moneyType{};
    int32_t moneyNum = 0; // price of one draw, or of the six of the advanced kind
    std::string probability;
    int32_t freeFirst = 0;
    int32_t firstCount = 0;
    int32_t firstTenCount = 0;
    int32_t tenCount = 0;
    std::string appearFactor; // least level and least VIP level of the advanced kind: "30,3"
    int32_t refreshTime = 0;
    int32_t dayFreeCount = 0;
    int32_t rewardItem = 0;
    // Of the card's two sides, as "RRGGBB".
    std::string frontBgColor;
    std::string backBgColor;

    engine::Color parsedFrontBgColor() const;
    engine::Color parsedBackBgColor() const;
};
RECORD_FIELDS(GambleCfg, id, moneyType, moneyNum, probability, freeFirst, firstCount, firstTenCount, tenCount,
              appearFactor, refreshTime, dayFreeCount, rewardItem, frontBgColor, backBgColor)

class GambleCfgHelper : public ICfgHelper<GambleCfgHelper, GambleCfg>
{
public:
    void ReLoad() override;
    /// None for a kind that the table lacks.
    Pointer getGambleCfg(GambleService::EGambleType kind) const;
};
