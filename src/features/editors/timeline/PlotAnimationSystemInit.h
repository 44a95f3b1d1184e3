#pragma once

#include "engine/scene/Component.h"

/// Starts the client in the timeline editor's scene, without login and server, and opens the editor: its window below
/// the child "UIRoot", and the hidden slider for trying out one event below "UITop".
class PlotAnimationSystemInit : public engine::Component
{
    COMPONENT(PlotAnimationSystemInit, engine::Component)

public:
    void OnWake() override;

private:
    void OpenEditor();
};
