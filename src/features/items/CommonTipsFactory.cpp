/*
 * Gathers what a tip says about an item or hero from the tables and the player's data.
 * ParseId2TipsType sorts an id into a kind, and that kind picks which lines are filled in.
 * GetItemBaseInfo makes the head from the player's point of view, with count, level and price;
 * GetTipsContent adds attributes and description. GetHyperTipsContent reuses GetTipsContent but
 * puts in a head made from the LinkedThing, since it tells of the owner's thing and not of the
 * player's.
 */
#include "items/CommonTipsFactory.h"

#include "core/GameDebug.h"
#include "hero/HeroRatingData.h"
#include "hero/RoleCfgHelper.h"
#include "items/ItemUtils.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/CellParsers.h"
#include "tables/fashion/FashionTables.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/items/RoleQualityColorCfg.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "tables/role/SkillCfg.h"
#include "ui/SpriteUtil.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

using CONFIG_role::RoleCfg;

namespace
{

ItemBaseInfo DescribeHero(const RoleCfg& row, const std::string& qualityId)
{
    return {.name = RoleQualityColorCfgHelper::Paint(row.name, RoleQualityCfgHelper::ColourOf(qualityId)),
            .icon = row.battleIcon,
            .quality = SpriteUtil::GetHeroQuality(qualityId),
            .ratingIcon = HeroRatingLogic::GetHeroRatingData(row.modelId, row.starLevel).ratingTex()};
}

/// Only heroes whom the player has.
std::optional<ItemBaseInfo> DescribeHero(int32_t modelId)
{
    const auto hero = GameData::Instance().GetHeroByModelID(modelId);
    const auto row = hero ? RoleCfg::GetByKey(hero->TemplateId()) : nullptr;
    if (!row)
    {
        return std::nullopt;
    }
    ItemBaseInfo info = DescribeHero(*row, hero->QualityId());
    info.level = FormatText(Text(TextKey::LevelNumber), hero->Level());
    return info;
}

/// Not a piece of one.
bool IsWholeWeapon(int32_t id)
{
    const auto weapon = ItemCfgHelper::getMagicCfg(id);
    // An id without a weapon row counts as not whole, which lets callers ask about ids of other
    // kinds.
    return weapon && weapon->magicType == 2;
}

std::string MarkOf(int32_t id)
{
    switch (ItemCfgHelper::GetItemTypeById(id))
    {
    case ItemBag::Piece:
        return "JiaoBiao_SuiPian";
    case ItemBag::Magic:
        // Weapons and their pieces share the type Magic, so the row has to tell them apart.
        return IsWholeWeapon(id) ? "" : "JiaoBiao_SuiPian";
    case ItemBag::SoulStone:
        return "JiaoBiao_LingHunShi";
    default:
        return {};
    }
}

std::string MagicTypeOf(int32_t id)
{
    // The test for a whole weapon also proves that the row exists before it is read.
    return IsWholeWeapon(id) ? SpriteUtil::GetMagicAttackType(ItemCfgHelper::getMagicCfg(id)->attackType)
                             : std::string();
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
                        .icon = ItemUtilExt::PictureOf(id),
                        .quality = SpriteUtil::GetGoodsQuality(row->quality),
                        .mark = MarkOf(id),
                        .magicType = MagicTypeOf(id)};
}

void ReportMissingPicture(int32_t id)
{
    const auto fashion = ItemCfgHelper::getFashionCfg(id);
    if (fashion && fashion->femaleIcon.empty() && GameData::MainRole()->Sex() == eSex::women)
    {
        GameDebug::LogWarning("没有配置女性时装提示框tips图标");
    }
}

std::vector<std::string> Lines(std::string_view text, char separator = ';')
{
    const std::vector<std::string_view> lines = SplitCell(text, separator);
    // SplitCell gives views into the text; they are copied into strings that can outlive it.
    return {lines.begin(), lines.end()};
}

