#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <optional>
#include <string>

namespace engine
{
class Label;
}

/// The bar with the player's coins, gold and power, and the buttons that lead to more of them. There is one, which the
/// fixed layer gives its widgets.
class UIMainTopBar
{
public:
    static UIMainTopBar& Instance();

    /// Takes the widgets below the object.
    static void UpdateWithObj(engine::SceneObject& bar);
    /// Refreshes the bar and keeps it so, until it hides.
    static bool ToggleShowStatwByState(bool isShow);

    /// Shows what has changed.
    void UIUpdateView();
    /// Shows everything anew.
    void ResetView();
    void UpdateCoin(int64_t coin);
    void UpdateDiamond(int64_t gold);
    void UpdatePower(int64_t power);

    void EnableEventListeners();
    void DisableEventListeners() { m_cancel(); }
    /// The bar's widgets end.
    void Clear();

    /// Asks the player whether he wants to charge.
    void ShowPromoteVip(const std::string& content);
    void ShowPowerTipView();
    void HidePowerTipView();

private:
    void OnBindViewElements(engine::SceneObject& bar);
    void TopAddCoinClick();
    void TopAddDiamondClick();
    void TopAddPowerClick();
    void TopAddPowerPress(bool isPressed);

    engine::Ref<engine::Label> m_coinMount;
    engine::Ref<engine::Label> m_diamondMount;
    engine::Ref<engine::Label> m_powerMount;
    engine::Ref<engine::Label> m_maxPowerMount;
    engine::Ref<engine::SceneObject> m_addPowerObj;
    std::optional<int64_t> m_coinCache; // as shown
    std::optional<int32_t> m_goldCache;
    RemovalAction m_cancel;
    RemovalAction m_cancelPress;
    bool m_isShowTip = false; // by the present press
};
