/*
 * Keeps the tables of levels, drops and enemies in maps keyed by level id and answers lookups from
 * them. ReLoad, which the constructor runs, fills the maps and splits the packed text cells once,
 * so that the getters find finished lists. Enemy lookups first go through GetMonsterCopyId, which
 * may lead to another level depending on the player's record. Rows are handed out as shared
 * pointers, so one that a caller holds outlives a reload.
 */
#include "campaign/CopyCfgHelper.h"

#include "campaign/CopyDataMgr.h"
#include "tables/CfgCsvHelper.h"
#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

namespace
{

template <class Row>
std::shared_ptr<const Row> Find(const std::map<int32_t, std::shared_ptr<const Row>>& rows, int32_t id)
{
    const auto found = rows.find(id);
    return found == rows.end() ? nullptr : found->second;
}

// A cell with "0" stands for no item, just as an empty one does.
bool IsNothing(const std::string& item)
{
    return item.empty() || item == "0";
}

ItemShowCfg::Drops DropsOf(const ItemShowCfg& row)
{
    ItemShowCfg::Drops drops;
    for (const std::string* item : {&row.item1, &row.item2, &row.item3, &row.item4, &row.item5})
    {
        // "801001~2" becomes the parts "801001" and "2". Only the id is tested, so "0~5" is left
        // out as well.
        if (std::vector<std::string> parts = StringUtils::Split(*item, '~'); !IsNothing(parts[0]))
        {
            drops.push_back(std::move(parts));
        }
    }
    return drops;
}

ItemShowCfg::Drops FirstDropsOf(const ItemShowCfg& row)
{
    const std::vector<std::string> items = StringUtils::Split(row.firstDrop, '|');
    // The first entry is tested whole, before it is split at '_', so a cell that is empty or "0"
    // gives no drops.
    if (IsNothing(items[0]))
    {
        return {};
    }
    ItemShowCfg::Drops drops;
    for (const std::string& item : items)
    {
        drops.push_back(StringUtils::Split(item, '_'));
    }
    return drops;
}

std::vector<std::string> EnemiesOf(const EnemyCfg& row)
{
    std::vector<std::string> enemies{row.enemy1, row.enemy2, row.enemy3, row.enemy4, row.enemy5};
    // Gaps close up while the order stays: with only enemy1 and enemy3 filled, enemy3 becomes the
    // second in the list.
    std::erase(enemies, std::string());
    return enemies;
}

} // namespace

CopyCfgHelper::CopyCfgHelper()
{
    ReLoad();
}

void CopyCfgHelper::ReLoad()
{
    const ConfigMgr& files = ConfigMgr::Instance();
    // Clearing first drops rows that are no longer in the file. If an id occurs twice, the later
    // row wins.
    dicCopy.clear();
    for (const auto& row : CfgCsvHelper::loadList<CopyCfg>(files.m_CopyCfg))
    {
        dicCopy[row->levelID] = row;
    }
    dicItemShow.clear();
    for (const auto& row : CfgCsvHelper::loadList<ItemShowCfg>(files.m_ItemShowCfg))
    {
        const auto shown = std::make_shared<ItemShowCfg>(*row);
        shown->list = DropsOf(*row);
        shown->firstDropList = FirstDropsOf(*row);
        dicItemShow[row->id] = shown;
    }
    dicEnemy.clear();
    for (const auto& row : CfgCsvHelper::loadList<EnemyCfg>(files.m_EnemyCfg))
    {
        const auto enemies = std::make_shared<EnemyCfg>(*row);
        enemies->list = EnemiesOf(*row);
        // The key is the level and not the row's own id, since lookups come with a level id.
        dicEnemy[row->copyID] = enemies;
    }
}

std::shared_ptr<const CopyCfg> CopyCfgHelper::GetCopyCfg(int32_t levelId) const
{
    std::shared_ptr<const CopyCfg> row = Find(dicCopy, levelId);
    if (!row)
    {
        GameUtil::ConfigErrorLog("CopyCfg 无关卡ID=" + std::to_string(levelId), true);
    }
    return row;
}

