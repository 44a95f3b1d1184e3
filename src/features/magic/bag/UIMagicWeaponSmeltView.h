#pragma once

#include "ui/UIBaseView.h"

#include <memory>
#include <string>
#include <vector>

class MagicWeaponSmeltLogic;
struct tagItemData;

/// The window of MagicWeaponSmeltLogic: the weapons on the left, the chosen ones on the right.
class UIMagicWeaponSmeltView : public UIBaseView
{
    COMPONENT(UIMagicWeaponSmeltView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIMagicWeaponSmelt;

private:
    using Items = std::vector<std::shared_ptr<tagItemData>>;

    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    /// After another quality was chosen the list begins anew.
    void RefreshAll();
    void Refresh();
    void RefreshSwitchButtonBG() const;
    void RefreshRightInfo(const Items& all, const Items& selected) const;
    using ClickHandler = void (MagicWeaponSmeltLogic::*)(const std::string& weapon);
    void ShowList(const char* list, const Items& weapons, ClickHandler onClick);
};
