#pragma once

#include "engine/base/Math.h"
#include "playerdata/TagItemInfo.h"
#include "tables/ICfgHelper.h"
#include "tables/TableRows.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_arena
{
struct arenaInfo;
}

/// A line of the rules: of the arena up to 99, of the peak arena from 101 on.
struct ArenaRuleCfg
{
    int32_t id = 0;
    std::string rule;
};
RECORD_FIELDS(ArenaRuleCfg, id, rule)

/// What a place on the ladder brings each day.
struct ArenaPrizeCfg
{
    std::string range; // "4,10", both included, or one place
    std::string prize; // "2~50,5~100"

    bool IsFor(int32_t place) const;
};
RECORD_FIELDS(ArenaPrizeCfg, range, prize)

/// What the tables say of both arenas.
class ArenaCfgHelper
{
public:
    static const ArenaCfgHelper& Instance();
    ArenaCfgHelper();

    // None when the table lacks the mode.
    static std::shared_ptr<const CONFIG_arena::arenaInfo> GetArenaInfoConfig();
    static std::shared_ptr<const CONFIG_arena::arenaInfo> GetPeakArenaInfoConfig();

    // In the order of the file.
    std::vector<std::shared_ptr<const ArenaRuleCfg>> GetArenaRuleCfgList() const;
    std::vector<std::shared_ptr<const ArenaRuleCfg>> GetPeakArenaRuleCfgList() const;

    /// The first row whose range holds the place, or none.
    std::shared_ptr<const ArenaPrizeCfg> GetArenaPrizeCfgByPlace(int32_t place) const;
    /// Empty for a place without a prize.
    std::vector<TagItemInfo> GetArenaPrizePrizes(int32_t place) const;

private:
    TableRows<ArenaRuleCfg> m_ArenaRuleCfgMap;
    TableRows<ArenaPrizeCfg> m_ArenaPrizeCfgMap;
};

/// What the player gets once for the best place that he has ever held.
struct ArenaHistoryRewardCfg
{
    int32_t stageId = 0;
    std::string rank;         // "4~10", or one place
    std::string reward;       // "2_50,5_100"
    std::string frontBgColor; // of its card, "RRGGBB"; may be empty

    engine::Color parsedFrontBgColor() const;
    /// The worst place that still earns it.
    int32_t GetRankLimit() const;
};
RECORD_FIELDS(ArenaHistoryRewardCfg, stageId, rank, reward, frontBgColor)

class ArenaHistoryRewardCfgHelper : public ICfgHelper<ArenaHistoryRewardCfgHelper, ArenaHistoryRewardCfg>
{
public:
    void ReLoad() override;
};
