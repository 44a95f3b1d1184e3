/*
 * Shows the items in the star box that MapGiftLogic holds, with either a button to take them or
 * the number of stars still required. It keeps no choice of its own, so MapGiftLogic::ShowView has
 * to store chapter and box before this opens.
 */
#include "campaign/MapGiftView.h"

#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MapGiftLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/CommonConst.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "items/widgets/PartItemIcon.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(MapGiftView) {}

void MapGiftView::OnBindViewElements()
{
    m_GetGiftDesc = Find("Get");
    m_GetGiftBtn = Find("Button");
    m_GiftContainer = Find<Grid>("Scroll View/Grid");
    OnClick("CloseButton", [this] { Close(); });
    OnClick("Button", [] { MapGiftLogic::Instance().GetGiftCallback(); });
}

void MapGiftView::OnShowView()
{
    const MapGiftLogic::Chapter chapter = MapGiftLogic::Instance().GetChapter();
    // There is no chapter until one has been stored in MapGiftLogic.
    if (!chapter)
    {
        return Close();
    }
    const int32_t box = MapGiftLogic::Instance().Index();
    // Just one state counts as locked; in any other the button is shown and the text hidden.
    const bool isLocked = CopyDataMgr::Instance().GetStateGift(*chapter, box) == CopyDataMgr::STATE_GIFT_NO;
    m_GetGiftBtn->SetActive(!isLocked);
    m_GetGiftDesc->SetActive(isLocked);
    const int32_t stars = chapter->rewardStarList.at(static_cast<size_t>(box - 1));
    Find<Label>("Get/LblIntro")->SetText(FormatText(Text(CommonConst::COPY_LABEL_XX_LEVEL_OPEN_BOX), stars));

    for (const ItemVo& item : WorldMapCfgHelper::Instance().GetGiftList(*chapter, box))
    {
        PartItemIcon* icon = PartItemIcon::GetItemIcon(m_GiftContainer->Owner());
        icon->bPressShowTip = true;
        icon->SetData(item.itemInfo.itemID, item.itemInfo.itemNum);
        icon->NameActive(true);
    }
    // Comes after the loop, so that the grid places all the new icons at once.
    m_GiftContainer->LayOutNow();
}

void MapGiftView::OnHideView()
{
    // OnShowView only adds icons, so those left here would appear again beside the next box's.
    GameUtil::DeleteAllChildrenToCommonPool(m_GiftContainer->Owner());
}
