#pragma once

#include "engine/scene/Component.h"

/// Sits on the boot object: while the game is in the background, the phone reminds the player every day of what the
/// notification table lists.
class LocalMessage : public engine::Component
{
    COMPONENT(LocalMessage, engine::Component)

public:
    void OnWake() override;
    void OnApplicationPaused(bool paused) override;

private:
    static void NotifyAll();
    static void CancelAll();
};
