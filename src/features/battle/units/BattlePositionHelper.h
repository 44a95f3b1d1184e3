#pragma once

#include "battle/units/UnitList.h"
#include "engine/base/Math.h"

#include <cstdint>

struct FightForce;

/// The field. Both sides fight along the x axis: the player's units stand at its lower end and look up it. Lineups
/// count in steps of a grid.
namespace BattlePositionHelper
{
inline constexpr engine::Vec3 battleXDeriction{1, 0, 0};
inline constexpr engine::Vec3 battleYDeriction{0, 1, 0};
inline constexpr engine::Vec3 battleZDeriction{0, 0, 1};  // across the field
inline constexpr engine::Vec3 battleCenter{0, 0, -3};     // on its middle line
inline constexpr engine::Vec3 m_manShowSpace{0, 1000, 0}; // from the field to where skills of another scene are shown
inline constexpr float m_Xstep = 0.5f;
inline constexpr float m_Zstep = -0.5f;
inline constexpr float NearDepth = 0; // units stay between these
inline constexpr float FarDepth = -5.5f;

// From steps to the world and back.

float GetRange(float steps);
engine::Vec3 GetPosition(float x, float z);
engine::Vec3 GetOffset(float steps);
float TransferToBattleXp(float distance);
float TransferToBattleZp(float distance);

/// How far a unit of a row (0 front, 1 middle, 2 rear) stands from its enemies.
float GetAttackRange(int32_t positionType);
float GetAttackRange(const FightForce& sheet, int32_t positionType);
engine::Vec3 GetOffSetOnXDirection(int32_t sourcePositionType, int32_t targetPositionType);

// Along the axis and across it.

engine::Vec3 MutiBattleXDirection(float range);
engine::Vec3 MutiBattleXDirection(engine::Vec3 position);
float DotBattleXDirection(engine::Vec3 position);
float DotBattleZDirection(engine::Vec3 position);
/// Whether it points to the enemies' end.
bool IsBattleDirection(engine::Vec3 direction);

/// In front of the target's body.
engine::Vec3 GetXOffsetPositionWithRadius(const Character& target, float offset);
/// Added to a position it gives that on the other side.
engine::Vec3 GetXMirrorDiff(engine::Vec3 position);
/// By how much two armies are moved to the middle.
engine::Vec3 GetPVPMiddleOffset();
/// Moves a unit over the field, or over the scene above it where a skill has taken it: it keeps its height.
void PlaceOnField(const Character& unit, engine::Vec3 place);
/// The middle of units; that of the field, and a line in the log, for nobody.
engine::Vec3 GetMutilPointCenter(const UnitList& targets);
engine::Vec3 GetMutilPointXAxisCenter(const UnitList& targets);
} // namespace BattlePositionHelper
