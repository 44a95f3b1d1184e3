/*
 * Compares the fighting power before and after a sync and raises FightUpdate only for a rise, with
 * the new value and the gain: from 100 to 130 it sends 130 and 30. A missing record counts as 0.
 */
#include "playerdata/UserTmpGameDataHolder.h"

#include "core/UIEventMgr.h"
#include "playerdata/PlayerEvents.h"

bool UserTmpGameDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const int32_t before = Fighting();
    const bool isApplied = m_holder.Syn(record);
    const int32_t now = Fighting();
    if (now > before)
    {
        UIEventMgr::Raise(RoleUpdateEvent::FightUpdate, ScriptValue::List{now, now - before});
    }
    return isApplied;
}
