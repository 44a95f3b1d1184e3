/*
 * Tells whether a level directly follows the last recorded win.
 */
#include "campaign/StageBubbleDataMgr.h"

#include "campaign/CopyCfgHelper.h"

static bool IsNext(int32_t levelId, int32_t wonLevel)
{
    // 0 means no win is recorded; without this test a row whose previousLevelID is 0 would match.
    const auto level = wonLevel != 0 ? CopyCfgHelper::Instance().GetCopyCfg(levelId) : nullptr;
    return level && level->previousLevelID == wonLevel;
}

bool StageBubbleDataMgr::NormalCopyShowBubble(int32_t levelId) const
{
    return IsNext(levelId, lastFinishNormalCopyId);
}

bool StageBubbleDataMgr::EliteCopyShowBubble(int32_t levelId) const
{
    return IsNext(levelId, lastFinishEliteIdCopyId);
}
