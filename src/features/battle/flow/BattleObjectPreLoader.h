#pragma once

/// Fills the battle pool while the loading screen shows, step by step.
namespace BattleObjectPreLoader
{
/// For the current battle.
void InitPreLoader();
/// The next step; returns how much is done, 1 at the end.
float Load();
void LoadFinish();
} // namespace BattleObjectPreLoader
