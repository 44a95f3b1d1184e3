/*
 * Takes over the praised ids from each record that was applied, replacing the whole list, and
 * looks up single ids in it.
 */
#include "social/friends/PraiseDataHolder.h"

#include <algorithm>

bool PraiseDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = synHolder.Syn(record);
    if (const auto praised = synHolder.get(); isApplied && praised)
    {
        praiseIdList = praised->praiseIdList;
    }
    return isApplied;
}

bool PraiseDataHolder::HasPraiseSomeone(const std::string& userId) const
{
    return std::ranges::find(praiseIdList, userId) != praiseIdList.end();
}
