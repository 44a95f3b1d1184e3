/*
 * Listens on the event bus from construction on and keeps the latest entrance; each new event
 * overwrites the one before.
 */
#include "startup/charge/ChargeEntranceRecordMgr.h"

#include "core/UIEventMgr.h"
#include "net/EntranceEvent.h"

ChargeEntranceRecordMgr::ChargeEntranceRecordMgr()
{
    m_registrations += UIEventMgr::Register(EntranceEvent::ChargeEntrance, [this](const ScriptValue& entrance)
                                            { m_entranceId = entrance.As<int32_t>(); });
}
