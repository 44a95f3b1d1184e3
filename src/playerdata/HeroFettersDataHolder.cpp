/*
 * Finds out which bonds a single record opens or changes for a hero and reports them to
 * FetterIdChangeMgr. This comes before the record goes on to SynMapHolder, since Find must still
 * give the former state.
 */
#include "playerdata/HeroFettersDataHolder.h"

#include "net/DataSynHelper.h"
#include "playerdata/FetterIdChangeMgr.h"
#include "protocol/DataSyn/DataSyn.pb.h"

namespace
{

/// First what opened, then what rose.
void NoteChanges(const SynHeroFettersData& before, const SynHeroFettersData& now)
{
    auto& changes = FetterIdChangeMgr::Instance();
    for (const auto& [bond, steps] : now.openList)
    {
        if (!before.openList.contains(bond))
        {
            changes.AddFetterChange({.ToFetterId = bond});
        }
    }
    for (const auto& [bond, steps] : now.openList)
    {
        const auto old = before.openList.find(bond);
        // Any difference in the steps counts, such as 2, 1 after 1.
        if (old != before.openList.end() && old->second.conditionList != steps.conditionList)
        {
            // A fromFetterId other than 0 makes IsFirstActiveFetter false, which tells a rise from
            // an opening.
            changes.AddFetterChange({.ToFetterId = bond, .fromFetterId = bond});
        }
    }
}

} // namespace

bool HeroFettersDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    if (record.synoptype() == DataSyn::UPDATE_LIST && record.syndata().empty())
    {
        return true;
    }
    if (record.synoptype() == DataSyn::UPDATE_SINGLE)
    {
        const auto now = DataSynHelper::FirstItemOf<SynHeroFettersData>(record);
        const auto before = Find(now->heroModelId);
        // A hero not held yet is compared with an empty record, so all his bonds count as opened.
        NoteChanges(before ? *before : SynHeroFettersData(), *now);
    }
    return SynMapHolder::SynData(record);
}
