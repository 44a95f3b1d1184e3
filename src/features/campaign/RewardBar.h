#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <functional>

/// Fills the bar that it sits on before the player's eyes, with the numbers on its child "num": "30/100".
class RewardBar : public engine::Component
{
    COMPONENT(RewardBar, engine::Component)

public:
    struct Way
    {
        int32_t from = 0;
        int32_t to = 0;
        int32_t total = 0;
        float speed = 1; // bars a second
        float delay = 0;
        std::function<void()> onBegin = {};
        std::function<void()> onEnd = {};
    };
    void Fill(Way way);

    void OnFrame() override;

private:
    void Show(float share, int32_t number);
    float ShareOf(int32_t number) const;

    Way m_way;
    float m_time = 0; // since the bar began to move
    bool m_isMoving = false;
    bool m_isWaiting = false;
};
