#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>

namespace ItemBag
{
enum EItemTypeDef : int;
enum EItemAttributeType : int;
} // namespace ItemBag

/// A stack of items: in the player's bag, or only shown to him. The fields are called as in the server's records.
struct tagItemData
{
    int32_t modelId = 0; // what item it is: its key in the item tables
    std::string id;      // the stack's own
    int32_t count = 0;
    int32_t star = 0;
    ItemBag::EItemTypeDef type{};
    std::map<std::string, std::string> allExtendAttr; // by the number of an EItemAttributeType
    bool NewState = false;                            // the player hasn't seen it yet

    /// Makes it an item without extended attributes. False, with a line in the log, for an id that is no item's.
    bool init(int32_t itemId);
    std::optional<std::string> getExtendAttr(ItemBag::EItemAttributeType attribute) const;
    void SetExtendAttr(ItemBag::EItemAttributeType attribute, const std::string& value);
    /// The same stack as one that the player has seen.
    std::shared_ptr<tagItemData> Clone() const;
};
RECORD_FIELDS(tagItemData, modelId, id, count, star, type, allExtendAttr)

/// A magic weapon that a role carries into battle.
struct tagMagicData : tagItemData
{
    using Attributes = std::map<ItemBag::EItemAttributeType, std::string>;

    /// Both give none, with a line in the log, for an id that is no item's.
    static std::shared_ptr<tagMagicData> CreateMagicItem(int32_t itemId, const Attributes& attributes);
    static std::shared_ptr<tagMagicData> CreateMagicItem(const tagItemData& item);

    /// The key of its skill's effect at its level; empty for what is no magic weapon.
    std::string SkillId() const;
};
RECORD_FIELDS(tagMagicData, modelId, id, count, star, type, allExtendAttr)

namespace tagItemDataExt
{
/// What a magic weapon can still absorb before it reaches its highest level, 0 or less once it is there. Nothing, with
/// a line in the log, for anything else.
std::optional<int32_t> GetMagicWeaponUpgradeExp(const tagItemData& item);
} // namespace tagItemDataExt
