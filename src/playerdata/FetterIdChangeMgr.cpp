/*
 * Keeps the bond changes that wait to be shown on the hero panel. Look-ups take a bond's earliest
 * entry, and all its entries leave together once the effect has played.
 */
#include "playerdata/FetterIdChangeMgr.h"

#include <algorithm>

const FetterIdChangeInfo* FetterIdChangeMgr::Find(int32_t fetterId) const
{
    const auto found = std::ranges::find(changeList, fetterId, &FetterIdChangeInfo::ToFetterId);
    return found == changeList.end() ? nullptr : &*found;
}

bool FetterIdChangeMgr::IsFirstActiveFetter(int32_t fetterId) const
{
    const FetterIdChangeInfo* change = Find(fetterId);
    return change && change->IsFirstActiveFetter();
}

void FetterIdChangeMgr::ShowedEffectInRolePanel(int32_t fetterId)
{
    std::erase_if(changeList, [fetterId](const auto& change) { return change.ToFetterId == fetterId; });
}

void FetterIdChangeMgr::ShowedInActiveView(int32_t fetterId)
{
    for (FetterIdChangeInfo& change : changeList)
    {
        // With |= a mark that is already set survives calls for other bonds.
        change.ShowedInActiveView |= change.ToFetterId == fetterId;
    }
}
