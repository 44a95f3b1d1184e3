/*
 * Answers questions about an item from its id. The id's number range gives the kind, the kind
 * picks the table, and GetConfig returns the row as a BaseItemCfg; the typed getters look straight
 * into one table instead. The tables sit together in an ItemTables that is reached through
 * TableText and replaced by ReLoad. The attribute texts start from the same row: its attrDesc is
 * read into sums, which are then written out line by line with colour marks. GetConfig reports a
 * missing row, while the typed getters just return null.
 */
#include "tables/items/ItemCfgHelper.h"

#include "core/ErrorBox.h"
#include "engine/base/Log.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/CellParsers.h"
#include "tables/CfgCsvHelper.h"
#include "tables/ConfigMgr.h"
#include "tables/TableText.h"
#include "tables/items/AttributeLines.h"
#include "tables/items/ComposeMaterials.h"
#include "tables/role/SkillCfg.h"
#include "util/AttributeNames.h"
#include "util/Numbers.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

using CONFIG_AttributeLanguage::AttributeLanguageCfg;

namespace
{

constexpr int32_t FashionTerms = 100; // an item's id is that of the fashion and two digits for its term

// Keeps the path beside the rows so that FindIn can name the table when an id is missing.
template <class Row>
struct ItemTable
{
    explicit ItemTable(const std::string& file, const std::string& key = "id")
        : path(file), rows(CfgCsvHelper::load<Row, int32_t>(file, key))
    {
    }
    std::string path;
    TableRows<Row> rows;
};

const ConfigMgr& Paths()
{
    return ConfigMgr::Instance();
}

/// Their experience adds up from level to level.
void ReportMissingLevels(const TableRows<MagicExpCfg>& levels)
{
    // Levels should run from 1 without a gap. With rows 1, 2 and 4 the size is 3, so level 3 is
    // reported.
    for (size_t level = 1; level <= levels.size(); ++level)
    {
        if (!levels.Find(level))
        {
            engine::Log::Error("missing MagicExp level:{}", level);
        }
    }
}

struct ItemTables
{
    // The members are loaded before this body runs, so magicLevels is ready to be checked.
    ItemTables() { ReportMissingLevels(magicLevels.rows); }

    ItemTable<ConsumeCfg> consumables{Paths().m_ConsumeCfg};
    ItemTable<HeroEquipCfg> heroEquips{Paths().m_HeroEquipCfg};
    ItemTable<MagicCfg> magicWeapons{Paths().m_MagicCfg};
    ItemTable<PieceCfg> pieces{Paths().m_PieceCfg};
    ItemTable<GemCfg> gems{Paths().m_GemCfg};
    ItemTable<SoulStoneCfg> soulStones{Paths().m_SoulStoneCfg};
    ItemTable<SpecialItemCfg> specialItems{Paths().m_SpecialItemCfg};
    ItemTable<MagicExpCfg> magicLevels{Paths().m_MagicWeaponCfg, "level"};
    ItemTable<MagicSmeltCfg> magicSmelts{Paths().m_MagicSmeltCfg, "quality"};
    ItemTable<MagicPropertyCfg> magicProperties{Paths().m_MagicPropertyCfg, "property"};
    ItemTable<ComposeCfg> recipes{Paths().m_EquipComposeCfg};
    ItemTable<FashionSpecialItem> fashion{"Assets/Config/item/FashionSpecialItem.csv"};
};

// Gives a reference that can be written to, because ReLoad assigns new tables through it.
ItemTables& Tables()
{
    return TableText::Made<ItemTables>();
}

void ReportMissing(const std::string& table, int32_t id)
{
    GameUtil::ConfigErrorLog(fmt::format("{}表没有字段为{}项", table, id));
}

// The result shares ownership of the row but shows only its base fields; the typed getters give
// the fields of a kind.
template <class Row>
std::shared_ptr<const BaseItemCfg> FindIn(const ItemTable<Row>& table, int32_t id)
{
    const auto row = table.rows.Find(id);
    if (!row)
    {
        ReportMissing(table.path, id);
    }
    return row;
}

// percen counts ten-thousandths, and a fraction is rounded up: 500 of a value of 125 is 6.25, so
// 7. The product is taken in 64 bits, since 300000 times 10000 would not fit in 32.
int32_t BonusOf(int32_t value, int32_t percen)
{
    return ToInt(std::ceil(static_cast<float>(int64_t{percen} * value) * 0.0001f));
}

/// What stands around the parts of an attribute's line.
struct AttributeMarks
{
    std::string beforeName;
    std::string beforeValue;
    std::string afterValue;
    std::string beforeBonus;
};

// Writes one line for each summed attribute and ends each with a line break, the last one
// included. Attributes without a name are left out, and the bonus is added only when percen is
// above 0.
std::string DescribeAttributes(int32_t id, int32_t percen, const AttributeMarks& marks)
{
    std::string text;
    for (const auto& [attribute, value] : ItemCfgHelper::GetDiscriptionAttriById(id))
    {
        const std::string name = GameUtil::GetAttrName(attribute);
        if (name.empty())
        {
            continue;
        }
        text += marks.beforeName + name + marks.beforeValue + std::to_string(value) + marks.afterValue;
        text += percen > 0 ? fmt::format("{}+{}[-]", marks.beforeBonus, BonusOf(value, percen)) : "";
        text += '\n';
    }
    return text;
}

} // namespace

