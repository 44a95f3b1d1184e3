/*
 * Sends the player's requests to buy coins or power and shows what comes of them. Answers to
 * sendMainMsg and messages that the server pushes both end in OnMsgMainData, which first goes by
 * the result. A success is then shown according to the request that the answer repeats, so no
 * state is kept here between asking and answering. Init has to run before pushes and the two data
 * syncs can arrive.
 */
#include "shop/NetMsg_Main.h"

#include "core/GameDebug.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "playerdata/PowerInfoHolder.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/QVUserHeroGlobalDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MainService/MainService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "shop/market/UIContinuousGoldpointLogic.h"
#include "shop/market/UIGoldpointLogic.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <fmt/format.h>

using namespace MainService;

namespace
{

void OfferPower(const TagCfgBuyPower& offer)
{
    // Eight pieces in a fixed order. With a price of 50, 120 points and 2 purchases today it
    // reads: text, 50, text, 120, text, text, 2, text. A changed piece needs its placeholder
    // changed too.
    GameUtil::ShowBuyTipByType(eSpecialItemId::Power,
                               fmt::format("{}{}{}{}{}{}{}{}", Text(TextKey::AskToBuyPowerFor), offer.needpurse(),
                                           Text(TextKey::GoldForPower), offer.power(), Text(TextKey::PointsOfPower),
                                           Text(TextKey::PowerBoughtToday), offer.times(), Text(TextKey::TimesBought)));
}

/// An answer that lacks what it should tell shows nothing.
void ShowSuccess(const MsgMainResponse& reply)
{
    // The answer carries a copy of its request, and this alone tells which purchase succeeded.
    switch (reply.request().requesttype())
    {
    case BUY_COIN:
        return reply.has_tagcfgbuycoin() ? UIGoldpointLogic::BuyOneSuccess(reply.tagcfgbuycoin()) : void();
    case TO_BUY_POWER:
        return reply.has_tagcfgbuypower() ? OfferPower(reply.tagcfgbuypower()) : void();
    // Nothing more is needed from the answer than its success, so there is no check for a payload.
    case BUY_POWER:
        return UIMsgTips::Show(TextKey::PurchaseSucceeded);
    case CONTINUOUS_BUY_COIN:
        // A repeated field has no presence to check: an answer without entries hands over an empty
        // list.
        return UIGoldpointLogic::ContinuousBuySuccess(
            {reply.alltagcfgbuycoin().begin(), reply.alltagcfgbuycoin().end()});
    case TO_CONTINUOUS_BUY_COIN:
        return reply.has_tagcfgbuycoin() ? UIContinuousGoldpointLogic::Show(reply.tagcfgbuycoin()) : void();
    default:
        return;
    }
}

/// What a higher VIP level would bring, whatever the player wanted to buy.
void ShowPrivilegeTip(const MsgMainResponse& reply)
{
    // Only there because both checks want a place for the limit; it is not read afterwards.
    int32_t limit = 0;
    if (reply.has_tagcfgbuypower())
    {
        PrivilegeDataMgr::CheckCnt(Privilege::buyPowerCount, reply.tagcfgbuypower().times(), limit);
    }
    else
    {
        // Without the offer the number of purchases made is not known, so the check is made for 0
        // left.
        PrivilegeDataMgr::CheckCntByLeftCnt(Privilege::buyPowerCount, 0, limit);
    }
}

void OnMsgMainData(const MsgMainResponse& reply)
{
    switch (reply.emainresulttype())
    {
    case SUCCESS:
        return ShowSuccess(reply);
    case LOW_VIP:
        return ShowPrivilegeTip(reply);
    case NOT_ENOUGH_GOLD:
        return GameUtil::ShowBuyTipByType(eSpecialItemId::Gold, Text(TextKey::AskToCharge));
    case POWER_LIMIT:
        return UIMsgTips::Show(TextKey::PowerIsNearlyFull);
    default:
        // Other results are passed over without a message to the player.
        return;
    }
}

} // namespace

void NetMsg_Main::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_MainService,
                                    [](int32_t, std::string_view message)
                                    {
                                        // A message that cannot be parsed is dropped here.
                                        if (const auto push = ProtobufHelper::DeSerialize<MsgMainResponse>(message))
                                        {
                                            OnMsgMainData(*push);
                                        }
                                    });
    NetMsg_Data_Syn::AddDataSyn(DataSyn::POWER_INFO, DataSynHelper::WrapSynFunc<PowerInfoHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_GLOBAL_DATA_SYN,
                                DataSynHelper::WrapSynFunc<QVUserHeroGlobalDataHolder>());
}

void NetMsg_Main::sendMainMsg(EMainServiceType requestType)
{
    MsgMainRequest request;
    request.set_requesttype(requestType);
    RequestSender::SendMessage<MsgMainResponse>(
        MsgDef::MSG_MainService, request,
        [](int32_t command, int32_t seqId, const std::shared_ptr<MsgMainResponse>& reply)
        {
            GameDebug::LogWithFormat(engine::LogKind::Information,
                                     "sendMainMsg request success,cmd={0},seqID={1},response={2}", command, seqId,
                                     reply ? reply->ShortDebugString() : "");
            // The reply may be null, which the log line above also allows for by writing an empty
            // text.
            if (reply)
            {
                OnMsgMainData(*reply);
            }
        });
}
