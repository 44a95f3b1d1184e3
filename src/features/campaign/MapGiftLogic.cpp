/*
 * Holds the chapter and the star box that were chosen last, and asks the server for what the box
 * contains. ShowView stores both before it opens MapGiftView, because the view reads them back as
 * it appears. The view's button comes in through GetGiftCallback, which hands the stored pair to
 * RequestGift; that one is static and needs no open view.
 */
#include "campaign/MapGiftLogic.h"

#include "campaign/CopyCfgHelper.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/MapGiftView.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "net/RequestSender.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIManager.h"

using CopyService::MsgCopyResponse;

void MapGiftLogic::ShowView(const Chapter& chapter, int32_t box)
{
    SCRIPT_OVERRIDE("MapGiftLogic", "ShowView", chapter, box);
    Instance().InitView(chapter, box);
}

void MapGiftLogic::InitView(const Chapter& chapter, int32_t box)
{
    SCRIPT_OVERRIDE("MapGiftLogic", "InitView", chapter, box);
    m_WorldMapCfg = chapter;
    m_Index = box;
    UIManager::Instance().ShowView<MapGiftView>();
}

void MapGiftLogic::CloseView()
{
    SCRIPT_OVERRIDE("MapGiftLogic", "CloseView");
    Instance().Close();
}

void MapGiftLogic::Close()
{
    SCRIPT_OVERRIDE("MapGiftLogic", "Close");
    UIManager::Instance().CloseView<MapGiftView>();
}

void MapGiftLogic::GetGiftCallback()
{
    SCRIPT_OVERRIDE("MapGiftLogic", "GetGiftCallback");
    RequestGift(m_WorldMapCfg, m_Index);
}

void MapGiftLogic::RequestGift(const Chapter& chapter, int32_t box)
{
    CopyService::MsgCopyRequest request;
    request.set_requesttype(CopyService::GET_GIFT);
    request.mutable_mapgiftrequest()->set_mapid(chapter->id);
    request.mutable_mapgiftrequest()->set_index(box);
    // Chapter and box are captured by value: the chapter stays alive until the reply comes, and
    // the reply is still about this box if another has been stored meanwhile.
    const auto onReply = [chapter, box](const std::shared_ptr<MsgCopyResponse>& reply)
    {
        // Without a reply, or with any result but success, nothing is updated or shown.
        if (!reply || reply->eresulttype() != CopyService::GET_GIFT_SUCCESS)
        {
            return;
        }
        MainCopyLogic::UpdateGift();
        ShowRewardLogic::List items;
        // The items shown come from the client's tables, not from the reply.
        for (const ItemVo& item : WorldMapCfgHelper::Instance().GetGiftList(*chapter, box))
        {
            items.push_back(item.itemInfo);
        }
        // Boxes count from 1 and the list from 0, so box 3 reads entry 2.
        const auto stars = static_cast<size_t>(box - 1);
        ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Copy, items,
                                        {.isButtonShow = true,
                                         .clickShowTip = true,
                                         .showTip = true,
                                         .arr = {std::to_string(chapter->rewardStarList.at(stars))}});
    };
    RequestSender::SendMessage<MsgCopyResponse>(MsgDef::MSG_CopyService, request, onReply);
}
