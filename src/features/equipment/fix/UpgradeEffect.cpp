/*
 * Plays the level-up effect on the object that carries the component. Both prefabs are created
 * once on waking and stay hidden; playing switches them off and on again instead of creating new
 * ones. A repeated call therefore starts the effect over.
 */
#include "equipment/fix/UpgradeEffect.h"

#include "core/SoundManager.h"
#include "engine/ui/Tween.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(UpgradeEffect) {}

using engine::SceneObject;

namespace
{

constexpr const char* Tween_Effect_Path = "Assets/Prefab/UI/MainCity/Common/Part_UpgradeText.prefab";
constexpr const char* Particle_Effect_Path = "Assets/Prefab/UI/MainCity/Common/AwakenUpgradeEffect.prefab";
constexpr const char* Sound = "Assets/Audio/UI/UI_fixEquip_01.mp3";

} // namespace

UpgradeEffect* UpgradeEffect::CreateEffectInNode(SceneObject& object)
{
    return object.GetOrAdd<UpgradeEffect>();
}

void UpgradeEffect::OnWake()
{
    const auto add = [this](const char* path)
    { return UIUtility::AddChildToTarget(Owner(), UIPoolManager::Instance().GetUITemplate(path, ViewID::UIFixEquip)); };
    m_EffectObject = add(Tween_Effect_Path);
    m_ParticleRoot = add(Particle_Effect_Path);
    // The new parts stay hidden until the first play.
    OnHide();
}

void UpgradeEffect::PlayUpgradeEffect()
{
    SoundManager::Instance().PlayEffectSound(Sound);
    // Switching the parts off first makes the activation below a real change, even while an
    // earlier run is still visible.
    OnHide();
    if (m_ParticleRoot && m_EffectObject)
    {
        m_ParticleRoot->SetActive(true);
        m_EffectObject->SetActive(true);
        // The tweens keep their progress, so they are rewound before they run forward.
        for (engine::Tween* const tween : engine::Tween::Of(*m_EffectObject))
        {
            tween->ResetToStart();
            tween->PlayForward();
        }
    }
}

void UpgradeEffect::OnHide()
{
    for (const auto& part : {m_ParticleRoot, m_EffectObject})
    {
        if (part)
        {
            part->SetActive(false);
        }
    }
}
