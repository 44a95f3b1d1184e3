#pragma once

#include "util/Json.h"

#include <cstdint>
#include <vector>

namespace localserver
{
class Player;
struct World;

// What an older server has saved is brought up to date once, when it is loaded.

/// Of saved worlds. A change that asks for something to be done to saved players raises it by one, and has a function
/// below that does so, with its line in Updates.cpp.
inline constexpr int32_t LatestVersion = 3;
int32_t VersionOf(const Json::Object& saved);

/// Before a new day begins, while everybody has what he was saved with.
void UpdatePlayers(const std::vector<Player*>& players, int32_t version);
/// Once everybody is complete, for what follows from others.
void UpdateWorld(World& world, const std::vector<Player*>& players, int32_t version);

// Each stands in its service's file. Numbers of old rules stand in the code, as the tables change on.

// 1
void KeepWarScore(Player& player);
void MakeUpForDraws(Player& player);
void GiveBackWhatWasDearer(Player& player);
void CarryUsefulWeapon(Player& player);
void ShowChanges(Player& player);
// 2
void CompleteFortune(Player& player);
void RenewPeakTeams(Player& player);
void RenewDefenders(Player& player);
void RenewStages(Player& player);
// 3
void RenumberPieces(Player& player);
} // namespace localserver
