#pragma once

#include "ui/UIBaseView.h"

#include <functional>
#include <string>

/// The player's card, and the way to all that he can set or ask. NetMsg_Setting opens it, with what he can choose from.
class UIClientSettingWin : public UIBaseView
{
    COMPONENT(UIClientSettingWin, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIClientSettingWin;

    static UIClientSettingWin* Show();

    /// By their image ids.
    void SetHead(const std::string& imageId);
    void SetHeadBox(const std::string& imageId);
    void SetName(const std::string& name);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override;
    void OnHideView() override;

    void BindButtons();
    void ShowPlayerInfo();
    void ShowExperience();
    /// Some buttons are missing where the build says so.
    void SetBtnCodeState();
    void SetRedPointState();

    void EnterAnimation();
    void QuitAnimation(const std::function<void()>& onFinished);
    /// Back to how it begins.
    void ResetAnimation();

    Ref<Picture> m_head;
    Ref<Sprite> m_headBox;
    Ref<Sprite> m_career;
    Ref<Label> m_name;
    Ref<ProgressBar> m_expBar;
    Ref<Grid> m_FuncGrid;
    Ref<TweenScale> tweenScale;
};
