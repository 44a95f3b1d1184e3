/*
 * Works out which magic weapons and pieces the player has and in what order they are listed. They
 * come from two places, the bag through InBag and the main role through Carried, which may be
 * none, so functions that must cover both join the two themselves. The rows from ItemCfgHelper
 * give type, quality and whether an item is a piece. Lists are filtered first, and only then
 * sorted by SortByGreatest with RankOf or BattleRankOf, which need a row for each weapon.
 */
#include "core/GameDebug.h"
#include "magic/MagicUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"

#include <algorithm>
#include <array>
#include <functional>
#include <unordered_set>
#include <utility>

using MagicUtil::Weapon;
using MagicUtil::Weapons;

namespace
{

/// Greater ones first; equal ones stay as they are. What a weapon goes by is worked out once for each.
template <class KeyOf>
void SortByGreatest(Weapons& weapons, KeyOf keyOf)
{
    // decltype doesn't evaluate front(), so an empty list is fine. The weapons are moved out into
    // the pairs and back again, so the list holds empty pointers until the transform refills it.
    std::vector<std::pair<decltype(keyOf(*weapons.front())), Weapon>> ranked;
    ranked.reserve(weapons.size());
    for (Weapon& weapon : weapons)
    {
        auto key = keyOf(*weapon);
        ranked.emplace_back(std::move(key), std::move(weapon));
    }
    std::ranges::stable_sort(
        ranked, std::greater<>(), [](const auto& each) -> const auto& { return each.first; });
    std::ranges::transform(ranked, weapons.begin(), [](auto& each) { return std::move(each.second); });
}

/// Quality, level, aptitude, item. Pieces have no level.
std::array<int32_t, 4> RankOf(const tagItemData& weapon)
{
    // The row must exist, so callers drop weapons without one beforehand. Arrays compare from the
    // left: quality 4 at level 1 comes before quality 3 at level 50.
    const auto row = ItemCfgHelper::getMagicCfg(weapon.modelId);
    return {row->quality, MagicUtil::IsPiece(*row) ? 0 : MagicItemExt::GetLevel(weapon),
            MagictagItemDataExt::GetAptitude(weapon), weapon.modelId};
}

/// Fighting value and level; then the better ones of the same kind of attack, physical attacks before the others.
std::array<int32_t, 4> BattleRankOf(const tagItemData& weapon)
{
    const auto row = ItemCfgHelper::getMagicCfg(weapon.modelId);
    // Greater keys come first, so the attack type is negated: type 1 gives -1 and precedes type 2
    // with -2.
    return {MagicUtil::GetMagicFightValue(weapon), MagicItemExt::GetLevel(weapon), -row->attackType, row->quality};
}

Weapons InBag()
{
    return GameData::Instance().GetItemDataByType(ItemBag::Magic);
}

const std::shared_ptr<tagMagicData>& Carried()
{
    return GameData::MainRole()->GetMagic();
}

} // namespace

Weapon MagicUtil::GetMagicByID(const std::string& id)
{
    if (CheckMagicBattle(id))
    {
        return Carried();
    }
    const Weapon weapon = GameData::Instance().GetItemDataByDbId(id);
    // The id may belong to another kind of item, which counts as unknown here.
    return weapon && weapon->type == ItemBag::Magic ? weapon : nullptr;
}

bool MagicUtil::CheckMagicBattle(const std::string& id)
{
    return Carried() && Carried()->id == id;
}

MagicType MagicUtil::GetMagicTypeByModelID(int32_t modelID)
{
    const Row row = ItemCfgHelper::getMagicCfg(modelID);
    // An id without a row yields the value 0, not an error.
    return static_cast<MagicType>(row ? row->type : 0);
}

Weapons MagicUtil::GetUserMagicByType(MagicType type)
{
    Weapons enough;
    Weapons weapons;
    Weapons tooFew;
    for (const Weapon& weapon : InBag())
    {
        const Row row = RowOf(weapon);
        // If composeNeedNum is 50, a stack of 49 pieces goes to tooFew and one of 50 to enough.
        if (row && row->type == static_cast<int32_t>(type))
        {
            (!IsPiece(*row) ? weapons : weapon->count < row->composeNeedNum ? tooFew : enough).push_back(weapon);
        }
    }
    // Only these two groups are ranked; tooFew keeps the order of the bag.
    SortByGreatest(enough, RankOf);
    SortByGreatest(weapons, RankOf);

    Weapons all;
    if (const Row row = RowOf(Carried()); row && row->type == static_cast<int32_t>(type))
    {
        all.push_back(Carried());
    }
    for (const Weapons& group : {enough, weapons, tooFew})
    {
        all.insert(all.end(), group.begin(), group.end());
    }
    return all;
}

