/*
 * Passes a record to the holder and raises dataChanged only when it was applied.
 */
#include "welfare/growth/FightUpDataHolder.h"

#include "core/UIEventMgr.h"

bool FightUpDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_holder.Syn(record);
    if (isApplied)
    {
        UIEventMgr::Raise(FightUpEvent::dataChanged, Get());
    }
    return isApplied;
}
