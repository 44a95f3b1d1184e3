#pragma once

#include "battle/BattleHooks.h"

#include <cstdint>
#include <optional>
#include <string>

namespace WorldBoss
{
class CommonReqMsg;
}

/// What the battle screens of single modes ask of these modes. Filled by each of them; the screens do without, too.
struct ModeHooks
{
    static ModeHooks& Instance()
    {
        static ModeHooks hooks;
        return hooks;
    }

    struct TeamBattle
    {
        std::string hardID;
        std::string teamID;
        std::string monsterID;
        int32_t curWave = 0;
    };
    Hook<TeamBattle()> teamBattle;                    // to come from TeamBattleModulesData
    Hook<bool(const std::string& userId)> isRobot;    // a member of the team, from TBTeamItemHolder
    Hook<std::optional<int64_t>()> worldBossLife;     // as the server has it, from WBDataHolder
    Hook<void(WorldBoss::CommonReqMsg&)> addVersions; // of the world boss's records, from NetMsg_WorldBoss
};
