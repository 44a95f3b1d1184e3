#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

/// Tells that a task of the day is done, and what it pays. Only scripts open it.
class UIDailyGetView : public UIBaseView
{
    COMPONENT(UIDailyGetView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_DailyActivityGet;
    using Data = int32_t; // the task

    static void ShowInfo(int32_t taskId);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};
