#pragma once

#include "engine/scene/Component.h"

/// Moves its object across the field once.
class TemplateOffset : public engine::Component
{
    COMPONENT(TemplateOffset, engine::Component)

public:
    float zOffset = 0;

    void OnFirstFrame() override;
};
