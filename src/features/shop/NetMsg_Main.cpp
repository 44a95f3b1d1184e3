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
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"

#include <fmt/format.h>

using namespace MainService;

namespace
{

void OfferPower(const TagCfgBuyPower& offer)
{
    const auto text = CodeChineseHelper::Text;
    GameUtil::ShowBuyTipByType(eSpecialItemId::Power,
                               fmt::format("{}{}{}{}{}{}{}{}", text("104"), offer.needpurse(), text("105"),
                                           offer.power(), text("106"), text("107"), offer.times(), text("108")));
}

/// An answer that lacks what it should tell shows nothing.
void ShowSuccess(const MsgMainResponse& reply)
{
    switch (reply.request().requesttype())
    {
    case BUY_COIN:
        return reply.has_tagcfgbuycoin() ? UIGoldpointLogic::BuyOneSuccess(reply.tagcfgbuycoin()) : void();
    case TO_BUY_POWER:
        return reply.has_tagcfgbuypower() ? OfferPower(reply.tagcfgbuypower()) : void();
    case BUY_POWER:
        return UIMsgTips::ShowByKey("84");
    case CONTINUOUS_BUY_COIN:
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
    int32_t limit = 0;
    if (reply.has_tagcfgbuypower())
    {
        PrivilegeDataMgr::CheckCnt(Privilege::buyPowerCount, reply.tagcfgbuypower().times(), limit);
    }
    else
    {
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
        return GameUtil::ShowBuyTipByType(eSpecialItemId::Gold, CodeChineseHelper::Text("40"));
    case POWER_LIMIT:
        return UIMsgTips::ShowByKey("103");
    default:
        return;
    }
}

} // namespace

void NetMsg_Main::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_MainService,
                                    [](int32_t, std::string_view message)
                                    {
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
            if (reply)
            {
                OnMsgMainData(*reply);
            }
        });
}
