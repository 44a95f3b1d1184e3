#pragma once

#include "ui/UIBaseView.h"

#include <functional>
#include <string>

/// Keeps the player from clicking while a request or a long job runs. What he sees of it comes only after a moment, so
/// that quick answers don't flicker.
class UIWaiting : public UIBaseView
{
    COMPONENT(UIWaiting, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::NewUIWaiting;
    using Data = std::string;

    /// With the usual text unless another one is given. The function runs once, when it is closed.
    static void Show(const std::string& tip = {}, std::function<bool()> closeLogic = {});
    static void Close();

    void SetTip(const std::string& tip);
    /// Shows spinner, text and mask now.
    void ActiveView() { EnableView(true); }

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void EnableView(bool isVisible);

    Ref<SceneObject> mValve;
    Ref<Label> mTip;
};
