#pragma once

#include "core/PSingleton.h"

#include <cstdint>

/// Where to get an item.
class ItemGainLogic : public PSingleton<ItemGainLogic>
{
public:
    /// For a hero's soul stones with his model id: universal souls can take their place. Else 0.
    static void Show(int32_t itemId, int32_t heroModelId);
};
