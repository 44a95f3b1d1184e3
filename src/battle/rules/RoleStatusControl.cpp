/*
 * Keeps a battle's role statuses. AddStatus puts nothing in the list, so the check is false and
 * the query returns an empty vector.
 */
#include "battle/rules/RoleStatusControl.h"

// The list starts as an empty vector rather than a null pointer.
RoleStatusControl::RoleStatusControl(Battle& battle)
    : m_battle(battle), m_statusList(std::make_shared<std::vector<RoleStatus>>())
{
}

RemovalAction RoleStatusControl::AddStatus(RoleStatusEnum, std::string)
{
    return {};
}

bool RoleStatusControl::IsContainStatus(RoleStatusEnum) const
{
    return {};
}

std::vector<RoleStatus> RoleStatusControl::GetStatusList(RoleStatusEnum) const
{
    return {};
}
