#pragma once

#include "core/PSingleton.h"
#include "net/SynMapHolder.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// Where a role stands: 0 for the main role, 1 to 4 for his heroes.
struct EmbattleHeroPosition
{
    std::string id;
    int32_t pos = 0;
};
RECORD_FIELDS(EmbattleHeroPosition, id, pos)

/// A lineup that the player has stored.
struct EmbattlePositionInfo
{
    std::string key;
    std::vector<EmbattleHeroPosition> pos;

    /// -1 for a role that isn't in it.
    int32_t GetHeroPosition(const std::string& role) const;
};
RECORD_FIELDS(EmbattlePositionInfo, key, pos)

/// All lineups of one type, an eBattlePositionType.
struct EmbattleInfo
{
    int32_t type = 0;
    std::vector<std::shared_ptr<EmbattlePositionInfo>> posInfo;
};
RECORD_FIELDS(EmbattleInfo, type, posInfo)

class EmbattlePositionDataHolder : public SynMapHolder<EmbattleInfo>, public PSingleton<EmbattlePositionDataHolder>
{
public:
    EmbattlePositionDataHolder() : SynMapHolder("type", ListMeans::TheseChanged) {}

    /// None when the player hasn't stored one.
    std::shared_ptr<EmbattlePositionInfo> GetEmbattlePositionInfo(int32_t type, const std::string& key) const;
};
