#pragma once

#include "engine/base/Math.h"

#include <string>

class Character;

/// A command to keep for later.
class IBehaviourCommand
{
public:
    virtual ~IBehaviourCommand() = default;
    virtual void Execute() {}
};

/// Tells a unit what to do. It obeys at once, or not at all: when it can't, or when what it is doing goes before.
namespace BehaviourCommandControl
{
/// Along the battle's axis, as far as this point.
void ExecuteRunCommand(Character& unit, engine::Vec3 target);
/// On and on.
void ExecuteSummmonRunCommand(Character& unit, engine::Vec3 direction, float speed);
void ExecuteStopCommand(Character& unit);

// Skills. The first two begin their cooldown in any case.

void ExecuteNormalAttackCommand(Character& unit);
void ExecuteAutoSkillCommand(Character& unit);
void ExecuteUniqueSkillCommand(Character& unit);
void ExecuteMagicSkillCommand(Character& unit);
void ExecuteStartSkillCommand(Character& unit);
void ExecuteBeginBattleSkillCommand(Character& unit);
/// Its entrance.
void ExecuteEnterSkillCommand(Character& unit);

void ExecuteHideCommand(Character& unit);
void ExecuteHurtCommand(Character& unit);
void ExecuteIdleCommand(Character& unit);
void ExecuteForcePlayCommand(Character& unit, const std::string& clip);
/// Without its buffs.
void ExecuteWinCommand(Character& unit);

// Its death, by who it is: an enemy, one of the player's side, a summon that goes, a runner.

void ExecuteMonsterDieCommand(Character& unit);
void ExecuteRoleDieCommand(Character& unit);
void ExecuteSummonDieCommand(Character& unit);
void ExecuteRunSummonDieCommand(Character& unit);
/// It could have come back to life until now.
void CompleteDeath(Character& unit);
} // namespace BehaviourCommandControl
