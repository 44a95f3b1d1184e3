/*
 * Keeps one pooled effect object for its time on screen: sets its parts to the given speed, steps
 * its flight, counts its seconds and returns it to the pool. Time running out, the end of a
 * flight, the end of the battle and the destructor all lead to Destroy, where only the first call
 * has an effect. Particle lifetimes and the highlight layer are put back there before the pool
 * gets the object.
 */
#include "battle/skills/EffectObjectWraper.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/skills/BattleDelay.h"
#include "battle/skills/EffectFlyWings.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/Character.h"
#include "core/Pools.h"
#include "engine/anim/Animator.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/time/Clock.h"

#include <utility>

using engine::Animator;
using engine::ParticleSystem;
using engine::SceneObject;

EffectObjectWraper::EffectObjectWraper(const Character& owner, SceneObject& object, float seconds, SkillEffectRow row,
                                       float speed)
    : m_effectObject(&object), m_row(std::move(row)), m_duration(seconds), m_speed(speed)
{
    for (ParticleSystem* const system : object.GetAllInSubtree<ParticleSystem>(true))
    {
        // Noted before InitEffectSpeed changes it, because Destroy needs the template's value.
        m_particleSystemList.push_back({system, system->startLifetime});
    }
    const std::vector<Animator*> animators = object.GetAllInSubtree<Animator>(true);
    m_animatorList.assign(animators.begin(), animators.end());
    const std::vector<BattleDelay*> delays = object.GetAllInSubtree<BattleDelay>(true);
    m_delayList.assign(delays.begin(), delays.end());
    if (owner.GetBattle().statusPool.GetStatus(owner, CharacterStatus::HightLight))
    {
        SkillMaskStatusMgr::SetObjectToHighLightLayer(&object);
    }
    // Comes last, since it goes through the lists filled above.
    InitEffectSpeed();
}

EffectObjectWraper::~EffectObjectWraper()
{
    Destroy();
}

void EffectObjectWraper::InitEffectSpeed()
{
    for (const auto& [system, lifetime] : m_particleSystemList)
    {
        // At speed 2 a lifetime of 3 seconds becomes 1.5. A speed of zero or less leaves it as it
        // is, which also avoids a division by zero.
        system->startLifetime = m_speed > 0 ? lifetime / m_speed : lifetime;
    }
    SetAnimatorSpeed(m_speed);
    for (const engine::Ref<BattleDelay>& delay : m_delayList)
    {
        delay->SetSpeed(m_speed);
    }
}

void EffectObjectWraper::SetAnimatorSpeed(float speed)
{
    for (const engine::Ref<Animator>& animator : m_animatorList)
    {
        if (animator)
        {
            animator->speed = speed;
        }
    }
}

void EffectObjectWraper::OnUpdate()
{
    // While paused, neither the flight nor the count of seconds goes on.
    if (m_isPaused || !m_effectObject)
    {
        return;
    }
    // A share of its own: the flight may end in this step, and Destroy then lets go of the member.
    if (const std::shared_ptr<EffectFlyWings> wings = m_effectFlyWings)
    {
        wings->OnUpdate();
    }
    m_timeCount += engine::Clock::FrameTime();
    // Frame time isn't scaled by m_speed here, so a faster skill doesn't shorten the duration by
    // itself. If the flight has just destroyed the object, this second call does nothing.
    if (m_timeCount > m_duration)
    {
        Destroy();
    }
}

void EffectObjectWraper::Pause()
{
    if (!m_effectObject)
    {
        return; // its parts serve another effect by now
    }
    m_isPaused = true;
    SetAnimatorSpeed(0);
    for (const auto& [system, lifetime] : m_particleSystemList)
    {
        // Systems that don't emit are left alone, and Resume plays only paused ones, so one that
        // had stopped before doesn't start again.
        if (system && system->IsEmitting())
        {
            system->Pause();
        }
    }
    for (const engine::Ref<BattleDelay>& delay : m_delayList)
    {
        if (delay)
        {
            delay->Pause();
        }
    }
}

void EffectObjectWraper::Resume()
{
    if (!m_effectObject)
    {
        return;
    }
    m_isPaused = false;
    SetAnimatorSpeed(m_speed);
    for (const auto& [system, lifetime] : m_particleSystemList)
    {
        if (system && system->IsPaused())
        {
            system->Play();
        }
    }
    for (const engine::Ref<BattleDelay>& delay : m_delayList)
    {
        if (delay)
        {
            delay->Resume();
        }
    }
}

void EffectObjectWraper::Destroy()
{
    // Emptied first: a nested or later call finds nothing and returns, so the object can't go to
    // the pool twice.
    SceneObject* const object = std::exchange(m_effectObject, nullptr).Get();
    if (!object)
    {
        return;
    }
    // The next one to use it finds it as its template is.
    for (const auto& [system, lifetime] : m_particleSystemList)
    {
        if (system)
        {
            system->startLifetime = lifetime;
        }
    }
    if (object->GetLayer() == engine::Layer::HighLight)
    {
        SkillMaskStatusMgr::setObjectToDefaultLayer(object);
    }
    Pools::DeleteFromBattlePool(object);
    m_effectFlyWings = nullptr; // last: it may be in the middle of a step
}

SceneObject* EffectObjectWraper::Object() const
{
    return m_effectObject.Get();
}

void EffectObjectWraper::SetFlight(std::unique_ptr<EffectFlyWings> wings)
{
    m_effectFlyWings = std::move(wings);
}
