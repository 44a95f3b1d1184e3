/*
 * Turns sync records into the player's record objects. UPDATE_SINGLE brings a whole new record,
 * and game data also accepts UPDATE_FIELD, which patches a copy of the present one. All but the
 * hero list publish the result on their stream. Operations that a holder doesn't handle change
 * nothing and still return true.
 */
#include "playerdata/UserHolders.h"

#include "net/DataSynHelper.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <stdexcept>

namespace
{

/// The present record with the fields that the sync record names.
std::shared_ptr<UserGameData> WithNewFields(const std::shared_ptr<UserGameData>& present,
                                            const DataSyn::MsgDataSyn& record)
{
    // A field update needs a full record to start from, so one that comes before the first
    // UPDATE_SINGLE throws.
    if (!present || record.syndata().empty())
    {
        throw std::runtime_error("there is nothing to change");
    }
    // The change goes into a copy: whoever still holds the earlier pointer sees it unaltered, and
    // a failed update leaves the held record as it was.
    auto changed = std::make_shared<UserGameData>(*present);
    if (!DataSynHelper::UpdateObject(*changed, record.syndata(0).jsondata()))
    {
        throw std::runtime_error("the item is no JSON object");
    }
    return changed;
}

} // namespace

bool UserDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    if (record.synoptype() == DataSyn::UPDATE_SINGLE)
    {
        Publish(DataSynHelper::FirstItemOf<UserData>(record));
    }
    return true;
}

bool UserGameDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    if (record.synoptype() == DataSyn::UPDATE_SINGLE)
    {
        Publish(DataSynHelper::FirstItemOf<UserGameData>(record));
    }
    else if (record.synoptype() == DataSyn::UPDATE_FIELD)
    {
        Publish(WithNewFields(get(), record));
    }
    return true;
}

bool MajorDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    // A list is accepted here too, but only its first item counts.
    if (record.synoptype() == DataSyn::UPDATE_SINGLE || record.synoptype() == DataSyn::UPDATE_LIST)
    {
        Publish(DataSynHelper::FirstItemOf<MajorData>(record));
    }
    return true;
}

bool UserHerosDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    if (record.synoptype() == DataSyn::UPDATE_SINGLE)
    {
        m_record = DataSynHelper::FirstItemOf<UserHerosData>(record);
    }
    return true;
}
