#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>

struct tagItemData;

/// Selling a stack of the bag, or a part of it. Holds what the player has chosen; UISellItemView shows it.
class SellItemLogic : public PSingleton<SellItemLogic>
{
public:
    /// Opens the dialog. An item that the tables lack has no price, so nothing happens.
    static void ShwoSellItemView(const std::shared_ptr<tagItemData>& stack);

    /// The stack as the bag has it now; none once it is gone.
    std::shared_ptr<tagItemData> Stack() const;
    /// How many of it to sell: from 1 to all.
    int32_t Count() const;
    void SetCount(int32_t count) { m_count = count; }

    void Sell() const;

private:
    void Show(const std::shared_ptr<tagItemData>& stack);

    std::string m_stackId;
    int32_t m_count = 1;
};
