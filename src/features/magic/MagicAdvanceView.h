#pragma once

#include "magic/MagicBaseView.h"

/// Turns a weapon into the next one of its line.
class MagicAdvanceView : public MagicBaseView
{
public:
    MagicAdvanceView() : MagicBaseView("Evolution") {}

private:
    void BindElements() override;
    void ShowView() override;
    void HideEffects() const override;
    /// The chosen weapon as it is or would be with this row.
    void ShowWeapon(const std::string& panel, const MagicCfg& row);
    void ShowCostItems() const;
    /// The weapon itself is none of its materials.
    int64_t OwnedOf(int32_t item) const;

    void ClickAdvanceBtnEvent();
    void ShowSuccess();
    void FinishSuccess() const;
};
