#pragma once

#include "battle/BattleHooks.h"

#include <cstdint>
#include <string>

/// What the team battle's screen asks of the rest of its mode, which isn't there yet.
struct TeamBattleHooks
{
    static TeamBattleHooks& Instance()
    {
        static TeamBattleHooks hooks;
        return hooks;
    }

    struct Fight
    {
        std::string hardID;
        std::string teamID;
        std::string monsterID;
        int32_t curWave = 0;
    };
    Hook<Fight()> fight;                           // to come from TeamBattleModulesData
    Hook<bool(const std::string& userId)> isRobot; // a member of the team, from TBTeamItemHolder
};
