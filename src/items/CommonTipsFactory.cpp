/*
 * Turns an id into the texts and pictures of a tip. ParseId2TipsType decides the kind first, and
 * with it whether the hero tables or the item tables are asked. GetItemBaseInfo describes the
 * thing as the player has it, GetTipsContent adds description and attributes, and
 * GetHyperTipsContent runs GetTipsContent and then replaces the base with the state that a link
 * carries. An empty optional means that there is nothing to show, and it is passed up through
 * these steps.
 */
#include "items/CommonTipsFactory.h"

#include "hero/HeroRatingData.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/CellParsers.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/fashion/FashionTables.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/items/RoleQualityColorCfg.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "ui/SpriteUtil.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <algorithm>

using CONFIG_role::RoleCfg;

namespace
{

std::string Text(const char* key, int32_t number)
{
    return FormatText(CodeChineseHelper::Text(key), number);
}

/// His row at a number of stars, else at one.
RoleCfg::Pointer FindHero(int32_t modelId, int32_t star)
{
    // Keys have the form "model_star": model 1001 at 3 stars is looked up as "1001_3", then as
    // "1001_1". The result is null if neither exists.
    const auto row = RoleCfg::GetByKey(std::to_string(modelId) + "_" + std::to_string(star));
    return row ? row : RoleCfg::GetByKey(std::to_string(modelId) + "_1");
}

// The quality id is separate from the row, because a hero's quality can differ from the one in the
// table.
ItemBaseInfo DescribeHero(const RoleCfg& row, const std::string& qualityId)
{
    return {.name = RoleQualityColorCfgHelper::Paint(row.name, RoleQualityCfgHelper::ColourOf(qualityId)),
            .icon = row.battleIcon,
            .quality = SpriteUtil::GetHeroQuality(qualityId),
            .ratingIcon = HeroRatingLogic::GetHeroRatingData(row.modelId, row.starLevel).ratingTex()};
}

/// Heroes that the player doesn't have are shown as he would get them.
std::optional<ItemBaseInfo> DescribeHero(int32_t modelId)
{
    const auto hero = GameData::Instance().GetHeroByModelID(modelId);
    const auto row = FindHero(modelId, hero ? hero->StarLevel() : 1);
    if (!row)
    {
        return std::nullopt;
    }
    ItemBaseInfo info = DescribeHero(*row, hero ? hero->QualityId() : row->qualityId);
    // Taken from the row that was found, so the stars agree with the icon and rating even after
    // the fall back to one star.
    info.star = row->starLevel;
    info.level = hero ? Text("194", hero->Level()) : "";
    return info;
}

std::string MarkOf(int32_t id)
{
    const auto weapon = ItemCfgHelper::getMagicCfg(id);
    switch (ItemCfgHelper::GetItemTypeById(id))
    {
    case ItemBag::Piece:
    case ItemBag::Magic_Piece:
        return "JiaoBiao_SuiPian";
    case ItemBag::Magic:
        // The type covers both pieces and whole weapons, so magicType decides: 2, a whole weapon,
        // gets no mark, while 1 gets the same mark as a piece.
        return weapon && weapon->magicType != 2 ? "JiaoBiao_SuiPian" : "";
    case ItemBag::SoulStone:
        return "JiaoBiao_LingHunShi";
    default:
        return {};
    }
}

std::string MagicTypeOf(const MagicCfg* weapon)
{
    return weapon && weapon->magicType == 2 ? SpriteUtil::GetMagicAttackType(weapon->attackType) : std::string();
}

/// As long as the tables have it.
std::optional<ItemBaseInfo> DescribeItem(int32_t id)
{
    const auto row = ItemCfgHelper::GetConfig(id);
    if (!row)
    {
        return std::nullopt;
    }
    return ItemBaseInfo{.name = RoleQualityColorCfgHelper::Paint(row->name, row->quality),
                        .icon = row->icon,
                        .quality = SpriteUtil::GetGoodsQuality(row->quality),
                        .mark = MarkOf(id),
                        .magicType = MagicTypeOf(ItemCfgHelper::getMagicCfg(id).get())};
}

std::vector<std::string> Lines(std::string_view text)
{
    const std::vector<std::string_view> lines = SplitCell(text, ';');
    // Copied into strings, because the views point into the table's text and mustn't outlive it.
    return {lines.begin(), lines.end()};
}

std::vector<std::string> AttributesOf(TipsType type, const BaseItemCfg& row)
{
    if (type == TipsType::Fashion)
    {
        // A fashion's attributes come from the effect table by the item's id, not from its own
        // attrDesc.
        const auto effect = CONFIG_fashion::FashionEffectCfg::GetMainRoleEffectByFashionID(row.id);
        return Lines(effect ? effect->attrDesc : "");
    }
    return type == TipsType::Equip || type == TipsType::Magic ? Lines(row.attrDesc) : std::vector<std::string>();
}

} // namespace

