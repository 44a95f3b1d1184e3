#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

namespace engine
{
class Label;
} // namespace engine

/// Shows how long a frame took, and how many there were in a second, on average since it last did so.
class SimpleShowFps : public engine::Component
{
    COMPONENT(SimpleShowFps, engine::Component)

public:
    engine::Ref<engine::Label> label;
    float updateInterval = 1; // seconds, whatever the game's speed

    void OnFirstFrame() override;
    void OnFrame() override;

private:
    float lastInterval = 0; // when it last showed
    int32_t frames = 0;
};
