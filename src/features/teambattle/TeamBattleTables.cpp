/*
 * Loads the team battle's tables from the paths in ConfigMgr and answers what takes more than a
 * plain lookup: a monster group's waves, a day's challenges and the price of a purchase. The cost
 * helper takes the daily allowance from TeamBattleTeamCfgHelper and the item's name from
 * ItemCfgHelper. Rows that are missing are logged and lead to a null, an empty optional or a
 * smaller count, so callers must check.
 */
#include "teambattle/TeamBattleTables.h"

#include "core/GameDebug.h"
#include "playerdata/RewardText.h"
#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfgHelper.h"

#include <algorithm>

void TeamBattleTeamCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_TeamBattleTeamCfg);
}

void TBMonsterCombinationCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_TeamBattleMonsterCombinationCfg);
}

void TeamBattleCostCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_TeamBattleCostCfg);
}

void TeamStoreCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_TeamBattleStoreCfg);
}

// --- monsters

int32_t TBMonsterCombinationCfgHelper::GetTotalWave(std::string_view monsterId) const
{
    // The rows of a group share this id and differ by wave, so counting them counts the waves.
    return static_cast<int32_t>(
        std::ranges::count_if(GetAllCfg(), [&](const Pointer& row) { return row->id == monsterId; }));
}

TBMonsterCombinationCfgHelper::Pointer
TBMonsterCombinationCfgHelper::GetCfgByMonsterID(std::string_view monsterId) const
{
    for (const Pointer& row : GetAllCfg())
    {
        if (row->id == monsterId)
        {
            return row;
        }
    }
    GameDebug::Log(fmt::format("不存在怪物id为{}的数据，，。", monsterId));
    return nullptr;
}

// --- challenges

int32_t TeamBattleCostCfgHelper::GetTotalChallengeTimes(const std::string& hardId, int32_t buyTimes,
                                                        int32_t* times) const
{
    int32_t all = 0;
    // Two purchases for difficulty "3" read the rows "3_1" and "3_2"; with 0 purchases the loop
    // doesn't run.
    for (int32_t purchase = 1; purchase <= buyTimes; ++purchase)
    {
        const std::string key = fmt::format("{}_{}", hardId, purchase);
        if (const Pointer row = GetCfg(key))
        {
            all += row->numbers;
        }
        else
        {
            // A missing row adds nothing, but the purchases after it still count.
            GameDebug::Log("no such purchase:", key);
        }
    }
    const auto difficulty = TeamBattleTeamCfgHelper::Instance().GetCfg(hardId);
    if (!difficulty)
    {
        GameDebug::Log(fmt::format("TeamBattleTeamCfg中不存在难度id为{}的配置。。", hardId));
    }
    // With 2 usual challenges and two purchases of 1 each, the result is 4, while *times gets 2.
    const int32_t usual = difficulty ? difficulty->times : 0;
    if (times)
    {
        *times = usual;
    }
    return all + usual;
}

std::optional<TeamBattleCostCfgHelper::Price> TeamBattleCostCfgHelper::GetCostInfo(const std::string& hardId,
                                                                                   int32_t purchase) const
{
    const std::string key = fmt::format("{}_{}", hardId, purchase);
    const Pointer row = GetCfg(key);
    if (!row)
    {
        GameDebug::Log(fmt::format("TeamBattleCost不存在id 为{}的配置，，", key));
        return std::nullopt;
    }
    const std::vector<TagItemInfo> costs = ParseRewards(row->cost, ';', '_');
    // Just the first item makes the price: "2_50" is item 2, 50 times. An empty list must not
    // reach front().
    const auto itemRow = costs.empty() ? nullptr : ItemCfgHelper::GetConfig(costs.front().itemID);
    if (!itemRow)
    {
        GameDebug::Log("no price:", row->cost);
        return std::nullopt;
    }
    return Price{costs.front(), itemRow->name};
}
