#pragma once

#include "ui/UIBaseView.h"

#include <string>

/// See LoadingVersionLogic.
class LoadingVersionView : public UIBaseView
{
    COMPONENT(LoadingVersionView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_LoadVersion;

    /// A file's name below "Assets/Textures/LoadingBg/".
    void SetBgInfo(const std::string& picture);
    /// What the authorities want players to read; without it the usual tip is there.
    void SetBgTips(const std::string& text);
    /// From 0 to 1, where the screen closes.
    void SetProgressValue(float progress);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    Ref<ProgressBar> m_ProgressBar;
    Ref<Label> loadingTip;
    Ref<Label> loadingMessage;
    Ref<Picture> m_MainBg;
};
