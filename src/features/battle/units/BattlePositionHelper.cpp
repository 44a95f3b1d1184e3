/*
 * Converts between lineup steps and world distances, and does the geometry of the field along its
 * x axis. Our side stands at lower x, so a positive range leads towards the enemies and a negative
 * one towards us. The functions keep no state of their own, and only PlaceOnField moves a unit.
 */
#include "battle/units/BattlePositionHelper.h"

#include "battle/flow/BattleProperty.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "core/GameDebug.h"

#include <glm/geometric.hpp>

using engine::Vec3;

namespace
{
constexpr float MirrorX = 12; // two lineups face each other across it
constexpr float PVPMiddleOffset = 4.25f;
} // namespace

namespace BattlePositionHelper
{

float GetRange(float steps)
{
    return m_Xstep * steps;
}

Vec3 GetPosition(float x, float z)
{
    // x grows and z falls with the steps: (4, 6) gives (2, 0, -3).
    return {m_Xstep * x, 0, m_Zstep * z};
}

Vec3 GetOffset(float steps)
{
    return {GetRange(steps), 0, 0};
}

float TransferToBattleXp(float distance)
{
    return distance / m_Xstep;
}

float TransferToBattleZp(float distance)
{
    return distance / m_Zstep;
}

float GetAttackRange(int32_t positionType)
{
    const BattleProperty& property = BattleProperty::Instance();
    // Any type other than 0 and 1 counts as the rear row. The sum is in steps: 4 to the enemy and
    // 2 behind the front make a range of 3.
    const int32_t behindFront = positionType == 0   ? 0
                                : positionType == 1 ? property.DistanceInFront
                                                    : property.DistanceInBack;
    return GetRange(static_cast<float>(property.DistanceToEnemy + behindFront));
}

float GetAttackRange(const FightForce& sheet, int32_t positionType)
{
    // The sheet's distance is added after the conversion, so it is in world units, not steps.
    return GetAttackRange(positionType) + sheet.attackDistance;
}

Vec3 GetOffSetOnXDirection(int32_t sourcePositionType, int32_t targetPositionType)
{
    // Positive when the target's row stands farther from its enemies than the source's.
    return MutiBattleXDirection(GetAttackRange(targetPositionType) - GetAttackRange(sourcePositionType));
}

Vec3 MutiBattleXDirection(float range)
{
    return battleXDeriction * range;
}

Vec3 MutiBattleXDirection(Vec3 position)
{
    // Keeps only the part along the axis: (3, 1, -2) becomes (3, 0, 0).
    return MutiBattleXDirection(DotBattleXDirection(position));
}

float DotBattleXDirection(Vec3 position)
{
    return glm::dot(battleXDeriction, position);
}

float DotBattleZDirection(Vec3 position)
{
    return glm::dot(battleZDeriction, position);
}

bool IsBattleDirection(Vec3 direction)
{
    return DotBattleXDirection(direction) > 0;
}

Vec3 GetXOffsetPositionWithRadius(const Character& target, float offset)
{
    // Half of volumeRadius counts. For an enemy with volumeRadius 2 and an offset of 1, the place
    // is 2 / 2 + 1 = 2 lower in x, on our side of it.
    const float distance = target.Force().volumeRadius / 2 + offset;
    return target.Position() + MutiBattleXDirection(target.m_playerCamp == ePlayerCamp::Enemy ? -distance : distance);
}

Vec3 GetXMirrorDiff(Vec3 position)
{
    // At x = 3 this gives 2 * (12 - 3) = 18, and 3 + 18 = 21 lies as far beyond 12 as 3 lies
    // before it.
    return MutiBattleXDirection(2 * (MirrorX - DotBattleXDirection(position)));
}

Vec3 GetPVPMiddleOffset()
{
    return MutiBattleXDirection(PVPMiddleOffset);
}

void PlaceOnField(const Character& unit, Vec3 place)
{
    place.y = unit.Position().y;
    unit.Owner()->SetPosition(place);
}

Vec3 GetMutilPointCenter(const UnitList& targets)
{
    if (targets.empty())
    {
        GameDebug::LogError("获取多个角色中心点坐标时传入的参数为空。");
        return battleCenter;
    }
    Vec3 sum{0};
    for (const Character* target : targets)
    {
        sum += target->Position();
    }
    // The early return for an empty list keeps this from dividing by zero.
    return sum / static_cast<float>(targets.size());
}

Vec3 GetMutilPointXAxisCenter(const UnitList& targets)
{
    if (targets.empty())
    {
        GameDebug::LogError("获取多个角色X轴中心点坐标时传入的参数为空。");
        return battleCenter;
    }
    // Only x is averaged; y and z are those of the field's middle.
    return {GetMutilPointCenter(targets).x, battleCenter.y, battleCenter.z};
}

} // namespace BattlePositionHelper
