#pragma once

class Battle;
class Character;

/// Raises the events of a battle.
namespace BattleEventControl
{
void Ready(const Battle& battle);
void Begin(const Battle& battle);
void Finish(const Battle& battle);
void ExitBattle(const Battle& battle);
void InterruptBattle(const Battle& battle);
void RoundBegin(const Battle& battle);
void RoundEnd(bool hasNextRound);
void TimeUp(const Battle& battle);
void Win();
void Lose();
void MemberDead(Character& unit);
void InBattle();
void OutBattle();
void RunForBattle();
void PauseBattle();
void ResumtBattle();
} // namespace BattleEventControl

namespace BattleUIEventControl
{
/// The unit's skill is to look ready.
void ForceFullSkill(Character& unit);
} // namespace BattleUIEventControl
