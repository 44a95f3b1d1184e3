#include "net/EntranceRecordMgr.h"

#include "core/UIEventMgr.h"

EntranceRecordMgr::EntranceRecordMgr()
{
    m_undescribeEntrance =
        UIEventMgr::Register("Entrance",
                             [this](const ScriptValue& view)
                             {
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
