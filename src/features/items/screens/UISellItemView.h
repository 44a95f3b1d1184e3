#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

class PartItemIcon;

/// The dialog of SellItemLogic. It closes when something is sold.
class UISellItemView : public UIBaseView
{
    COMPONENT(UISellItemView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UISellItem;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void SetCount(int32_t count);
    void Refresh();

    Ref<PartItemIcon> m_icon;
    Ref<Label> m_name;
    Ref<Label> m_owned;
    Ref<Label> m_price; // of one
    Ref<Label> m_count;
    Ref<Label> m_total;
};
