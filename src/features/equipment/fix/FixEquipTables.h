#pragma once

#include "equipment/FixEquipCfg.h"
#include "tables/ICfgHelper.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <memory>
#include <string>

// The plans by which fix-equips grow. A row's id is "plan_step", "3_12"; all look-ups give none for a missing row.

enum class FixEquipCostType : int32_t
{
    COIN,
    GOLD,
};
ENUM_NAMES(FixEquipCostType, COIN, GOLD)

/// Where a hero's model stands in the fix-equip screen.
struct FixEquipHeroTranformCfg
{
    int32_t modelId = 0;
    float scale = 1;
    float posX = 0;
    float posY = 0;
    float posZ = 0;
    float rotation = 0; // degrees about the vertical axis
};
RECORD_FIELDS(FixEquipHeroTranformCfg, modelId, scale, posX, posY, posZ, rotation)

class FixEquipHeroTranformCfgHelper : public ICfgHelper<FixEquipHeroTranformCfgHelper, FixEquipHeroTranformCfg>
{
public:
    void ReLoad() override;
};

/// From this level to the next.
struct FixNormEquipLevelCost
{
    std::string id;
    int32_t planId = 0;
    int32_t level = 0;
    FixEquipCostType costType = FixEquipCostType::COIN;
    int32_t costCount = 0;
};
RECORD_FIELDS(FixNormEquipLevelCost, id, planId, level, costType, costCount)

/// The experience that fills this level.
struct FixExpEquipLevelCost
{
    std::string id;
    int32_t planId = 0;
    int32_t level = 0;
    int32_t expNeed = 0;
};
RECORD_FIELDS(FixExpEquipLevelCost, id, planId, level, expNeed)

// Both kinds have a table of each of these. A piece of the normal kind adds the amounts of attrData, "生命_120;暴击_5",
// one of the other kind the shares of precentAttrData, in hundredths of a percent. The normal kind's tables have
// further columns, which the client carries without a use for them.

struct FixEquipLevelCfg
{
    std::string id;
    int32_t planId = 0;
    int32_t level = 0;
    std::string attrData;
    std::string precentAttrData;
};
RECORD_FIELDS(FixEquipLevelCfg, id, planId, level, attrData, precentAttrData)

struct FixNormEquipLevelCfg : FixEquipLevelCfg
{
    std::string FK1, FK2, FK3, FK4, FK5, FK6, FK7, FK8;
};
RECORD_FIELDS_AND_BASE(FixNormEquipLevelCfg, FixEquipLevelCfg, FK1, FK2, FK3, FK4, FK5, FK6, FK7, FK8)

struct FixEquipQualityCfg
{
    std::string id;
    int32_t planId = 0;
    int32_t quality = 0;
    int32_t levelNeed = 0; // as far as it can rise; the way to the next quality opens there
    FixEquipCostType costType = FixEquipCostType::COIN;
    int32_t costCount = 0;
    std::string itemsNeedStr; // "805301:10;805001:5"
    std::string attrData;
    std::string precentAttrData;
};
RECORD_FIELDS(FixEquipQualityCfg, id, planId, quality, levelNeed, costType, costCount, itemsNeedStr, attrData,
              precentAttrData)

struct FixNormEquipQualityCfg : FixEquipQualityCfg
{
    std::string wf1, wf2, wf3, wf4, wf5, wf6, wf7, wf8, wf9;
};
RECORD_FIELDS_AND_BASE(FixNormEquipQualityCfg, FixEquipQualityCfg, wf1, wf2, wf3, wf4, wf5, wf6, wf7, wf8, wf9)

struct FixEquipStarCfg
{
    std::string id;
    int32_t planId = 0;
    int32_t star = 0;
    FixEquipCostType upCostType = FixEquipCostType::COIN;
    int32_t upCount = 0;
    std::string itemsNeedStr; // for the next star
    FixEquipCostType downCostType = FixEquipCostType::COIN;
    int32_t downCount = 0;
    std::string attrData;
    std::string precentAttrData;
};
RECORD_FIELDS(FixEquipStarCfg, id, planId, star, upCostType, upCount, itemsNeedStr, downCostType, downCount, attrData,
              precentAttrData)

struct FixNormEquipStarCfg : FixEquipStarCfg
{
    std::string wf1, wf2, wf3, wf4, wf5, wf6, wf7, wf8, wf9;
};
RECORD_FIELDS_AND_BASE(FixNormEquipStarCfg, FixEquipStarCfg, wf1, wf2, wf3, wf4, wf5, wf6, wf7, wf8, wf9)

/// The rows of both kinds.
namespace FixEquipPlans
{
std::string KeyOf(int32_t planId, int32_t step);
std::shared_ptr<const FixEquipLevelCfg> GetLevelCfg(FixEquipType kind, int32_t planId, int32_t level);
std::shared_ptr<const FixEquipQualityCfg> GetQualityCfg(FixEquipType kind, int32_t planId, int32_t quality);
std::shared_ptr<const FixEquipStarCfg> GetStarCfg(FixEquipType kind, int32_t planId, int32_t star);

/// The level that ends a quality, and the price of leaving it; 0 without a row.
int32_t GetUpgradeNeedLv(FixEquipType kind, int32_t planId, int32_t quality);
int32_t GetUpgradeCost(FixEquipType kind, int32_t planId, int32_t quality);
/// The price of giving a star up; 0 without a row.
int32_t GetStarLvDownCost(FixEquipType kind, int32_t planId, int32_t star);
/// What the next star takes, "805301:10;805001:5"; empty without a row.
std::string GetConsumeItemData(FixEquipType kind, int32_t planId, int32_t star);

/// What the row adds to a piece of that kind.
template <class Row>
const std::string& AttributesOf(FixEquipType kind, const Row& row)
{
    return kind == FixEquipType::Normal ? row.attrData : row.precentAttrData;
}
inline eSpecialItemId CurrencyOf(FixEquipCostType cost)
{
    return cost == FixEquipCostType::COIN ? eSpecialItemId::Coin : eSpecialItemId::Gold;
}
} // namespace FixEquipPlans

/// What levels of the normal kind cost.
namespace FixNormEquipCostData
{
std::shared_ptr<const FixNormEquipLevelCost> GetLevelCostCfg(int32_t planId, int32_t level);
/// 0 for a level beyond the plan.
int32_t GetLvCostByPlanId(int32_t planId, int32_t level);
/// From one level to the other.
int64_t GetAmountCostByPlanId(int32_t planId, int32_t startLevel, int32_t maxLevel);
bool HasNextLevel(int32_t planId, int32_t level);
} // namespace FixNormEquipCostData

/// What levels of the other kind eat.
namespace FixExpEquipCostData
{
/// 0 for a level beyond the plan.
int32_t GetLvExpByPlanId(int32_t planId, int32_t level);
int64_t GetLvExpToMax(int32_t planId, int32_t level, int32_t maxLevel);
bool HasNextLevel(int32_t planId, int32_t level);
} // namespace FixExpEquipCostData
