#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

/// What something costs, in a cell: a click tells where to get the item.
class MagicCostItem : public engine::Component
{
    COMPONENT(MagicCostItem, engine::Component)

public:
    void ShowItem(int32_t itemId) { m_ItemID = itemId; }

private:
    void OnWake() override;

    int32_t m_ItemID = 0;
};
