/*
 * Translates red point ids into types and back through two maps, which the rows enter by
 * themselves as they are made. Both look-ups call Load first, because the maps are filled only by
 * reading the table.
 */
#include "tables/RedPoint/RedPointMap.h"

#include "engine/base/Log.h"
#include "tables/FirstRows.h"

namespace CONFIG_RedPoint
{

static FirstRows<int32_t, RedPointMap> s_byId;
static FirstRows<int32_t, RedPointMap> s_byType;

void RedPointMap::WhenConstructed(const Pointer& self)
{
    s_byId.Add(RedPointId, self);
    s_byType.Add(static_cast<int32_t>(RedPointTypeField), self);
}

int32_t RedPointMap::GetRedPointTypeById(int32_t redPointId)
{
    Load();
    const Pointer row = s_byId.Find(redPointId);
    if (!row)
    {
        engine::Log::Error("服务器传来的红点Id为：{}，无法找到", redPointId);
        return -1;
    }
    return static_cast<int32_t>(row->RedPointTypeField);
}

// The reverse of GetRedPointTypeById: it takes a type and returns the id of the first row with it,
// or -1 after logging.
int32_t RedPointMap::GetRedPointTypeByIndex(int32_t redPointType)
{
    Load();
    const Pointer row = s_byType.Find(redPointType);
    if (!row)
    {
        engine::Log::Error("本地获取不到下边为：{}的红点", redPointType);
        return -1;
    }
    return row->RedPointId;
}

} // namespace CONFIG_RedPoint
