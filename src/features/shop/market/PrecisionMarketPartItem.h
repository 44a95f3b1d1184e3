#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

struct BenefitItems;

/// A bundle of the precision market: its items, its price, how much of that the player's score pays, and how he gets
/// it.
class PrecisionMarketPartItem : public engine::Component
{
    COMPONENT(PrecisionMarketPartItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Market/Part_PreferentialItem.prefab";

    /// Hides itself when the offer is over.
    void ShowItem(const BenefitItems& bundle);

private:
    void ShowItemList(const BenefitItems& bundle) const;
    void ShowPrice(const BenefitItems& bundle) const;
    void ShowBtnState(const BenefitItems& bundle) const;
    void SetText(const char* label, const std::string& text) const;
};
