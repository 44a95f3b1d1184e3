/*
 * Builds the equipment requests, sends them under MSG_EQUIP and passes the answers on to the logic
 * classes of the windows. Request fills the common fields, and Send hands the message over with a
 * callback that runs Accept, then ShowWorn, then Handle. What the server sends unasked under the
 * same id enters through the listener of Init and goes to Handle without the other two. No state
 * is kept here: the event type in the response decides who is told.
 */
#include "equipment/NetMsg_Equip.h"

#include "equipment/attach/EquipAttachLogic.h"
#include "equipment/slot/EquipComposeLogic.h"
#include "equipment/slot/EquipInfoLogic.h"
#include "hero/RoleMgr.h"
#include "hero/panel/RoleLogic.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIMsgTips.h"

using EquipService::EquipRequest;
using EquipService::EquipResponse;

namespace
{

/// Tells the player why not, if so. For two requests the server puts it in its own words; when some of all pieces could
/// be put on, it may do so too.
bool Accept(const EquipResponse& response)
{
    const bool isDone = response.error() == 0;
    const bool isWearAll = response.eventtype() == EquipService::OneKeyWearEquip;
    // Putting on all pieces is worded on success as well, advancing only on failure. So a one-key
    // reply with error 0 and a tip shows the tip and still returns true, and the pieces that did
    // go on are drawn.
    const bool isWorded = isWearAll || (response.eventtype() == EquipService::Advance && !isDone);
    if (isWorded && !response.tipmsg().empty())
    {
        UIMsgTips::Show(response.tipmsg());
    }
    else if (!isDone)
    {
        // Also reached by a worded request whose tip came empty, so that a failure still shows its
        // error code.
        UIMsgTips::Show(response.error());
    }
    return isDone;
}

// Does nothing for replies that name no places. The voice stands outside the loop so that it plays
// once, however many pieces went on.
void ShowWorn(const EquipResponse& response)
{
    for (const int32_t slot : response.onekeysuccessindex())
    {
        RoleLogic::OneKeySucceedWear(slot);
    }
    if (response.onekeysuccessindex_size() > 0)
    {
        RoleLogic::PlayEquipSucceedWearVoice();
    }
}

/// Of a reply, and of what the server sends unasked.
void Handle(const EquipResponse& response)
{
    // One-key wearing has no case because ShowWorn has drawn its result already. Event types
    // without a case are ignored.
    switch (response.eventtype())
    {
    case EquipService::Equip_Compose:
        EquipComposeLogic::ComposeSucceed();
        break;
    case EquipService::Wear_Equip:
        EquipInfoLogic::SucceedWear();
        RoleLogic::SucceedWear(response.equipindex());
        break;
    case EquipService::Advance:
        RoleLogic::SucceedAdvance(response.openskillid());
        RoleMgr::Instance().updateShowRed();
        break;
    case EquipService::Equip_Attach:
    case EquipService::Equip_OnekeyAttach:
        // False and no hero: the role stays the same, so the window draws the result of attaching
        // instead of starting over.
        EquipAttachLogic::UpdateData(false);
        break;
    default:
        break;
    }
}

// An empty heroId leaves the role field unset, as composing does, which concerns no hero.
EquipRequest Request(EquipService::EquipEventType event, const std::string& heroId)
{
    EquipRequest request;
    request.set_eventtype(event);
    if (!heroId.empty())
    {
        request.set_roleid(heroId);
    }
    return request;
}

RequestSender::Task Send(const EquipRequest& request)
{
    return RequestSender::SendMessage<EquipResponse>(MsgDef::MSG_EQUIP, request,
                                                     [](const std::shared_ptr<EquipResponse>& response)
                                                     {
                                                         // Accept comes first because it tells the player
                                                         // about a failure; the windows are touched only when
                                                         // the error is 0.
                                                         if (response && Accept(*response))
                                                         {
                                                             ShowWorn(*response);
                                                             Handle(*response);
                                                         }
                                                     });
}

} // namespace

void NetMsg_Equip::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_EQUIP,
                                    [](int32_t, std::string_view message)
                                    {
                                        const auto push = ProtobufHelper::DeSerialize<EquipResponse>(message);
                                        // A push that can't be parsed is dropped. One with an
                                        // error shows just its code, since the server's own
                                        // wording is read only in Accept.
                                        if (push && push->error() != 0)
                                        {
                                            UIMsgTips::Show(push->error());
                                        }
                                        else if (push)
                                        {
                                            Handle(*push);
                                        }
                                    });
}

void NetMsg_Equip::SendCompose(int32_t equipId)
{
    EquipRequest request = Request(EquipService::Equip_Compose, {});
    request.set_equipid(equipId);
    Send(request);
}

void NetMsg_Equip::SendWearEquipment(const std::string& heroId, int32_t slot)
{
    EquipRequest request = Request(EquipService::Wear_Equip, heroId);
    request.set_equipindex(slot);
    Send(request);
}

void NetMsg_Equip::SendOneKeyWearEquip(const std::string& heroId)
{
    Send(Request(EquipService::OneKeyWearEquip, heroId));
}

void NetMsg_Equip::SendAdvance(const std::string& heroId)
{
    if (const auto task = Send(Request(EquipService::Advance, heroId)))
    {
        // Set on the task after sending, so it needs the task that Send returns; without one there
        // is nothing to mark.
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait;
    }
}

void NetMsg_Equip::SendAttach(int32_t slot, const Materials& materials, const std::string& heroId)
{
    EquipRequest request = Request(EquipService::Equip_Attach, heroId);
    request.set_equipindex(slot);
    for (const auto& [stack, count] : materials)
    {
        // The id is that of the stack in the bag, not of the item's model, so two stacks of one
        // model are sent as two entries.
        EquipService::TagMate& material = *request.add_mate();
        material.set_id(stack);
        material.set_count(count);
    }
    Send(request);
}

void NetMsg_Equip::SendOneKeyAttach(int32_t slot, const std::string& heroId)
{
    EquipRequest request = Request(EquipService::Equip_OnekeyAttach, heroId);
    request.set_equipindex(slot);
    Send(request);
}
