/*
 * Draws one chest of the score bar from its table row and the player's record. The record decides
 * the status, which picks the open or closed picture and switches the shine; a tap opens the
 * chest's window whatever the status.
 */
#include "activity/limithero/ActivityLimitHeroChest.h"

#include "activity/limithero/ActivityLimitHeroRewardLogic.h"
#include "activity/limithero/ActivityLimitHeroTypeItem.h"
#include "engine/ui/Pictures.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(ActivityLimitHeroChest) {}

void ActivityLimitHeroChest::UpdateView(const ActivityLimitHeroBoxCfgHelper::Pointer& chest,
                                        const ActivityLimitHeroTypeItem& item) const
{
    constexpr const char* BoxOpen = "ect_BaoXiang_04";
    constexpr const char* BoxClose = "ect_BaoXiang_03";
    const ActivityStatus status = item.GetChestStatus(*chest);
    UIUtility::Find<engine::Sprite>(*Owner(), "Chest")
        ->SetSpriteName(status == ActivityStatus::Finish ? BoxOpen : BoxClose);
    UIUtility::SetText(*Owner(), "num", std::to_string(chest->integral));
    UIUtility::Find(*Owner(), "fx_libao")->SetActive(status == ActivityStatus::CanTake);
    // The handler keeps its own pointer to the row, as the tap comes long after this call.
    UIUtility::SetClick(*Owner(), "", [chest] { ActivityLimitHeroRewardLogic::ShowView(chest); });
}
