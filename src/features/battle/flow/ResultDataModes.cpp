/*
 * Keeps the gold account of the fortune level. Dead enemies show their drops, AddDropItemData
 * books gains and losses, and FinishBattle turns the balance into an item, a share of the level's
 * maximum and a grade. FinishBattle should run once, after the last booking, because it appends to
 * the item list, adds to totalHurt and unloads the tables.
 */
#include "battle/flow/ResultDataModes.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "tables/CellParsers.h"
#include "tables/battle/BattleTables.h"
#include "tables/copy/FortuneResult.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

namespace
{

/// The picture of the first band of percents that holds this one; bands are "from|to|number of the picture", without an
/// upper bound where that is below 0.
std::string GradeOf(const FortuneResult& row, int32_t percent)
{
    const auto images = SplitCell(row.image, '|');
    const auto bands = SplitCell(row.percent, '|');
    // Three cells make a band, and an incomplete one at the end is ignored. With "0|49|1|50|-1|2"
    // and 70 percent, the first band fails on 70 > 49 and the second has no upper bound, so the
    // result is picture 2, at index 1.
    for (size_t i = 0; i + 2 < bands.size(); i += 3)
    {
        const int32_t highest = ParseInt(bands[i + 1]);
        if (percent < ParseInt(bands[i]) || (highest >= 0 && percent > highest))
        {
            continue;
        }
        const int32_t number = ParseInt(bands[i + 2]);
        const bool isThere = number > 0 && number <= static_cast<int32_t>(images.size());
        return isThere ? std::string(images[number - 1]) : std::string();
    }
    return {};
}

} // namespace

FortuneResultData::FortuneResultData(Battle& battle) : m_battle(battle)
{
    battle.events.Register(BattleEvent::MEMBER_DEAD,
                           [this](const ScriptValue& unit)
                           {
                               Character* dead = unit.As<engine::Ref<Character>>().Get();
                               if (dead && dead->m_playerCamp == ePlayerCamp::Enemy)
                               {
                                   // The comparison adds 1 or 0; the drop follows for any enemy.
                                   killMonsterCount += dead->m_playerType == ePlayerType::SUMMON_ANIMAL;
                                   DropFrom(*dead);
                               }
                           });
}

void FortuneResultData::DropFrom(Character& enemy)
{
    const auto row = CONFIG_battle::FortuneDrop::GetByKey(fmt::format("{}_{}", enemy.ModelId, enemy.Force().level));
    if (row)
    {
        BattleHooks::Instance().dropText(enemy, row->drop);
    }
}

IResultData::Change FortuneResultData::AddDropItemData(int32_t item, float share)
{
    // The share is of the gold held now, and its sign decides: -0.25 of 200 is booked as a loss of
    // 50.
    return AddDropItemData(item, ToInt(static_cast<float>(gainGoldCount) * share));
}

IResultData::Change FortuneResultData::AddDropItemData(int32_t item, int32_t count)
{
    id = item;
    if (count >= 0)
    {
        gainGoldCount += count;
        return {gainGoldCount, count};
    }
    // A loss stops at an empty purse and is returned as a positive number: from 30 gold, -50 takes
    // 30 and -10 takes 10.
    const int32_t loss = gainGoldCount + count < 1 ? gainGoldCount : -count;
    deductGoldCount += loss;
    gainGoldCount -= loss;
    return {gainGoldCount, loss};
}

void FortuneResultData::FinishBattle()
{
    const auto row = FortuneResult::GetByKey(std::to_string(m_battle.info.CopyID));
    if (!row)
    {
        return;
    }
    m_battle.info.m_ItemList.push_back({.itemID = id, .itemNum = gainGoldCount});
    for (const battle::HurtValue& record : m_battle.statistics.ListHurtValue())
    {
        totalHurt += record.m_Camp == ePlayerCamp::Me ? ToInt(record.value) : 0;
    }
    // Guards the division; without a maximum the share stays 0 and the grade empty. With 300 gold
    // of 400 the share is 0.75, graded as 75 percent.
    if (row->max > 0)
    {
        gainGoldPercent = std::min(static_cast<float>(gainGoldCount) / static_cast<float>(row->max), 1.0f);
        gradeImage = GradeOf(*row, ToInt(gainGoldPercent * 100));
    }
    FortuneResult::UnLoad();
    CONFIG_battle::FortuneDrop::UnLoad();
}
