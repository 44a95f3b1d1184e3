/*
 * Loads the spirits' tables and reckons with them: whether a spirit is open to a hero, how far
 * experience carries it, what that costs and what a level adds. Packed text columns are split on
 * demand, while the cost rows become a SpiritLevels index at each load. Feed and Price walk that
 * index separately, so their rules for crossing a level have to agree.
 */
#include "growth/spirits/SpriteAttachTables.h"

#include "tables/ConfigMgr.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <cmath>

// --- the spirits

std::vector<SpriteAttachCfg::PreSprite> SpriteAttachCfg::PreSprites() const
{
    std::vector<PreSprite> result;
    for (const std::string& entry : StringUtils::Split(preSprite, ';'))
    {
        // An entry without exactly two parts is skipped and so demands nothing. "1,5;2,3" asks for
        // spirit 1 at level 5 and spirit 2 at level 3.
        if (const std::vector<std::string> parts = StringUtils::Split(entry, ','); parts.size() == 2)
        {
            result.push_back({.spirit = ParseInt(parts[0]), .level = ParseInt(parts[1])});
        }
    }
    return result;
}

bool SpriteAttachCfg::ArePreSpritesMet(const LevelOf& levelOf) const
{
    return std::ranges::all_of(PreSprites(),
                               [&](const PreSprite& earlier) { return levelOf(earlier.spirit) >= earlier.level; });
}

bool SpriteAttachCfg::IsOpenTo(int32_t heroLevel, int32_t heroQuality, const LevelOf& levelOf) const
{
    // levelOf is asked only when the hero's own level and quality suffice.
    return heroLevel >= level && heroQuality >= quality && ArePreSpritesMet(levelOf);
}

void SpriteAttachCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_SpriteAttachCfg);
}

void SpriteAttachRoleCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_SpriteAttachRoleCfg);
}

// --- their levels

SpiritLevels::SpiritLevels(const std::vector<Row>& table)
{
    for (const Row& row : table)
    {
        m_rows[{row->planId, row->level}] = row;
        if (row->level > m_maxLv)
        {
            m_maxLv = row->level;
            m_maxLvExp = row->exp;
        }
    }
}

SpiritLevels::Row SpiritLevels::GetByPlanIdAndLv(int32_t plan, int32_t level) const
{
    const auto found = m_rows.find({plan, level});
    return found == m_rows.end() ? nullptr : found->second;
}

SpiritLevels::Reached SpiritLevels::Feed(int32_t plan, int32_t level, int64_t exp, int64_t more) const
{
    Row row = GetByPlanIdAndLv(plan, level);
    Reached reached{.level = level, .exp = exp + more, .needed = row ? row->exp : 0};
    // Neither sum starts again at a new level. If level 1 takes 100 points and level 2 takes 150,
    // a spirit of level 1 with 30 points that gets 100 more ends at level 2 with exp 130 and
    // needed 250.
    while (reached.exp > reached.needed && reached.level < m_maxLv && (row = GetByPlanIdAndLv(plan, reached.level + 1)))
    {
        ++reached.level;
        reached.needed += row->exp;
    }
    return reached;
}

int64_t SpiritLevels::Price(int32_t plan, int32_t level, int64_t exp, int64_t more) const
{
    float sum = 0;
    for (Row row = GetByPlanIdAndLv(plan, level); row && more > 0; row = GetByPlanIdAndLv(plan, ++level))
    {
        // In the same case 70 points are charged at level 1's price and 30 at level 2's. The
        // points already there shorten the starting level alone, hence the zero below.
        const int64_t charged = std::clamp<int64_t>(row->exp - exp, 0, more);
        sum += static_cast<float>(charged) * row->costCount;
        more -= charged;
        exp = 0;
    }
    return std::llrint(static_cast<double>(sum)); // halves to the even neighbour
}

void SpriteAttachLevelCostCfgHelper::ReLoad()
{
    // Replaces the whole index, so running it both as the callback and directly ends in the same
    // state.
    const auto readLevels = [this] { m_levels = SpiritLevels(GetAllCfg()); };
    LoadByPath(ConfigMgr::Instance().m_SpriteAttachLevelCostCfg, readLevels);
    readLevels();
}

// --- what they add

SpriteAttachAttrCfg::Lines SpriteAttachAttrCfg::ParseAttr2() const
{
    Lines result;
    for (const std::string& entry : StringUtils::Split(attrData, ';'))
    {
        if (std::vector<std::string> parts = StringUtils::Split(entry, '_'); parts.size() == 2)
        {
            result.emplace_back(std::move(parts[0]), std::move(parts[1]));
        }
    }
    return result;
}

void SpriteAttachAttrCfgHelper::ReLoad()
{
    LoadIndexed(ConfigMgr::Instance().m_SpriteAttachAttrCfg);
}

SpriteAttachAttrCfgHelper::Pointer SpriteAttachAttrCfgHelper::GetByPlanIdAndLv(int32_t plan, int32_t level)
{
    return Instance().GetCfg(SpriteAttachAttrCfg::KeyOf(plan, level));
}
