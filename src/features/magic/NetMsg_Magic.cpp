/*
 * Sends the requests about magic weapons and handles the answers. Most requests are built by
 * RequestFor and go through SendModification, which runs the caller's action on success and shows
 * the server's text on a refusal. Composing goes by the item bag's messages instead, and the bag's
 * own take request raises a UI event rather than running an action.
 */
#include "magic/NetMsg_Magic.h"

#include "core/GameDebug.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "items/NetMsg_ItemBag.h"
#include "magic/MagicEvents.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "playerdata/tagItemData.h"
#include "protocol/MagicService/MagicService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgTips.h"

using MagicService::MsgMagicRequest;
using MagicService::MsgMagicResponse;

namespace
{

MsgMagicRequest RequestFor(MagicService::eMagicType type, const std::string& magicId)
{
    MsgMagicRequest request;
    request.set_magictype(type);
    request.set_id(magicId);
    return request;
}

// The action is moved into the callback, which keeps it until the answer comes. A null response
// neither runs it nor shows anything.
void SendModification(const MsgMagicRequest& request, NetMsg_MagicModify::Action success)
{
    RequestSender::SendMessage<MsgMagicResponse>(
        MsgDef::MSG_MAGIC, request,
        [success = std::move(success)](const std::shared_ptr<MsgMagicResponse>& response)
        {
            if (response && response->emagicresulttype() == MagicService::SUCCESS)
            {
                success();
            }
            else if (response)
            {
                UIMsgTips::Show(response->resulttip());
            }
        });
}

} // namespace

void NetMsg_Magic::Init()
{
    // What the server tells unasked comes by sync records too.
    MessageMonitor::AddMessageEvent(MsgDef::MSG_MAGIC, [](int32_t, std::string_view) {});
}

void NetMsg_Magic::SendMsgMagicWeaponTake(const tagItemData& weapon)
{
    RequestSender::SendMessage<MsgMagicResponse>(
        MsgDef::MSG_MAGIC, RequestFor(MagicService::Magic_TAKE, weapon.id),
        [](const std::shared_ptr<MsgMagicResponse>& response)
        {
            // It sends the same Magic_TAKE as SendMsgMagicTake, but a refusal goes only to the log
            // and the player sees no tip.
            if (response && response->emagicresulttype() == MagicService::SUCCESS)
            {
                UIEventMgr::Raise(MagicViewEvent::NORMAL_CHANGE_MAGIC);
            }
            else if (response)
            {
                GameDebug::LogWarning("MagicWeaponTake failed:" + response->resulttip());
                engine::Log::Warning("...Take fail...");
            }
        });
}

void NetMsg_MagicModify::SendMagicCompose(int32_t pieceId, Action success)
{
    // Takes the id of the piece's item, not that of a record. The success tip is shown before the
    // action runs.
    NetMsg_ItemBag::ComposeRequest(pieceId,
                                   [success = std::move(success)]
                                   {
                                       UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("COMPOSE_ITEM_SUCCESS"));
                                       success();
                                   });
}

void NetMsg_MagicModify::SendMsgMagicTake(const std::string& magicId, Action success)
{
    SendModification(RequestFor(MagicService::Magic_TAKE, magicId), std::move(success));
}

void NetMsg_MagicModify::SendMsgMagicUpgrade(const std::string& magicId, Action success)
{
    SendModification(RequestFor(MagicService::Magic_Upgrade, magicId), std::move(success));
}

void NetMsg_MagicModify::SendMsgMagicAdanced(const std::string& magicId, Action success)
{
    SendModification(RequestFor(MagicService::Magic_Evolution, magicId), std::move(success));
}

void NetMsg_MagicModify::SendMsgMagicSmelt(const std::string& magicId, Action success)
{
    SendModification(RequestFor(MagicService::Magic_Smelt, magicId), std::move(success));
}

void NetMsg_MagicModify::SendMsgMagicInherit(const std::string& sourceId, const std::string& targetId, Action success)
{
    // RequestFor doesn't fit, as two ids are needed: they go into the nested message, the giver as
    // id and the receiver as toid, and the outer id stays unset. Both mutable calls return the
    // same nested message.
    MsgMagicRequest request;
    request.set_magictype(MagicService::Magic_Inherit);
    request.mutable_inheritreqmsg()->set_id(sourceId);
    request.mutable_inheritreqmsg()->set_toid(targetId);
    SendModification(request, std::move(success));
}
