#pragma once

#include "core/PSingleton.h"

namespace ItemBag
{
enum EItemTypeDef : int;
}

/// The bag.
class ItemBagLogic : public PSingleton<ItemBagLogic>
{
public:
    /// On the tab of a kind of items; None for all.
    static void ShowBagView(ItemBag::EItemTypeDef kind);
};
