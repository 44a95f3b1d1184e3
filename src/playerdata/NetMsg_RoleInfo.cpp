/*
 * Sends the two career requests and deals with their outcome, whether it comes as the reply to a
 * request or unasked as a MSG_ROLE message. Both ways end in Handle, which shows a failure's
 * reason if there is one, or else tells the career hook and the role list. Init has to run before
 * the server's messages come in, since it registers the role handler and the holders of four kinds
 * of sync record.
 */
#include "playerdata/NetMsg_RoleInfo.h"

#include "core/NotificationCenter.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/UserHolders.h"
#include "playerdata/UserTmpGameDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RoleService/RoleService.pb.h"
#include "ui/UIMsgTips.h"

using DataSynHelper::WrapSynFunc;
using RoleService::RoleRequest;
using RoleService::RoleResponse;

namespace
{

/// Of a reply, and of what the server sends unasked.
void Handle(const RoleResponse& response, int32_t type)
{
    if (response.result() != RoleService::SUCCESS)
    {
        if (response.has_resultreason())
        {
            UIMsgTips::Show(response.resultreason());
        }
        return;
    }
    if (type == RoleService::SELECT_CAREER || type == RoleService::CHANGE_ROLE)
    {
        PlayerHooks::Instance().careerChanged();
    }
    if (type == RoleService::CHANGE_ROLE)
    {
        NotificationCenter::PostObserver(eNotification::Update_RoleList);
    }
}

// The request's type is copied into the callback, as the request itself belongs to the caller and
// may be gone when the reply comes. A null reply is dropped without a word to the player here.
void Send(const RoleRequest& request)
{
    const auto task = RequestSender::SendMessage<RoleResponse>(
        MsgDef::MSG_ROLE, request,
        [type = request.requesttype()](const std::shared_ptr<RoleResponse>& reply)
        {
            if (reply)
            {
                Handle(*reply, type);
            }
        });
    if (task)
    {
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait;
    }
}

} // namespace

void NetMsg_RoleInfo::Init()
{
    GameData::Instance(); // hears of the records that are about to come
    MessageMonitor::AddMessageEvent(MsgDef::MSG_ROLE, OnMsgRoleData);
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_DATA, WrapSynFunc<UserDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_GAME_DATA, WrapSynFunc<UserGameDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_TMP_GAME_DATA, WrapSynFunc<UserTmpGameDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::MajorData, WrapSynFunc<MajorDataHolder>());
}

void NetMsg_RoleInfo::OnMsgRoleData(int32_t, std::string_view message)
{
    if (const auto response = ProtobufHelper::DeSerialize<RoleResponse>(message))
    {
        // No request of ours stands behind this message, so the type is taken from the response
        // itself, where Send takes it from the request.
        Handle(*response, response->type());
    }
}

void NetMsg_RoleInfo::SendSelectCareerRole(eCareerType career)
{
    RoleRequest request;
    request.set_requesttype(RoleService::SELECT_CAREER);
    request.set_careertype(static_cast<int32_t>(career));
    Send(request);
}

void NetMsg_RoleInfo::SendChangeRole(eCareerType career, eSex sex)
{
    RoleRequest request;
    request.set_requesttype(RoleService::CHANGE_ROLE);
    request.set_careertype(static_cast<int32_t>(career));
    request.set_sex(static_cast<int32_t>(sex));
    Send(request);
}
