/*
 * Switches an object or its children after a delay. Each OnResume starts the wait anew, so a
 * reused effect plays from the beginning.
 */
#include "battle/skills/BattleDelay.h"

#include "engine/scene/SceneObject.h"

#include <utility>

using engine::SceneObject;

COMPONENT_TYPE(BattleDelay)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("delayTime", &BattleDelay::delayTime)
        .Field("delayType", &BattleDelay::delayType);
}

void BattleDelay::OnResume()
{
    m_timeCount = 0;
    m_isTriggered = false;
    m_isPaused = false;
    if (delayType != eDelayType::StartTurnOffThenTrunOn)
    {
        return;
    }
    for (SceneObject* const child : Owner()->Children())
    {
        // Children that were already off are not noted, and so stay off later.
        if (child->IsActive())
        {
            m_hidden.emplace_back(child);
            child->SetActive(false);
        }
    }
}

void BattleDelay::OnUpdate(float deltaTime)
{
    if (m_isPaused)
    {
        return;
    }
    m_timeCount += deltaTime;
    // At speed 2 a delay of 1 is over after 0.5; a speed of zero or less leaves the delay
    // unscaled.
    if (!m_isTriggered && m_timeCount > (m_speed > 0 ? delayTime / m_speed : delayTime))
    {
        m_isTriggered = true;
        ShowHidden();
        Owner()->SetActive(delayType != eDelayType::TrunOff);
    }
}

void BattleDelay::ShowHidden()
{
    for (const engine::Ref<SceneObject>& child : std::exchange(m_hidden, {}))
    {
        if (child)
        {
            child->SetActive(true);
        }
    }
}
