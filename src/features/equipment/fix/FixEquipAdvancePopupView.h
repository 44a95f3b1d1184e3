/*
 * Two popups for a fix-equip that has just gained share one flow. The second class derives from
 * the first and overrides only Fill; each has its own view id and its own Show, and both take the
 * piece as a shared pointer.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <memory>
#include <string>

class FixEquipItemData;

/// Celebrates a fix-equip's new quality. It is opened with the piece as it was before.
class FixEquipAdvancePopupView : public UIBaseView
{
    COMPONENT(FixEquipAdvancePopupView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIFixAdvancePopupView;
    using Data = std::shared_ptr<FixEquipItemData>;
    static FixEquipAdvancePopupView* Show(const Data& item);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnHideView() override;

    // Private, so a derived popup can replace it but cannot call this one from its override.
    virtual void Fill(const FixEquipItemData& item);
};

/// Celebrates its new star.
class FixEquipAwakenPopupView : public FixEquipAdvancePopupView
{
    COMPONENT(FixEquipAwakenPopupView, FixEquipAdvancePopupView)

public:
    static constexpr ViewID Id = ViewID::UIFixAwakenPopupView;
    static FixEquipAwakenPopupView* Show(const Data& item);

private:
    void Fill(const FixEquipItemData& item) override;
};
