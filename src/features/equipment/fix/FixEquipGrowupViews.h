#pragma once

#include "ui/UIBaseView.h"

#include <memory>

class FixEquipItemData;

/// The ground for growing a fix-equip, behind a button that no player sees yet.
class FixEquipGrowupView : public UIBaseView
{
    COMPONENT(FixEquipGrowupView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIFixGrowUpView;
    static FixEquipGrowupView* Show();

private:
    void InitViewProperty() override;
};

/// Celebrates that it has grown, for scripts. It is opened with the piece as it was before.
class FixEquipGrowupPopupView : public UIBaseView
{
    COMPONENT(FixEquipGrowupPopupView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIFixGrowUpPopupView;
    using Data = std::shared_ptr<FixEquipItemData>;
    static FixEquipGrowupPopupView* Show(const Data& item);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};
