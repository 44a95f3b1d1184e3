#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"
#include "util/EnumNames.h"

#include <cstdint>

/// Stands on the start object of the main city's scene and opens the main screen.
class MainScene : public engine::Component
{
    COMPONENT(MainScene, engine::Component)

public:
    enum class MainSceneEvent : int32_t
    {
        BackToMainCity,
        BeforeShowMainView, // with this component
    };

    void OnWake() override;

private:
    RemovalActions m_untilDestroyed;
};
ENUM_NAMES(MainScene::MainSceneEvent, BackToMainCity, BeforeShowMainView)
