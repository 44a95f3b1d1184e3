/*
 * Takes effect objects from the battle pool by model and name and places them on a unit. Load
 * comes first, then one of the three Init functions: on a bone that the effect follows, at a bone
 * for a projectile, or at the hit bone for a link. Each of them resets the transform first,
 * because a pooled object may still have that of its last use.
 */
#include "battle/skills/EffectTemplateLoader.h"

#include "battle/skills/ScenceChange.h"
#include "battle/units/Character.h"
#include "battle/units/FxBindInfo.h"
#include "battle/units/UnitInfo.h"
#include "core/GameDebug.h"
#include "core/Pools.h"

using engine::SceneObject;

namespace
{
constexpr engine::Quat NotTurned{1, 0, 0, 0};

std::string PathOf(const std::string& modelId, const std::string& effectName)
{
    // For model 12, "Fire" becomes Assets/Prefab/Effect/12/Fire.prefab, while "Common/Fire"
    // becomes Assets/Prefab/Effect/Common/Fire.prefab: a name with "Common" or a slash in it gets
    // no model folder.
    const bool isShared = effectName.find("Common") != std::string::npos || effectName.find('/') != std::string::npos;
    return "Assets/Prefab/Effect/" + (isShared ? "" : modelId + "/") + effectName + ".prefab";
}

SceneObject* BoneOf(const Character& unit, const std::string& name)
{
    // Null for a unit without UnitInfo; PutAtBone and InitBindInfo then fall back to the unit's
    // own position.
    return unit.m_UnitInfo ? unit.m_UnitInfo->FindBoneByName(name) : nullptr;
}

void ResetEffectPlace(SceneObject& effect)
{
    effect.SetLocalPosition({0, 0, 0});
    effect.SetLocalRotation(NotTurned);
    effect.SetLocalScale({1, 1, 1});
}

/// Whether the effect knows by itself how it binds.
bool BindByItself(SceneObject& effect, const Character& owner, ePlayerCamp camp)
{
    auto* const binding = effect.Get<FxBindInfo>();
    if (binding)
    {
        // The bone comes from the effect's own bindpoint, not from the config row, and may be
        // null.
        binding->Init(owner.Owner(), BoneOf(owner, binding->bindpoint), camp == ePlayerCamp::Enemy);
    }
    return binding != nullptr;
}

/// Looking the same way as the unit, without following it.
void PutAtBone(SceneObject& effect, const Character& owner, const std::string& bindPoint)
{
    const SceneObject* const bone = BoneOf(owner, bindPoint);
    effect.SetForward(owner.Owner()->Forward());
    effect.SetPosition(bone ? bone->Position() : owner.Position());
}
} // namespace

namespace EffectTemplateLoader
{

SceneObject* Load(Character& owner, int32_t skillId, const std::string& effectName)
{
    const std::string modelId = std::to_string(owner.ModelId);
    if (effectName.empty())
    {
        GameDebug::LogError("The effect's name is empty: model " + modelId + ", skill " + std::to_string(skillId));
        return nullptr;
    }
    SceneObject* const object = Pools::CreateFromBattlePool(PathOf(modelId, effectName), nullptr, false, false);
    if (!object)
    {
        return nullptr;
    }
    object->SetName(modelId + "_" + effectName);
    if (auto* const change = object->Get<ScenceChange>())
    {
        change->SetOwner(&owner);
    }
    return object;
}

void InitBindInfo(const Character& attacker, Character& owner, SceneObject& effect, const std::string& bindPoint)
{
    ResetEffectPlace(effect);
    // The camp is the attacker's but the bones are the owner's; the two units differ when an
    // effect sits on a target.
    if (BindByItself(effect, owner, attacker.m_playerCamp))
    {
        return;
    }
    if (SceneObject* const bone = BoneOf(owner, bindPoint))
    {
        // As a child it follows the bone. Without one, the lines below copy the unit's direction,
        // position and scale a single time.
        effect.SetParent(bone, engine::Attach::Reset);
        return;
    }
    effect.SetForward(owner.Owner()->Forward());
    effect.SetPosition(owner.Position());
    effect.SetLocalScale(owner.Owner()->LocalScale());
}

void InitFlyBindInfo(Character& owner, SceneObject& effect, const std::string& bindPoint)
{
    ResetEffectPlace(effect);
    // PutAtBone sets no parent, so a projectile doesn't move along with the shooter.
    if (!BindByItself(effect, owner, owner.m_playerCamp))
    {
        PutAtBone(effect, owner, bindPoint);
    }
}

void InitLinkBindInfo(Character& owner, SceneObject& effect)
{
    // FxBindInfo isn't asked for a link, which starts from the UnitInfo::HitName bone or, without
    // it, the unit's position.
    ResetEffectPlace(effect);
    PutAtBone(effect, owner, UnitInfo::HitName);
}

} // namespace EffectTemplateLoader
