/*
 * Turns the comma-separated chapter ids of a reward group into numbers, skipping empty parts:
 * "1001,,1002" gives two ids.
 */
#include "campaign/CopyChapterRewardCfg.h"

#include "tables/CellParsers.h"
#include "util/Numbers.h"

std::vector<int32_t> CopyChapterRewardCfg::MapIds() const
{
    std::vector<int32_t> ids;
    for (const std::string_view id : SplitCell(mapIds, ','))
    {
        if (!id.empty())
        {
            ids.push_back(ParseInt(id));
        }
    }
    return ids;
}
