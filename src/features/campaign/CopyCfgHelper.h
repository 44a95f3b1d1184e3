#pragma once

#include "campaign/CopyCfg.h"
#include "playerdata/TagItemInfo.h"
#include "tables/TableText.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

struct BaseItemCfg;

/// What can drop in a level, as its details show it.
struct ItemShowCfg
{
    int32_t id = 0;    // the level's
    std::string item1; // "801001~2"
    std::string item2;
    std::string item3;
    std::string item4;
    std::string item5;
    std::string firstDrop; // "801001_2|802001_1", for the first win

    // Item and count of each; a count may be missing.
    using Drops = std::vector<std::vector<std::string>>;
    Drops list;
    Drops firstDropList;
};
RECORD_FIELDS(ItemShowCfg, id, item1, item2, item3, item4, item5, firstDrop)

/// The enemies of a level, as its details show them.
struct EnemyCfg
{
    int32_t id = 0;
    int32_t copyID = 0;
    std::string enemy1; // ids of monsters
    std::string enemy2;
    std::string enemy3;
    std::string enemy4;
    std::string enemy5;
    int32_t bossIndex = 0; // from 1; 0 for none

    std::vector<std::string> list; // those that there are
};
RECORD_FIELDS(EnemyCfg, id, copyID, enemy1, enemy2, enemy3, enemy4, enemy5, bossIndex)

/// An item as drop and reward widgets show it.
struct ItemVo
{
    std::shared_ptr<const BaseItemCfg> itemCfg;
    TagItemInfo itemInfo;
};

/// The levels, with what can drop in them and whom they are fought against.
class CopyCfgHelper
{
public:
    static CopyCfgHelper& Instance() { return TableText::Made<CopyCfgHelper>(); }

    static constexpr int32_t MOVIE = 110000; // the prologue's battle
    static constexpr int32_t ARENA = 190001;
    static constexpr int32_t TOWER = 190002;
    static constexpr int32_t PEAK_ARENA = 190003;
    static constexpr int32_t SECRET_ARENA = 190004;
    static constexpr int32_t WARFARE = 1;

    CopyCfgHelper();
    /// Reads the files anew.
    void ReLoad();

    /// None, and a box that says so, for an unknown level.
    std::shared_ptr<const CopyCfg> GetCopyCfg(int32_t levelId) const;
    /// Those that there are from the first id to the last, in their order.
    std::vector<std::shared_ptr<const CopyCfg>> GetCopyCfgs(int32_t firstId, int32_t lastId) const;

    const ItemShowCfg::Drops& GetCopyItems(int32_t levelId, bool isFirstDrop) const;
    std::vector<ItemVo> GetCopyItemVoList(int32_t levelId, bool isFirstDrop) const;
    std::vector<ItemVo> GetCopyItemVo(int32_t levelId) const { return GetCopyItemVoList(levelId, false); }
    std::vector<ItemVo> GetCopyFisrtDropItemVo(int32_t levelId) const { return GetCopyItemVoList(levelId, true); }
    bool IfCanGainEquip(int32_t levelId, int32_t itemId) const;

    /// The level whose enemies stand in this one: until the first win it may be another.
    int32_t GetMonsterCopyId(int32_t levelId) const;
    std::vector<std::string> GetCopyEnemys(int32_t levelId) const;
    std::shared_ptr<const EnemyCfg> GetEnemyCfg(int32_t levelId) const;

    std::vector<int32_t> getWarfareCopyIDByTypeID() const;
    /// 110203 is the third of chapter 2.
    static void GetCopyChapterAndOrder(int32_t levelId, int32_t& chapter, int32_t& order);

private:
    std::map<int32_t, std::shared_ptr<const CopyCfg>> dicCopy;
    std::map<int32_t, std::shared_ptr<const ItemShowCfg>> dicItemShow;
    std::map<int32_t, std::shared_ptr<const EnemyCfg>> dicEnemy;
};
