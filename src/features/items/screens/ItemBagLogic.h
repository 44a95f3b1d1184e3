#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace ItemBag
{
enum EItemTypeDef : int;
}
struct tagItemData;

/// The bag. Holds the tab and what the player has selected; UIItemBagView shows it.
class ItemBagLogic : public PSingleton<ItemBagLogic>
{
public:
    using ItemList = std::vector<std::shared_ptr<tagItemData>>;

    /// On the tab of a kind of items; None for all.
    static void ShowBagView(ItemBag::EItemTypeDef kind);

    ItemBag::EItemTypeDef Tab() const { return m_tab; }
    /// False for the tab that is open already. Another one begins with nothing selected.
    bool OpenTab(ItemBag::EItemTypeDef kind);
    /// What the tab lists, in its order. Items that the tables lack are left out.
    ItemList Items() const;

    /// The stack as the bag has it now; none once it is gone.
    std::shared_ptr<tagItemData> Selected() const;
    void Select(const std::string& stack) { m_selected = stack; }

    /// What the button beside the selected item leads to.
    enum class Deed : int32_t
    {
        None, // there is no button
        Compose,
        Use,
        Detail, // where to get it
    };
    static Deed DeedOf(const tagItemData& item);
    /// Opens the dialog or screen, or says why that can't be.
    void DoDeed() const;
    void Sell() const;

    /// Once the player has left the bag: nothing in it is new any more.
    void Leave();

private:
    ItemBag::EItemTypeDef m_tab{-1}; // None
    std::string m_selected;
};
