/*
 * Pausing and resuming of the AI of one, several or all units in a battle, through methods with
 * empty bodies.
 */
#include "battle/ai/UnitAIControl.h"

UnitAIControl::UnitAIControl(Battle& battle) : m_battle(battle) {}

void UnitAIControl::PauseUnit(Character&) {}

void UnitAIControl::ResumeUnit(Character&) {}

void UnitAIControl::PauseAllUnit() {}

void UnitAIControl::ResumeAllUnit() {}

void UnitAIControl::PauseMutilUnit(const UnitRefs&) {}

void UnitAIControl::ResumeMutilUnit(const UnitRefs&) {}
