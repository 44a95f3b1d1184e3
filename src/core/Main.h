#pragma once

#include "engine/scene/Component.h"

/// The boot scene's component: starts the client, drives it every frame and hosts whatever has no host of its own. Its
/// object survives all scenes.
class Main : public engine::Component
{
    COMPONENT(Main, engine::Component)

public:
    /// None before the boot scene is loaded and after the end.
    static Main* Instance();

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnApplicationPaused(bool paused) override;
    void OnApplicationQuitting() override;
    void OnDestroyed() override;
};
