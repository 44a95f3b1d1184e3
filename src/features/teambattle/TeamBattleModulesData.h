#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>
#include <utility>

/// The fight in progress, as the challenge screen has opened it last.
class TeamBattleModulesData : public PSingleton<TeamBattleModulesData>
{
public:
    static TeamBattleModulesData& GetCurData() { return Instance(); }
    void SetModuleBossId(std::string hardId, int32_t waveId, std::string teamId, std::string monsterId)
    {
        hardID = std::move(hardId);
        curWave = waveId;
        teamID = std::move(teamId);
        monsterID = std::move(monsterId);
    }

    const std::string& HardID() const { return hardID; }
    int32_t CurWave() const { return curWave; }
    const std::string& TeamID() const { return teamID; }
    const std::string& MonsterID() const { return monsterID; }
    /// Of its row in the monster groups' table.
    std::string WaveKey() const { return monsterID + "_" + std::to_string(curWave); }

private:
    std::string hardID;
    int32_t curWave = 0;
    std::string teamID;
    std::string monsterID;
};
