#pragma once

#include "engine/scene/Component.h"

/// Has the main screen look every few seconds whether its button for the world boss is to be shown.
class WBMainIcon : public engine::Component
{
    COMPONENT(WBMainIcon, engine::Component)

public:
    void OnWake() override;
};
