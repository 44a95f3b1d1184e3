#pragma once

#include "battle/units/BattleRoleData.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

/// Who fights, before there are units: the teams of both sides, which come one after the other.
class BattleRoleControl
{
public:
    using Role = std::shared_ptr<BattleRoleData>;
    using Team = std::vector<Role>;

    void AddRoleDataToOurTeam(int32_t team, Role role);
    void AddRoleDataToEnemyTeam(int32_t team, Role role);
    void ClearOurTeamRoleDataWithIndex(int32_t team);
    void ClearEnemyTeamRoleDataWithIndex(int32_t team);

    /// The team that comes next; empty when there is none.
    Team GetTeamRoleDataFromOur() const;
    Team GetTeamRoleDataFromEnemy() const;
    Team GetOurTeamRoleDataWithIndex(int32_t team) const;
    Team GetOurTeamAllRoleData() const;
    Team GetEnemyTeamAllRoleData() const;

    /// Of the team that came last; or none.
    Role GetMainPlayerByOurTeam() const;
    /// The first whose template id has this text in it; or none.
    Role GetOurTeamRoleDataWithTemplateId(const std::string& id) const;

    bool HasNextRoundByOurTeam() const { return m_ourTeamIndex < static_cast<int32_t>(m_ourTeams.size()); }
    bool HasNextRoundByEnemyTeam() const { return m_enemyTeamIndex < static_cast<int32_t>(m_enemyTeams.size()); }
    void IncrementOurTeamIndex() { ++m_ourTeamIndex; }
    void IncrementEnenyTeamIndex() { ++m_enemyTeamIndex; }
    int32_t GetOurTeamIndex() const { return m_ourTeamIndex; }
    int32_t GetEnemyTeamIndex() const { return m_enemyTeamIndex; }
    void Clean();

private:
    std::map<int32_t, Team> m_ourTeams;
    std::map<int32_t, Team> m_enemyTeams;
    int32_t m_ourTeamIndex = 0;
    int32_t m_enemyTeamIndex = 0;
};
