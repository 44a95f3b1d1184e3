#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>

struct ConsumeCfg;

/// Buys a consumable that the player has run out of, wherever he is. BuyGoodsView shows it.
class BuyGoodsLogic : public PSingleton<BuyGoodsLogic>
{
public:
    enum Type : int32_t
    {
        Item,
        ForgeMaterial, // of magic weapons
    };
    static constexpr int32_t MostAtOnce = 99;

    static void Show(int32_t id, int32_t type = Item);
    /// Once it has been bought.
    static void Hide();

    int32_t ItemId() const { return m_itemId; }
    int32_t ItemCount() const { return m_itemCount; }
    int64_t Cost() const;
    void ChangeNum(int32_t change);
    void Buy() const;

private:
    std::shared_ptr<const ConsumeCfg> Row() const;
    bool CanPay() const;

    int32_t m_itemId = 0;
    int32_t m_itemCount = 1;
    int32_t m_buyType = Item;
};
