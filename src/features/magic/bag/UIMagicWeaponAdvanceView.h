#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>
#include <tuple>

struct MagicCfg;

/// What a weapon of the bag has become by its advance.
class UIMagicWeaponAdvanceView : public UIBaseView
{
    COMPONENT(UIMagicWeaponAdvanceView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicAdancedSuccess;
    using Data = std::tuple<int32_t, int32_t, int32_t>; // the new item, the old one, the weapon's level

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;

    void UpdateView(int32_t newModelId, int32_t oldModelId, int32_t level) const;
    void ShowWeapon(const char* place, const MagicCfg& row, int32_t level) const;
    /// The skill that is new.
    void parseSkill(const MagicCfg& newRow, const MagicCfg& oldRow, int32_t level) const;
};

/// A plain box with one button, for scripts.
class UIMagicWeaponAdvancedView : public UIBaseView
{
    COMPONENT(UIMagicWeaponAdvancedView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIMagicWeaponAdvance;

    void btnClickAction(std::function<void()> onClick) const { OnClick("offset/Button", std::move(onClick)); }

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override
    {
        btnClickAction([this] { Close(); });
    }
};
