/*
 * Follows the bus's reports of entered views and keeps the entrance id of the last one that has a
 * row in the entrance table.
 */
#include "net/EntranceRecordMgr.h"

#include "core/UIEventMgr.h"
#include "net/EntranceEvent.h"

EntranceRecordMgr::EntranceRecordMgr()
{
    m_undescribeEntrance =
        UIEventMgr::Register(EntranceEvent::Entrance,
                             [this](const ScriptValue& view)
                             {
                                 // A view without a row leaves the id alone, so the last entrance
                                 // stays in force.
                                 if (const auto entrance = EntranceHelper::GetEntranceCfgByViewID(view.As<ViewID>()))
                                 {
                                     m_currentEntranceId = entrance->entranceId;
                                 }
                             });
}

CONFIG_entranceConfig::EntranceCfg::Pointer EntranceHelper::GetEntranceCfgByViewID(ViewID view)
{
    return CONFIG_entranceConfig::EntranceCfg::GetByKey(view);
}
