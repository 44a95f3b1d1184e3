/*
 * Declares a timed switch for parts of an effect. The type decides whether children are hidden
 * first and shown later, or the object itself is switched when the time is up.
 */
#pragma once

#include "battle/skills/TemplateEvent.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <vector>

enum class eDelayType : int32_t
{
    StartTurnOffThenTrunOn,
    TrunOff,
    TurnOn,
};
ENUM_NAMES(eDelayType, StartTurnOffThenTrunOn, TrunOff, TurnOn)

/// Shows or hides a part of an effect after a while.
class BattleDelay : public TemplateEvent
{
    COMPONENT(BattleDelay, TemplateEvent)

public:
    float delayTime = 1;
    eDelayType delayType = eDelayType::StartTurnOffThenTrunOn;

    void Pause() { m_isPaused = true; }
    void Resume() { m_isPaused = false; }
    void SetSpeed(float speed) { m_speed = speed; }

protected:
    void OnResume() override;
    void OnUpdate(float deltaTime) override;
    // Being switched off early gives the children back, so none stays hidden for the next use.
    void OnPause() override { ShowHidden(); }

private:
    void ShowHidden();

    std::vector<engine::Ref<engine::SceneObject>> m_hidden; // children that wait
    float m_timeCount = 0;
    bool m_isTriggered = false;
    bool m_isPaused = false;
    float m_speed = 1;
};
