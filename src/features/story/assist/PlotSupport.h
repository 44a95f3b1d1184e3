#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>
#include <string>

class Character;

/// What the story does to the fight of a level that the player has not won yet: heroes who help, damage that it sets,
/// and plots that begin when a side is in trouble.
namespace PlotSupport
{

// --- plots in a fight

void CheckMyHeroHp(const Character& unit);
void CheckEnemyHeroHp(const Character& unit);
/// One of the player's units has fallen.
void CheckMyTeamDie();

// --- heroes who help

/// The damage that a unit takes from each hit in this round; -1 when the story doesn't say.
int32_t GetHeroDamage(ePlayerType type, int32_t modelId);
/// The hero comes; the player's own may have to stand aside from the end of the plot on.
void CreateRoleAssistInFighting(const std::string& assistHero);
/// Those who were asked for before the fight.
void CreateCacheAssist();
/// He goes at the end of the plot, and the others are back.
void AssistHeroEnd(const std::string& assistHero);
/// At the end of a plot: whoever has to stand aside or to go is off the field.
void HideHero();

} // namespace PlotSupport
