#pragma once

#include "engine/base/Object.h"

#include <cstdint>

namespace engine
{
class SceneObject;
}

/// The glow of a full button: it begins, lasts, and ends. It runs in real time.
class UIEnergyEffect
{
public:
    /// Takes the three effects below the object: "fx_energy_begin", "fx_energy" and "fx_energy_end".
    explicit UIEnergyEffect(const engine::SceneObject& button);

    void EnableFullEnergy();
    void DisableFullEnergy(bool withEndEffect);
    /// Once a frame.
    void Update();
    void DeactiveEffect();

private:
    enum class EnergyStatus : int32_t
    {
        None,
        Active,
        Pre_Launch,
        Disappear,
    };
    void Show(bool begin, bool lasting, bool end) const;

    engine::Ref<engine::SceneObject> m_SpFullEffect_Pre;
    engine::Ref<engine::SceneObject> m_SpFullEffect_Active;
    engine::Ref<engine::SceneObject> m_SpFullEffect_Disappear;
    float m_TimeCount = 0;
    EnergyStatus m_status = EnergyStatus::None;
};
