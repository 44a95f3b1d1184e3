/*
 * Works out which items a player can get again and again and from what level on, and checks the
 * tables against that. The fixture's constructor fills one map by item from stores, drops and
 * daily tasks, and then adds what can be made of those goods. One test asks that what is needed
 * has a source in time, another compares the map with the list of sources that the tables keep
 * themselves. The last test leaves the map alone and follows weapons, heroes, equipment and
 * spirits through their levels, looking up the row of each step.
 */
#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfg.h"
#include "campaign/CopyCfgHelper.h"
#include "equipment/fix/FixEquipTables.h"
#include "growth/spirits/SpriteAttachTables.h"
#include "items/ItemGainCfg.h"
#include "localserver/Tables.h"
#include "magic/MagicUtil.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "shop/store/StoreTables.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "tables/battle/BattleTables.h"
#include "tables/items/ItemCfg.h"
#include "tables/openLevelLimit/OpenLevelTables.h"
#include "tables/pve/PveTables.h"
#include "tables/role/LevelCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/SkillCfg.h"
#include "tables/skillCfg/SkillFeeCfg.h"
#include "tables/store/WakenLotteryTables.h"
#include "teambattle/TeamBattleTables.h"
#include "util/Numbers.h"
#include "welfare/tasks/DailyActivityCfg.h"

#include <algorithm>
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <map>
#include <set>

// Each table can be right by itself and still leave a player standing. These tests go his ways to the end: whatever a
// step takes can be had, and each step has its row.

namespace
{

/// What gives an item again and again: gifts that come once carry nobody to the end.
struct Sources
{
    std::set<std::string> levels; // of the campaign
    std::set<std::string> trials;
    std::set<std::string> stores;
    bool isInTeamStore = false;
    // INT32_MAX stands for an item that no store, drop or task gives directly, such as one known
    // only from a recipe. It fails any comparison with a level at which the item is needed.
    int32_t openFrom = INT32_MAX; // the player's level
};

// GoogleTest makes a new object for each test, so the empty entries that tests add to the map by
// looking up items with operator[] don't reach the next test.
class Supplies : public testing::Test
{
protected:
    Supplies()
    {
        AddStores();
        AddDrops();
        for (const auto& task : Rows<DailyActivityCfg>(paths.m_DailyActivityCfg))
        {
            // A reward reads like "5:100;7:2", item before count. The count doesn't matter here,
            // as one source is enough.
            for (const auto& [item, count] : ParserExtesion::ParsePairIntList(task->reward, ';', ':'))
            {
                Add(item, ParseInt(task->startCondition));
            }
        }
        // Must come last, because a recipe counts only if its materials are in the map already.
        AddRecipes();
    }

    template <class Row>
    TableRows<Row> Rows(const std::string& path)
    {
        return tables.Get<Row>(path);
    }
    // The feature must have a row, as the result of the lookup is used at once.
    int32_t LevelThatOpens(eOpenLevelType feature)
    {
        return tables.Get<CONFIG_openLevelLimit::openLevelLimit>().Find(feature)->minLevel;
    }

    const ConfigMgr& paths = ConfigMgr::Instance();
    localserver::Tables tables;
    std::map<int32_t, Sources> sources; // by item

private:
    // Keeps the lowest level: an item added from level 30 and later from level 12 is open from 12.
    // The entry is returned so that the caller can note which kind of source it was.
    Sources& Add(int32_t item, int32_t openFrom)
    {
        Sources& all = sources[item];
        all.openFrom = std::min(all.openFrom, openFrom);
        return all;
    }

