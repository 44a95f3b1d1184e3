#pragma once

#include "core/PSingleton.h"

#include <cstdint>

/// Where to get an item. UIItemGain shows it.
class ItemGainLogic : public PSingleton<ItemGainLogic>
{
public:
    /// For a hero's soul stones with his model id: universal souls can take their place. Else 0.
    static void Show(int32_t itemId, int32_t heroModelId);

    int32_t GoodsId() const { return m_goodsId; }
    int32_t HeroModelId() const { return m_heroModelId; }

private:
    int32_t m_goodsId = 0;
    int32_t m_heroModelId = 0;
};