// Both ends of a range belong to it. An id between the ranges, such as 706000, gives None.
ItemBag::EItemTypeDef ItemCfgHelper::GetItemTypeById(int32_t id)
{
    // The first range that fits wins, so Magic_Piece must stand before the wider Piece range that
    // contains it: 703050 is a Magic_Piece, 703500 a Piece.
    static constexpr struct
    {
        int32_t first;
        int32_t last;
        ItemBag::EItemTypeDef kind;
    } ranges[] = {
        {1, 19, ItemBag::SpecialItem},
        {200'002, 399'999, ItemBag::HeroItem},
        {600'001, 601'999, ItemBag::RoleEquip},
        {602'001, 605'999, ItemBag::Magic},
        {700'001, 701'999, ItemBag::HeroEquip},
        {703'001, 703'199, ItemBag::Magic_Piece},
        {702'001, 703'999, ItemBag::Piece},
        {704'001, 705'999, ItemBag::SoulStone},
        {707'001, 707'999, ItemBag::Piece},
        {708'001, 708'999, ItemBag::SoulStone},
        {800'001, 800'999, ItemBag::Gem},
        {801'001, 806'999, ItemBag::Consume},
        {900'000, INT32_MAX, ItemBag::RoleEquip},
    };
    const auto range = std::ranges::find_if(ranges, [id](const auto& candidate)
                                            { return candidate.first <= id && id <= candidate.last; });
    return range == std::end(ranges) ? ItemBag::None : range->kind;
}

// These ids also lie in the last range of GetItemTypeById, which calls them RoleEquip, so this has
// to be asked first where the difference matters.
bool ItemCfgHelper::isFashionSpecialItem(int32_t id)
{
    return id >= 90'000'000 && id <= 99'999'999;
}

// 90012307 splits into fashion 900123 and term 7. When the last two digits are 00, the fashion is
// given without a term.
std::optional<ItemCfgHelper::FashionTerm> ItemCfgHelper::parseFashionSpecialItem(int32_t id)
{
    if (!isFashionSpecialItem(id))
    {
        return std::nullopt;
    }
    const int32_t term = id % FashionTerms;
    return FashionTerm{id / FashionTerms, term ? std::optional(term) : std::nullopt};
}

// Fashion is checked before the kind, or its ids would be taken for RoleEquip. Kinds without a
// case here, such as HeroItem and RoleEquip, are reported and give null.
std::shared_ptr<const BaseItemCfg> ItemCfgHelper::GetConfig(int32_t id)
{
    const ItemTables& tables = Tables();
    if (isFashionSpecialItem(id))
    {
        // The rows are keyed by the fashion alone, so all its terms share one row.
        return FindIn(tables.fashion, id / FashionTerms);
    }
    switch (GetItemTypeById(id))
    {
    case ItemBag::HeroEquip:
        return FindIn(tables.heroEquips, id);
    case ItemBag::Piece:
    case ItemBag::Magic_Piece:
        return FindIn(tables.pieces, id);
    case ItemBag::Magic:
        return FindIn(tables.magicWeapons, id);
    case ItemBag::Gem:
        return FindIn(tables.gems, id);
    case ItemBag::Consume:
        return FindIn(tables.consumables, id);
    case ItemBag::SoulStone:
        return FindIn(tables.soulStones, id);
    case ItemBag::SpecialItem:
        return FindIn(tables.specialItems, id);
    default:
        ReportMissing("item form", id);
        return nullptr;
    }
}

std::shared_ptr<const ConsumeCfg> ItemCfgHelper::getConsumeCfg(int32_t id)
{
    return Tables().consumables.rows.Find(id);
}

std::shared_ptr<const HeroEquipCfg> ItemCfgHelper::getHeroEquipCfg(int32_t id)
{
    return Tables().heroEquips.rows.Find(id);
}

std::shared_ptr<const PieceCfg> ItemCfgHelper::getPieceCfg(int32_t id)
{
    return Tables().pieces.rows.Find(id);
}

std::shared_ptr<const GemCfg> ItemCfgHelper::getGemCfg(int32_t id)
{
    return Tables().gems.rows.Find(id);
}

std::shared_ptr<const SoulStoneCfg> ItemCfgHelper::getSoulStoneCfg(int32_t id)
{
    return Tables().soulStones.rows.Find(id);
}

std::shared_ptr<const MagicCfg> ItemCfgHelper::getMagicCfg(int32_t id)
{
    return Tables().magicWeapons.rows.Find(id);
}

// Takes the whole item id, term digits included, and gives null for an id outside the fashion
// range.
std::shared_ptr<const FashionSpecialItem> ItemCfgHelper::getFashionCfg(int32_t id)
{
    return isFashionSpecialItem(id) ? Tables().fashion.rows.Find(id / FashionTerms) : nullptr;
}

// Returned by value, so the caller doesn't hold the object that ReLoad assigns to.
TableRows<MagicCfg> ItemCfgHelper::getMagicCfg()
{
    return Tables().magicWeapons.rows;
}

std::shared_ptr<const MagicExpCfg> ItemCfgHelper::getMagicExpCfg(int32_t level)
{
    return Tables().magicLevels.rows.Find(level);
}

TableRows<MagicExpCfg> ItemCfgHelper::getMagicExpCfgMap()
{
    return Tables().magicLevels.rows;
}

// Adds up the experience of all levels up to and including this one: with 100, 150 and 200 for
// levels 1 to 3, level 2 gives 250. A level without a row gives nothing rather than a partial sum.
std::optional<int32_t> ItemCfgHelper::GetMagicFullExp(int32_t level)
{
    if (!getMagicExpCfg(level))
    {
        return std::nullopt;
    }
    int32_t gathered = 0;
    for (const auto& row : Tables().magicLevels.rows)
    {
        // Each row's own level is compared, so the order of the rows doesn't matter.
        gathered += row->level <= level ? row->exp : 0;
    }
    return gathered;
}

std::shared_ptr<const MagicSmeltCfg> ItemCfgHelper::getMagicSmeltCfg(int32_t quality)
{
    return Tables().magicSmelts.rows.Find(quality);
}

std::shared_ptr<const MagicPropertyCfg> ItemCfgHelper::GetMagicPropertyCfg(int32_t property)
{
    return Tables().magicProperties.rows.Find(property);
}

std::shared_ptr<const ComposeCfg> ItemCfgHelper::GetComposeCfg(int32_t id)
{
    return Tables().recipes.rows.Find(id);
}

// Looks recipes up backwards, from the piece to what it makes. Only the first place of recipes of
// type 0 is compared, and the first such row wins.
std::shared_ptr<const ComposeCfg> ItemCfgHelper::GetItemComposeCfg(int32_t pieceId)
{
    for (const auto& row : Tables().recipes.rows)
    {
        if (row->mate1Id == pieceId && row->composeType == 0)
        {
            return row;
        }
    }
    return nullptr;
}

// An id without a recipe gives an empty list, as does a recipe with no place filled.
std::vector<ComposeMate> ItemCfgHelper::GetComposeMate(int32_t id)
{
    const auto row = GetComposeCfg(id);
    return row ? MaterialsOf(*row) : std::vector<ComposeMate>();
}

// Other kinds give an empty text without asking GetConfig, so nothing is reported for them.
std::string ItemCfgHelper::GetDescByItemId(int32_t id)
{
    switch (GetItemTypeById(id))
    {
    case ItemBag::HeroEquip:
    case ItemBag::Piece:
    case ItemBag::Magic:
    case ItemBag::Gem:
    case ItemBag::Consume:
    case ItemBag::SoulStone:
    {
        const auto row = GetConfig(id);
        return row ? row->description : std::string();
    }
    default:
        return {};
    }
}

// The typed getters don't report a miss, so the id can be tried as a consumable first and then as
// a magic weapon.
std::string ItemCfgHelper::GetItemSpitById(int32_t id)
{
    if (const auto consumable = getConsumeCfg(id))
    {
        return consumable->itemspit;
    }
    const auto weapon = getMagicCfg(id);
    return weapon ? weapon->itemspit : std::string();
}

std::vector<std::string> ItemCfgHelper::GetAttrListById(int32_t id)
{
    const auto row = GetConfig(id);
    const auto lines = SplitCell(row ? std::string_view(row->attrDesc) : "", ';');
    // The parts are views into the row's text, so they are copied into strings while the row is
    // still held.
    return {lines.begin(), lines.end()};
}

// Percentage lines drop out here, whereas GetAttrListById keeps every line as it is written.
AttributeSums ItemCfgHelper::GetDiscriptionAttriById(int32_t id)
{
    const auto row = GetConfig(id);
    return ReadAttributeLines(row ? std::string_view(row->attrDesc) : "", AttributeLanguageCfg::GetCfgByChineseName);
}

// color1 is opened twice, around the name with its plus and again around the value; color2 colours
// just the bonus.
std::string ItemCfgHelper::GetEquipAttriById(int32_t id, int32_t percen, const std::string& color1,
                                             const std::string& color2)
{
    return DescribeAttributes(id, percen, {color1, "+[-]" + color1, "[-]", color2});
}

// A value of 125 under the name "生命" with a percen of 500 gives "生命+125[33CC00]+7[-]".
std::string ItemCfgHelper::GetEquipAttriByIdBank(int32_t id, int32_t percen)
{
    return DescribeAttributes(id, percen, {"", "+", "", "[33CC00]"});
}

// Skill rows are keyed by id and level together: skill 1201 at level 3 is "1201_3".
std::string ItemCfgHelper::GetMagicSkillAttribStr(int32_t skillId, int32_t level)
{
    const auto skill = SkillCfgHelper::Instance().GetCfg(fmt::format("{}_{}", skillId, level));
    return skill ? skill->attrDesc : std::string();
}

// The new tables are loaded in full before they replace the old ones. Rows that callers still hold
// stay alive with their old values, so they must be fetched again to see the change.
void ItemCfgHelper::ReLoad()
{
    Tables() = ItemTables();
}
