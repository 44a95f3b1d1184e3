#include "playerdata/EmbattlePositionDataHolder.h"

#include <algorithm>

int32_t EmbattlePositionInfo::GetHeroPosition(const std::string& role) const
{
    const auto place = std::ranges::find(pos, role, &EmbattleHeroPosition::id);
    return place == pos.end() ? -1 : place->pos;
}

std::shared_ptr<EmbattlePositionInfo> EmbattlePositionDataHolder::GetEmbattlePositionInfo(int32_t type,
                                                                                          const std::string& key) const
{
    const auto info = Find(type);
    if (!info)
    {
        return nullptr;
    }
    const auto lineup = std::ranges::find(info->posInfo, key, &EmbattlePositionInfo::key);
    return lineup == info->posInfo.end() ? nullptr : *lineup;
}
