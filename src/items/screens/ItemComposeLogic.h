#pragma once

#include "core/PSingleton.h"

#include <cstdint>

/// Making an item of its pieces.
class ItemComposeLogic : public PSingleton<ItemComposeLogic>
{
public:
    static void ShowComposeView(int32_t pieceId);
};
