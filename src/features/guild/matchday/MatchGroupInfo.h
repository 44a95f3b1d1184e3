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

/// What the screens of the fights show of the player's GCompMember.
struct MyScore
{
    int32_t CurSteak = 0;
    int32_t HighestSteak = 0;
    int32_t PersonalKill = 0;
    int32_t PersonalScore = 0;
};
