/*
 * Keeps one list entry for each cause of a status, so a status given twice holds until both causes
 * are taken away. Queries search the list by status, removal goes by the entry's id.
 */
#include "battle/rules/RoleStatusControl.h"

#include "battle/Battle.h"
#include "battle/flow/BattleIdGenBL.h"

#include <algorithm>

RoleStatusControl::RoleStatusControl(Battle& battle)
    : m_battle(battle), m_statusList(std::make_shared<std::vector<RoleStatus>>())
{
}

RemovalAction RoleStatusControl::AddStatus(RoleStatusEnum status, std::string param)
{
    const std::string id = m_battle.ids.newStatusId("");
    m_statusList->push_back({id, status, std::move(param)});
    // The action holds the list itself, not this object, and looks for the id because positions
    // shift as other causes go. Running it twice does no harm: the second time nothing matches.
    return RemovalAction([list = m_statusList, id]
                         { std::erase_if(*list, [&](const RoleStatus& each) { return each.id == id; }); });
}

bool RoleStatusControl::IsContainStatus(RoleStatusEnum status) const
{
    return std::ranges::find(*m_statusList, status, &RoleStatus::status) != m_statusList->end();
}

std::vector<RoleStatus> RoleStatusControl::GetStatusList(RoleStatusEnum status) const
{
    std::vector<RoleStatus> found;
    std::ranges::copy_if(*m_statusList, std::back_inserter(found),
                         [&](const RoleStatus& each) { return each.status == status; });
    return found;
}
