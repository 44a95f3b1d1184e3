#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>

struct FashionItem;

/// Which buttons a fashion has. What is rented ends one day.
enum class PartBtnState : int32_t
{
    Try,
    Buy,
    Rent_WEAR,
    Rent_TAKEOFF,
    Brought_WEAR,
    Brought_TAKEOFF,
};

/// A fashion in a list.
class PartFashionItem : public engine::Component
{
    COMPONENT(PartFashionItem, engine::Component)

public:
    static constexpr const char* Template = "Assets/Prefab/UI/MainCity/RoleInfo/Player/Fashion/Part_FashionItem.prefab";

    std::function<void()> onTry = [] {};
    std::function<void()> onWear = [] {};
    std::function<void()> onBuy = [] {};
    std::function<void()> onRenew = [] {};
    std::function<void()> onTakeOff = [] {};
    std::function<void()> onClick = [] {};

    void OnWake() override;

    /// For an item that its table knows.
    void UpdateByItem(const FashionItem& item, PartBtnState state);
    void ShowEmpty();

private:
    void UpdatePrice(const FashionItem& item) const;
    void UpdateButtons(const FashionItem& item, PartBtnState state) const;

    bool m_mayBuy = false;
    bool m_mayRenew = false;
};
