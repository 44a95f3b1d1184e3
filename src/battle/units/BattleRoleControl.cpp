/*
 * Takes role data for our team and the enemy team, filed by index, and answers queries for one
 * team or all of them. Adding stores nothing, so each query gives an empty Team or Role and
 * clearing has no effect.
 */
#include "battle/units/BattleRoleControl.h"

void BattleRoleControl::AddRoleDataToOurTeam(int32_t, Role) {}

void BattleRoleControl::AddRoleDataToEnemyTeam(int32_t, Role) {}

void BattleRoleControl::ClearOurTeamRoleDataWithIndex(int32_t) {}

void BattleRoleControl::ClearEnemyTeamRoleDataWithIndex(int32_t) {}

BattleRoleControl::Team BattleRoleControl::GetTeamRoleDataFromOur() const
{
    return {};
}

BattleRoleControl::Team BattleRoleControl::GetTeamRoleDataFromEnemy() const
{
    return {};
}

BattleRoleControl::Team BattleRoleControl::GetOurTeamRoleDataWithIndex(int32_t) const
{
    return {};
}

BattleRoleControl::Team BattleRoleControl::GetOurTeamAllRoleData() const
{
    return {};
}

BattleRoleControl::Team BattleRoleControl::GetEnemyTeamAllRoleData() const
{
    return {};
}

// An empty Role is the answer here and in the lookup by template id. Callers must test it before
// they use it.
BattleRoleControl::Role BattleRoleControl::GetMainPlayerByOurTeam() const
{
    return {};
}

BattleRoleControl::Role BattleRoleControl::GetOurTeamRoleDataWithTemplateId(const std::string&) const
{
    return {};
}

void BattleRoleControl::Clean() {}
