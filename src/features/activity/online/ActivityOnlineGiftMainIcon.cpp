/*
 * Keeps the main screen's gift button in step with the player's records and the timer. A sync
 * decides whether the block is there at all, while timer events redraw its label and effect. The
 * two kinds of subscription live for different spans, because the block can switch itself off.
 */
#include "activity/online/ActivityOnlineGiftMainIcon.h"

#include "activity/online/ActivityOnlineGiftLogic.h"
#include "activity/online/ActivityOnlineGiftTimer.h"
#include "activity/online/ActivityTimeCountTypeItem.h"
#include "core/UIEventMgr.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"
#include "net/DataSynHelper.h"
#include "tables/AppReview/AppReview.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

using CONFIG_AppReview::AppReview;

COMPONENT_TYPE(ActivityOnlineGiftMainIcon) {}

void ActivityOnlineGiftMainIcon::AddComponent(engine::SceneObject& block)
{
    auto* const icon = block.GetOrAdd<ActivityOnlineGiftMainIcon>();
    UIUtility::SetClick(block, "BtnOnlineGift", OnlineGiftBtnClick);
    // Kept until the component is destroyed and not merely disabled: ShowBlock may deactivate the
    // owner, and a later sync must still be able to bring it back.
    icon->untilDestroyed += DataSynHelper::WhenSynced<ActivityTimeCountTypeItemHolder>([icon] { icon->ShowBlock(); });
    // Draws from the records at hand without waiting for the next sync.
    icon->ShowBlock();
}

void ActivityOnlineGiftMainIcon::OnEnabled()
{
    untilDisabled += UIEventMgr::Register(ActivityOnlineGiftEvent::UpdateTime, [this] { UpdateCD(); });
    untilDisabled += UIEventMgr::Register(ActivityOnlineGiftEvent::CDEnd, [this] { UpdateCD(); });
    // Timer events that came while the component was disabled were not heard, so the label is
    // brought up to date at once.
    UpdateCD();
}

void ActivityOnlineGiftMainIcon::OnDisabled()
{
    untilDisabled.Run();
}

void ActivityOnlineGiftMainIcon::ShowBlock()
{
    const bool hasGift = !ActivityTimeCountTypeItemHolder::Instance().GetTimeCountItem()->IsAllTaken();
    Owner()->SetActive(hasGift && AppReview::GetOpenStateByType(AppReview::funType::OPEN_CDKEY));
    // The neighbours in the parent's grid must move when this block appears or goes.
    UIUtility::Find<engine::Grid>(*Owner()->Parent(), "")->MarkForLayout();
}

void ActivityOnlineGiftMainIcon::UpdateCD()
{
    const bool canTake = ActivityTimeCountTypeItemHolder::Instance().GetTimeCountItem()->CanTake();
    UIUtility::Find(*Owner(), "fx_libao")->SetActive(canTake);
    UIUtility::SetText(*Owner(), "BtnOnlineGift/z_bg/Label",
                       canTake
                           ? Text(TextKey::GiftIsReady)
                           : ActivityOnlineGiftTimer::TimeText(ActivityOnlineGiftTimer::Instance().CountDownLeft()));
}

void ActivityOnlineGiftMainIcon::OnlineGiftBtnClick()
{
    // A gift that is ready is claimed without opening the window; otherwise the window opens.
    ActivityTimeCountTypeItemHolder::Instance().GetTimeCountItem()->CanTake()
        ? ActivityOnlineGiftLogic::SetGainRewardReq()
        : ActivityOnlineGiftLogic::Show();
}