    void AddStores()
    {
        for (const auto& store : Rows<StoreCfg>(paths.m_StoreCfg))
        {
            // Notes the type of the store and not its id, so two stores of one type are one
            // source. The shop column of the item's row is compared with these types.
            const auto addItem = [&](int32_t item)
            { Add(item, store->levelLimit).stores.insert(std::to_string(static_cast<int32_t>(store->type))); };
            for (const auto& goods : Rows<CommodityCfg>(paths.m_CommodityCfg))
            {
                if (goods->storeId == store->id)
                {
                    addItem(goods->goodsId);
                }
            }
            // This type of store also gives what is in the lottery's pool, besides its goods from
            // the common table.
            if (store->type == eStoreType::Waken)
            {
                for (const auto& reward : tables.Get<CONFIG_store::WakenLotteryRewardPoolCfg>())
                {
                    addItem(reward->rewardItemId);
                }
            }
        }
        // The team store gets a flag instead of a name among the stores, because the list of
        // sources mentions it by a phrase in another column.
        for (const auto& goods : Rows<TeamStoreCfg>(paths.m_TeamBattleStoreCfg))
        {
            Add(goods->goodsId, LevelThatOpens(eOpenLevelType::TEAM_BATTLE)).isInTeamStore = true;
        }
    }

    static std::vector<int32_t> DropsOf(const ItemShowCfg& level)
    {
        std::vector<int32_t> items;
        for (const std::string& drop : {level.item1, level.item2, level.item3, level.item4, level.item5})
        {
            if (!drop.empty())
            {
                // The id stands before the first '~': "5001~3" gives 5001.
                items.push_back(ParseInt(SplitCell(drop, '~').front()));
            }
        }
        return items;
    }

    void AddDrops()
    {
        const auto drops = Rows<ItemShowCfg>(paths.m_ItemShowCfg);
        for (const auto& level : drops)
        {
            // A row of drops must have a campaign row with the same id. Drops of levels that are
            // neither normal nor elite are left out, so they don't count as sources.
            const int32_t type = Rows<CopyCfg>(paths.m_CopyCfg).Find(level->id)->levelType;
            const bool isElite = type == CopyType::COPY_TYPE_ELITE;
            if (isElite || type == CopyType::COPY_TYPE_NORMAL)
            {
                for (const int32_t item : DropsOf(*level))
                {
                    Add(item, LevelThatOpens(isElite ? eOpenLevelType::ELITE_COPY : eOpenLevelType::NORMAL_COPY))
                        .levels.insert(std::to_string(level->id));
                }
            }
        }
        for (const auto& trial : tables.Get<CONFIG_pve::copyInfo>())
        {
            std::set<int32_t> known; // from easier difficulties
            int32_t difficulty = 0;
            for (const std::string_view id : SplitCell(trial->degreeID, ','))
            {
                const auto row = tables.Get<CONFIG_pve::copyLevel>().Find(id);
                // Counts each id in the list, also one that brings no new item, so the number is
                // the place of the difficulty, starting from 1.
                ++difficulty;
                for (const int32_t item : DropsOf(*drops.Find(row->levelID)))
                {
                    // An item is noted at the first difficulty that drops it and with that one's
                    // level. If the second difficulty of trial 7, of type 2, is the first to drop
                    // an item, the entry is "2_2_7".
                    if (known.insert(item).second)
                    {
                        Add(item, row->openLv)
                            .trials.insert(fmt::format("{}_{}_{}", trial->type, difficulty, trial->id));
                    }
                }
            }
        }
    }

    /// What is made of goods that can be had, and then what is made of that.
    void AddRecipes()
    {
        // Repeats until a round adds nothing. If B is made of A and its row stands before that of
        // A, the first round finds A, the second B, and the third ends the loop. It does end,
        // since entries are only added and the tables name a limited number of items.
        for (size_t before = 0; before < sources.size();)
        {
            before = sources.size();
            for (const auto& recipe : Rows<ComposeCfg>(paths.m_EquipComposeCfg))
            {
                // A mate2Id of 0 means that the recipe takes a single material.
                if (sources.contains(recipe->mate1Id) && (recipe->mate2Id == 0 || sources.contains(recipe->mate2Id)))
                {
                    // operator[] alone creates the entry: the item now counts as available, but
                    // without a place or a level. An entry that exists stays as it is.
                    sources[recipe->id];
                }
            }
            for (const auto& weapon : Rows<MagicCfg>(paths.m_MagicCfg))
            {
                if (sources.contains(weapon->id) && !weapon->upMagic.empty())
                {
                    sources[ParseInt(weapon->upMagic)];
                }
            }
        }
    }
};

} // namespace

