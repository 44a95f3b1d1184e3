#pragma once

#include "core/PSingleton.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>

namespace DataSyn
{
class MsgDataSyn;
}

/// How the player's power comes back, in seconds.
struct SynPowerInfo
{
    int32_t nTime = 0;         // to the next point; -1 when there is none to come
    int32_t buyCount = 0;      // how often he has bought some
    int32_t tTime = 0;         // to the last point
    int32_t speed = 0;         // for each point
    int64_t lastCloseTime = 0; // by the real-time clock: when the above was right
};
RECORD_FIELDS(SynPowerInfo, nTime, buyCount, tTime, speed, lastCloseTime)

class PowerInfoHolder : public PSingleton<PowerInfoHolder>
{
public:
    bool SynData(const DataSyn::MsgDataSyn& record);
    /// None until the server has sent it.
    const std::shared_ptr<SynPowerInfo>& CurPowerInfo() const { return m_record; }

private:
    std::shared_ptr<SynPowerInfo> m_record;
};
