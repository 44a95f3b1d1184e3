/*
 * Loads the rows of a monster AI group, sorts them by condition type and picks the one to act on.
 * Time is added to each row's counter, the caller sets the passed flags, and GetActiveCfg chooses
 * among the flagged rows by priority and chance.
 */
#include "battle/ai/ConditionChecker.h"

#include "tables/battle/BattleTables.h"

#include <algorithm>
#include <limits>

using BattleEnums::eAICheckConditionType;

bool AICfgWraper::isInCD() const
{
    // True once the wait is over, not during it. With a cd of 5, a count of 5.0 is still false and
    // 5.1 is true. The count starts at 0, so the first use has to wait as well.
    return m_cdCount > static_cast<float>(cfg->cd);
}

ConditionChecker::ConditionChecker()
    : m_random(static_cast<uint32_t>(engine::Random::Instance().Range(0, std::numeric_limits<int32_t>::max())))
{
}

std::shared_ptr<ConditionChecker> ConditionChecker::OfGroup(int32_t groupId)
{
    auto checker = std::make_shared<ConditionChecker>();
    checker->SetCheckList(AICfgMgr::GetByGroupId(groupId));
    return checker;
}

void ConditionChecker::SetCheckList(const std::vector<AICfgWraper::Row>& rows)
{
    for (const AICfgWraper::Row& row : rows)
    {
        m_checkMap[static_cast<eAICheckConditionType>(row->checkConditionType)].emplace_back(row);
    }
}

void ConditionChecker::addCdCount(float seconds)
{
    for (auto& [type, wrapers] : m_checkMap)
    {
        for (AICfgWraper& wraper : wrapers)
        {
            wraper.addCdCount(seconds);
        }
    }
}

AICfgWraper* ConditionChecker::GetActiveCfg()
{
    std::vector<AICfgWraper*> passed;
    for (auto& [type, wrapers] : m_checkMap)
    {
        for (AICfgWraper& wraper : wrapers)
        {
            if (wraper.passed)
            {
                passed.push_back(&wraper);
            }
        }
    }
    std::ranges::stable_sort(passed, {}, [](const AICfgWraper* wraper) { return wraper->cfg->priority; });
    const int32_t luck = m_random.Range(0, 100); // one draw for all of them
    // With a draw of 40, a row of 30 percent is passed over and the next one, of 60, is taken. The
    // result points into m_checkMap, so adding rows can invalidate it.
    const auto active =
        std::ranges::find_if(passed, [&](const AICfgWraper* wraper) { return wraper->cfg->percentage > luck; });
    return active == passed.end() ? nullptr : *active;
}

namespace AICfgMgr
{

std::vector<AICfgWraper::Row> GetByGroupId(int32_t groupId)
{
    using CONFIG_battle::monsterAI;
    std::vector<AICfgWraper::Row> rows;
    for (auto& [key, row] :
         monsterAI::Get([&](const std::string&, const monsterAI& row) { return row.groupId == groupId; }))
    {
        rows.push_back(row);
    }
    return rows;
}

} // namespace AICfgMgr