TipsType CommonTipsFactory::ParseId2TipsType(int32_t id)
{
    // Tested before the item tables, so ids in this range count as heroes whatever those tables
    // say. Both ends belong to it: 21 and 300000 are heroes, 20 and 300001 go on to the tests
    // below.
    if (21 <= id && id <= 300'000)
    {
        return TipsType::Hero;
    }
    // Asked before the item type, which has no case for fashion and would end in another kind.
    if (ItemCfgHelper::isFashionSpecialItem(id))
    {
        return TipsType::Fashion;
    }
    switch (ItemCfgHelper::GetItemTypeById(id))
    {
    case ItemBag::None:
        return TipsType::NONE;
    case ItemBag::HeroEquip:
        return TipsType::Equip;
    case ItemBag::Piece:
        return TipsType::Piece;
    case ItemBag::Magic:
        return TipsType::Magic;
    case ItemBag::SoulStone:
        return TipsType::SoulStone;
    case ItemBag::HeroItem:
        return TipsType::Hero;
    case ItemBag::SpecialItem:
        return TipsType::Currency;
    default:
        return TipsType::ItemBase;
    }
}

// Only an id of no kind gives an empty result. For others the base inside can still be empty, as
// it is for currency, which has a description but no base; callers must test both.
std::optional<TipsContent> CommonTipsFactory::GetTipsContent(const std::string& idText, int32_t level)
{
    const int32_t id = ParseInt(idText);
    const TipsType type = ParseId2TipsType(id);
    if (type == TipsType::NONE)
    {
        return std::nullopt;
    }
    TipsContent content{.base = GetItemBaseInfo(id)};
    if (type == TipsType::Hero)
    {
        const auto hero = FindHero(id, 1);
        content.description = hero ? hero->heroDesc : "";
    }
    else if (const auto row = ItemCfgHelper::GetConfig(id))
    {
        content.attributes = AttributesOf(type, *row);
        content.description = row->description;
    }
    // The level is that of one particular weapon, which the tables can't know, so the caller
    // passes it; 0 or less adds no text.
    if (content.base && type == TipsType::Magic && level > 0)
    {
        content.base->level = CodeChineseHelper::Text("197") + std::to_string(level);
    }
    return content;
}

std::optional<ItemBaseInfo> CommonTipsFactory::GetItemBaseInfo(int32_t id)
{
    const TipsType type = ParseId2TipsType(id);
    if (type == TipsType::Hero)
    {
        return DescribeHero(id);
    }
    // Currency is left out here and so gets no count or price either.
    std::optional<ItemBaseInfo> info =
        type == TipsType::NONE || type == TipsType::Currency ? std::nullopt : DescribeItem(id);
    if (!info)
    {
        return std::nullopt;
    }
    info->count = Text("191", GameData::Instance().GetItemCountByModelId(id));
    if (const auto equip = ItemCfgHelper::getHeroEquipCfg(id))
    {
        info->level = Text("190", equip->level);
    }
    if (type == TipsType::Fashion)
    {
        // The last two digits of the id choose the text: an id ending in 07 puts 7 into text
        // "193", one ending in 00 takes text "192", which has no number.
        const int32_t term = id % 100;
        info->level = term ? Text("193", term) : CodeChineseHelper::Text("192");
    }
    // The row surely exists, since DescribeItem found it above. A price of 0 leaves both the price
    // and the coin's icon empty.
    if (const int32_t price = ItemCfgHelper::GetConfig(id)->sellPrice)
    {
        info->price = std::to_string(price);
        info->moneyIcon = SpriteUtil::GetSpecialItemImage("1");
    }
    return info;
}

std::optional<TipsContent> CommonTipsFactory::GetHyperTipsContent(const LinkedThing& thing)
{
    const int32_t id = ParseInt(thing.id);
    // Run first to check the id and to get the description and attributes; its base shows the
    // player's own state and is replaced below.
    std::optional<TipsContent> content = GetTipsContent(thing.id, thing.level);
    if (!content || !content->base)
    {
        return std::nullopt;
    }
    const TipsType type = ParseId2TipsType(id);
    const auto hero = type == TipsType::Hero ? FindHero(id, thing.star) : nullptr;
    // DescribeItem can be dereferenced, because for a kind other than hero the base tested above
    // came from the same lookup. The rebuilt info has no count or price, which would be the
    // reader's and not the sender's.
    ItemBaseInfo info = hero ? DescribeHero(*hero, thing.qualityId) : *DescribeItem(id);
    // Kept from the first description, as DescribeItem sets no level. It must be read before the
    // base is overwritten.
    info.level = content->base->level;
    if (hero)
    {
        // A linked hero shows the link's level, stars and fighting strength, even if the player
        // owns the same hero.
        info.level = CodeChineseHelper::Text("197") + std::to_string(thing.level);
        info.star = thing.star;
        info.fight = thing.fight;
    }
    content->base = info;
    return content;
}
