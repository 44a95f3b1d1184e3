/*
 * Replaces the record at each single update and stamps it with the local real-time clock, from
 * which elapsed time can be counted.
 */
#include "playerdata/PowerInfoHolder.h"

#include "engine/time/Clock.h"
#include "net/DataSynHelper.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "util/Numbers.h"

bool PowerInfoHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    if (record.synoptype() == DataSyn::UPDATE_SINGLE)
    {
        m_record = DataSynHelper::FirstItemOf<SynPowerInfo>(record);
        m_record->lastCloseTime = ToInt<int64_t>(engine::Clock::RealTime());
    }
    return true;
}
