#pragma once

#include "util/EnumNames.h"

#include <cstdint>

// What happens to the player's items, on the event bus and without arguments; their names are the events' names.

enum class ItemEventType : int32_t
{
    USE_ITEM,
    BUY_ITEM,
    SYN_ITEM, // the server told of a change in the bag
};
ENUM_NAMES(ItemEventType, USE_ITEM, BUY_ITEM, SYN_ITEM)

enum class SellItemEvent : int32_t
{
    SellItem,
};
ENUM_NAMES(SellItemEvent, SellItem)

enum class ComposeEvent : int32_t
{
    Compose,
};
ENUM_NAMES(ComposeEvent, Compose)

/// Experience items.
enum class HeroExpConsumeEvent : int32_t
{
    HeroExpConsume,
};
ENUM_NAMES(HeroExpConsumeEvent, HeroExpConsume)
