/*
 * Looks a record up by its id and creates a missing one on the spot, so callers with the same id
 * share one object and see each other's changes.
 */
#include "campaign/CopyDataMgr.h"

std::shared_ptr<TagCopyLevelRecord> CopyDataMgr::GetCopyLevelRecordByLevelID(int32_t levelId)
{
    std::shared_ptr<TagCopyLevelRecord>& record = dicLevel[levelId];
    if (!record)
    {
        record = std::make_shared<TagCopyLevelRecord>();
        record->levelId = levelId;
    }
    return record;
}

std::shared_ptr<MapRecord> CopyDataMgr::GetMapRecord(int32_t mapId)
{
    std::shared_ptr<MapRecord>& record = dicMap[mapId];
    if (!record)
    {
        record = std::make_shared<MapRecord>();
        record->mapId = mapId;
    }
    return record;
}
