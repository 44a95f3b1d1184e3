/*
 * Runs one stage of a skill from its delay to its end. OnAdded or OnUpdate calls the subclass's
 * playEffect once; that fetches pooled objects through Take or TakeOn, turns them on with Show and
 * may start a sound. The stage owns the wrappers of these objects, updates them each frame and
 * passes Pause, Resume and Destroy on to them. Once all are idle a clock runs, and IsOver reads it
 * to tell when the stage can be dropped.
 */
#include "battle/skills/BaseEffect.h"

#include "battle/skills/EffectHelper.h"
#include "battle/skills/EffectObjectWraper.h"
#include "battle/skills/EffectTemplateLoader.h"
#include "battle/units/Character.h"
#include "core/SoundManager.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <utility>

using engine::SceneObject;

/// What the sound manager wants to know of a stage.
static int32_t IsPlaySound(const BaseEffect* effect)
{
    constexpr int32_t Ended = -1;
    // A stage that no longer exists arrives here as null, and its sound ends like that of a
    // destroyed one.
    if (!effect || effect->State() == EffectState::DESTROY)
    {
        return Ended;
    }
    return effect->State() == EffectState::RUNNING ? 1 : 0;
}

BaseEffect::BaseEffect(Character& owner, Character& attacker, SkillEffectRow row, float delay)
    : m_row(std::move(row)), m_attacker(&attacker), m_owner(&owner), m_delayTime(delay)
{
}

BaseEffect::~BaseEffect() = default;

void BaseEffect::OnAdded()
{
    // This can't be done in the constructor: playEffect is pure virtual there, and Show needs a
    // shared pointer that already owns the stage.
    if (m_delayTime == AtOnce && !m_isStarted)
    {
        m_isStarted = true;
        playEffect();
    }
}

void BaseEffect::OnUpdate()
{
    if (m_State == EffectState::DESTROY)
    {
        return;
    }
    if (!m_isStarted)
    {
        m_timeCount += engine::Clock::FrameTime();
        // The delay must be exceeded, not just reached: with 0.5 and frames of 0.25 the stage
        // starts in the third update.
        if (m_timeCount <= m_delayTime)
        {
            return;
        }
        m_isStarted = true;
        playEffect();
    }
    // A hit can end the attacker, and this stage with him.
    for (size_t i = 0; i < m_effectObjectList.size(); ++i)
    {
        // The copy keeps the object alive if its own update empties the list through Destroy. For
        // the same reason the loop goes by index and reads the size anew.
        const std::shared_ptr<EffectObjectWraper> object = m_effectObjectList[i];
        object->OnUpdate();
    }
    // Counts only while every object is idle and falls back to 0 when one is busy. A stage that
    // took no objects counts from its start.
    m_timeSinceFinish = IsFinish() ? m_timeSinceFinish + engine::Clock::FrameTime() : 0;
}

void BaseEffect::Pause()
{
    if (m_State == EffectState::RUNNING)
    {
        m_State = EffectState::PAUSE;
        for (const auto& object : m_effectObjectList)
        {
            object->Pause();
        }
    }
}

void BaseEffect::Resume()
{
    if (m_State == EffectState::PAUSE)
    {
        m_State = EffectState::RUNNING;
        for (const auto& object : m_effectObjectList)
        {
            object->Resume();
        }
    }
}

void BaseEffect::Destroy()
{
    m_State = EffectState::DESTROY;
    // The list is emptied before the objects are destroyed, so a call that comes back here finds
    // nothing to destroy twice.
    for (const auto& object : std::exchange(m_effectObjectList, {}))
    {
        object->Destroy();
    }
}

bool BaseEffect::IsFinish() const
{
    return std::ranges::all_of(m_effectObjectList, [](const auto& object) { return object->IsIdle(); });
}

bool BaseEffect::IsOver() const
{
    constexpr float LongestSound = 30; // seconds that it may play on when its effects are gone
    return m_State == EffectState::DESTROY || m_timeSinceFinish >= LongestSound;
}

bool BaseEffect::CanPlayEffect(const Character* attacker, const Character* target)
{
    return attacker && target && !attacker->IsDie() && !target->IsDie();
}

EffectObjectWraper* BaseEffect::Take(const std::string& name, float seconds, float speed)
{
    SceneObject* const object =
        m_attacker && m_owner ? EffectTemplateLoader::Load(*m_attacker, m_row->Id, name) : nullptr;
    if (!object)
    {
        return nullptr;
    }
    // The list owns the wrapper. The bare pointer stays good when the list grows, but not after
    // Destroy.
    return m_effectObjectList
        .emplace_back(std::make_shared<EffectObjectWraper>(*m_owner, *object, seconds, m_row, speed))
        .get();
}

SceneObject* BaseEffect::TakeOn(Character* unit, const std::string& name, const std::string& bindPoint, float seconds,
                                float speed)
{
    // The unit is checked first, so that nothing leaves the pool for a unit that is none.
    const EffectObjectWraper* const taken = unit ? Take(name, seconds, speed) : nullptr;
    if (!taken)
    {
        return nullptr;
    }
    taken->Object()->SetName(name);
    // The attacker is there: Take gives nothing without him.
    EffectTemplateLoader::InitBindInfo(*m_attacker, *unit, *taken->Object(), bindPoint);
    return taken->Object();
}

void BaseEffect::Show(SceneObject& object)
{
    // Parts that an earlier use has switched off come back.
    object.SetActiveWithSubtree(true);
    EffectHelper::SetExtraScriptAttribute(shared_from_this(), object);
}

void BaseEffect::PlayeEffectSound(const std::string& sound)
{
    if (!sound.empty())
    {
        // The weak pointer lets the sound ask for the state without keeping the stage alive.
        SoundManager::Instance().PlayProtoSound(sound, [effect = weak_from_this()]
                                                { return IsPlaySound(effect.lock().get()); });
    }
}
