/*
 * A set of free functions, one for each command to a unit. They take the unit by reference, so a
 * caller must have one, and keep no state between calls. Their bodies are empty: a command returns
 * at once and leaves the unit as it was.
 */
#include "battle/actions/BehaviourCommandControl.h"

namespace BehaviourCommandControl
{

void ExecuteRunCommand(Character&, engine::Vec3) {}

void ExecuteSummmonRunCommand(Character&, engine::Vec3, float) {}

void ExecuteStopCommand(Character&) {}

void ExecuteNormalAttackCommand(Character&) {}

void ExecuteAutoSkillCommand(Character&) {}

void ExecuteUniqueSkillCommand(Character&) {}

void ExecuteMagicSkillCommand(Character&) {}

void ExecuteStartSkillCommand(Character&) {}

void ExecuteBeginBattleSkillCommand(Character&) {}

void ExecuteEnterSkillCommand(Character&) {}

void ExecuteHideCommand(Character&) {}

void ExecuteHurtCommand(Character&) {}

void ExecuteIdleCommand(Character&) {}

void ExecuteForcePlayCommand(Character&, const std::string&) {}

void ExecuteWinCommand(Character&) {}

void ExecuteMonsterDieCommand(Character&) {}

void ExecuteRoleDieCommand(Character&) {}

void ExecuteSummonDieCommand(Character&) {}

void ExecuteRunSummonDieCommand(Character&) {}

} // namespace BehaviourCommandControl
