#pragma once

#include "ui/UIBaseView.h"

#include <array>
#include <cstdint>
#include <memory>

class MagicStrengthItem;
struct MagicCfg;
struct tagItemData;

/// The window of MagicWeaponForgeLogic: the weapon on the left, what it can be fed with on the right. Once it has
/// reached its highest level it shows what the advance takes.
class UIMagicStrengthView : public UIBaseView
{
    COMPONENT(UIMagicStrengthView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicStrengthenView;

    void RefreshView(const std::shared_ptr<tagItemData>& weapon);

    // While it is fed.

    void SetProgressBar(int32_t current, int32_t next, int32_t level);
    void UpdateGoodsItem(int32_t modelId, int32_t count) const;
    /// The item has given so many times its experience.
    void TweenPlayForItem(int32_t modelId, int32_t critical) const;
    /// It has risen by a level.
    void PlayEffect();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void ShowLevel(int32_t level);
    void ShowBar(float share, const std::string& text) const;
    void ShowSkills(int32_t level) const;
    void updateStrength();
    void updateAdvanced(const tagItemData& weapon);
    void ShowMoney() const;
    void updateBtnDesc() const;
    void ClickBottomBtn() const;
    MagicStrengthItem* ItemOf(int32_t modelId) const;
    /// For a moment.
    void Flash(SceneObject* object);

    std::array<Ref<MagicStrengthItem>, 4> m_goodItems;
    std::shared_ptr<const MagicCfg> m_magicCfg;
    int32_t m_currentLv = 0;
    bool m_isAdanced = false; // at its highest level
    bool m_hasGoods = false;  // enough of them
};
