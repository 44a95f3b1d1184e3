#pragma once

#include "core/RemovalAction.h"

class Character;
namespace engine
{
class Button;
class Label;
class SceneObject;
class Slider;
class Sprite;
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

/// A boss's life as several bars, one over the other, of which the last one trails.
void UpdateBossStatus(engine::Label* hpLabel, engine::Sprite* hpFore, engine::Sprite* hpBack, engine::Slider* hpSlider,
                      engine::Slider* backHpSlider);
} // namespace BattleViewUtil
