/*
 * Entry points for what happens in a battle, from ready to exit, with the interface's own call in
 * a second namespace. The bodies are empty and keep no state, so a call has no effect.
 */
#include "battle/flow/BattleEventControl.h"

namespace BattleEventControl
{

void Ready(const Battle&) {}

void Begin(const Battle&) {}

void Finish(const Battle&) {}

void ExitBattle(const Battle&) {}

void InterruptBattle(const Battle&) {}

void RoundBegin(const Battle&) {}

void RoundEnd(bool) {}

void TimeUp(const Battle&) {}

void Win() {}

void Lose() {}

void MemberDead(Character&) {}

void InBattle() {}

void OutBattle() {}

void RunForBattle() {}

void PauseBattle() {}

void ResumtBattle() {}

} // namespace BattleEventControl

namespace BattleUIEventControl
{

void ForceFullSkill(Character&) {}

} // namespace BattleUIEventControl
