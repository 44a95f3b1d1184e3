#include "playerdata/EmbattlePositionDataHolder.h"

#include <algorithm>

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
