/*
 * Damage mode that deals in gold. The damage, gold and booking handlers do nothing, and both the
 * key and the computed gold are zero.
 */
#include "battle/rules/FortuneDamageMode.h"

FortuneDamageMode::FortuneDamageMode() = default;

void FortuneDamageMode::OnDamage(Character&, float, bool) {}

void FortuneDamageMode::OnGoldHandle(Character&, float, bool) {}

int32_t FortuneDamageMode::GetKey(int32_t) const
{
    return {};
}

int32_t FortuneDamageMode::ComputeGold(int32_t, float) const
{
    return {};
}

void FortuneDamageMode::OnBooked(Character&, float, bool) {}
