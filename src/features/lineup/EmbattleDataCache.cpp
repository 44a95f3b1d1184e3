/*
 * Raises a flag on each magic change event; another Init replaces the earlier registration.
 */
#include "lineup/EmbattleDataCache.h"

#include "core/UIEventMgr.h"
#include "magic/MagicEvents.h"

void EmbattleDataCache::Init()
{
    m_registration.Run();
    m_registration += UIEventMgr::Register(MagicViewEvent::NORMAL_CHANGE_MAGIC, [this] { magicHaveChanged = true; });
}
