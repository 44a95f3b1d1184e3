/*
 * Loads the war's config tables and answers lookups in them. Each ReLoad takes its table's path
 * from ConfigMgr; the lookups then scan the rows or go by key, and reward strings become item
 * lists on the way out. The two rank lookups count on rows that rise by rankEnd.
 */
#include "unendingwar/UnendingWarTables.h"

#include "engine/base/Log.h"
#include "playerdata/RewardText.h"
#include "tables/ConfigMgr.h"
#include "util/ColorUtils.h"

#include <algorithm>

void MagicChapterCfgCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_magicChapterCfg);
}

void DungeonDataCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_dungeonDataCfg);
}

// --- buffs

void BuffBounsCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_buffBounsCfg);
}

BuffBounsCfgHelper::Pointer BuffBounsCfgHelper::getBuff(int32_t buffId) const
{
    const auto rows = GetAllCfg();
    const auto found = std::ranges::find(rows, buffId, &BuffBonusCfg::buffId);
    if (found == rows.end())
    {
        engine::Log::Error("buffBouns表获取不到buff{}的数据！！！！！", buffId);
        return nullptr;
    }
    return *found;
}

std::vector<BuffBounsCfgHelper::Pointer> BuffBounsCfgHelper::getListBuff(const std::vector<int32_t>& ids) const
{
    std::vector<Pointer> buffs;
    for (const Pointer& row : GetAllCfg())
    {
        // Walking the table and not the ids gives the table's order. With ids {3, 1, 3} row 1 goes
        // in once and row 3 twice; an id without a row adds nothing and isn't logged.
        buffs.insert(buffs.end(), std::ranges::count(ids, row->id), row);
    }
    return buffs;
}

void FabaoBuffCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_fabaoBuffCfg);
}

FabaoBuffCfgHelper::Pointer FabaoBuffCfgHelper::getMagicBuffInfo(int32_t key) const
{
    auto row = GetCfg(std::to_string(key));
    if (!row)
    {
        engine::Log::Error("fabaoBuff表获取不到key为{}的数据！！！！！", key);
    }
    return row;
}

// --- scores

void DungeonScoreCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_dungeonScoreCfg);
}

engine::Color DungeonScoreCfg::parsedFrontBgColor() const
{
    return ColorUtils::RGBStrColor(frontBgColor);
}

std::vector<TagItemInfo> DungeonScoreCfgHelper::getRewardForScoreString(std::string_view reward)
{
    return ParseRewards(reward, ',', '_');
}

std::vector<TagItemInfo> DungeonScoreCfgHelper::getScoreTotalReward(const std::vector<int32_t>& bonusIds) const
{
    std::vector<TagItemInfo> all;
    for (const Pointer& row : GetAllCfg())
    {
        // A row counts once however often its id is named, unlike in getListBuff.
        if (std::ranges::find(bonusIds, row->bonusId) != bonusIds.end())
        {
            std::ranges::copy(getRewardForScoreString(row->reward), std::back_inserter(all));
        }
    }
    return MergeRewards(all);
}

void MagicScoreRankCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_magicScoreRankCfg);
}

std::vector<MagicScoreRankCfgHelper::Pointer> MagicScoreRankCfgHelper::getTopTenInfos() const
{
    constexpr int32_t Ten = 10;
    auto rows = GetAllCfg();
    // Cuts from the first row that reaches past rank 10. With ends 1, 3, 10, 20 the first three
    // stay; a row out of order would take those behind it along.
    rows.erase(std::ranges::find_if(rows, [](const Pointer& row) { return row->rankEnd > Ten; }), rows.end());
    return rows;
}

std::vector<TagItemInfo> MagicScoreRankCfgHelper::getCurrentReward(int32_t rank) const
{
    const auto rows = GetAllCfg();
    // The first end at or after the rank wins: with ends 1, 3, 10 rank 7 gets the row of 10. Rank
    // 11 finds none and brings nothing.
    const auto found = std::ranges::find_if(rows, [rank](const Pointer& row) { return row->rankEnd >= rank; });
    return found == rows.end() ? std::vector<TagItemInfo>() : ParseRewards((*found)->reward, ',', '~');
}
