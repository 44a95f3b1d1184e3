/*
 * Takes in a synced record, then raises GROUP_DATA_UPDATE even if it wasn't applied.
 */
#include "guild/UserGroupDataHolder.h"

#include "core/UIEventMgr.h"

bool UserGroupDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_data.Syn(record);
    UIEventMgr::Raise("GROUP_DATA_UPDATE");
    return isApplied;
}
