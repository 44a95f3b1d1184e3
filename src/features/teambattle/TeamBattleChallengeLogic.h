#pragma once

#include <cstdint>
#include <string>

class TeamBattleChallengeView;

/// The team's room, from which its fights begin. Which fight that is, TeamBattleModulesData knows.
namespace TeamBattleChallengeLogic
{
/// Waves count from 1. The player's army becomes that of the campaign.
void Show(const std::string& hardId, const std::string& monsterId, int32_t curWave);
/// The team has another size; with the name of whoever has joined, or without one.
void MemberChangeFreshViewData(const std::string& userName);

void ClickLeaveEvent(TeamBattleChallengeView& view);
void ClickChallengeEvent();
void ClickAdjustEvent();
} // namespace TeamBattleChallengeLogic
