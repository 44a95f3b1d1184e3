#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// Whether coins raise its level, or items with experience.
enum class FixEquipType : int32_t
{
    Normal,
    Exp,
};
ENUM_NAMES(FixEquipType, Normal, Exp)

/// A piece of equipment that belongs to a hero for good.
struct FixEquipCfg
{
    int32_t id = 0;
    std::string name;
    std::string iconId;
    FixEquipType fixEquipType = FixEquipType::Normal;
    // Its rows in the tables of its kind
    int32_t levelCostPlanId = 0;
    int32_t levelPlanId = 0;
    int32_t qualityPlanId = 0;
    int32_t starPlanId = 0;
    std::string awakenName; // with its first star it looks different
    std::string awakenIconId;
    int32_t expCostType = 0; // 0 coins, 1 gold
    int32_t costPerExp = 0;
    std::string awakenTitle;
    std::string awakenBeforeDec;
    std::string awakenAfterDec;
    std::string awakenBeforeTitle; // sprites
    std::string awakenAfterTitle;
};
RECORD_FIELDS(FixEquipCfg, id, name, iconId, fixEquipType, levelCostPlanId, levelPlanId, qualityPlanId, starPlanId,
              awakenName, awakenIconId, expCostType, costPerExp, awakenTitle, awakenBeforeDec, awakenAfterDec,
              awakenBeforeTitle, awakenAfterTitle)

class FixEquipCfgHelper : public ICfgHelper<FixEquipCfgHelper, FixEquipCfg>
{
public:
    void ReLoad() override;
};
