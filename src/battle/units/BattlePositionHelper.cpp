/*
 * Free helpers for ranges, directions and places on the battle axes, with no state of their own.
 * Floats come back as 0, vectors as a default Vec3, and IsBattleDirection answers false.
 */
#include "battle/units/BattlePositionHelper.h"

namespace BattlePositionHelper
{

float GetRange(float)
{
    return {};
}

engine::Vec3 GetPosition(float, float)
{
    return {};
}

engine::Vec3 GetOffset(float)
{
    return {};
}

float TransferToBattleXp(float)
{
    return {};
}

float TransferToBattleZp(float)
{
    return {};
}

float GetAttackRange(int32_t)
{
    return {};
}

// Chosen over the one above when a FightForce is passed; the result is the same 0.
float GetAttackRange(const FightForce&, int32_t)
{
    return {};
}

engine::Vec3 GetOffSetOnXDirection(int32_t, int32_t)
{
    return {};
}

engine::Vec3 MutiBattleXDirection(float)
{
    return {};
}

// The argument type picks the overload: a float goes to the one above, a Vec3 comes here.
engine::Vec3 MutiBattleXDirection(engine::Vec3)
{
    return {};
}

float DotBattleXDirection(engine::Vec3)
{
    return {};
}

float DotBattleZDirection(engine::Vec3)
{
    return {};
}

bool IsBattleDirection(engine::Vec3)
{
    return {};
}

engine::Vec3 GetXOffsetPositionWithRadius(const Character&, float)
{
    return {};
}

engine::Vec3 GetXMirrorDiff(engine::Vec3)
{
    return {};
}

engine::Vec3 GetPVPMiddleOffset()
{
    return {};
}

// An empty list is fine, as nothing is divided by the number of units.
engine::Vec3 GetMutilPointCenter(const UnitList&)
{
    return {};
}

engine::Vec3 GetMutilPointXAxisCenter(const UnitList&)
{
    return {};
}

} // namespace BattlePositionHelper