std::vector<std::shared_ptr<const CopyCfg>> CopyCfgHelper::GetCopyCfgs(int32_t firstId, int32_t lastId) const
{
    std::vector<std::shared_ptr<const CopyCfg>> levels;
    // Neither end has to exist: 110201 to 110299 gives whatever levels chapter 2 has, in ascending
    // order. A range whose first id is above its last gives an empty list.
    for (auto row = dicCopy.lower_bound(firstId); row != dicCopy.end() && row->first <= lastId; ++row)
    {
        levels.push_back(row->second);
    }
    return levels;
}

const ItemShowCfg::Drops& CopyCfgHelper::GetCopyItems(int32_t levelId, bool isFirstDrop) const
{
    // The method returns a reference, so the empty list must outlive the call. A list that belongs
    // to a row lasts only as long as the row does, so copy it if it has to survive a ReLoad.
    static const ItemShowCfg::Drops none;
    const std::shared_ptr<const ItemShowCfg> row = Find(dicItemShow, levelId);
    return !row ? none : isFirstDrop ? row->firstDropList : row->list;
}

std::vector<ItemVo> CopyCfgHelper::GetCopyItemVoList(int32_t levelId, bool isFirstDrop) const
{
    std::vector<ItemVo> items;
    for (const std::vector<std::string>& drop : GetCopyItems(levelId, isFirstDrop))
    {
        // Drops whose id is not in the item table are left out, so the result can be shorter than
        // the list of drops.
        if (const std::shared_ptr<const BaseItemCfg> row = ItemCfgHelper::GetConfig(ParseInt(drop[0])))
        {
            // A drop without a count gets 0: the parts "801001" and "2" give 2, "801001" alone
            // gives 0.
            items.push_back({row, {.itemID = row->id, .itemNum = drop.size() == 2 ? ParseInt(drop[1]) : 0}});
        }
    }
    return items;
}

bool CopyCfgHelper::IfCanGainEquip(int32_t levelId, int32_t itemId) const
{
    // Looks at the regular drops only; an item that comes just with the first win does not count.
    return std::ranges::any_of(GetCopyItemVo(levelId),
                               [&](const ItemVo& item) { return item.itemInfo.itemID == itemId; });
}

int32_t CopyCfgHelper::GetMonsterCopyId(int32_t levelId) const
{
    const std::shared_ptr<const CopyCfg> row = GetCopyCfg(levelId);
    // With monsterInfo 110205 the enemies are those of 110205 while passStar is 0, and the level's
    // own from passStar 1 on. An unknown level keeps its own id, and the row is tested first so
    // that the record is not asked for then.
    const bool hasOthers =
        row && row->monsterInfo > 0 && CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(levelId)->passStar < 1;
    return hasOthers ? row->monsterInfo : levelId;
}

std::vector<std::string> CopyCfgHelper::GetCopyEnemys(int32_t levelId) const
{
    const std::shared_ptr<const EnemyCfg> row = GetEnemyCfg(levelId);
    return row ? row->list : std::vector<std::string>();
}

std::shared_ptr<const EnemyCfg> CopyCfgHelper::GetEnemyCfg(int32_t levelId) const
{
    return Find(dicEnemy, GetMonsterCopyId(levelId));
}

std::vector<int32_t> CopyCfgHelper::getWarfareCopyIDByTypeID() const
{
    std::vector<int32_t> levels;
    // No index by type exists, so this walks the whole table; the ids come out ascending because
    // the map is sorted.
    for (const auto& [id, row] : dicCopy)
    {
        if (row->levelType == CopyType::COPY_TYPE_WARFARE)
        {
            levels.push_back(id);
        }
    }
    return levels;
}

void CopyCfgHelper::GetCopyChapterAndOrder(int32_t levelId, int32_t& chapter, int32_t& order)
{
    // 110203 / 100 is 1102, and its last two digits give chapter 2; 110203 % 100 gives order 3.
    // Both parts therefore stay within 0 to 99 for the ids in use.
    chapter = levelId / 100 % 100;
    order = levelId % 100;
}
