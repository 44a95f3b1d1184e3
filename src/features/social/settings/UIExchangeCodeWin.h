#pragma once

#include "ui/UIBaseView.h"

/// The player types a gift code. The window stays open for the next one.
class UIExchangeCodeWin : public UIBaseView
{
    COMPONENT(UIExchangeCodeWin, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIExchangeCodeWin;

    static UIExchangeCodeWin* Show();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnHideView() override;

    void SendCDKey();

    Ref<TextInput> uiInput;
};
