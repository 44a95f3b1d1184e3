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
    EffectObjectWraper(Character& owner, Character& attacker, engine::SceneObject& object, float seconds,
                       SkillEffectRow row, float speed);
    ~EffectObjectWraper();

    void OnUpdate();
    void Pause();
    void Resume();
    void Destroy();
    /// Its object is gone.
    bool IsIdle() const { return m_isIdle; }
    engine::SceneObject* Object() const;
    const SkillEffectRow& Row() const { return m_row; }
    /// It is a projectile.
    void SetFlight(std::unique_ptr<EffectFlyWings> wings);

private:
    void InitEffectSpeed();

    engine::Ref<engine::SceneObject> m_effectObject;
    std::vector<engine::Ref<engine::ParticleSystem>> m_particleSystemList;
    std::vector<engine::Ref<engine::Animator>> m_animatorList;
    std::vector<engine::Ref<BattleDelay>> m_delayList;
    std::unique_ptr<EffectFlyWings> m_effectFlyWings;
    SkillEffectRow m_row;
    float m_duration = 0;
    float m_timeCount = 0;
    float m_speed = 1;
    bool m_isPaused = false;
    bool m_isIdle = false;
};
