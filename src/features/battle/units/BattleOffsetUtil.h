#pragma once

#include "battle/units/EmbattleControl.h"
#include "battle/units/UnitList.h"
#include "util/EnumNames.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class tagRoleData;

enum class EmbattlePositionEnum : int32_t
{
    NONE,
    ALL,
    FRONT,
    MIDDLE,
    BACK,
};
ENUM_NAMES(EmbattlePositionEnum, NONE, ALL, FRONT, MIDDLE, BACK)

namespace EmbattleOffset
{
inline constexpr std::array<float, 5> ColOffset{4, 7, 1, 10, -2}; // by position in the lineup
inline constexpr float FrontRow = 3.8f;
inline constexpr float MiddleRow = 0;
inline constexpr float BackRow = -3.6f;
} // namespace EmbattleOffset

/// Places in a lineup, by row and position.
namespace BattleOffsetUtil
{
struct OffsetData
{
    std::string templated; // the unit's template
    int32_t positionType = 0;
    int32_t index = 0;
};

EmbattlePositionEnum GetEmbattleStanceWithCareer(int32_t positionType);
/// One for each entry. A row or position that doesn't exist gives (0, 0) and a line in the log.
std::vector<BattleOffset> GetRoleBattleOffset(const std::vector<OffsetData>& units, float colOffset, float colFactor,
                                              float rowOffset, float rowFactor);
/// As lineup screens show them.
std::vector<BattleOffset> GetRoleBattleOffset(const std::vector<std::shared_ptr<tagRoleData>>& roles);
/// As units stand in battle.
std::vector<BattleOffset> GetRoleBattleOffset(const UnitList& units);
} // namespace BattleOffsetUtil
