#pragma once

#include "growth/spirits/SpriteAttachTables.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <string_view>

class SpriteAttachGoodsView;
class SpriteAttachItemDisplay;

/// The window of SpriteAttachUpgradeLogic: the spirit as it is and as it would be, and what it can eat.
class SpriteAttachUpgradeView : public UIBaseView
{
    COMPONENT(SpriteAttachUpgradeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_SpriteAttachUpgrade;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void UpdateView() const;
    /// All but the goods themselves.
    void UpdateSpirit() const;
    void SetCurAttachAttr(int32_t reachedLevel) const;
    void FillAttributes(std::string_view grid, const SpriteAttachAttrCfg::Lines& lines) const;
    void SetExpInfo() const;
    void SetCost() const;
    void ShowUpgradeEffect();

    Ref<SpriteAttachItemDisplay> m_spirit;
    Ref<SpriteAttachGoodsView> m_goods;
};