TEST_F(Supplies, WhateverAStepTakesCanBeHad)
{
    constexpr int32_t LastCurrency = 14; // up to it fights and guilds pay them
    const std::set<int32_t> guildGoods{806002, 806003, 806004};
    for (const std::string& path : {paths.m_ConsumeCfg, paths.m_HeroEquipCfg, paths.m_MagicCfg, paths.m_PieceCfg,
                                    paths.m_GemCfg, paths.m_SoulStoneCfg, paths.m_SpecialItemCfg})
    {
        // The tables have row types of their own, but id and name are enough here, so one loop
        // reads them all as BaseItemCfg.
        for (const auto& item : Rows<BaseItemCfg>(path))
        {
            EXPECT_TRUE(sources.contains(item->id) || item->id <= LastCurrency || guildGoods.contains(item->id))
                << item->name << " (" << item->id << ") comes from nowhere";
        }
    }

    std::map<int32_t, int32_t> neededFrom; // what own equipment grows by, and the player's level
    const auto add = [&neededFrom](int32_t level, const std::string& materials)
    {
        for (const auto& [item, count] : ParserExtesion::ParsePairIntList(materials, ';', ':'))
        {
            // try_emplace leaves an earlier level in place, and the next line lowers it if need
            // be: an item needed at 40 and then at 25 ends with 25.
            int32_t& earliest = neededFrom.try_emplace(item, level).first->second;
            earliest = std::min(earliest, level);
        }
    };
    for (const std::string& path : {paths.m_FixNormEquipQualityCfg, paths.m_FixExpEquipQualityCfg})
    {
        for (const auto& quality : Rows<FixEquipQualityCfg>(path))
        {
            add(quality->levelNeed, quality->itemsNeedStr);
        }
    }
    for (const std::string& path : {paths.m_FixNormEquipStarCfg, paths.m_FixExpEquipStarCfg})
    {
        for (const auto& star : Rows<FixEquipStarCfg>(path))
        {
            // The rows of stars are entered without a level of their own, so the level that opens
            // awakening stands for all of them.
            add(LevelThatOpens(eOpenLevelType::FIX_EQUIP_AWAKEN), star->itemsNeedStr);
        }
    }
    for (const auto& [item, level] : neededFrom)
    {
        // A material without a source gets a new entry here with INT32_MAX, and therefore fails
        // too.
        EXPECT_LE(sources[item].openFrom, level) << tables.Item(item)->name << " comes after equipment needs it";
    }
}

TEST_F(Supplies, ListsOfSourcesAreTrue)
{
    const auto rows = Rows<ItemGainCfg>(paths.m_ItemGain);
    // Sets make the order within a cell irrelevant. An empty cell is handled apart, so that it
    // gives no entries rather than one empty text.
    const auto entries = [](const std::string& cell)
    {
        const auto parts = SplitCell(cell, ',');
        return cell.empty() ? std::set<std::string>() : std::set<std::string>(parts.begin(), parts.end());
    };
    for (const auto& [item, known] : sources)
    {
        EXPECT_TRUE(rows.Find(item)) << item << " has sources, but no row";
    }
    for (const auto& row : rows)
    {
        SCOPED_TRACE(tables.Item(row->itemId)->name);
        // An item that has a row but no source gets an empty entry, so its cells must be empty as
        // well. Together with the loop above this checks both directions.
        const Sources& known = sources[row->itemId];
        EXPECT_EQ(entries(row->levelIds), known.levels);
        EXPECT_EQ(entries(row->trial), known.trials);
        EXPECT_EQ(entries(row->shop), known.stores);
        EXPECT_EQ(entries(row->unlink).contains("组队战商店"), known.isInTeamStore);
    }
}

