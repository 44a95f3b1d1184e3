#pragma once

#include "engine/scene/Component.h"

/// Stands in every scene of battles and starts the battle there.
class Scene_Battle : public engine::Component
{
    COMPONENT(Scene_Battle, engine::Component)

public:
    void OnFirstFrame() override;
};
