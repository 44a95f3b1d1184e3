#pragma once

#include "engine/scene/Component.h"

/// The boot scene's component, from which the client starts and which drives it every frame.
class Main : public engine::Component
{
    COMPONENT(Main, engine::Component)

public:
    /// None before the boot scene is loaded and after the end.
    static Main* Instance();

    void OnWake() override;
};
