#pragma once

#include "ui/UIBaseView.h"

/// Where an officer goes with a chapter that is under way.
class GroupCopyGoOrResetView : public UIBaseView
{
    COMPONENT(GroupCopyGoOrResetView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyGoResetButton;

    void SetGoButtonDelegate(std::function<void()> onClick) { OnClick("offset/Button1", std::move(onClick)); }
    void SetResetButtonDelegate(std::function<void()> onClick) { OnClick("offset/Button2", std::move(onClick)); }

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
};
