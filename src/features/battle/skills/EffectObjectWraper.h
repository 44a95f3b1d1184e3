#pragma once

#include "battle/skills/SkillEffectCfgMgr.h"
#include "engine/base/Object.h"

#include <memory>
#include <vector>

namespace engine
{
class Animator;
class ParticleSystem;
class SceneObject;
} // namespace engine
class BattleDelay;
class Character;
class EffectFlyWings;

/// An effect object for as long as it is shown. It came from the battle pool and goes back there.
class EffectObjectWraper
{
public:
    EffectObjectWraper(const Character& owner, engine::SceneObject& object, float seconds, SkillEffectRow row,
                       float speed);
    ~EffectObjectWraper();

    void OnUpdate();
    void Pause();
    void Resume();
    void Destroy();
    /// Its object is gone.
    bool IsIdle() const { return !m_effectObject; }
    engine::SceneObject* Object() const;
    const SkillEffectRow& Row() const { return m_row; }
    /// It is a projectile.
    void SetFlight(std::unique_ptr<EffectFlyWings> wings);

private:
    struct Particles
    {
        engine::Ref<engine::ParticleSystem> system;
        float lifetime = 0; // as its template has it
    };
    void InitEffectSpeed();
    void SetAnimatorSpeed(float speed);

    engine::Ref<engine::SceneObject> m_effectObject;
    std::vector<Particles> m_particleSystemList;
    std::vector<engine::Ref<engine::Animator>> m_animatorList;
    std::vector<engine::Ref<BattleDelay>> m_delayList;
    std::shared_ptr<EffectFlyWings> m_effectFlyWings;
    SkillEffectRow m_row;
    float m_duration = 0;
    float m_timeCount = 0;
    float m_speed = 1;
    bool m_isPaused = false;
};
