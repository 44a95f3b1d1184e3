/*
 * Handles the big reward of the current chapter: whether there is one, the view for it, and the
 * click on its chest. A click either tells the player why nothing can be taken, leads to a hero
 * still to be summoned, or claims the reward from the server, and the views that follow a claim
 * appear only after a successful reply. The button of the simple view then summons the hero or
 * opens the hero's panel, as the row of the reward group says. Nothing is stored here; the current
 * chapter is looked up anew each time.
 */
#include "campaign/CopyChapterRewardLogic.h"

#include "activity/ActivityUtil.h"
#include "campaign/CopyChapterRewardSimpleView.h"
#include "campaign/CopyChapterRewardView.h"
#include "campaign/CopyChapterRewardViewData.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/MapAnimationLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/ScriptOverride.h"
#include "hero/panel/RoleLogic.h"
#include "hero/roster/RoleListLogic.h"
#include "net/NetworkConnectorMgr.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "randomboss/RBEntryLogic.h"
#include "shop/store/UISecretTipLogic.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

using CopyService::MsgCopyResponse;

void CopyChapterRewardLogic::ShowView(bool firstTimeFinish, bool fromPlot)
{
    SCRIPT_OVERRIDE("CopyChapterRewardLogic", "ShowView", firstTimeFinish, fromPlot);
    if (CanShow())
    {
        UIManager::Instance().ShowView<CopyChapterRewardView>({.data = {firstTimeFinish, fromPlot}});
    }
}

bool CopyChapterRewardLogic::CanShow()
{
    SCRIPT_OVERRIDE_RESULT("CopyChapterRewardLogic", "CanShow");
    const auto chapter = MainCopyLogic::GetCurWorldMapCfg();
    // A godBoxID of 0 means that the chapter has no such chest.
    return chapter && chapter->godBoxID != 0;
}

bool CopyChapterRewardLogic::IsDue()
{
    // The finishing animation counts as well as the open view, so whatever waits for the reward
    // also holds back while the animation is running.
    return MapAnimationLogic::IsFinishing() || UIManager::Instance().IsOnShowing(CopyChapterRewardView::Id);
}

void CopyChapterRewardLogic::ShowWhatWaited()
{
    // Besides the reward itself, a hidden campaign map or a request still under way holds
    // everything back. A call that comes too early is not remembered, so it has to be made again
    // later.
    if (!IsDue() && MainCopyLogic::IsShow() && !NetworkConnectorMgr::Instance().IsAsking())
    {
        UISecretTipLogic::Instance().ShowIfUnseen();
        UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
        RBEntryLogic::CheckAndShowEntryView();
    }
}

std::optional<CopyChapterRewardViewData> CopyChapterRewardLogic::GetViewData()
{
    SCRIPT_OVERRIDE_RESULT("CopyChapterRewardLogic", "GetViewData");
    const auto chapter = MainCopyLogic::GetCurWorldMapCfg();
    return chapter ? std::optional<CopyChapterRewardViewData>(chapter) : std::nullopt;
}

void CopyChapterRewardLogic::OnChestClick()
{
    const auto data = GetViewData();
    if (!data)
    {
        return;
    }
    switch (data->ChestStatus())
    {
    case GeneralBoxStatus::CanNotGain:
        UIMsgTips::Show(TextKey::ConditionNotMet);
        return;
    case GeneralBoxStatus::Gained:
        // A taken chest can still be of use: if the group ends in a summon and the hero can be
        // summoned but is not owned yet, the click opens the summon view instead of the tip.
        if (data->ChapterRewardCfg().fullCall == SliderFullCall::Summon && data->HeroCanSummon() &&
            !data->TargetHeroGained())
        {
            return CopyChapterRewardSimpleLogic::ShowView(false);
        }
        UIMsgTips::Show(TextKey::RewardIsTaken);
        return;
    // The other two states return, so the request below is sent for this one only.
    case GeneralBoxStatus::CanGain:
        break;
    }
    // The data is captured by value, so the reply works on the chapter that was clicked, even if
    // the player has moved to another one since.
    RequestGainChapterReward(data->CurChapter().id,
                             [data]
                             {
                                 MainCopyLogic::UpdateView();
                                 // Only a group with a hero gets this extra view. It joins the
                                 // pop-up list here, whereas a click on a taken chest opens it
                                 // directly.
                                 if (data->ChapterRewardCfg().modelId != 0)
                                 {
                                     CopyChapterRewardSimpleLogic::ShowView(true);
                                 }
                                 ActivityUtil::ShowRewardListPopUpView(std::to_string(data->CurChapter().godBoxID),
                                                                       true);
                                 // This comes last, so that the views above are requested before
                                 // the pop-ups are told to show.
                                 UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
                             });
}

void CopyChapterRewardLogic::RequestGainChapterReward(int32_t mapId, const std::function<void()>& onGained)
{
    CopyService::MsgCopyRequest request;
    request.set_requesttype(CopyService::GET_GOD_BOX);
    request.mutable_godgift()->set_mapid(mapId);
    const auto onReply = [onGained](const std::shared_ptr<MsgCopyResponse>& reply)
    {
        // A missing or refused reply ends here without a message, and the callback does not run.
        if (reply && reply->eresulttype() == CopyService::Success)
        {
            onGained();
        }
    };
    const auto task = RequestSender::SendMessage<MsgCopyResponse>(MsgDef::MSG_CopyService, request, onReply);
    // The task can be null, hence the test. It carries the Wait event, and the callback of a chest
    // click executes ToShow once the reward is in.
    if (task)
    {
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait;
    }
}

void CopyChapterRewardSimpleLogic::ShowView(bool toPopupList)
{
    SCRIPT_OVERRIDE("CopyChapterRewardSimpleLogic", "ShowView", toPopupList);
    UIManager& views = UIManager::Instance();
    toPopupList ? views.CreateViewToPopupList<CopyChapterRewardSimpleView>()
                : views.ShowView<CopyChapterRewardSimpleView>();
}

void CopyChapterRewardSimpleLogic::OnBtnCallClick()
{
    const auto data = CopyChapterRewardLogic::GetViewData();
    // Without a current chapter a default row stands in; its fullCall is None, so neither branch
    // runs.
    const CopyChapterRewardCfg row = data ? data->ChapterRewardCfg() : CopyChapterRewardCfg();
    if (row.fullCall == SliderFullCall::Summon)
    {
        RoleListLogic::HeroSummon(std::to_string(row.modelId));
    }
    else if (row.fullCall == SliderFullCall::StarUpgrade)
    {
        const auto hero = GameData::Instance().GetHeroByModelID(row.modelId);
        // The panel needs a hero that the player owns, as it opens by that hero's template id;
        // without one there is only a tip.
        hero ? RoleLogic::Show(hero->TemplateId()) : UIMsgTips::Show(TextKey::HeroNotOwned);
    }
}
