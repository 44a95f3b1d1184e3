#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

struct CommodityData;

/// Something that a store sells. A tap tells more about it, as long as there is any left.
class PartCommodity : public engine::Component
{
    COMPONENT(PartCommodity, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Store/Part_CommodityCell.prefab";

    /// One that has just been bought gets its stamp before the player's eyes.
    void SetData(const CommodityData& commodity, bool isBought = false);
    int32_t currentID() const { return m_currentID; }

private:
    int32_t m_currentID = 0;
};
