/*
 * Opens the pop-up for the chest of one level and, if the chest can be taken, asks the server for
 * its gift. The state from CopyDataMgr decides what the receive button does: it sends the request
 * when the gift can be taken and otherwise just closes the pop-up. A successful reply closes the
 * pop-up, has MainCopyLogic update the chests and then schedules the reward view. The level
 * travels through the callbacks as a shared pointer captured by value, so nothing is stored here
 * between calls.
 */
#include "campaign/CopyBoxLogic.h"

#include "campaign/CopyBoxView.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyLogic.h"
#include "core/ScriptOverride.h"
#include "functional/AsynUITask.h"
#include "items/rewards/ShowRewardLogic.h"
#include "net/RequestSender.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "vip/ComGiftCfg.h"

using CopyService::MsgCopyResponse;

void CopyBoxLogic::ShowCopyBoxView(const Level& level)
{
    SCRIPT_OVERRIDE("CopyBoxLogic", "ShowCopyBoxView", level);
    UIManager::Instance().OpenView<CopyBoxView>([level](CopyBoxView& view) { InitViewFunc(view, level); });
}

void CopyBoxLogic::InitViewFunc(CopyBoxView& view, const Level& level)
{
    const auto close = [] { UIManager::Instance().CloseView<CopyBoxView>(); };
    view.SetCloseBtnDelegate(close);
    // Closing is the default for both buttons. Only the state that can be taken replaces it below,
    // so a closed or taken chest sends no request.
    view.SetReceiveBtnDelegate(close);
    switch (CopyDataMgr::Instance().GetCopyBoxState(*level))
    {
    case CopyDataMgr::STATE_GIFT_CAN:
        view.SetCopyBoxCanTake();
        view.SetReceiveBtnDelegate([level] { GetCopyBoxRewardCallBack(level); });
        break;
    case CopyDataMgr::STATE_GIFT_NO:
        view.SetCopyBoxClose();
        break;
    default:
        view.SetCopyBoxTaken();
    }
    view.SetTitle(FormatText(Text(TextKey::StageChestTitle), GetCopyMark(level->levelID), level->name));
    const auto gift = ComGiftCfgHelper::Instance().GetCfg(level->rewardInfo);
    // Without a gift row the list is empty, but the view is still updated, because that also
    // clears the icons of an earlier showing.
    view.UpdateView(gift ? gift->GiftList() : std::vector<GiftCount>());
}

std::string CopyBoxLogic::GetCopyMark(int32_t levelId)
{
    int32_t chapter = 0;
    int32_t order = 0;
    CopyCfgHelper::GetCopyChapterAndOrder(levelId, chapter, order);
    return FormatText("{0}-{1}", chapter, order);
}

void CopyBoxLogic::GetCopyBoxRewardCallBack(const Level& level)
{
    CopyService::MsgCopyRequest request;
    request.set_requesttype(CopyService::GET_COPY_BOX);
    request.mutable_mapgiftrequest()->set_mapid(level->mapID);
    // The index is the level's full id, not its order in the chapter.
    request.mutable_mapgiftrequest()->set_index(level->levelID);
    const auto onReply = [level](const std::shared_ptr<MsgCopyResponse>& reply)
    {
        // On a missing or refused reply the pop-up stays open with its button still set to send
        // the request.
        if (!reply || reply->eresulttype() != CopyService::Success)
        {
            return;
        }
        UIManager::Instance().CloseView<CopyBoxView>();
        MainCopyLogic::UpdateCopyBox();
        constexpr int32_t Priority = 9;
        MultiTasks::AsynUITask::ScheduleOnceEndFrame(
            [level]
            {
                ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Copy,
                                                ComGiftCfgHelper::ItemsOf(level->rewardInfo),
                                                {.isButtonShow = true, .clickShowTip = true});
            },
            Priority);
    };
    RequestSender::SendMessage<MsgCopyResponse>(MsgDef::MSG_CopyService, request, onReply);
}