TEST_F(Supplies, EveryStepHasItsRow)
{
    // Reports a missing row without ending the test, so that one run shows all gaps of a table.
    const auto need = [](const auto& rows, const std::string& key, const std::string& whose)
    { EXPECT_TRUE(rows.Find(key)) << whose << " has no row " << key; };
    const auto skills = Rows<SkillCfg>("Assets/Config/skillCfg/SkillCfg.csv");

    const auto summons = Rows<CONFIG_battle::Summon>("Assets/Config/battle/summon.csv");
    for (const auto& weapon : Rows<MagicCfg>(paths.m_MagicCfg))
    {
        if (MagicUtil::IsPiece(*weapon))
        {
            continue;
        }
        const auto effect = tables.Get<CONFIG_battle::magicCfg>().Find(weapon->skillId);
        // Ends the test, since the effect is dereferenced below.
        ASSERT_TRUE(effect) << weapon->name << " does nothing in a fight";
        for (const auto& step : Rows<MagicExpCfg>(paths.m_MagicWeaponCfg))
        {
            // Rows of skills are keyed by skill and level, such as "5001_3", and must reach as far
            // as the weapon's own levels.
            need(skills, fmt::format("{}_{}", weapon->skillId, step->level), weapon->name);
            for (const std::string_view passive : SplitCell(weapon->skillId_passive, ','))
            {
                need(skills, fmt::format("{}_{}", passive, step->level), weapon->name);
            }
            if (!effect->summonId.empty())
            {
                need(summons, fmt::format("{}_{}", effect->summonId, step->level), weapon->name);
            }
        }
    }

    for (const auto& role : tables.Get<CONFIG_role::RoleCfg>())
    {
        int32_t order = 0;
        // The id is a copy, because the walk below overwrites it.
        for (std::string id : {role->skillId01, role->skillId02, role->skillId03, role->skillId04, role->skillId05})
        {
            // Follows a skill from level to level until a row names no next one. If the next row
            // is missing, need reports it and the lookup in the loop's header ends the walk. The
            // chain must not lead back to itself, or the walk would not end.
            for (auto skill = skills.Find(id); skill && !skill->nextSillId.empty(); skill = skills.Find(id))
            {
                id = skill->nextSillId;
                need(skills, id, role->name);
                // skill is still the row before the step, so the fee is looked up by the level
                // that the hero leaves: "0_2_5" is for the third skill at level 5.
                need(tables.Get<CONFIG_skillCfg::SkillFeeCfg>(), fmt::format("0_{}_{}", order, skill->level), id);
            }
            // Rises for an empty column too, so that it stays the number of the column, from 0 to
            // 4.
            ++order;
        }
    }

    for (const auto& piece : Rows<FixEquipCfg>(paths.m_FixEquipCfg))
    {
        const bool isNormal = piece->fixEquipType == FixEquipType::Normal;
        const auto levels =
            Rows<FixEquipLevelCfg>(isNormal ? paths.m_FixNormEquipLevelCfg : paths.m_FixExpEquipLevelCfg);
        // Equipment needs a row for each level in the table of the player's levels.
        for (const auto& level : Rows<LevelCfg>(paths.m_LevelCfg))
        {
            need(levels, FixEquipPlans::KeyOf(piece->levelPlanId, level->level), piece->name);
        }
    }
    for (const auto& spirit : Rows<SpriteAttachCfg>(paths.m_SpriteAttachCfg))
    {
        for (const auto& step : Rows<SpriteAttachLevelCost>(paths.m_SpriteAttachLevelCostCfg))
        {
            // The steps of all cost plans share one table. The cost plan tells how many steps a
            // spirit has, while the attributes are looked up by its other plan, levelPlanId.
            if (step->planId == spirit->levelCostPlanId)
            {
                need(Rows<SpriteAttachAttrCfg>(paths.m_SpriteAttachAttrCfg),
                     fmt::format("{}_{}", spirit->levelPlanId, step->level), spirit->name);
            }
        }
    }
}
