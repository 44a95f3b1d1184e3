/*
 * Collects the bones of a unit's model by name once, when it is constructed, and answers later
 * lookups from that map. Bones added or renamed afterwards aren't seen. Clean uses the same map to
 * find the root whose effects it returns.
 */
#include "battle/units/UnitInfo.h"

#include "battle/units/BaseCharacter.h"
#include "core/GameDebug.h"
#include "core/Pools.h"

#include <algorithm>
#include <array>
#include <string_view>

using engine::SceneObject;

UnitInfo::UnitInfo(const BaseCharacter& unit) : m_modelId(unit.ModelId)
{
    constexpr std::array<std::string_view, 7> AtAnyDepth = {Fx01Name, Fx02Name,     Fx03Name,     Fx04Name,
                                                            HitName,  LeftHandName, RightHandName};
    // The model is the child named after its model id, a name that UnitModelLoader gives it.
    // Without it the map stays empty, and each lookup of a non-empty name logs an error.
    SceneObject* model = unit.Owner()->FindChild(std::to_string(m_modelId));
    if (!model)
    {
        return;
    }
    for (const char* name : {TopName, RootName, HpName})
    {
        if (SceneObject* bone = model->FindChild(name))
        {
            m_boneMap.emplace(name, bone);
        }
    }
    // Hands and effect points may sit deep in the skeleton, so the whole subtree is searched for
    // them.
    for (SceneObject* object : model->Subtree())
    {
        if (std::ranges::find(AtAnyDepth, object->Name()) != AtAnyDepth.end())
        {
            m_boneMap.emplace(object->Name(), object); // the first one of a name stays
        }
    }
}

SceneObject* UnitInfo::FindBoneByName(const std::string& name) const
{
    if (name.empty())
    {
        return nullptr;
    }
    const auto found = m_boneMap.find(name);
    if (found == m_boneMap.end())
    {
        GameDebug::LogError("bone not found boneName:" + name + " modelId = " + std::to_string(m_modelId));
        return nullptr;
    }
    return found->second.Get();
}

void UnitInfo::Clean()
{
    const auto root = m_boneMap.find(RootName);
    if (root == m_boneMap.end() || !root->second)
    {
        return;
    }
    for (SceneObject* effect : root->second->Children())
    {
        Pools::DeleteFromBattlePool(effect);
    }
}
