#pragma once

#include <cstdint>
#include <functional>

/// The peak arena's controller. It opens the windows, asks the server for what is clicked in them, and leads through
/// the series against the current enemy: the best of three battles, each between the next team of either side.
namespace PeakArenaLogic
{
/// Opens the peak arena, or tells the player why he can't enter.
void ShowPeakArenaView();
/// Offers the enemies whom he can challenge.
void ShowPeakChoiceEnemyView();

/// Against the current enemy if there is one; else the teams are only arranged.
void ShowEmbattleView();
/// Forgets the lineup that was opened last, and what its buttons would do.
void ClearEmbattleData();

/// Whether the main window has no countdown to show.
bool ISCDTimeCounting();

// --- the series

/// Begins it. The action comes before the first battle, and also when the peak arena is closed at this hour.
void ReqArenaFightStart(std::function<void()> beforeBattle);
/// The battle of the next teams.
void EnterBattle();
/// Each battle ends here: with the seconds that were left.
void BattleFinishHandler(bool isWon, int32_t remainTime);
} // namespace PeakArenaLogic
