/*
 * Declares the view that shows one tip for one store type, which UISecretTipLogic passes in as the
 * view's data when it queues the tip.
 */
#pragma once

#include "shop/StoreType.h"
#include "ui/UIBaseView.h"

/// The tip of UISecretTipLogic.
class UISecretTip : public UIBaseView
{
    COMPONENT(UISecretTip, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIStoreTipsView;
    using Data = eStoreType;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
};
