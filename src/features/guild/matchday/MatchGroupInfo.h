#pragma once

#include <cstdint>
#include <string>

/// The two guilds of the player's fight.
struct MatchGroupInfo
{
    std::string MyGroupName;
    std::string EnemyGroupName;
    std::string MyGroupIcon; // an icon's id
    std::string EnemyGroupIcon;
    int32_t MyGroupScore = 0;
    int32_t EnemyGroupScore = 0;
};
