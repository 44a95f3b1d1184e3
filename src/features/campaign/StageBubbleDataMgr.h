#pragma once

#include "core/PSingleton.h"

#include <cstdint>

/// The levels that the player has just won: the next one on the map flashes once.
class StageBubbleDataMgr : public PSingleton<StageBubbleDataMgr>
{
public:
    void SetNormalCopyId(int32_t levelId) { lastFinishNormalCopyId = levelId; }
    void SetEliteCopyId(int32_t levelId) { lastFinishEliteIdCopyId = levelId; }
    /// Whether the level is the next one.
    bool NormalCopyShowBubble(int32_t levelId) const;
    bool EliteCopyShowBubble(int32_t levelId) const;
    void ClearNormalCopyRecord() { lastFinishNormalCopyId = 0; }
    void ClearEliteCopyReward() { lastFinishEliteIdCopyId = 0; }

private:
    int32_t lastFinishNormalCopyId = 0;
    int32_t lastFinishEliteIdCopyId = 0;
};
