/*
 * Picks a unit's target in two stages: first the candidates about equally near along x, then the
 * one nearest in z among them. An optional condition thins out the group between the stages.
 */
#include "battle/ai/UnitTargetSelector.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"

#include <algorithm>
#include <cmath>

namespace
{
// A confused unit draws from its own alliance, so the unit itself has to be removed along with the
// dead and the unattackable.
UnitList CandidatesOf(const Character& unit)
{
    const PlayerMgr& units = unit.GetBattle().units;
    UnitList candidates =
        unit.statusControl->IsPuzzle() ? units.GetAllianceUnitList(unit, false) : units.GetOpposeUnitList(unit, true);
    std::erase_if(
        candidates, [&](const Character* candidate)
        { return candidate == &unit || candidate->IsDie() || !unit.GetBattle().statusPool.IsAttackable(*candidate); });
    return candidates;
}

/// Those that are about as near along the battle's axis as the nearest, which comes first.
UnitList NearestBand(const Character& unit, const UnitList& candidates)
{
    constexpr float Width = 1;
    UnitList band;
    float nearest = 0;
    for (Character* candidate : candidates)
    {
        const float distance = std::abs(unit.Position().x - candidate->Position().x);
        // With distances 5, 3, 3.6 and 4.2, the 5 opens the band, 3 is at least 1 nearer and
        // starts it afresh, 3.6 joins, and 4.2 is left out because it is 1.2 away from 3.
        if (band.empty() || nearest - distance >= Width)
        {
            band = {candidate};
            nearest = distance;
        }
        else if (std::abs(nearest - distance) < Width)
        {
            band.push_back(candidate);
        }
    }
    return band;
}
} // namespace

namespace UnitTargetSelector
{

bool HasMoreEnemy(const Character& unit)
{
    return !unit.GetBattle().units.OpposeAllDie(unit);
}

Character* FindViewRangeNearestTarget(Character& unit, const Condition& isPassedOver)
{
    UnitList band = NearestBand(unit, CandidatesOf(unit));
    // A lone candidate is kept even if the condition names it.
    if (band.size() > 1 && isPassedOver)
    {
        std::erase_if(band, [&](const Character* candidate) { return isPassedOver(*candidate); });
    }
    const auto depth = [&](const Character* candidate)
    { return std::abs(unit.Position().z - candidate->Position().z); };
    // On equal depth the earlier one in the band wins.
    const auto found = std::ranges::min_element(band, {}, depth);
    return found == band.end() ? nullptr : *found;
}

Character* FindLaughedBuffTarget(Character& unit, const Condition& isPassedOver)
{
    return unit.statusControl->IsLaughed() ? &unit : FindViewRangeNearestTarget(unit, isPassedOver);
}

} // namespace UnitTargetSelector
