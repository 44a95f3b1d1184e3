#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <memory>
#include <string>
#include <tsl/ordered_map.h>
#include <vector>

struct SpriteAttachItem;
struct tagItemData;

/// Feeds a spirit with items of the bag. The player picks them first and sees what they would do.
class SpriteAttachUpgradeLogic : public PSingleton<SpriteAttachUpgradeLogic>
{
public:
    SpriteAttachUpgradeLogic();

    /// An unlocked spirit of a hero, who goes by his database id.
    static void ShowView(int32_t spirit, const std::string& hero);

    // --- for its view

    const std::string& HeroId() const { return m_hero; }
    std::shared_ptr<const SpriteAttachItem> AttachItem() const;
    /// The stacks that can be eaten, as they were when the player began to pick.
    const std::vector<std::shared_ptr<tagItemData>>& Goods() const { return m_goods; }
    /// How many of an item are picked.
    int32_t GetCount(int32_t goods) const;
    /// What all that is picked gives.
    int64_t VirtualExp() const;
    void QuickAddMaterial();
    /// Asks the player before it feeds.
    void ReqAttachCheck();

private:
    /// Nothing is picked.
    void Reset();
    void AddGoods(int32_t goods);
    void MinusOne(int32_t goods);
    /// Why one more can't be picked; empty when it can.
    std::string RefusalOf(int32_t goods) const;
    /// Tells the player what is missing.
    bool CanUpgrade() const;
    void ReqAttach();

    int32_t m_spirit = 0;
    std::string m_hero;
    tsl::ordered_map<int32_t, int32_t> m_picked; // count by item; one that was put back stays with 0
    std::vector<std::shared_ptr<tagItemData>> m_goods;
    RemovalActions m_listeners;
};
