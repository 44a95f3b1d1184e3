/*
 * Lists the materials that a weapon's table row names and the player holds, and defines the sort
 * orders for weapons and materials. Item ids are read from the row, looked up in GameData and
 * sorted by CfgComparer. GetTrainItemDataList gives one entry for each held item, the other two
 * lists every stack. A weapon without a row has no materials.
 */
#include "magic/MagicCfgHelper.h"

#include "magic/MagicUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "util/Numbers.h"

#include <algorithm>
#include <array>
#include <compare>

namespace
{

template <size_t N>
using Ranks = std::array<int32_t, N>; // greater ones come first

template <size_t N>
int32_t CompareRanks(const Ranks<N>& left, const Ranks<N>& right)
{
    // The sides are swapped to put greater ranks first: for left {1, 5} and right {1, 3}, the
    // first numbers tie, 3 is less than 5, and the result is -1, so left comes first.
    const auto order = right <=> left;
    return order < 0 ? -1 : order > 0 ? 1 : 0;
}

Ranks<6> BagRankOf(const tagItemData& weapon)
{
    const auto number = [&](ItemBag::EItemAttributeType attribute)
    { return ParseInt(weapon.getExtendAttr(attribute).value_or(std::string())); };
    const auto row = ItemCfgHelper::getMagicCfg(weapon.modelId);
    // An earlier number outweighs all later ones: state 1 with quality 2 comes before state 0 with
    // quality 5. Without a row, type and quality count as 0.
    return {number(ItemBag::Magic_State), row ? row->magicType : 0,
            row ? row->quality : 0,       weapon.count,
            number(ItemBag::Magic_Level), weapon.modelId};
}

Ranks<2> MaterialRankOf(const tagItemData& material)
{
    const auto row = ItemCfgHelper::getConsumeCfg(material.modelId);
    return {row ? row->magicForgeExp : 0, material.count};
}

MagicCfgHelper::List Sorted(MagicCfgHelper::List materials)
{
    // Stable, because different items can tie in experience and count; they then keep the order in
    // which they were gathered.
    std::ranges::stable_sort(materials, [](const auto& left, const auto& right)
                             { return CfgComparer::Compare(*left, *right) < 0; });
    return materials;
}

MagicCfgHelper::List StacksOf(const std::vector<int32_t>& items)
{
    MagicCfgHelper::List stacks;
    for (const int32_t item : items)
    {
        const auto same = GameData::Instance().GetItemDataList(item);
        stacks.insert(stacks.end(), same.begin(), same.end());
    }
    return Sorted(std::move(stacks));
}

std::vector<int32_t> MaterialsOf(int32_t weapon)
{
    const auto row = ItemCfgHelper::getMagicCfg(weapon);
    return row ? MagicCfgHelper::getListFromStr(row->trainItemId, ',') : std::vector<int32_t>();
}

} // namespace

int32_t CComparer::Compare(const tagItemData& left, const tagItemData& right)
{
    return CompareRanks(BagRankOf(left), BagRankOf(right));
}

int32_t CfgComparer::Compare(const tagItemData& left, const tagItemData& right)
{
    return CompareRanks(MaterialRankOf(left), MaterialRankOf(right));
}

MagicCfgHelper::List MagicCfgHelper::GetTrainItemDataList(int32_t itemId)
{
    List materials;
    for (const int32_t item : MaterialsOf(itemId))
    {
        const auto stacks = GameData::Instance().GetItemDataList(item);
        if (!stacks.empty())
        {
            // A clone, because its count is overwritten on the next line; the stack held by
            // GameData must keep its own.
            materials.push_back(stacks.front()->Clone());
            materials.back()->count = GameData::Instance().GetItemCountByModelId(item);
        }
    }
    return Sorted(std::move(materials));
}

MagicCfgHelper::List MagicCfgHelper::GetItemDataList(int32_t itemId)
{
    return StacksOf(MaterialsOf(itemId));
}

MagicCfgHelper::List MagicCfgHelper::GetAdvancedDataList(int32_t itemId)
{
    const auto row = ItemCfgHelper::getMagicCfg(itemId);
    std::vector<int32_t> items;
    for (const TagItemInfo& cost : MagicUtil::GetItemsByString(row ? std::string_view(row->goods) : ""))
    {
        // Only the ids matter here; the amounts that advancing takes are dropped.
        items.push_back(cost.itemID);
    }
    return StacksOf(items);
}

std::vector<int32_t> MagicCfgHelper::getListFromStr(std::string_view text, char separator)
{
    std::vector<int32_t> numbers;
    for (const std::string_view part : SplitCell(text, separator))
    {
        // Order and duplicates are kept: "12,7,12" gives 12, 7, 12, and StacksOf would then add
        // the stacks of 12 twice.
        numbers.push_back(ParseInt(part));
    }
    return numbers;
}
