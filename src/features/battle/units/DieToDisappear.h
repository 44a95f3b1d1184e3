#pragma once

#include "engine/scene/Component.h"

#include <functional>

class Character;

/// On the templates of units: fades a dead one out.
class DieToDisappear : public engine::Component
{
    COMPONENT(DieToDisappear, engine::Component)

public:
    float Duration = 1;

    void Init(Character& unit);
    /// Calls the action once nothing is seen of it.
    void StartDisappear(std::function<void()> onDisappeared);

    void OnFrame() override;

private:
    engine::Ref<Character> m_unit;
    engine::Ref<engine::SceneObject> m_floor; // its shadow
    float m_alpha = 1;
    float m_step = 0;
    float m_count = 0; // seconds since the last step
    bool m_isStarted = false;
    bool m_isEnd = false;
    std::function<void()> m_onDisappeared;
};
