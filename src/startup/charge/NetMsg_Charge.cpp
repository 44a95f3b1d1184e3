/*
 * Sends charge requests and sorts the replies: a success goes to the caller's function, a refusal
 * has its tip shown. Init hooks up what the server sends unasked, the charge data for
 * ChargeInfoHolder and the notice that ends a purchase. The product list passes through
 * SendGetChargeAllCfg into ChargeCfgDataManager, and RequireChargeData reads it from there, asking
 * the server only while it is empty.
 */
#include "startup/charge/NetMsg_Charge.h"

#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "startup/ResLink.h"
#include "startup/charge/BaseChargeHandler.h"
#include "startup/charge/ChargeEntranceRecordMgr.h"
#include "startup/charge/ChargeInfoHolder.h"
#include "ui/UIMsgTips.h"

void NetMsg_Charge::Init()
{
    ChargeEntranceRecordMgr::Instance();
    NetMsg_Data_Syn::AddDataSyn(DataSyn::Charge, DataSynHelper::WrapSynFunc<ChargeInfoHolder>());
    MessageMonitor::AddMessageEvent(MsgDef::MSG_CHARGE_NOTIFY,
                                    [](int32_t, std::string_view) { BaseChargeHandler::DoChargeSuccess(); });
}

void NetMsg_Charge::Send(const Request& request, std::function<void(const Reply&)> success)
{
    RequestSender::SendMessage<Reply>(MsgDef::MSG_CHARGE, request,
                                      [success = std::move(success)](const std::shared_ptr<Reply>& reply)
                                      {
                                          // Testing success matters because calling an empty
                                          // std::function throws std::bad_function_call. A null
                                          // reply matches neither branch and ends silently.
                                          if (reply && reply->issuccess() && success)
                                          {
                                              success(*reply);
                                          }
                                          else if (reply)
                                          {
                                              UIMsgTips::Show(reply->tipmsg());
                                          }
                                      });
}

void NetMsg_Charge::Send(const Request& request, std::function<void()> success)
{
    // The lambda takes a Reply, so this resolves to the other overload and doesn't call itself.
    Send(request,
         [success = std::move(success)](const Reply&)
         {
             if (success)
             {
                 success();
             }
         });
}

void NetMsg_Charge::SendGetChargeAllCfg(std::function<void(const Reply&)> success)
{
    Request request;
    request.set_reqtype(chargeProto::GetChargeCfg);
    request.set_packagename(ResLink::GetPackageName());
    Send(request,
         [success = std::move(success)](const Reply& reply)
         {
             // Stored before success runs, because that function may read the list back from the
             // manager, as the one from RequireChargeData does.
             ChargeCfgDataManager::Instance().SetChargeCfgData(reply);
             success(reply);
         });
}

void NetMsg_Charge::RequireChargeData(std::function<void(const std::vector<ChargeCfgDataManager::Pointer>&)> callback)
{
    const auto& products = ChargeCfgDataManager::Instance().GetAllChargeCfg();
    if (!products.empty())
    {
        // Here callback runs before the method returns, otherwise only after a successful reply,
        // so a caller must cope with both orders. After a refusal it isn't called at all.
        return callback(products);
    }
    SendGetChargeAllCfg([callback = std::move(callback)](const Reply&)
                        { callback(ChargeCfgDataManager::Instance().GetAllChargeCfg()); });
}
