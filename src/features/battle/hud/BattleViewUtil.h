#pragma once

#include "core/RemovalAction.h"

#include <cstdint>

class Character;
namespace engine
{
class Button;
class Label;
class SceneObject;
} // namespace engine

/// What the battle screens and the skill buttons share.
namespace BattleViewUtil
{
/// Shows the button and lets it pause, in levels that allow it.
void SetPauseButtonEvent(engine::Button* pauseButton);
/// Pauses and asks how to go on.
void ShowBattlePauseView();

/// Whether a press may release the unit's skill now.
bool CanClickUnitIcon(const Character& unit);
// For the skill button of a unit. They end with the battle, if not before.
RemovalAction RegisterInBattleEvent(Character& target);
RemovalAction RegisterOutBattleEvent(Character& target);
/// Its effects then run in real time.
RemovalAction RegisterForceFullSkillEvent(Character& target, engine::SceneObject& button);

/// "01:30"; red for the last seconds.
void ShowClock(engine::Label& clock, float seconds);
/// "30", rounded up.
void ShowWholeSeconds(engine::Label& clock, float seconds);
/// Which fight of several this is.
void ShowRoundNumber(engine::Label& label, int32_t round);
/// A boss's life as several bars, one over the other, and one that trails. Nothing in other battles.
void UpdateBossStatus(engine::SceneObject& gauge);
} // namespace BattleViewUtil
