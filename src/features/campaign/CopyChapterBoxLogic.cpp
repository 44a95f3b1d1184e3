/*
 * Remembers the chapter whose star boxes are on show and answers the clicks on them. Show stores
 * the chapter before it opens the view, because the view reads it back through CurMap. The three
 * click handlers differ only in the box number that they pass to CheckAndGetReward.
 */
#include "campaign/CopyChapterBoxLogic.h"

#include "campaign/CopyChapterBoxView.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MapGiftLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/ScriptOverride.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

void CopyChapterBoxLogic::Show(const Chapter& chapter)
{
    SCRIPT_OVERRIDE("CopyChapterBoxLogic", "Show", chapter);
    Instance().curMap = chapter;
    UIManager::Instance().ShowView<CopyChapterBoxView>();
}

void CopyChapterBoxLogic::OnClickBtnFirst()
{
    SCRIPT_OVERRIDE("CopyChapterBoxLogic", "OnClickBtnFirst");
    CheckAndGetReward(1);
}

void CopyChapterBoxLogic::OnClickBtnSecond()
{
    SCRIPT_OVERRIDE("CopyChapterBoxLogic", "OnClickBtnSecond");
    CheckAndGetReward(2);
}

void CopyChapterBoxLogic::OnClickBtnThird()
{
    SCRIPT_OVERRIDE("CopyChapterBoxLogic", "OnClickBtnThird");
    CheckAndGetReward(3);
}

void CopyChapterBoxLogic::CheckAndGetReward(int32_t box) const
{
    // The chapter is dereferenced here, so Show must have stored one before a click arrives. Boxes
    // count from 1.
    switch (CopyDataMgr::Instance().GetStateGift(*curMap, box))
    {
    case CopyDataMgr::STATE_GIFT_CAN:
        return MapGiftLogic::RequestGift(curMap, box);
    case CopyDataMgr::STATE_GIFT_NO:
        return MapGiftLogic::ShowView(curMap, box);
    default:
        UIMsgTips::Show(TextKey::ChestIsTaken);
    }
}
