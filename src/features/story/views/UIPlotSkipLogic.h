#pragma once

#include "core/PSingleton.h"
#include "engine/scene/SceneObject.h"

/// The button that skips a plot, above everything.
class UIPlotSkipLogic : public PSingleton<UIPlotSkipLogic>
{
public:
    /// The button goes with it.
    ~UIPlotSkipLogic();

    void Show();
    void Hide();
    /// Has the topmost camera draw it: steps may bring others.
    void CheckCameraLayer();
    /// In the next frame.
    void CheckCameraLayerLater();
    /// What the button does.
    static void Skip();

private:
    engine::Ref<engine::SceneObject> skipBtn;
    bool m_isCheckComing = false;
};
