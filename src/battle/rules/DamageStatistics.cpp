/*
 * Accepts a unit and a damage value and records neither.
 */
#include "battle/rules/DamageStatistics.h"

void DamageStatistics::AddDamageData(const Character&, float) {}
