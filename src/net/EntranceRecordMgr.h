#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "tables/entranceConfig/EntranceCfg.h"

/// Remembers through which entrance the player came to where he is; every request tells the server.
class EntranceRecordMgr : public Singleton<EntranceRecordMgr>
{
public:
    EntranceRecordMgr();

    /// 0 until the player has used one.
    int32_t GetEntranceId() const { return m_currentEntranceId; }

private:
    int32_t m_currentEntranceId = 0;
    RemovalAction m_undescribeEntrance;
};

/// The look-up in the table of entrances.
namespace EntranceHelper
{
/// None for a view that is no entrance.
CONFIG_entranceConfig::EntranceCfg::Pointer GetEntranceCfgByViewID(ViewID view);
} // namespace EntranceHelper
