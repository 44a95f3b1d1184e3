/*
 * Keeps the teams of both sides in maps by team number, with an index for each side that tells
 * which team is next. Getters return copies of the lists, but the roles in them are shared, so a
 * change to a role shows everywhere. The rounds end when the index reaches the count of teams, so
 * numbers should run from 0 without gaps.
 */
#include "battle/units/BattleRoleControl.h"

#include <algorithm>

using Role = BattleRoleControl::Role;
using Team = BattleRoleControl::Team;
using Teams = std::map<int32_t, Team>;

namespace
{
void Add(Teams& teams, int32_t index, Role role)
{
    // Null roles are dropped here, so the searches below can read each entry without a check.
    if (role)
    {
        teams[index].push_back(std::move(role));
    }
}

void Clear(Teams& teams, int32_t index)
{
    if (const auto found = teams.find(index); found != teams.end())
    {
        // The emptied team stays in the map, so the count that ends the rounds doesn't change.
        found->second.clear();
    }
}

Team At(const Teams& teams, int32_t index)
{
    const auto found = teams.find(index);
    // An unknown number gives an empty team and adds nothing to the map.
    return found == teams.end() ? Team() : found->second;
}

Team All(const Teams& teams)
{
    Team all;
    // The map goes by rising team number, so a search over all teams finds the lowest team's match
    // first.
    for (const auto& [index, team] : teams)
    {
        all.insert(all.end(), team.begin(), team.end());
    }
    return all;
}

template <class Condition>
Role First(const Team& team, Condition condition)
{
    const auto found = std::ranges::find_if(team, condition);
    return found == team.end() ? nullptr : *found;
}
} // namespace

void BattleRoleControl::AddRoleDataToOurTeam(int32_t team, Role role)
{
    Add(m_ourTeams, team, std::move(role));
}

void BattleRoleControl::AddRoleDataToEnemyTeam(int32_t team, Role role)
{
    Add(m_enemyTeams, team, std::move(role));
}

void BattleRoleControl::ClearOurTeamRoleDataWithIndex(int32_t team)
{
    Clear(m_ourTeams, team);
}

void BattleRoleControl::ClearEnemyTeamRoleDataWithIndex(int32_t team)
{
    Clear(m_enemyTeams, team);
}

Team BattleRoleControl::GetTeamRoleDataFromOur() const
{
    return At(m_ourTeams, m_ourTeamIndex);
}

Team BattleRoleControl::GetTeamRoleDataFromEnemy() const
{
    return At(m_enemyTeams, m_enemyTeamIndex);
}

Team BattleRoleControl::GetOurTeamRoleDataWithIndex(int32_t team) const
{
    return At(m_ourTeams, team);
}

Team BattleRoleControl::GetOurTeamAllRoleData() const
{
    return All(m_ourTeams);
}

Team BattleRoleControl::GetEnemyTeamAllRoleData() const
{
    return All(m_enemyTeams);
}

Role BattleRoleControl::GetMainPlayerByOurTeam() const
{
    // The index already points to the next team: at 1 this searches team 0. At 0 it asks for team
    // -1 and normally finds nobody.
    return First(At(m_ourTeams, m_ourTeamIndex - 1), [](const Role& role) { return role->IsMainPlayer; });
}

Role BattleRoleControl::GetOurTeamRoleDataWithTemplateId(const std::string& id) const
{
    // The text may stand anywhere in the id, so 12 also matches 3120.
    return First(GetOurTeamAllRoleData(),
                 [&](const Role& role) { return role->TemplateID.find(id) != std::string::npos; });
}

void BattleRoleControl::Clean()
{
    *this = {};
}
