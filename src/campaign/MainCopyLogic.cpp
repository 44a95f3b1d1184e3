/*
 * The updates do nothing here, the finish animation takes 0 seconds and no level counts as the
 * farthest; the current chapter alone is looked up, in CopyDataMgr for the normal type.
 */
#include "campaign/MainCopyLogic.h"

#include "campaign/CopyCfg.h"
#include "campaign/CopyDataMgr.h"

// The map itself is still to come.

void MainCopyLogic::UpdateView() {}
void MainCopyLogic::UpdateGift() {}
void MainCopyLogic::UpdateCopyBox() {}
void MainCopyLogic::UpdateChapterSelectSate() {}
void MainCopyLogic::ShowAllLevelFinishAnimation() {}

float MainCopyLogic::GetAllLevelFinishAnimationTime()
{
    return 0;
}

MainCopyLogic::Chapter MainCopyLogic::GetCurWorldMapCfg()
{
    return CopyDataMgr::Instance().GetCurMapCfg(CopyType::COPY_TYPE_NORMAL);
}

bool MainCopyLogic::IsFarthestCopyId(int32_t)
{
    return false;
}
