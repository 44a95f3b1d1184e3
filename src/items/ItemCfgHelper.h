#pragma once

#include <cstdint>
#include <memory>
#include <optional>

namespace ItemBag
{
enum EItemTypeDef : int;
}
struct BaseItemCfg;
struct FashionSpecialItem;
struct HeroEquipCfg;
struct MagicCfg;
struct MagicExpCfg;

/// What an item's id tells of it, and its row in the item tables.
class ItemCfgHelper
{
public:
    /// Its kind; None for an id that is no item's.
    static ItemBag::EItemTypeDef GetItemTypeById(int32_t id);
    /// Fashion for a term. Ask this first: the kinds know nothing of it.
    static bool isFashionSpecialItem(int32_t id);

    /// None, with a line in the log, for an item that the tables lack. Heroes and the player's equipment have no rows.
    static std::shared_ptr<const BaseItemCfg> GetConfig(int32_t id);

    // None for any other kind of item.
    static std::shared_ptr<const HeroEquipCfg> getHeroEquipCfg(int32_t id);
    static std::shared_ptr<const MagicCfg> GetMagicCfg(int32_t id);
    static std::shared_ptr<const FashionSpecialItem> GetFashionCfg(int32_t id);

    /// None for a level that magic weapons can't have.
    static std::shared_ptr<const MagicExpCfg> getMagicExpCfg(int32_t level);
    /// The experience that a weapon has gathered when it has done with such a level.
    static std::optional<int32_t> GetMagicFullExp(int32_t level);
};
