#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

/// Stands on the start object of the main city's scene and opens the main screen.
class MainScene : public engine::Component
{
    COMPONENT(MainScene, engine::Component)

public:
    void OnWake() override;

private:
    RemovalActions m_untilDestroyed;
};
