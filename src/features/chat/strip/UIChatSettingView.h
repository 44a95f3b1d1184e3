#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <vector>

/// The pop-up of ChatSettingLogic. What it says counts at once.
class UIChatSettingView : public UIBaseView
{
    COMPONENT(UIChatSettingView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_Chat_Setting;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void OnToggleChangeHandler(bool isOn, const std::vector<int32_t>& channels);

    std::vector<int32_t> channelList; // those that the strip leaves out
};
