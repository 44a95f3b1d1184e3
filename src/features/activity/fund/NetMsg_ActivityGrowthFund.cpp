/*
 * Sends the purchase of the growth fund and the claims of its gifts and packs, and takes in the
 * number of buyers that the server reports. Init registers the handlers for synchronised data and
 * for buyer news. Purchases and claims share one message number and go through SendFundRequest,
 * which runs the caller's callback only when the reply says SUCCESS.
 */
#include "activity/fund/NetMsg_ActivityGrowthFund.h"

#include "activity/centre/ActivityMainLogic.h"
#include "activity/fund/ActivityGrowthFundItem.h"
#include "core/GameDebug.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/growthFund/growthFund.pb.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

using namespace growthFund;

namespace
{

// Used for the server's news and for the reply to a purchase, but not for the reply to a claim.
void NoteBuyers(const GrowthFundResponse& news)
{
    ActivityGrowthFundHolder::Instance().SetBoughtCount(static_cast<int32_t>(news.boughtcount()));
}

/// Somebody has bought it.
void OnMsgGrowthFundData(int32_t, std::string_view content)
{
    // News that can't be read, or that doesn't say SUCCESS, is dropped without a word to the
    // player.
    const auto news = ProtobufHelper::DeSerialize<GrowthFundResponse>(content);
    if (news && news->resulttype() == SUCCESS)
    {
        GameDebug::Log(FormatText(Text(TextKey::FundBuyersReported), news->boughtcount()));
        // Stored before the redraw below, because the page reads the count from the holder.
        NoteBuyers(*news);
        if (ActivityGrowthFundHolder::Instance().GetCurDataByID(ActivityMainLogic::GetCurActiId()))
        {
            ActivityMainLogic::UpdateView(); // no other page shows it
        }
    }
}

void SendFundRequest(const GrowthFundRequest& request, const std::function<void(const GrowthFundResponse&)>& success)
{
    RequestSender::SendMessage<GrowthFundResponse>(MsgDef::MSG_BUY_GROWTH_FUND, request,
                                                   [success](const std::shared_ptr<GrowthFundResponse>& reply)
                                                   {
                                                       // A refusal shows the server's own text. With no
                                                       // reply at all, neither branch runs, so the callback
                                                       // isn't called either.
                                                       if (reply && reply->resulttype() != SUCCESS)
                                                       {
                                                           UIMsgTips::Show(reply->tips());
                                                       }
                                                       else if (reply)
                                                       {
                                                           success(*reply);
                                                       }
                                                   });
}

void SendFundClaim(EGrowthFundRequestType type, const std::string& id, const std::function<void()>& success)
{
    GrowthFundRequest request;
    request.set_reqtype(type);
    // The id is text here but a number in the message: "12" goes out as 12.
    request.set_requestid(static_cast<uint32_t>(ParseInt(id)));
    SendFundRequest(request, [success](const auto&) { success(); });
}

} // namespace

void NetMsg_ActivityGrowthFund::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityGrowthFund, DataSynHelper::WrapSynFunc<ActivityGrowthFundHolder>());
    MessageMonitor::AddMessageEvent(MsgDef::MSG_BUY_GROWTH_FUND, OnMsgGrowthFundData);
}

void NetMsg_ActivityGrowthFund::SendBuyGrowthFund(const std::function<void()>& success)
{
    GrowthFundRequest request;
    request.set_reqtype(BUY_GROWTH_FUND);
    SendFundRequest(request,
                    [success](const GrowthFundResponse& reply)
                    {
                        // The count is stored first, so that a callback which redraws the page
                        // finds the new number.
                        NoteBuyers(reply);
                        success();
                    });
}

void NetMsg_ActivityGrowthFund::SendGetGrowthFundGift(const std::string& id, const std::function<void()>& success)
{
    SendFundClaim(GET_GROWTH_FUND_GIFT, id, success);
}

void NetMsg_ActivityGrowthFund::SendGetGrowthFundReward(const std::string& id, const std::function<void()>& success)
{
    SendFundClaim(GET_GROWTH_FUND_REWARD, id, success);
}
