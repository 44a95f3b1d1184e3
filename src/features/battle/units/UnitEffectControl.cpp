/*
 * Gives a unit one run effect, taken from the pool at its first run and bound to its root bone.
 * Stopping only hides it, and the next run shows the same one again.
 */
#include "battle/units/UnitEffectControl.h"

#include "battle/units/Character.h"
#include "battle/units/UnitInfo.h"
#include "core/GameDebug.h"
#include "core/Pools.h"

using engine::SceneObject;

void UnitEffectControl::PlayRunEffect(const Character& unit)
{
    // Adds an empty entry for a new unit. If bone or effect is missing it stays empty, and the
    // next call tries again.
    engine::Ref<SceneObject>& effect = m_runEffects[unit.InstanceId()];
    if (effect)
    {
        effect->SetActive(true);
        return;
    }
    SceneObject* bone = unit.m_UnitInfo ? unit.m_UnitInfo->FindBoneByName(UnitInfo::RootName) : nullptr;
    if (!bone)
    {
        return;
    }
    effect = Pools::CreateFromBattlePool("Assets/Prefab/Effect/Common/fx_Run.prefab", bone);
    if (!effect)
    {
        GameDebug::LogWithFormat(engine::LogKind::Error,
                                 "[Character] PlayRunEffect Error, id:{0}, bindBone:{1}, run:{2}", unit.TemplateId,
                                 bone->Name(), m_runEffects.size());
    }
}

void UnitEffectControl::StopRunEffect(const Character& unit)
{
    // Searches instead of indexing, so that stopping a unit that never ran adds no entry.
    const auto effect = m_runEffects.find(unit.InstanceId());
    if (effect != m_runEffects.end() && effect->second)
    {
        effect->second->SetActive(false);
    }
}
