#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

namespace engine
{
class Label;
class Sprite;
} // namespace engine

/// The block of the main screen's button: what is being fought, and how long.
class GCompMainIcon : public engine::Component
{
    COMPONENT(GCompMainIcon, engine::Component)

public:
    void InitComponent();
    /// As the season stands now.
    void UpdateComponent();

    void OnWake() override;

private:
    void ShowTimeLeft();

    engine::Ref<engine::Sprite> sprite;
    engine::Ref<engine::Label> labelDesc;
    RemovalActions untilDestroyed;
};
