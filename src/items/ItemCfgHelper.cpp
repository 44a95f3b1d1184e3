/*
 * Finds the table row of an item from nothing but its id. The id's number range gives the kind,
 * the kind picks the table, and FindRow then looks the id up there. Ids of fashion for a term take
 * a path of their own, which is tried before the kinds. GetConfig serves callers that hold any id
 * and logs a miss, while the other getters go straight to one table and write no log line
 * themselves. They share one set of tables through Tables().
 */
#include "items/ItemCfgHelper.h"

#include "core/PSingleton.h"
#include "items/ItemCfg.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/CfgCsvHelper.h"
#include "tables/ConfigMgr.h"
#include "util/GameUtil.h"

#include <algorithm>

namespace
{

constexpr int32_t FashionTerms = 100; // an item's id is that of the fashion and two digits for its term

template <class Row>
TableRows<Row> Load(const std::string& path)
{
    return CfgCsvHelper::load<Row, int32_t>(path, "id");
}

struct ItemTables
{
    // Must stay the first member: members are initialised in the order of declaration, and the
    // loads below read their paths from it.
    const ConfigMgr& paths = ConfigMgr::instance();
    TableRows<BaseItemCfg> consumables = Load<BaseItemCfg>(paths.m_ConsumeCfg);
    TableRows<HeroEquipCfg> heroEquips = Load<HeroEquipCfg>(paths.m_HeroEquipCfg);
    TableRows<MagicCfg> magicWeapons = Load<MagicCfg>(paths.m_MagicCfg);
    // Keyed by level instead of id, so Find takes a level here.
    TableRows<MagicExpCfg> magicLevels = CfgCsvHelper::load<MagicExpCfg, int32_t>(paths.m_MagicWeaponCfg, "level");
    TableRows<BaseItemCfg> pieces = Load<BaseItemCfg>(paths.m_PieceCfg);
    TableRows<BaseItemCfg> gems = Load<BaseItemCfg>(paths.m_GemCfg);
    TableRows<BaseItemCfg> soulStones = Load<BaseItemCfg>(paths.m_SoulStoneCfg);
    TableRows<BaseItemCfg> specialItems = Load<BaseItemCfg>(paths.m_SpecialItemCfg);
    TableRows<FashionSpecialItem> fashion = Load<FashionSpecialItem>("Assets/Config/item/FashionSpecialItem.csv");
};

const ItemTables& Tables()
{
    return Singleton<ItemTables>::Instance();
}

std::shared_ptr<const BaseItemCfg> FindRow(int32_t id)
{
    // Has to come before the switch, because GetItemTypeById counts these ids as RoleEquip, which
    // has no table here.
    if (ItemCfgHelper::isFashionSpecialItem(id))
    {
        return ItemCfgHelper::GetFashionCfg(id);
    }
    switch (ItemCfgHelper::GetItemTypeById(id))
    {
    case ItemBag::HeroEquip:
        return Tables().heroEquips.Find(id);
    case ItemBag::Piece:
    case ItemBag::Magic_Piece:
        return Tables().pieces.Find(id);
    case ItemBag::Magic:
        return Tables().magicWeapons.Find(id);
    case ItemBag::Gem:
        return Tables().gems.Find(id);
    case ItemBag::Consume:
        return Tables().consumables.Find(id);
    case ItemBag::SoulStone:
        return Tables().soulStones.Find(id);
    case ItemBag::SpecialItem:
        return Tables().specialItems.Find(id);
    default:
        return nullptr;
    }
}

} // namespace

ItemBag::EItemTypeDef ItemCfgHelper::GetItemTypeById(int32_t id)
{
    // The first match wins, so Magic_Piece has to stand before the wider Piece range around it:
    // 703150 is a Magic_Piece, 703200 a Piece. Both ends belong to a range; an id in a gap, such
    // as 702000, is None.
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

bool ItemCfgHelper::isFashionSpecialItem(int32_t id)
{
    return id >= 90'000'000 && id <= 99'999'999;
}

std::shared_ptr<const BaseItemCfg> ItemCfgHelper::GetConfig(int32_t id)
{
    const std::shared_ptr<const BaseItemCfg> row = FindRow(id);
    if (!row)
    {
        GameUtil::ConfigErrorLog("item form表没有字段为" + std::to_string(id) + "项");
    }
    return row;
}

std::shared_ptr<const HeroEquipCfg> ItemCfgHelper::getHeroEquipCfg(int32_t id)
{
    return Tables().heroEquips.Find(id);
}

std::shared_ptr<const MagicCfg> ItemCfgHelper::GetMagicCfg(int32_t id)
{
    return Tables().magicWeapons.Find(id);
}

std::shared_ptr<const FashionSpecialItem> ItemCfgHelper::GetFashionCfg(int32_t id)
{
    // The last two digits are cut off, so 90000107 and 90000130 both look for row 900001.
    return isFashionSpecialItem(id) ? Tables().fashion.Find(id / FashionTerms) : nullptr;
}

std::shared_ptr<const MagicExpCfg> ItemCfgHelper::getMagicExpCfg(int32_t level)
{
    return Tables().magicLevels.Find(level);
}

std::optional<int32_t> ItemCfgHelper::GetMagicFullExp(int32_t level)
{
    // Tells a level without a row, which gives nullopt, from a real sum of 0.
    if (!getMagicExpCfg(level))
    {
        return std::nullopt;
    }
    int32_t gathered = 0;
    // Adds up the rows up to and including the level, in whatever order they come: with 100, 200
    // and 300 for levels 1 to 3, level 2 gives 300.
    for (const auto& row : Tables().magicLevels)
    {
        gathered += row->level <= level ? row->exp : 0;
    }
    return gathered;
}
