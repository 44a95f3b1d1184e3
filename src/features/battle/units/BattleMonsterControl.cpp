/*
 * Turns the battle table's rows for one level into waves of monsters and hands them out in order.
 * InitData collects the rows, sorts them, builds a wave from each and corrects the battle's round
 * count. The index moves only when a caller increments it or Clean resets it.
 */
#include "battle/units/BattleMonsterControl.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "core/GameDebug.h"

#include <algorithm>

void BattleMonsterControl::InitData()
{
    const std::string level = std::to_string(CopyCfgHelper::Instance().GetMonsterCopyId(m_battle.info.CopyID));
    std::vector<std::shared_ptr<const CONFIG_battle::Battle>> rows;
    for (int32_t round = 1; round <= m_battle.info.TotalRound; ++round)
    {
        // For level 1001 and three rounds the keys are 1001_1, 1001_2 and 1001_3. A missing row is
        // skipped, and the search goes on.
        if (auto row = BattleHelper::Instance().GetCfg(level + "_" + std::to_string(round)))
        {
            rows.push_back(std::move(row));
        }
    }
    if (rows.empty())
    {
        GameDebug::LogError("[BattleMonsterMgr] create enemy error ! enemy list is empty, copyId : " + level);
    }
    // Index decides the order, not the round in the key. If rounds 1, 2 and 3 have Index 2, 1 and
    // 1, the order becomes 2, 3, 1.
    std::ranges::stable_sort(rows, {}, [](const auto& row) { return row->Index; });
    for (const auto& row : rows)
    {
        m_waves.push_back(MonstersOf(*row));
    }
    if (!rows.empty())
    {
        BattleHooks::Instance().randDropItem(m_waves);
    }
    // A wave without monsters still counts as a round.
    m_battle.info.TotalRound = static_cast<int32_t>(m_waves.size());
}

BattleMonsterControl::Wave BattleMonsterControl::GetAllMonster() const
{
    Wave all;
    for (const Wave& wave : m_waves)
    {
        all.insert(all.end(), wave.begin(), wave.end());
    }
    return all;
}

const BattleMonsterControl::Wave* BattleMonsterControl::GetCurrentMonsterTeamData() const
{
    // The pointer leads into m_waves, so it holds only until InitData or Clean changes them.
    return HasNextRound() ? &m_waves[static_cast<size_t>(m_nextBattleIndex)] : nullptr;
}

void BattleMonsterControl::Clean()
{
    m_waves.clear();
    m_nextBattleIndex = 0;
}

BattleMonsterControl::Wave BattleMonsterControl::MonstersOf(const CONFIG_battle::Battle& row)
{
    constexpr int32_t Slots = 6;
    Wave wave;
    for (int32_t slot = 1; slot <= Slots; ++slot)
    {
        const std::string field = "Enemy_" + std::to_string(slot);
        BattleMonsterData monster;
        row.GetByFieldName(field, monster.id);
        row.GetByFieldName(field + "_x", monster.xPosition);
        row.GetByFieldName(field + "_z", monster.zPosition);
        // An empty id is an unused slot and is skipped without a message; an id that the monster
        // table lacks is logged.
        if (monster.id.empty())
        {
            continue;
        }
        monster.monster = MonsterCfgMgr::GetById(monster.id);
        if (!monster.monster)
        {
            GameDebug::LogError("[BattleMonsterMgr] addBM load monster cfg error monsterId : " + monster.id);
            continue;
        }
        wave.push_back(std::move(monster));
    }
    return wave;
}
