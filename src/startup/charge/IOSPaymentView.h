#pragma once

#include "ui/UIBaseView.h"

#include <functional>

/// Asks who is to take the money, the store or somebody else.
class IOSPaymentView : public UIBaseView
{
    COMPONENT(IOSPaymentView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_IOSPAYMENTVIEW;

    void SetApplyPaymentCallback(std::function<void()> onClick) { OnClick("offset/apple", std::move(onClick)); }
    void SetOtherPaymentCallback(std::function<void()> onClick) { OnClick("offset/other", std::move(onClick)); }

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
};
