#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>

/// Remembers what sent the player to the charge window; purchases tell the server. It has to be there before he goes.
class ChargeEntranceRecordMgr : public PSingleton<ChargeEntranceRecordMgr>
{
public:
    ChargeEntranceRecordMgr();

    /// An eChargeEntranceType; 0 until something has.
    int32_t GetEntranceId() const { return m_entranceId; }

private:
    int32_t m_entranceId = 0;
    RemovalActions m_registrations;
};
