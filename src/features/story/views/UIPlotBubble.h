#pragma once

#include "engine/scene/Component.h"

#include <string>

/// A bubble that goes by itself.
class UIPlotBubble : public engine::Component
{
    COMPONENT(UIPlotBubble, engine::Component)

public:
    void SetBubbleData(float milliseconds, const std::string& text);
    void OnFrame() override;

private:
    float time = 0; // milliseconds that are left
};
