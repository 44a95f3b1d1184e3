/*
 * Shows the gift that the player is waiting for, the one after it and the time left. UpdateView
 * draws the whole window and closes it when no gift remains, while UpdateCD rewrites only the
 * clock labels at each tick. What is shown comes from the holder's item and from
 * ActivityOnlineGiftTimer, asked anew at each draw, so the window keeps no copy that could grow
 * old.
 */
#include "activity/online/ActivityOnlineGiftView.h"

#include "activity/online/ActivityOnlineGiftLogic.h"
#include "activity/online/ActivityOnlineGiftNoticeLogic.h"
#include "activity/online/ActivityOnlineGiftTimer.h"
#include "activity/online/ActivityTimeCountTypeItem.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "net/DataSynHelper.h"
#include "util/CodeText.h"
#include "vip/GiftIcons.h"

COMPONENT_TYPE(ActivityOnlineGiftView) {}

namespace
{

std::shared_ptr<ActivityTimeCountTypeItem> OnlineGifts()
{
    return ActivityTimeCountTypeItemHolder::Instance().GetTimeCountItem();
}

} // namespace

void ActivityOnlineGiftView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    OnClick("offset/Btn_Receive", ActivityOnlineGiftLogic::OnBtnGainClick);
    OnClick("offset/TopBoxCollider",
            []
            {
                // The gift is looked up at the click and not at binding, since another may have
                // become the current one by then. With none left the click does nothing.
                if (const auto gift = OnlineGifts()->GetCurrentSubItem())
                {
                    ActivityOnlineGiftNoticeLogic::ShowView(gift->cfgId, false);
                }
            });
}

void ActivityOnlineGiftView::OnShowView()
{
    untilHidden += UIEventMgr::Register(ActivityOnlineGiftEvent::UpdateTime, [this] { UpdateCD(); });
    // The end of the countdown needs the full redraw, because the button's text is set in
    // UpdateView and not in UpdateCD. It also closes the window when the event means that all
    // gifts are taken.
    untilHidden += UIEventMgr::Register(ActivityOnlineGiftEvent::CDEnd, [this] { UpdateView(); });
    untilHidden += DataSynHelper::WhenSynced<ActivityTimeCountTypeItemHolder>(ActivityOnlineGiftLogic::UpdateView);
    UpdateView();
}

void ActivityOnlineGiftView::UpdateView()
{
    const auto gifts = OnlineGifts();
    const auto current = gifts->GetCurrentSubItem();
    if (!current)
    {
        return Close();
    }
    UpdateCD();
    ShowGiftIcons(*Find<Table>("offset/Reward/Table"), current->Cfg()->giftId);
    const auto next = gifts->GetNextSubItem();
    // Just one of the two is visible: the icons of the next gift, or the sign that the current one
    // is the last.
    Find("offset/NextReward/Table")->SetActive(next != nullptr);
    Find("offset/NextReward/Last")->SetActive(!next);
    if (next)
    {
        ShowGiftIcons(*Find<Table>("offset/NextReward/Table"), next->Cfg()->giftId);
    }
    Find<Label>("offset/Btn_Receive/Label")->SetText(Text(gifts->CanTake() ? TextKey::Take : TextKey::Confirm));
    Find<Label>("offset/AccruedTime")->SetText(std::to_string(current->Cfg()->pushTimeDec / 3600));
}

void ActivityOnlineGiftView::UpdateCD() const
{
    auto* const time = Find<Label>("offset/Time");
    // A gift that is ready has no time left to show, so the text replaces the clock. The accrued
    // time then stays as it was last written.
    if (OnlineGifts()->CanTake())
    {
        return time->SetText(Text(TextKey::GiftIsReady));
    }
    const auto& timer = ActivityOnlineGiftTimer::Instance();
    // The translated text serves as the form here, so it must have places for hours, minutes and
    // seconds, numbered 0 to 2.
    time->SetText(ActivityOnlineGiftTimer::TimeText(timer.CountDownLeft(), Text(TextKey::GiftReadyAfterTime)));
    Find<Label>("offset/Accrued/Value")->SetText(ActivityOnlineGiftTimer::TimeText(timer.CountDownAccumulative()));
}
