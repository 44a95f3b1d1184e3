/*
 * Takes an object from the battle pool, makes it an NpcCharacter and sets it at a point plus an
 * offset. The variant for an attacker starts from that unit's position and then copies its angles.
 */
#include "battle/units/NpcCreator.h"

#include "battle/units/BattlePositionHelper.h"
#include "battle/units/NpcCharacter.h"
#include "core/Pools.h"

namespace NpcCreator
{

NpcCharacter* CreateInvisible(Character& attacker, ePlayerCamp camp, float steps)
{
    NpcCharacter* npc = CreateFixInvisible(attacker.GetBattle(), attacker.Position(), camp, steps);
    if (npc)
    {
        npc->Owner()->SetAngles(attacker.Owner()->Angles());
    }
    return npc;
}

NpcCharacter* CreateFixInvisible(Battle& battle, engine::Vec3 position, ePlayerCamp camp, float steps)
{
    engine::SceneObject* object = Pools::CreateFromBattlePool("Assets/Prefab/Model/Role/000000.prefab");
    if (!object)
    {
        return nullptr;
    }
    // A pooled object may already have this component, so InitData has to reset it.
    auto* npc = object->GetOrAdd<NpcCharacter>();
    npc->InitData(battle);
    npc->m_playerCamp = camp;
    object->SetPosition(position + BattlePositionHelper::GetOffset(steps));
    return npc;
}

} // namespace NpcCreator
