/*
 * Loads the tables by which fix-equips grow and answers questions about price, experience and
 * limits from single rows. A look-up joins plan and step into a key with KeyOf and asks the helper
 * of the right table; where both kinds of equipment have a table, the kind decides which. The
 * functions that return numbers or text build on those that return rows, and turn a missing row
 * into 0 or an empty string.
 */
#include "equipment/fix/FixEquipTables.h"

#include "tables/ConfigMgr.h"

#include <fmt/format.h>

namespace
{

/// A large table, of which single rows are read.
template <class Row, const std::string ConfigMgr::*Path>
class PlanTable : public ICfgHelper<PlanTable<Row, Path>, Row>
{
public:
    // The member pointer names the field of ConfigMgr that holds the path. Being a template
    // argument, it makes each table a type with its own instance, so a further table needs only
    // another alias.
    void ReLoad() override { this->LoadIndexed(ConfigMgr::Instance().*Path); }
    static std::shared_ptr<const Row> Find(int32_t planId, int32_t step)
    {
        return PlanTable::Instance().GetCfg(FixEquipPlans::KeyOf(planId, step));
    }
};

using FixNormEquipLevelCostHelper = PlanTable<FixNormEquipLevelCost, &ConfigMgr::m_FixNormEquipLevelCost>;
using FixNormEquipLevelCfgHelper = PlanTable<FixNormEquipLevelCfg, &ConfigMgr::m_FixNormEquipLevelCfg>;
using FixNormEquipQualityCfgHelper = PlanTable<FixNormEquipQualityCfg, &ConfigMgr::m_FixNormEquipQualityCfg>;
using FixNormEquipStarCfgHelper = PlanTable<FixNormEquipStarCfg, &ConfigMgr::m_FixNormEquipStarCfg>;
using FixExpEquipLevelCfgHelper = PlanTable<FixEquipLevelCfg, &ConfigMgr::m_FixExpEquipLevelCfg>;
using FixExpEquipQualityCfgHelper = PlanTable<FixEquipQualityCfg, &ConfigMgr::m_FixExpEquipQualityCfg>;
using FixExpEquipStarCfgHelper = PlanTable<FixEquipStarCfg, &ConfigMgr::m_FixExpEquipStarCfg>;

// Not a PlanTable: it is loaded with LoadByPath and has no Find, so its users build the key
// themselves.
class FixExpEquipLevelCostHelper : public ICfgHelper<FixExpEquipLevelCostHelper, FixExpEquipLevelCost>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_FixExpEquipLevelCost); }
};

} // namespace

// UpdateRoleModel looks these rows up by the model id written as text.
void FixEquipHeroTranformCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_FixEquipHeroTranformCfg);
}

std::string FixEquipPlans::KeyOf(int32_t planId, int32_t step)
{
    // The separator keeps pairs apart that would otherwise run together: plan 1, step 12 is
    // "1_12", plan 11, step 2 is "11_2".
    return fmt::format("{}_{}", planId, step);
}

std::shared_ptr<const FixEquipLevelCfg> FixEquipPlans::GetLevelCfg(FixEquipType kind, int32_t planId, int32_t level)
{
    // The result has the base type of both rows, so the further columns of the normal kind cannot
    // be reached through it. The quality and star look-ups below work alike.
    return kind == FixEquipType::Normal ? FixNormEquipLevelCfgHelper::Find(planId, level)
                                        : FixExpEquipLevelCfgHelper::Find(planId, level);
}

std::shared_ptr<const FixEquipQualityCfg> FixEquipPlans::GetQualityCfg(FixEquipType kind, int32_t planId,
                                                                       int32_t quality)
{
    return kind == FixEquipType::Normal ? FixNormEquipQualityCfgHelper::Find(planId, quality)
                                        : FixExpEquipQualityCfgHelper::Find(planId, quality);
}

std::shared_ptr<const FixEquipStarCfg> FixEquipPlans::GetStarCfg(FixEquipType kind, int32_t planId, int32_t star)
{
    return kind == FixEquipType::Normal ? FixNormEquipStarCfgHelper::Find(planId, star)
                                        : FixExpEquipStarCfgHelper::Find(planId, star);
}

int32_t FixEquipPlans::GetUpgradeNeedLv(FixEquipType kind, int32_t planId, int32_t quality)
{
    // A caller cannot tell a missing row from one that holds 0; where that matters, ask
    // GetQualityCfg.
    const auto row = GetQualityCfg(kind, planId, quality);
    return row ? row->levelNeed : 0;
}

int32_t FixEquipPlans::GetUpgradeCost(FixEquipType kind, int32_t planId, int32_t quality)
{
    // Gives the amount only; its currency is in the costType of the same row.
    const auto row = GetQualityCfg(kind, planId, quality);
    return row ? row->costCount : 0;
}

int32_t FixEquipPlans::GetStarLvDownCost(FixEquipType kind, int32_t planId, int32_t star)
{
    // Likewise without the currency, which is downCostType here and may differ from upCostType.
    const auto row = GetStarCfg(kind, planId, star);
    return row ? row->downCount : 0;
}

std::string FixEquipPlans::GetConsumeItemData(FixEquipType kind, int32_t planId, int32_t star)
{
    const auto row = GetStarCfg(kind, planId, star);
    return row ? row->itemsNeedStr : "";
}

// --- levels

std::shared_ptr<const FixNormEquipLevelCost> FixNormEquipCostData::GetLevelCostCfg(int32_t planId, int32_t level)
{
    return FixNormEquipLevelCostHelper::Find(planId, level);
}

int32_t FixNormEquipCostData::GetLvCostByPlanId(int32_t planId, int32_t level)
{
    const auto row = GetLevelCostCfg(planId, level);
    return row ? row->costCount : 0;
}

int64_t FixNormEquipCostData::GetAmountCostByPlanId(int32_t planId, int32_t startLevel, int32_t maxLevel)
{
    int64_t sum = 0;
    // The last level is left out, because a row pays for the step away from its level: from 3 to 6
    // the rows 3, 4 and 5 count. Missing rows add 0, and a start at or above maxLevel gives 0.
    for (int32_t level = startLevel; level < maxLevel; ++level)
    {
        sum += GetLvCostByPlanId(planId, level);
    }
    return sum;
}

bool FixNormEquipCostData::HasNextLevel(int32_t planId, int32_t level)
{
    // A row here describes the step upwards, so the row of the level itself shows that there is a
    // next one. With rows up to 29, level 29 can rise and level 30 cannot.
    return GetLevelCostCfg(planId, level) != nullptr;
}

int32_t FixExpEquipCostData::GetLvExpByPlanId(int32_t planId, int32_t level)
{
    const auto row = FixExpEquipLevelCostHelper::Instance().GetCfg(FixEquipPlans::KeyOf(planId, level));
    return row ? row->expNeed : 0;
}

int64_t FixExpEquipCostData::GetLvExpToMax(int32_t planId, int32_t level, int32_t maxLevel)
{
    int64_t sum = 0;
    // Counts the full need of the starting level. Experience already gathered in it is not known
    // here, so a caller has to subtract it.
    for (; level < maxLevel; ++level)
    {
        sum += GetLvExpByPlanId(planId, level);
    }
    return sum;
}

bool FixExpEquipCostData::HasNextLevel(int32_t planId, int32_t level)
{
    // Unlike the normal kind, this asks for the row of the following level: with rows up to 30,
    // level 29 has a next one and level 30 has none, although it has a row itself.
    return FixExpEquipLevelCostHelper::Instance().ContainsKey(FixEquipPlans::KeyOf(planId, level + 1));
}
