/*
 * Opens, redraws and closes the gift window, and claims the current gift. A claim goes from the
 * button through the request to the success callback, which redraws the window and then shows the
 * reward.
 */
#include "activity/online/ActivityOnlineGiftLogic.h"

#include "activity/online/ActivityOnlineGiftNoticeLogic.h"
#include "activity/online/ActivityOnlineGiftView.h"
#include "activity/online/ActivityTimeCountTypeItem.h"
#include "activity/online/NetMsg_ActivityTimeCountType.h"
#include "core/ScriptOverride.h"
#include "protocol/activityTimeCountType/activityTimeCountType.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

void ActivityOnlineGiftLogic::Show()
{
    SCRIPT_OVERRIDE("ActivityOnlineGiftLogic", "Show");
    UIManager::Instance().ShowView<ActivityOnlineGiftView>();
}

void ActivityOnlineGiftLogic::CloseView()
{
    UIManager::Instance().CloseView<ActivityOnlineGiftView>();
}

void ActivityOnlineGiftLogic::UpdateView()
{
    SCRIPT_OVERRIDE("ActivityOnlineGiftLogic", "UpdateView");
    // Without this check a sync or a claim made while the window is closed would ask for a view
    // that isn't showing.
    if (UIManager::Instance().IsOnShowing(ActivityOnlineGiftView::Id))
    {
        UIManager::Instance().GetView<ActivityOnlineGiftView>()->UpdateView();
    }
}

void ActivityOnlineGiftLogic::SetGainRewardReq()
{
    SCRIPT_OVERRIDE("ActivityOnlineGiftLogic", "SetGainRewardReq");
    const auto item = ActivityTimeCountTypeItemHolder::Instance().GetTimeCountItem();
    const auto gift = item->GetCurrentSubItem();
    // Checks only that there is a current gift. Whether it can be taken yet is for the caller to
    // ask, as OnBtnGainClick does with CanTake.
    if (!gift)
    {
        return;
    }
    auto request = NetMsg_ActivityTimeCountType::getCommonReqMsg(activityTimeCountType::TAKE_GIFT);
    request.set_activityid(item->cfgId);
    request.set_subitemid(gift->cfgId);
    const auto onSuccess = [claimed = gift->Cfg()](const auto&) // by now another one is the current gift
    {
        UpdateView();
        ActivityUtil::ShowRewardListPopUpView(claimed->giftId, true);
        // Some gifts also bring a notice. It goes to the popup list instead of being shown
        // directly, since the reward popup has just been opened.
        if (claimed->IsPush())
        {
            ActivityOnlineGiftNoticeLogic::ShowView(std::to_string(claimed->id), true);
        }
    };
    NetMsg_ActivityTimeCountType::Send(request, onSuccess,
                                       [](int32_t, const std::string&) { UIMsgTips::Show("recv fail"); });
}

void ActivityOnlineGiftLogic::OnBtnGainClick()
{
    ActivityTimeCountTypeItemHolder::Instance().GetTimeCountItem()->CanTake() ? SetGainRewardReq() : CloseView();
}
