/*
 * Opens the chapter's letter and acts on taps on its chest. The state of the chest comes from
 * CopyChapterRewardViewData, and only a chest that is earned and not yet taken leads to a request.
 * A successful reply refreshes the map, puts forward the bar and the loot, and then sets the
 * pop-up queue going. CopyChapterRewardSimpleLogic opens the bar and handles its button.
 */
#include "campaign/CopyChapterRewardLogic.h"

#include "activity/ActivityUtil.h"
#include "campaign/CopyChapterRewardSimpleView.h"
#include "campaign/CopyChapterRewardView.h"
#include "campaign/CopyChapterRewardViewData.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/ScriptOverride.h"
#include "hero/panel/RoleLogic.h"
#include "hero/roster/RoleListLogic.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

using CopyService::MsgCopyResponse;
namespace Reward = CopyChapterRewardViewData;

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
    const auto chapter = Reward::CurChapter();
    // A godBoxID of 0 means that the chapter has no chest; without a current chapter the answer is
    // false too.
    return chapter && chapter->godBoxID != 0;
}

void CopyChapterRewardLogic::OnChestClick()
{
    switch (Reward::ChestStatus())
    {
    case GeneralBoxStatus::CanNotGain:
        UIMsgTips::Show(CodeText::Get("425"));
        return;
    case GeneralBoxStatus::Gained:
        // A taken chest still leads to the bar while the hero waits to be summoned: with a
        // totalNum of 50, a count of 50 and no such hero owned, the bar opens. At 49, or once he
        // is owned, only the message appears.
        if (Reward::ChapterRewardCfg().fullCall == SliderFullCall::Summon && Reward::HeroCanSummon() &&
            !Reward::TargetHeroGained())
        {
            return CopyChapterRewardSimpleLogic::ShowView(false);
        }
        UIMsgTips::Show(CodeText::Get("306"));
        return;
    case GeneralBoxStatus::CanGain:
        break;
    }
    // Not null here, because ChestStatus reports Gained when there is no chapter and the switch
    // has then returned.
    const auto chapter = Reward::CurChapter();
    // The gift id is captured by value, since the reply comes after this method has returned.
    RequestGainChapterReward(chapter->id,
                             [gift = std::to_string(chapter->godBoxID)]
                             {
                                 MainCopyLogic::UpdateView();
                                 if (Reward::ChapterRewardCfg().modelId != 0)
                                 {
                                     CopyChapterRewardSimpleLogic::ShowView(true);
                                 }
                                 ActivityUtil::ShowRewardListPopUpView(gift, true);
                                 // Comes last, so that the bar and the loot have been asked for
                                 // before the queue is told to show.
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
        // A missing reply or any other result ends here without calling onGained, so the views
        // stay as they are.
        if (reply && reply->eresulttype() == CopyService::Success)
        {
            onGained();
        }
    };
    const auto task = RequestSender::SendMessage<MsgCopyResponse>(MsgDef::MSG_CopyService, request, onReply);
    // The send may yield no task, and then there is nothing to mark as waiting.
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
    const CopyChapterRewardCfg row = Reward::ChapterRewardCfg();
    // Fullness is not tested here, since the view hides the button until the bar is full. A kind
    // other than these two does nothing.
    if (row.fullCall == SliderFullCall::Summon)
    {
        RoleListLogic::HeroSummon(std::to_string(row.modelId));
    }
    else if (row.fullCall == SliderFullCall::StarUpgrade)
    {
        const auto hero = GameData::Instance().GetHeroByModelID(row.modelId);
        // The cast makes the message's arm void, as the other one is; a conditional needs both
        // arms to agree.
        hero ? RoleLogic::Show(hero->TemplateId()) : (void)UIMsgTips::Show(CodeText::Get("426"));
    }
}
