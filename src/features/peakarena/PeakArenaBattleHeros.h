#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

struct PeakArenaSide;
namespace battle
{
struct HurtValue;
}
namespace PeakArenaService
{
class HurtRecord;
}

/// Two teams that meet in a series, with the damage that each unit did.
struct PeakArenaTeamHeros
{
    using Hurt = std::vector<std::pair<std::string, float>>; // by the unit's id, in the order of the lineup

    int32_t m_TeamID = 0; // the enemy's
    Hurt m_SelfTeamHurt;
    Hurt m_EnemyTeamHurt;
};

/// Collects the damage of a series, which the server wants to hear at its end.
class PeakArenaBattleHeros : public PSingleton<PeakArenaBattleHeros>
{
public:
    void ClearData() { *this = {}; }
    /// The teams meet in their order, as long as both sides have one.
    void SetBattleData(const PeakArenaSide& self, const PeakArenaSide& enemy);
    /// Adds the damage of the battle that has just ended.
    void SetPeakArenaBattleHurt();
    void AddBattleHurt(const std::vector<battle::HurtValue>& hurts);
    /// Of the battles fought.
    std::vector<PeakArenaService::HurtRecord> GetBattleHurtRecord() const;

private:
    std::vector<PeakArenaTeamHeros> m_AllTeamData;
    size_t m_BattleCount = 0;
};
