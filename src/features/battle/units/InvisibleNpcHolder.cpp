/*
 * Keeps references to NPCs and, each time more than CheckTime seconds have added up, destroys the
 * expired ones and returns their objects to the battle pool. Reset does so with all that remain,
 * expired or not.
 */
#include "battle/units/InvisibleNpcHolder.h"

#include "battle/units/NpcCharacter.h"
#include "core/Pools.h"
#include "engine/time/Clock.h"

#include <utility>

static void GiveBackNpc(NpcCharacter& npc)
{
    npc.DestroyUnit();
    Pools::DeleteFromBattlePool(npc.Owner());
}

void InvisibleNpcHolder::AddNpc(NpcCharacter* npc)
{
    if (npc)
    {
        m_invisibleNpcList.emplace_back(npc);
    }
}

std::vector<NpcCharacter*> InvisibleNpcHolder::GetAllInvisibleNpc() const
{
    std::vector<NpcCharacter*> npcs;
    for (const engine::Ref<NpcCharacter>& npc : m_invisibleNpcList)
    {
        // A reference may have become empty in the meantime; such entries are skipped.
        if (npc)
        {
            npcs.push_back(npc.Get());
        }
    }
    return npcs;
}

void InvisibleNpcHolder::OnUpdate()
{
    m_timeCount += engine::Clock::FrameTime();
    if (m_timeCount <= CheckTime)
    {
        return;
    }
    m_timeCount = 0;
    // Walks a copy of the list, so erasing from the member inside the loop is harmless to the
    // iteration.
    for (NpcCharacter* npc : GetAllInvisibleNpc())
    {
        if (npc->IsExpired())
        {
            std::erase(m_invisibleNpcList, npc);
            GiveBackNpc(*npc);
        }
    }
}

void InvisibleNpcHolder::Reset()
{
    m_timeCount = 0;
    // The member is emptied first, so it holds none of these NPCs while they are given back.
    for (const engine::Ref<NpcCharacter>& npc : std::exchange(m_invisibleNpcList, {}))
    {
        if (npc)
        {
            GiveBackNpc(*npc);
        }
    }
}
