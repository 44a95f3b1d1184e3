/*
 * Applies a sync record to the held data and then raises GROUP_DATA_UPDATE, whether or not the
 * record was applied.
 */
#include "playerdata/UserGroupDataHolder.h"

#include "core/UIEventMgr.h"

bool UserGroupDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_data.Syn(record);
    UIEventMgr::Raise(GroupDataEvent::GROUP_DATA_UPDATE);
    return isApplied;
}
