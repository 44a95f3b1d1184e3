/*
 * Turns calls from the battle flow into events on UIEventMgr, so that callers needn't know who
 * listens. Each call that takes the battle sends its LevelType as the event's argument. Those that
 * take a unit send a reference to it, RoundEnd sends its flag, and the rest send nothing. Nothing
 * is stored or checked here, so the right order and the right moment are up to the callers.
 */
#include "battle/flow/BattleEventControl.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/units/Character.h"
#include "core/UIEventMgr.h"

namespace BattleEventControl
{

void Ready(const Battle& battle)
{
    UIEventMgr::Raise(BattleEvent::READY, battle.info.LevelType);
}

void Begin(const Battle& battle)
{
    UIEventMgr::Raise(BattleEvent::BEGIN, battle.info.LevelType);
}

void Finish(const Battle& battle)
{
    UIEventMgr::Raise(BattleEvent::FINISH, battle.info.LevelType);
}

void ExitBattle(const Battle& battle)
{
    UIEventMgr::Raise(BattleEvent::EXIT_BATTLE, battle.info.LevelType);
}

void InterruptBattle(const Battle& battle)
{
    UIEventMgr::Raise(BattleEvent::INTERRUPT_BATTLE, battle.info.LevelType);
}

void RoundBegin(const Battle& battle)
{
    UIEventMgr::Raise(BattleEvent::ROUND_BEGIN, battle.info.LevelType);
}

// Unlike RoundBegin this sends a bool, so a handler for both events can't read the argument as a
// level type.
void RoundEnd(bool hasNextRound)
{
    UIEventMgr::Raise(BattleEvent::ROUND_END, hasNextRound);
}

void TimeUp(const Battle& battle)
{
    UIEventMgr::Raise(BattleEvent::TIME_UP, battle.info.LevelType);
}

void Win()
{
    UIEventMgr::Raise(BattleEvent::WIN);
}

void Lose()
{
    UIEventMgr::Raise(BattleEvent::LOSE);
}

// Handlers get an engine::Ref to the unit, not the unit itself, and have to take that type.
void MemberDead(Character& unit)
{
    UIEventMgr::Raise(BattleEvent::MEMBER_DEAD, engine::Ref<Character>(&unit));
}

void InBattle()
{
    UIEventMgr::Raise(BattleEvent::IN_BATTLE);
}

void OutBattle()
{
    UIEventMgr::Raise(BattleEvent::OUT_BATTLE);
}

void RunForBattle()
{
    UIEventMgr::Raise(BattleEvent::RUNFOR_BATTLE);
}

void PauseBattle()
{
    UIEventMgr::Raise(BattleEvent::PAUSE_BATTLE);
}

void ResumtBattle()
{
    UIEventMgr::Raise(BattleEvent::RESUME_BATTLE);
}

} // namespace BattleEventControl

namespace BattleUIEventControl
{

void ForceFullSkill(Character& unit)
{
    UIEventMgr::Raise(BattleUIEvent::FORCE_FULL_SKILL, engine::Ref<Character>(&unit));
}

} // namespace BattleUIEventControl
