#pragma once

#include "ui/UIBaseView.h"

/// Covers the screen while a scene loads: a picture by chance, its text or a tip, and a bar.
class LoadSceneView : public UIBaseView
{
    COMPONENT(LoadSceneView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_loading;

    static void Show();
    /// From 0 to 1.
    static void SetProgress(float progress);
    static void End();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    Ref<Picture> m_MainBg;
    Ref<ProgressBar> m_ProgressBar;
    Ref<Label> loadingTip;
    Ref<Label> loadingMessage; // of the picture
};
