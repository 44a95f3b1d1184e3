/*
 * Damage handlers for one or two units; both leave the units unchanged.
 */
#include "battle/rules/DefaultDamageMode.h"

void DefaultDamageMode::OnDamage(Character*, Character&, float, bool) {}

void DefaultDamageMode::OnDamage(Character&, float, bool) {}
