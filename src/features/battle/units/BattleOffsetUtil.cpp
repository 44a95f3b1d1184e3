/*
 * Works out where each unit of a lineup stands: its type picks the row, its position picks the
 * column, and each passes through an offset and a factor. The two short overloads gather the data,
 * from roles or from units in battle, and call the full one with their own numbers. Results keep
 * the order of the input, so a caller can match them by index.
 */
#include "battle/units/BattleOffsetUtil.h"

#include "battle/units/Character.h"
#include "core/GameDebug.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/tagRoleData.h"
#include "tables/role/RoleCfg.h"

#include <algorithm>
#include <optional>

namespace
{
// Only the three real rows have a value; NONE and ALL give nothing, which the caller treats as an
// error.
std::optional<float> RowOffset(EmbattlePositionEnum row)
{
    switch (row)
    {
    case EmbattlePositionEnum::FRONT:
        return EmbattleOffset::FrontRow;
    case EmbattlePositionEnum::MIDDLE:
        return EmbattleOffset::MiddleRow;
    case EmbattlePositionEnum::BACK:
        return EmbattleOffset::BackRow;
    default:
        return std::nullopt;
    }
}

BattleOffsetUtil::OffsetData DataOf(const std::string& templateId, int32_t position)
{
    // The template must be in the role table, as its row is read at once.
    return {templateId, RoleCfgHelper::GetByTemplateID(templateId)->positionType, position};
}
} // namespace

namespace BattleOffsetUtil
{

EmbattlePositionEnum GetEmbattleStanceWithCareer(int32_t positionType)
{
    switch (positionType)
    {
    case 0:
        return EmbattlePositionEnum::FRONT;
    case 1:
        return EmbattlePositionEnum::MIDDLE;
    case 2:
        return EmbattlePositionEnum::BACK;
    // An unknown type becomes ALL, which has no row value, so the unit ends up with the default
    // offset.
    default:
        return EmbattlePositionEnum::ALL;
    }
}

std::vector<BattleOffset> GetRoleBattleOffset(const std::vector<OffsetData>& units, float colOffset, float colFactor,
                                              float rowOffset, float rowFactor)
{
    std::vector<BattleOffset> offsets;
    for (const OffsetData& unit : units)
    {
        const std::optional<float> row = RowOffset(GetEmbattleStanceWithCareer(unit.positionType));
        // Valid positions are 0 to 4, the indexes of ColOffset.
        const bool isColumn = unit.index >= 0 && unit.index < static_cast<int32_t>(EmbattleOffset::ColOffset.size());
        if (!row || !isColumn)
        {
            GameDebug::LogWithFormat(engine::LogKind::Error, "[角色站位错误，错误位置下标：{0}]\n异常消息：{1}",
                                     unit.index, unit.templated);
            // The blank entry keeps later results in step with their units.
            offsets.emplace_back();
            continue;
        }
        const float column = EmbattleOffset::ColOffset[static_cast<size_t>(unit.index)];
        // The offset is added before the factor applies. In battle, a front unit at position 0
        // gets (3.8 + 0) * 1.3 = 4.94 and (4 - 10) * -1 = 6.
        offsets.push_back({(*row + rowOffset) * rowFactor, (column + colOffset) * colFactor});
    }
    return offsets;
}

std::vector<BattleOffset> GetRoleBattleOffset(const std::vector<std::shared_ptr<tagRoleData>>& roles)
{
    std::vector<OffsetData> data;
    std::ranges::transform(roles, std::back_inserter(data),
                           [](const auto& role) { return DataOf(role->TemplateId(), role->Position()); });
    return GetRoleBattleOffset(data, 0, 1, 0, 1);
}

std::vector<BattleOffset> GetRoleBattleOffset(const UnitList& units)
{
    std::vector<OffsetData> data;
    // The position is read from embattleControl, so it must be set there before places are asked
    // for.
    std::ranges::transform(units, std::back_inserter(data),
                           [](const Character* unit)
                           { return DataOf(unit->TemplateId, unit->embattleControl->Position); });
    // Position 3 stands on the near edge of the field, at 0.
    return GetRoleBattleOffset(data, -10, -1, 0, 1.3f);
}

} // namespace BattleOffsetUtil
