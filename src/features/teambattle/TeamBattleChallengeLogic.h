#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>

/// The team's room, from which its fights begin.
class TeamBattleChallengeLogic : public PSingleton<TeamBattleChallengeLogic>
{
public:
    /// Waves count from 1.
    static void Show(const std::string& hardId, const std::string& monsterId, int32_t curWave);
    /// The team has another size; with the name of who has joined, or without one.
    static void MemberChangeFreshViewData(const std::string& userName);
};
