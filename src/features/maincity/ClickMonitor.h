#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <optional>

/// Tells of swipes across the screen that are long enough. The guide and plots that stop the battle end one.
class ClickMonitor : public engine::Component
{
    COMPONENT(ClickMonitor, engine::Component)

public:
    ClickMonitor();

    /// Gets the distance in pixels, to the right above 0.
    void setAction(std::function<void(float)> pushMove) { m_pushMoveAction = std::move(pushMove); }
    void Enable() { SetEnabled(true); }
    void Disable();

    void OnFrame() override;

private:
    const int32_t m_SkipScreenVal; // a swipe is longer than this
    std::optional<engine::Vec2> m_startDragPoint;
    std::function<void(float)> m_pushMoveAction;
};
