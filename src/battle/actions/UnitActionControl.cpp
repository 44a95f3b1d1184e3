/*
 * Pausing, resuming, hiding and showing of units within one battle, chosen singly, by camp or by
 * exception. The methods have empty bodies, so only the constructor has an effect.
 */
#include "battle/actions/UnitActionControl.h"

// There is no default: a control cannot exist without its battle.
UnitActionControl::UnitActionControl(Battle& battle) : m_battle(battle) {}

void UnitActionControl::PauseUnit(Character&) {}

void UnitActionControl::ResumeUnit(Character&) {}

void UnitActionControl::ResumeAllUnits() {}

void UnitActionControl::PauseOpposeUnits(ePlayerCamp) {}

void UnitActionControl::ResumeOpposeUnits(ePlayerCamp) {}

void UnitActionControl::PauseAllButUnit(const Character&) {}

void UnitActionControl::PauseAllButUnits(const UnitRefs&) {}

void UnitActionControl::HideAllButUnit(const Character&) {}

void UnitActionControl::ShowAllButUnit(const Character&) {}
