#pragma once

#include "shop/draws/UIGambleDataMgr.h"
#include "ui/BaseView.h"

/// Which heroes and items a kind of draw can give.
class UIGamblePreview : public FRP::BaseView<UIGamblePreview, UIGambleDataMgr::Preview>
{
    COMPONENT(UIGamblePreview, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIGamblePreview;

    void ShowHeroTab();
    void ShowItemTab();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const UIGambleDataMgr::Preview& preview) override;
    /// Fills the grid again, from its top.
    template <class Fill>
    void ShowCells(Fill fill);
};
