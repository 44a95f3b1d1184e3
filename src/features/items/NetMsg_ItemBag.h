#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

struct tagItemData;

/// What the player does with the items of his bag. What comes of it tells the event bus, see ItemEvents.h; the bag
/// itself comes by sync records.
class NetMsg_ItemBag
{
public:
    /// Once per login.
    static void Init();

    /// A part of a stack, or all of it.
    static void SellItemRequest(int32_t item, int32_t count, const std::string& stack);
    static void SellItemsRequest(const std::vector<std::shared_ptr<tagItemData>>& stacks);
    static void UseItemRequest(const std::string& stack, int32_t count);
    static void BuyItemRequset(int32_t item, int32_t count);
    /// Makes one item of its pieces; the action runs only once it is made.
    static void ComposeRequest(int32_t piece, std::function<void()> whenMade);

    // Magic weapons: back into materials, and what forging takes.
    static void DecomposeMagic(const std::string& stack, int32_t count);
    static void BuyMagic(int32_t item, int32_t count);

    static void SellItemSuccessfull();
};