bool MagicUtil::CheckMagicGeted(int32_t modelId)
{
    // An id without a magic row is never owned, whatever the bag holds of it.
    return ItemCfgHelper::getMagicCfg(modelId) &&
           ((Carried() && Carried()->modelId == modelId) || GameData::Instance().GetItemCountByModelId(modelId) > 0);
}

std::vector<MagicUtil::TypeRow> MagicUtil::GetAllMagicType(bool selectNone)
{
    std::vector<TypeRow> types = MagicTypeCfgHelper::Instance().GetAllCfg();
    // True drops the types of which the player has nothing. A single piece is enough to keep its
    // type.
    if (selectNone)
    {
        std::unordered_set<MagicType> owned;
        for (const Weapon& weapon : InBag())
        {
            owned.insert(GetMagicTypeByModelID(weapon->modelId));
        }
        if (Carried())
        {
            owned.insert(GetMagicTypeByModelID(Carried()->modelId));
        }
        std::erase_if(types, [&](const TypeRow& type) { return !owned.contains(type->Type()); });
    }
    std::ranges::stable_sort(types, {}, [](const TypeRow& type) { return type->sortNum; });
    return types;
}

std::vector<MagicUtil::Row> MagicUtil::GetCfgMagicListByType(MagicType type)
{
    std::unordered_set<int32_t> shown;
    for (const auto& entry : MagicHandbookDisplayCfgHelper::Instance().GetAllCfg())
    {
        shown.insert(entry->id);
    }
    std::vector<Row> rows;
    for (const Row& row : ItemCfgHelper::getMagicCfg())
    {
        if (row->type == static_cast<int32_t>(type) && shown.contains(row->id))
        {
            rows.push_back(row);
        }
    }
    std::ranges::sort(rows, {}, [](const Row& row) { return row->id; });
    return rows;
}

Weapons MagicUtil::GetInheritSelectMagics(const std::string& magicId)
{
    const auto source = GameData::Instance().GetMagicByItemID(magicId);
    if (!source)
    {
        return {};
    }
    // Only lower levels qualify: for a source at level 30, a weapon at 29 is listed and one at 30
    // isn't.
    const int32_t level = MagicItemExt::GetLevel(*source);
    Weapons weapons;
    for (const Weapon& weapon : InBag())
    {
        const Row row = RowOf(weapon);
        if (!row)
        {
            GameDebug::LogError("服务器法宝数据的modelID ：" + std::to_string(weapon->modelId) + "在配置表中没有");
        }
        else if (weapon->id != magicId && !IsPiece(*row) && MagicItemExt::GetLevel(*weapon) < level)
        {
            weapons.push_back(weapon);
        }
    }
    SortByGreatest(weapons, RankOf);
    // Put in after the sorting, so that the carried weapon leads whatever its rank.
    if (Carried() && Carried()->id != magicId && MagicItemExt::GetLevel(*Carried()) < level)
    {
        weapons.insert(weapons.begin(), Carried());
    }
    return weapons;
}

Weapons MagicUtil::GetCanDressMagic()
{
    constexpr size_t MostOthers = 20;
    Weapons weapons = InBag();
    std::erase_if(weapons,
                  [](const Weapon& weapon)
                  {
                      const Row row = RowOf(weapon);
                      return !row || IsPiece(*row);
                  });
    SortByGreatest(weapons, BattleRankOf);
    // The minimum keeps resize from filling a short list with empty pointers: 25 weapons are cut
    // to 20, 3 stay 3.
    weapons.resize(std::min(weapons.size(), MostOthers));
    // Goes in even when it is none, so index 0 is always the carried weapon's place and callers
    // must test it for null.
    weapons.insert(weapons.begin(), Carried());
    return weapons;
}

std::set<std::string> MagicUtil::GetMagicIds(int32_t modelId)
{
    std::set<std::string> ids;
    for (const Weapon& weapon : GameData::Instance().GetItemDataList(modelId))
    {
        ids.insert(weapon->id);
    }
    return ids;
}

std::string MagicUtil::GetNewMagic(int32_t modelId, const std::set<std::string>& before)
{
    const std::set<std::string> now = GetMagicIds(modelId);
    // The earlier ids must be taken with GetMagicIds ahead of the change. With "a1" before and
    // "a1", "b7" now, the result is "b7"; of several new ids the first in string order wins.
    const auto added = std::ranges::find_if(now, [&](const std::string& id) { return !before.contains(id); });
    if (added == now.end())
    {
        GameDebug::LogError("获取不到初始合成法宝：" + std::to_string(modelId));
        return {};
    }
    return *added;
}
