/*
 * Turns a weapon's record from the bag into the flat set of texts and numbers that the older
 * screens draw. The weapon's own growth is read from its record; the rest comes from table rows
 * found by its model id, level and property, and the role's level from the main role.
 */
#include "magic/MagicDataMgr.h"

#include "core/GameDebug.h"
#include "magic/MagicUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "util/Numbers.h"

#include <fmt/format.h>

MagicDisplayData MagicDataMgr::ParseTagItemData(const tagItemData& weapon)
{
    const auto row = ItemCfgHelper::getMagicCfg(weapon.modelId);
    // Name, icon and property all hang on this row, so without it the caller gets the defaults,
    // with itemId 0.
    if (!row)
    {
        GameDebug::LogError(fmt::format("failed to get magicCfg,modelId={}", weapon.modelId));
        return {};
    }
    const int32_t level = MagicItemExt::GetLevel(weapon);
    const int32_t exp = MagicItemExt::GetCurrentExp(weapon);
    const auto levelRow = ItemCfgHelper::getMagicExpCfg(level);
    // A level without a row counts as needing 0. The share below then stays 0 instead of dividing
    // by zero; 120 of 300 gives 0.4.
    const int32_t levelExp = levelRow ? levelRow->exp : 0;
    const auto property = ItemCfgHelper::GetMagicPropertyCfg(row->property);
    return {.itemId = row->id,
            .icon = row->icon,
            .state = ParseInt(weapon.getExtendAttr(ItemBag::Magic_State).value_or(std::string())),
            .name = row->name,
            .roleLevel = std::to_string(GameData::MainRole()->Level()),
            .level = level,
            .expText = fmt::format("{}/{}", exp, levelExp),
            .description = row->description,
            .skill = row->skillId < 1 ? std::string() : ItemCfgHelper::GetMagicSkillAttribStr(row->skillId, level),
            .propertySprite = "JiaoBiao_" + std::to_string(row->property),
            .propertyName = property ? property->name : std::string(),
            .expShare = levelExp > 0 ? static_cast<float>(exp) / static_cast<float>(levelExp) : 0,
            .exp = exp,
            .levelExp = levelExp};
}
