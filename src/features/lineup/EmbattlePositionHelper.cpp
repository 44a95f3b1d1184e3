/*
 * Tells which row a role stands in by looking up his positionType under his template id and
 * handing it to the header's comparisons.
 */
#include "lineup/EmbattlePositionHelper.h"

#include "engine/base/Log.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/tagRoleData.h"
#include "tables/role/RoleCfg.h"

namespace
{

// Lies outside PositionType, whose values run from 0 to 2, so all three tests return false for it.
constexpr int32_t NoRow = -1;

int32_t RowOf(const tagRoleData& role)
{
    const auto row = RoleCfgHelper::GetCfg(role.TemplateId());
    if (!row)
    {
        engine::Log::Error("[获取RoleCfg配置表错误，错误ID＝ {}]", role.TemplateId());
    }
    return row ? row->positionType : NoRow;
}

} // namespace

bool EmbattlePositionHelper::IsFront(const tagRoleData& role)
{
    return IsFront(RowOf(role));
}

bool EmbattlePositionHelper::IsMiddle(const tagRoleData& role)
{
    return IsMiddle(RowOf(role));
}

bool EmbattlePositionHelper::IsRear(const tagRoleData& role)
{
    return IsRear(RowOf(role));
}
