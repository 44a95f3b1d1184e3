/*
 * Connects the precision market with the server. Init registers the synchronised sell record and
 * the handler for pushes; SendGet and Send make the player's requests and report back through
 * callbacks. A push updates the score, may bring a bundle, and ends by redrawing the window.
 */
#include "shop/market/NetMsg_PrecisionMarket.h"

#include "core/GameDebug.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TargetSell/TargetSell.pb.h"
#include "shop/market/PrecisionMarketMainLogic.h"
#include "shop/market/TargetSellRecord.h"
#include "ui/UIMsgTips.h"

using namespace TargetSell;

void NetMsg_PrecisionMarket::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::BENEFIT_SELL_DATA, DataSynHelper::WrapSynFunc<TargetSellRecordHolder>());
    // Requests below go out under this same message id.
    MessageMonitor::AddMessageEvent(MsgDef::MSG_BENEFIT_ITEM, OnMsgData);
}

void NetMsg_PrecisionMarket::SendGet(RequestType type, int32_t group, std::function<void(const std::string&)> success)
{
    TargetSellReqMsg request;
    request.set_reqtype(type);
    request.set_itemgroupid(group);
    RequestSender::SendMessage<TargetSellRespMsg>(
        MsgDef::MSG_BENEFIT_ITEM, request,
        [success = std::move(success)](int32_t command, int32_t seqId, const std::shared_ptr<TargetSellRespMsg>& reply)
        {
            GameDebug::LogWithFormat(engine::LogKind::Information,
                                     "TargetSellReqMsg request success,cmd={0},seqID={1},response={2}", command, seqId,
                                     reply ? reply->ShortDebugString() : "");
            // Without a reply neither the callback nor a toast follows, only the log line above. A
            // caller must not count on being called back.
            if (reply && reply->issuccess())
            {
                success(reply->datastr());
            }
            else if (reply)
            {
                UIMsgTips::Show(reply->tipsmsg());
            }
        });
}

void NetMsg_PrecisionMarket::Send(RequestType type, int32_t group, std::function<void()> success)
{
    // For callers that don't need the item text; a refusal still shows its toast.
    SendGet(type, group, [success = std::move(success)](const std::string&) { success(); });
}

void NetMsg_PrecisionMarket::OnMsgData(int32_t, std::string_view message)
{
    const auto push = ProtobufHelper::DeSerialize<UpdateBenefitScore>(message);
    if (!push)
    {
        return;
    }
    // The score is stored before anything is shown, because the redraw at the end reads it from
    // there.
    PrecisionMarketRefreshData::Instance().SetData(push->score(), push->nextrefreshtime());
    // A bundle needs both its items and its group: a text with group 0 counts as no reward.
    if (push->datastr().empty() || push->itemgroupid() == 0)
    {
        GameDebug::Log("收到精准营销的推送消息，，没有奖励可领取。。");
    }
    else
    {
        GameDebug::Log("收到精准营销的推送消息，，显示奖励。。");
        PrecisionMarketMainLogic::ShowRewards(push->datastr());
        PrecisionMarketMainLogic::SaveGetedReward(push->itemgroupid());
    }
    PrecisionMarketMainLogic::UpdateView();
}
