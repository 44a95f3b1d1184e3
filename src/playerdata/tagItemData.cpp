/*
 * Handles items whose extended attributes are texts, stored under the decimal number of their
 * attribute type. init checks an id against the item tables, and both ways to create a magic
 * weapon go through it, so a weapon exists only for a known item. The weapon's skill key and the
 * experience it can still absorb are worked out from those texts and the table rows.
 */
#include "playerdata/tagItemData.h"

#include "core/ErrorBox.h"
#include "core/GameDebug.h"
#include "engine/base/Log.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "util/Numbers.h"

#include <algorithm>

namespace
{

std::string KeyOf(ItemBag::EItemAttributeType attribute)
{
    return std::to_string(static_cast<int32_t>(attribute));
}

std::string TextOf(const tagItemData& item, ItemBag::EItemAttributeType attribute)
{
    return item.getExtendAttr(attribute).value_or(std::string());
}

std::optional<int32_t> NumberOf(const tagItemData& item, ItemBag::EItemAttributeType attribute)
{
    return TryParseInt(TextOf(item, attribute));
}

/// Whether a weapon can take it over.
bool IsUsable(const std::pair<const std::string, std::string>& attribute)
{
    const auto& [key, value] = attribute;
    // An empty value is dropped silently, while a filled one under a key that is no number is
    // reported first: {"abc", "1"} shows an error, {"abc", ""} doesn't.
    if (!value.empty() && !TryParseInt(key))
    {
        GameUtil::ShowError(fmt::format("not exist key: {} or value:{}", key, value));
        return false;
    }
    return !value.empty();
}

} // namespace

bool tagItemData::init(int32_t itemId)
{
    // The type is overwritten even when the id is unknown; modelId and the attributes then keep
    // their old values.
    type = ItemCfgHelper::GetItemTypeById(itemId);
    if (type == ItemBag::None)
    {
        engine::Log::Error("Item's ID is out of Range : {}", itemId);
        return false;
    }
    modelId = itemId;
    allExtendAttr.clear();
    return true;
}

std::optional<std::string> tagItemData::getExtendAttr(ItemBag::EItemAttributeType attribute) const
{
    const auto found = allExtendAttr.find(KeyOf(attribute));
    // An attribute that was never set gives nullopt, which differs from one set to an empty text.
    return found == allExtendAttr.end() ? std::nullopt : std::optional(found->second);
}

void tagItemData::SetExtendAttr(ItemBag::EItemAttributeType attribute, const std::string& value)
{
    allExtendAttr[KeyOf(attribute)] = value;
}

std::shared_ptr<tagItemData> tagItemData::Clone() const
{
    // The copy is a plain tagItemData, even when this is a magic weapon.
    auto clone = std::make_shared<tagItemData>(*this);
    clone->NewState = false;
    return clone;
}

std::shared_ptr<tagMagicData> tagMagicData::CreateMagicItem(int32_t itemId, const Attributes& attributes)
{
    auto weapon = std::make_shared<tagMagicData>();
    if (!weapon->init(itemId))
    {
        return nullptr;
    }
    for (const auto& [attribute, value] : attributes)
    {
        weapon->SetExtendAttr(attribute, value);
    }
    return weapon;
}

std::shared_ptr<tagMagicData> tagMagicData::CreateMagicItem(const tagItemData& item)
{
    // The type comes from the item tables, not from the item passed in. Only the id and the
    // attributes are taken over afterwards; count and star stay 0.
    const std::shared_ptr<tagMagicData> weapon = CreateMagicItem(item.modelId, {});
    if (weapon)
    {
        weapon->id = item.id;
        weapon->allExtendAttr = item.allExtendAttr;
        std::erase_if(weapon->allExtendAttr, [](const auto& attribute) { return !IsUsable(attribute); });
    }
    return weapon;
}

std::string tagMagicData::SkillId() const
{
    const auto row = ItemCfgHelper::getMagicCfg(modelId);
    // Skill 1001 at level 3 gives "1001_3"; without a level attribute the key ends in the
    // underscore.
    return row ? std::to_string(row->skillId) + "_" + getExtendAttr(ItemBag::Magic_Level).value_or(std::string())
               : std::string();
}

std::optional<int32_t> tagItemDataExt::GetMagicWeaponUpgradeExp(const tagItemData& item)
{
    // Lets each check below log its reason and return nothing in one statement.
    const auto fail = [](const std::string& reason) -> std::optional<int32_t>
    {
        GameDebug::LogError(reason);
        return {};
    };
    if (item.type != ItemBag::Magic)
    {
        return fail("this item is not magic weapon!");
    }
    const std::optional<int32_t> level = NumberOf(item, ItemBag::Magic_Level);
    if (!level)
    {
        return fail("magic item data corrupted, invalid level property:" + TextOf(item, ItemBag::Magic_Level));
    }
    const std::optional<int32_t> experience = NumberOf(item, ItemBag::Magic_Exp);
    if (!experience)
    {
        return fail("magic item data corrupted, invalid exp property:" + TextOf(item, ItemBag::Magic_Exp));
    }
    // The table is read as a running total, so the levels already completed count up to level - 1.
    // Level 1 has none behind it and needs no lookup.
    const std::optional<int32_t> gathered = *level > 1 ? ItemCfgHelper::GetMagicFullExp(*level - 1) : 0;
    if (!gathered)
    {
        return fail("can not find MagicExp of level:" + std::to_string(*level - 1));
    }
    const auto row = ItemCfgHelper::getMagicCfg(item.modelId);
    if (!row)
    {
        return fail("can not find magicCfg of ID:" + std::to_string(item.modelId));
    }
    const int32_t roleLevel = GameData::MainRole()->Level();
    // The weapon can't outgrow the role: with uplevel 30 and role level 25 the target is 25. An
    // uplevel below 1 sets no limit of its own, so the role's level alone decides.
    const int32_t target = row->uplevel < 1 ? roleLevel : std::min(row->uplevel, roleLevel);
    const std::optional<int32_t> needed = ItemCfgHelper::GetMagicFullExp(target);
    // With totals of 1000 for the target and 150 for the completed levels, and 20 gained in the
    // present level, 1000 - 150 - 20 = 830 remain.
    return needed ? *needed - *gathered - *experience
                  : fail("can not find MagicExp of level:" + std::to_string(target));
}
