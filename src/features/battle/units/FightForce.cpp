/*
 * Derives shares and factors from the plain attributes. SetMagicState has to come before SetMagic,
 * which leaves the gauge alone while MaxMagicPoint is 0.
 */
#include "battle/units/FightForce.h"

#include "tables/items/ItemCfg.h"

#include <algorithm>

void FightForce::CalcuPercent()
{
    HpPercent = static_cast<float>(curLife) / static_cast<float>(life);
    SpPercent = static_cast<float>(curEnergy) / static_cast<float>(energy);
    // An attackSpeed of 1500 gives 1.5; the bounds keep the factor from 0.2 to 5.
    NormalAttackSpeedFactor = std::clamp(attackSpeed / 3000, -0.8f, 4.0f) + 1;
}

void FightForce::SetMagic(std::shared_ptr<const MagicCfg> weapon, float magicPercent)
{
    FightForceMagicCfg = std::move(weapon);
    if (MaxMagicPoint <= 0)
    {
        return;
    }
    MagicDeltaValue = FightForceMagicCfg->energyReceive / MaxMagicPoint;
    MagicReceiveValue = FightForceMagicCfg->struckEnergy / MaxMagicPoint;
    const float start = magicPercent < 0 ? FightForceMagicCfg->initialEnergy / MaxMagicPoint : magicPercent;
    MagicPercent = std::clamp(start, 0.0f, 1.0f);
}
