/*
 * Loads the small tables about magic weapons from the paths that ConfigMgr holds, and answers the
 * questions that need more than a lookup by key. Those are the growth of a skill by aptitude and
 * level, the materials for smelting at an aptitude, and the coins for moving experience. A missing
 * row does not stop the callers: they get a null row, the plain value of the skill, or nothing
 * added to the sum.
 */
#include "magic/MagicTables.h"

#include "engine/base/Log.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/SkillCfg.h"
#include "util/Numbers.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

namespace
{

/// The number of "a_10"; 0 for anything else.
int32_t GrowthOf(std::string_view half)
{
    // The letter before the underscore is not looked at. What the number means follows from the
    // half's place in the cell, as GetSkillPlus reads it.
    const auto parts = SplitCell(half, '_');
    return parts.size() == 2 ? ParseInt(parts[1]) : 0;
}

} // namespace

void MagicTypeCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_MagicTypeCfg);
}

void MagicLevelFightingCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_MagicLevelFightCfg);
}

void MagicQualityFightingCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_MagicQualityFightCfg);
}

void MagicAptitudeFightingCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_MagicAptitudeFightCfg);
}

void MagicAptitudeHelper::ReLoad()
{
    LoadIndexed(ConfigMgr::Instance().m_MagicAptitudeCfg);
}

MagicAptitudeHelper::Pointer MagicAptitudeHelper::GetCfgBySkillID(int32_t skillEffectId, int32_t aptitude) const
{
    // The key joins both numbers, so effect 7 at aptitude 12 is looked up as "7_12".
    const std::string key = fmt::format("{}_{}", skillEffectId, aptitude);
    const Pointer row = GetCfg(key);
    if (!row)
    {
        engine::Log::Error("no growth of magic weapons by aptitude: {}", key);
    }
    return row;
}

int32_t MagicAptitudeHelper::GetSkillPlus(const SkillCfg& skill, int32_t aptitude, int32_t level) const
{
    return GetSkillPlus(skill, GetCfgBySkillID(ParseInt(skill.skillEffectId), aptitude).get(), level);
}

int32_t MagicAptitudeHelper::GetSkillPlus(const SkillCfg& skill, const MagicAptitude* growth, int32_t level)
{
    const int32_t base = ParseInt(skill.attrDesc);
    const auto halves = SplitCell(growth ? std::string_view(growth->growUp) : "", '|');
    // A missing row, or a cell without exactly two halves, leaves the skill at its base value.
    if (halves.size() != 2)
    {
        return base;
    }
    // With a base of 200, "a_10|p_50" and level 3, the flat part is 10 * 3 = 30 and the percentage
    // 50 * 3 = 150, which is 300 of the base. The result is 530. The percentage is taken of the
    // base alone, not of the flat part.
    const auto percentage = static_cast<float>(GrowthOf(halves[1]) * level);
    return base + GrowthOf(halves[0]) * level + ToInt(percentage / 100 * static_cast<float>(base));
}

void MagicCameraHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_MagicCameraCfg);
}

void MagicSmeltMaterialCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_MagicSmeltMaterialCfg);
}

MagicSmeltMaterialCfgHelper::Pointer MagicSmeltMaterialCfgHelper::GetCfgByAptitude(int32_t aptitude) const
{
    const auto rows = GetAllCfg();
    // The aptitude is compared as a field, row by row, and the first match wins. Null means that
    // the table has no price for it.
    const auto row = std::ranges::find(rows, aptitude, [](const Pointer& each) { return each->aptitude; });
    return row == rows.end() ? nullptr : *row;
}

void MagicHandbookDisplayCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_MagicHandbookCfg);
}

void MagicInheritFactorCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_MagicInheritFactorCfg);
}

TagItemInfo MagicInheritFactorCfgHelper::GetMagicInheritCost(int32_t sourceLv, int32_t targetLv) const
{
    constexpr float Unit = 10000;
    const auto rows = GetAllCfg();
    if (rows.empty())
    {
        return {};
    }
    // The sum is kept in 64 bits, as is its product with the factor. If the source is not above
    // the target, the loop does not run and the price is 0.
    int64_t experience = 0;
    for (int32_t level = targetLv + 1; level <= sourceLv; ++level)
    {
        const auto row = ItemCfgHelper::getMagicExpCfg(level);
        experience += row ? row->exp : 0;
    }
    const MagicInheritFactor& price = *rows.front();
    const auto coins = static_cast<float>(price.factor * experience) / Unit;
    // Parts of a coin are rounded up: a factor of 5000 and 3 experience make 1.5, so 2 coins.
    return {.itemID = price.moneyType, .itemNum = ToInt(std::ceil(coins))};
}
