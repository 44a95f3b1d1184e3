/*
 * Neither starts nor stops an effect; the character is only taken by const reference.
 */
#include "battle/units/UnitEffectControl.h"

void UnitEffectControl::PlayRunEffect(const Character&) {}

void UnitEffectControl::StopRunEffect(const Character&) {}
