/*
 * Answers questions about the tables of the draw for featured heroes. Costs and the free draw's
 * waiting time come from the plan rows, whichever activity is running, while chests and ranking
 * rows are filtered by the activity they belong to.
 */
#include "activity/limithero/ActivityLimitHeroCfg.h"

#include "util/StringUtils.h"

#include <algorithm>
#include <iterator>

namespace
{

/// An empty plan where the table lacks it.
ActivityLimitGamblePlanCfg PlanOf(const char* draws)
{
    const auto plan = ActivityLimitGamblePlanCfgHelper::Instance().GetCfg(draws);
    // With no row, the costs and the waiting time all come out as 0.
    return plan ? *plan : ActivityLimitGamblePlanCfg();
}

template <class Row>
std::vector<Row> BelongingTo(std::string_view activity, std::vector<Row> rows)
{
    // The rows came in by value, so this thins out a copy and keeps the order of the rest.
    std::erase_if(rows, [activity](const Row& row) { return row->parentid != activity; });
    return rows;
}

} // namespace

std::vector<std::string> ActivityLimitHeroCfg::ShowHeroes() const
{
    return StringUtils::Split(showHeroes, ',');
}

int32_t ActivityLimitHeroCfg::Singlecost()
{
    return PlanOf("1").moneyNum;
}

int32_t ActivityLimitHeroCfg::Tencost()
{
    return PlanOf("2").moneyNum;
}

int32_t ActivityLimitHeroCfg::Freecd()
{
    return PlanOf("1").recoverTime;
}

std::vector<ActivityLimitHeroBoxCfgHelper::Pointer>
ActivityLimitHeroBoxCfgHelper::GetBoxCfgsByParentId(std::string_view parentId) const
{
    return BelongingTo(parentId, GetAllCfg());
}

std::vector<int32_t> ActivityLimitHeroBoxCfgHelper::GetScores(std::string_view parentId) const
{
    std::vector<int32_t> scores;
    // One score for each chest, at the same index as in GetBoxCfgsByParentId.
    std::ranges::transform(GetBoxCfgsByParentId(parentId), std::back_inserter(scores),
                           [](const Pointer& chest) { return chest->integral; });
    return scores;
}

std::vector<ActivityLimitHeroRankCfgHelper::Pointer>
ActivityLimitHeroRankCfgHelper::GetRankCfgsByParentId(std::string_view parentId) const
{
    return BelongingTo(parentId, GetAllCfg());
}
