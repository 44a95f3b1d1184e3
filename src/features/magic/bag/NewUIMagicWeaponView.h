#pragma once

#include "magic/bag/MagicWeaponLogic.h"
#include "ui/UIBaseView.h"

#include <string>

/// The window of MagicWeaponLogic: cells on the left, and on the right what there is to say of the selected one.
class NewUIMagicWeaponView : public UIBaseView
{
    COMPONENT(NewUIMagicWeaponView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::New_UI_MagicWeapon;

    void Refresh();
    /// None when there is nothing.
    MagicWeaponLogic::Cell SelectedCell() const { return m_selectedCell; }

private:
    using Item = MagicWeaponLogic::Item;
    using Items = MagicWeaponLogic::Items;

    void OnBindViewElements() override;
    void OnShowView() override;

    void ShowTabs() const;
    void ShowCells(const Items& items);
    void SetItemSelect(const std::string& id);
    void RefreshMagicInfo(const Item& selected);
    void OnMagicClickHandler(const std::string& id);

    MagicWeaponLogic::Cell m_selectedCell;
};
