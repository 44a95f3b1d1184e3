#pragma once

#include "engine/scene/SceneObject.h"

namespace engine
{
class Sprite;
}

/// Floats above a sprite, up and down.
class UpDownMotion : public engine::Component
{
    COMPONENT(UpDownMotion, engine::Component)

public:
    engine::Ref<engine::Sprite> parentObj;

    void showMotion(const engine::Sprite& sprite);

    void OnWake() override;
};
