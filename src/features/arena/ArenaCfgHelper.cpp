/*
 * Answers questions about the arena tables: mode info, rules, daily prizes by place and rewards
 * for the best place. The rule and prize tables are loaded once in the constructor, and the
 * lookups then scan the rows in order. Ranges and rewards stay as text in the rows and are parsed
 * at each call, with separators that differ from table to table.
 */
#include "arena/ArenaCfgHelper.h"

#include "campaign/CopyCfg.h"
#include "playerdata/RewardText.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "tables/arena/ArenaTables.h"
#include "util/ColorUtils.h"
#include "util/Numbers.h"

#include <algorithm>

namespace
{

std::shared_ptr<const CONFIG_arena::arenaInfo> FindArenaInfo(int32_t levelType)
{
    const auto rows = CONFIG_arena::arenaInfo::Values();
    const auto found =
        std::find_if(rows.begin(), rows.end(), [levelType](const auto& row) { return row->copyType == levelType; });
    return found != rows.end() ? *found : nullptr;
}

} // namespace

bool ArenaPrizeCfg::IsFor(int32_t place) const
{
    // For "4,10" the place 7 passes, and so do 4 and 10. A single "5" is both front and back, so
    // only 5 fits; an empty cell fits no place.
    const auto bounds = SplitCell(range, ',');
    return !bounds.empty() && ParseInt(bounds.front()) <= place && place <= ParseInt(bounds.back());
}

const ArenaCfgHelper& ArenaCfgHelper::Instance()
{
    return TableText::Made<ArenaCfgHelper>();
}

ArenaCfgHelper::ArenaCfgHelper()
    : m_ArenaRuleCfgMap(CfgCsvHelper::loadHashtable<ArenaRuleCfg, int32_t>(ConfigMgr::Instance().m_ArenaRuleCfg, "id")),
      m_ArenaPrizeCfgMap(CfgCsvHelper::loadHashtable<ArenaPrizeCfg>(ConfigMgr::Instance().m_ArenaPrizeCfg, "range"))
{
}

std::shared_ptr<const CONFIG_arena::arenaInfo> ArenaCfgHelper::GetArenaInfoConfig()
{
    return FindArenaInfo(CopyType::COPY_TYPE_ARENA);
}

std::shared_ptr<const CONFIG_arena::arenaInfo> ArenaCfgHelper::GetPeakArenaInfoConfig()
{
    return FindArenaInfo(CopyType::COPY_TYPE_PEAK_ARENA);
}

std::vector<std::shared_ptr<const ArenaRuleCfg>> ArenaCfgHelper::GetArenaRuleCfgList() const
{
    auto rules = m_ArenaRuleCfgMap.ToList();
    // One table holds the rules of both arenas, split by id. An id of 100 lands in neither list.
    std::erase_if(rules, [](const auto& rule) { return rule->id > 99; });
    return rules;
}

std::vector<std::shared_ptr<const ArenaRuleCfg>> ArenaCfgHelper::GetPeakArenaRuleCfgList() const
{
    auto rules = m_ArenaRuleCfgMap.ToList();
    std::erase_if(rules, [](const auto& rule) { return rule->id <= 100; });
    return rules;
}

std::shared_ptr<const ArenaPrizeCfg> ArenaCfgHelper::GetArenaPrizeCfgByPlace(int32_t place) const
{
    // Where ranges overlap, the earlier row wins.
    const auto found = std::find_if(m_ArenaPrizeCfgMap.begin(), m_ArenaPrizeCfgMap.end(),
                                    [place](const auto& row) { return row->IsFor(place); });
    return found != m_ArenaPrizeCfgMap.end() ? *found : nullptr;
}

std::vector<TagItemInfo> ArenaCfgHelper::GetArenaPrizePrizes(int32_t place) const
{
    const auto row = GetArenaPrizeCfgByPlace(place);
    // The daily prizes write an item as "2~50", while the rewards for the best place use an
    // underscore, so the two need different separators.
    return row ? ParseRewards(row->prize, ',', '~') : std::vector<TagItemInfo>();
}

engine::Color ArenaHistoryRewardCfg::parsedFrontBgColor() const
{
    return ColorUtils::RGBStrColor(frontBgColor);
}

int32_t ArenaHistoryRewardCfg::GetRankLimit() const
{
    const auto bounds = SplitCell(rank, '~');
    // "4~10" gives 10, a lone "3" gives 3, and an empty cell gives 0.
    return bounds.empty() ? 0 : ParseInt(bounds[bounds.size() > 1 ? 1 : 0]);
}

void ArenaHistoryRewardCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_ArenaHistoryRewardCfg);
}