/// What a weapon's skill does at a level, and then what it always does.
std::vector<std::string> SkillsOf(const MagicCfg& weapon, int32_t level)
{
    // The weapon's skillId goes in front of the passive ones. With skillId 50, passives "61,62"
    // and level 0, the rows 50_1, 61_1 and 62_1 are looked up, as the level is raised to at least
    // 1. Ids without a row are passed over.
    std::vector<std::string> skills = Lines(weapon.skillId_passive, ',');
    if (weapon.skillId > 0)
    {
        skills.insert(skills.begin(), std::to_string(weapon.skillId));
    }
    std::vector<std::string> lines;
    for (const std::string& skill : skills)
    {
        if (const auto row = SkillCfgHelper::Instance().GetCfg(skill + "_" + std::to_string(std::max(level, 1))))
        {
            lines.push_back(row->desc + row->attrDesc);
        }
    }
    return lines;
}

std::vector<std::string> AttributesOf(TipsType type, const BaseItemCfg& row, int32_t level)
{
    switch (type)
    {
    case TipsType::Equip:
        return Lines(row.attrDesc);
    case TipsType::Magic:
        // Weapon pieces come here too, as they are of the same type, and list the skills of their
        // row.
        return SkillsOf(*ItemCfgHelper::getMagicCfg(row.id), level);
    case TipsType::Fashion:
    {
        const auto effect = CONFIG_fashion::FashionEffectCfg::GetMainRoleEffectByFashionID(row.id);
        return Lines(effect ? std::string_view(effect->attrDesc) : "");
    }
    default:
        return {};
    }
}

/// Of soul stones, for his next star or to summon him; 0 when he has all stars.
int32_t StonesNeeded(const SoulStoneCfg& stone)
{
    // A target below 1 stands for the main role. A hero whom the player has is looked up by his
    // template and gives the stones for rising; one he lacks is looked up by model and gives those
    // for summoning.
    const std::shared_ptr<tagRoleData> hero =
        stone.composeTargetId < 1 ? GameData::MainRole() : GameData::Instance().GetHeroByModelID(stone.composeTargetId);
    const auto row =
        hero ? RoleCfgHelper::GetByTemplateID(hero->TemplateId()) : RoleCfgHelper::GetByModelId(stone.composeTargetId);
    // The 0 makes CountOf fall back to the plain count.
    if (row->nextRoleId.empty())
    {
        return 0;
    }
    return hero ? row->risingNumber : row->summonNumber;
}

/// For the next thing that is made of the item; 0 when nothing is.
int32_t PiecesNeeded(TipsType type, int32_t id)
{
    if (type == TipsType::SoulStone)
    {
        return StonesNeeded(*ItemCfgHelper::getSoulStoneCfg(id));
    }
    // Weapon pieces are of type Magic, not Piece, so both have to be asked for; a whole weapon has
    // no goal to count towards.
    const bool isPiece = type == TipsType::Piece || (type == TipsType::Magic && !IsWholeWeapon(id));
    const auto recipe = isPiece ? ItemCfgHelper::GetItemComposeCfg(id) : nullptr;
    return recipe ? recipe->mate1Count : 0;
}

std::string CountOf(TipsType type, int32_t id)
{
    const int32_t owned = GameData::Instance().GetItemCountByModelId(id);
    const int32_t needed = PiecesNeeded(type, id);
    // With 7 owned and 20 needed this gives "(7/20)"; with 0 needed, just the number owned.
    return needed > 0 ? fmt::format("({}/{})", owned, needed) : FormatText(Text(TextKey::OwnedInBag), owned);
}

std::string LevelOf(TipsType type, int32_t id)
{
    // The level line also serves what has no level: a whole weapon gets its kind there, and a
    // fashion how long it lasts.
    switch (type)
    {
    case TipsType::Equip:
        return FormatText(Text(TextKey::EquipmentLevel), ItemCfgHelper::getHeroEquipCfg(id)->level);
    case TipsType::Magic:
        return IsWholeWeapon(id) ? Text(TextKey::MagicWeapon) : "";
    case TipsType::Fashion:
    {
        const auto term = ItemCfgHelper::parseFashionSpecialItem(id)->expireTimeCount;
        return term ? FormatText(Text(TextKey::LastsForDays), *term) : Text(TextKey::LastsForever);
    }
    default:
        return {};
    }
}

