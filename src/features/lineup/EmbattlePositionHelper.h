#pragma once

#include <cstdint>

class tagRoleData;

/// The row that a hero stands in, by the role table.
namespace EmbattlePositionHelper
{
enum class PositionType : int32_t
{
    FRONT,
    MIDDLE,
    NEAR, // the rear
};

constexpr bool IsFront(int32_t positionType)
{
    return positionType == static_cast<int32_t>(PositionType::FRONT);
}
constexpr bool IsMiddle(int32_t positionType)
{
    return positionType == static_cast<int32_t>(PositionType::MIDDLE);
}
constexpr bool IsRear(int32_t positionType)
{
    return positionType == static_cast<int32_t>(PositionType::NEAR);
}

// A role whom the table lacks stands in none of them, and gets a line in the log.

bool IsFront(const tagRoleData& role);
bool IsMiddle(const tagRoleData& role);
bool IsRear(const tagRoleData& role);
} // namespace EmbattlePositionHelper
