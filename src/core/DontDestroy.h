#pragma once

#include "engine/scene/Component.h"

/// Its object stays through all scenes.
class DontDestroy : public engine::Component
{
    COMPONENT(DontDestroy, engine::Component)

public:
    void OnFirstFrame() override;
};
