#include "lineup/EmbattleDataCache.h"

#include "core/UIEventMgr.h"

void EmbattleDataCache::Init()
{
    m_registration.Run();
    m_registration += UIEventMgr::Register("NORMAL_CHANGE_MAGIC", [this] { magicHaveChanged = true; });
}
