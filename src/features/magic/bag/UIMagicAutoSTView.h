#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <vector>

struct tagItemData;

/// How far all of the player's strengthening materials would take a weapon, and which ones that needs.
class UIMagicAutoSTView : public UIBaseView
{
    COMPONENT(UIMagicAutoSTView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicWeaponAutoSTView;
    using Data = std::shared_ptr<tagItemData>;

    void RefreshMagicView(const tagItemData& weapon) const;

private:
    using Materials = std::vector<std::shared_ptr<tagItemData>>;

    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;

    /// Those that so much experience takes, in the order of the bag.
    void showGoodItem(Materials materials, int64_t maxExp) const;
};
