#pragma once

#include "magic/MagicBaseView.h"

/// Composes weapons from pieces, strengthens them, and takes them into battle.
class MagicUpgradeView : public MagicBaseView
{
public:
    MagicUpgradeView() : MagicBaseView("Upgrade") {}

private:
    void BindElements() override;
    void ShowView() override;
    void HideEffects() const override;
    void ShowPieceMode(const MagicCfg& piece);
    void ShowWeaponMode(const MagicCfg& row);
    /// What both have: the weapon as it is, or as it will be.
    void ShowMagicInfo(const MagicCfg& row, int32_t level, int32_t aptitude);
    void ShowPropertyView(const MagicCfg& row, int32_t level, int32_t aptitude) const;
    void ShowSkillView(const MagicCfg& row, int32_t level) const;
    void ShowComposeCost(const MagicCfg& piece) const;
    void ShowStrengthCost(int32_t level) const;
    void ShowCosts(const std::vector<TagItemInfo>& costs, bool arePieces) const;

    void ClickPreBtnEvent() const;
    void ClickGetBtnEvent() const;
    void ClickComposeBtnEvent() const;
    void ClickFightBtnEvent() const;
    void ClickStrengthenBtnEvent();
    void ShowSuccess();
};
