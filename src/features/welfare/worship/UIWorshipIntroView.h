#pragma once

#include "ui/UIBaseView.h"

/// The rules of worship, over the screen that is there.
class UIWorshipIntroView : public UIBaseView
{
    COMPONENT(UIWorshipIntroView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::WorshipIntro;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
};