/// As its owner has it.
std::optional<ItemBaseInfo> DescribeLinked(TipsType type, int32_t id, const LinkedThing& thing)
{
    // A hero is found by model id and star, so the row fits the owner's star and not the player's.
    const auto hero = type == TipsType::Hero ? RoleCfg::FindForm(id, thing.star) : nullptr;
    std::optional<ItemBaseInfo> info;
    if (hero)
    {
        info = DescribeHero(*hero, thing.qualityId);
        info->star = thing.star;
        info->fight = thing.fight;
    }
    else if (type == TipsType::ItemBase || type == TipsType::Equip || type == TipsType::Magic)
    {
        info = DescribeItem(id);
    }
    // Pieces, soul stones, fashions and currencies match neither branch, so their links give no
    // head.
    if (!info)
    {
        return std::nullopt;
    }
    // Equipment takes its level from the table, a hero or whole weapon from the link.
    if (const auto equip = ItemCfgHelper::getHeroEquipCfg(id))
    {
        info->level = Text(TextKey::LinkedEquipmentLevel) + std::to_string(equip->level);
    }
    else if (hero || IsWholeWeapon(id))
    {
        info->level = Text(TextKey::Level) + std::to_string(thing.level);
    }
    return info;
}

} // namespace

TipsType CommonTipsFactory::ParseId2TipsType(int32_t id)
{
    // The ids of heroes lie between those of the currencies and of all other items.
    constexpr int32_t FirstHero = 21;
    constexpr int32_t LastHero = 300'000;
    // Has to run before the table lookups: 300000 is still a hero, while 300001 goes on to them,
    // as does 20.
    if (FirstHero <= id && id <= LastHero)
    {
        return TipsType::Hero;
    }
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

std::optional<TipsContent> CommonTipsFactory::GetTipsContent(const std::string& idText, int32_t level)
{
    const int32_t id = ParseInt(idText);
    const TipsType type = ParseId2TipsType(id);
    if (type == TipsType::NONE)
    {
        return std::nullopt;
    }
    // The head may be missing while the rest is filled: a hero whom the player lacks still has his
    // description here.
    TipsContent content{.base = GetItemBaseInfo(id)};
    if (type == TipsType::Hero)
    {
        content.description = RoleCfgHelper::GetByModelId(id)->heroDesc;
    }
    else if (const auto row = ItemCfgHelper::GetConfig(id))
    {
        content.attributes = AttributesOf(type, *row, level);
        content.description = row->description;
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
    std::optional<ItemBaseInfo> info =
        type == TipsType::NONE || type == TipsType::Currency ? std::nullopt : DescribeItem(id);
    if (!info)
    {
        return std::nullopt;
    }
    ReportMissingPicture(id);
    info->count = CountOf(type, id);
    info->level = LevelOf(type, id);
    if (type != TipsType::SoulStone)
    {
        // The row is there, since DescribeItem has found it under the same id.
        info->price = std::to_string(ItemCfgHelper::GetConfig(id)->sellPrice);
        info->moneyIcon = SpriteUtil::GetSpecialItemImage(type == TipsType::Fashion ? "2" : "1");
    }
    return info;
}

std::optional<TipsContent> CommonTipsFactory::GetHyperTipsContent(const LinkedThing& thing)
{
    std::optional<TipsContent> content = GetTipsContent(thing.id, thing.level);
    if (content)
    {
        const int32_t id = ParseInt(thing.id);
        // Replaces the head made for the player, whose count and level would be wrong for the
        // owner's thing.
        content->base = DescribeLinked(ParseId2TipsType(id), id, thing);
    }
    // Without a head of the owner's the whole content is dropped, so a link to a piece gives
    // nothing even though GetTipsContent has filled it.
    return content && content->base ? content : std::nullopt;
}
