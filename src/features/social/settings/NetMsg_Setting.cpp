/*
 * Sends the player's setting requests and carries out what the replies call for. All requests go
 * through one sender, which remembers the request type and hands the reply to Apply. A successful
 * change of name, portrait or frame updates the settings window, closes the smaller view, shows a
 * tip and raises an event, while a refusal only shows a tip. The settings record itself comes
 * separately, through the data sync registered in Init.
 */
#include "social/settings/NetMsg_Setting.h"

#include "core/UIEventMgr.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PlayerSetting/PlayerSetting.pb.h"
#include "social/settings/SettingDataHolder.h"
#include "social/settings/UIClientSettingLogic.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

using namespace PlayerSetting;

namespace
{

void WhenRenamed(const MsgSettingResponse& reply)
{
    // The info text has two meanings: the reason when the change is refused, the new name when it
    // succeeds.
    if (reply.resulttype() != PlayerSetting::SUCCESS)
    {
        UIMsgTips::Show(Text(TextKey::NameChangeFailed) + reply.info());
        return;
    }
    UIClientSettingLogic::SetName(reply.info());
    UIClientSettingLogic::HideRenameView();
    UIMsgTips::Show(TextKey::NameChanged);
    // Raised last, after the settings window has the name and the rename view has been told to
    // close.
    UIEventMgr::Raise(NetMsgSettingEvent::NameChange);
}

void WhenHeadChosen(const MsgSettingResponse& reply)
{
    if (reply.resulttype() != PlayerSetting::SUCCESS)
    {
        UIMsgTips::Show(TextKey::ActionFailed);
        return;
    }
    UIClientSettingLogic::SetHead(reply.info());
    UIClientSettingLogic::HideChooseHeadView();
    UIMsgTips::Show(TextKey::PortraitChanged);
    UIEventMgr::Raise(NetMsgSettingEvent::HeadInfoChange);
}

void WhenHeadBoxChosen(const MsgSettingResponse& reply)
{
    if (reply.resulttype() != PlayerSetting::SUCCESS)
    {
        UIMsgTips::Show(TextKey::ActionFailed);
        return;
    }
    UIClientSettingLogic::SetHeadBox(reply.info());
    UIClientSettingLogic::HideHeadBoxView();
    UIMsgTips::Show(TextKey::PortraitFrameChanged);
    // The frame shares this event with the portrait, so a listener can't tell from the event alone
    // which of them changed.
    UIEventMgr::Raise(NetMsgSettingEvent::HeadInfoChange);
}

void ShowSettings(const MsgSettingResponse& reply)
{
    SettingDataMgr& settings = SettingDataMgr::GetMyself();
    // The lists must be filled before the window opens, because the portrait and frame choosers
    // read these copies. They come from the synced record; the reply itself supplies only the
    // remaining time.
    settings.setTimeLeft(reply.timeleft());
    settings.setHeadList();
    settings.setHeadBoxList();
    UIClientSettingLogic::Show();
}

void Apply(eSettingRequestType request, const MsgSettingResponse& reply)
{
    // Chosen by the type that was sent, not by anything in the reply.
    switch (request)
    {
    case RENAME:
        return WhenRenamed(reply);
    case CHANGE_HEAD:
        return WhenHeadChosen(reply);
    case CHANGE_HEADBOX:
        return WhenHeadBoxChosen(reply);
    case EXCHANGE_CODE:
        UIMsgTips::Show(TextKey::GiftCodeAccepted);
        return;
    case GET_DATA:
        return ShowSettings(reply);
    }
}

} // namespace

void NetMsg_Setting::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SETTING_DATA,
                                DataSynHelper::WrapSynFunc<&SettingDataHolder::SynSettingData>());
}

void NetMsg_Setting::SendMsgSettingRequest(eSettingRequestType requestType, const std::string& msg)
{
    MsgSettingRequest request;
    request.set_requesttype(requestType);
    request.set_content(msg);
    // The type is captured by value because the reply may come after this call has returned. A
    // null reply changes nothing.
    RequestSender::SendMessage<MsgSettingResponse>(MsgDef::MSG_SETTING, request,
                                                   [requestType](const std::shared_ptr<MsgSettingResponse>& reply)
                                                   {
                                                       if (reply)
                                                       {
                                                           Apply(requestType, *reply);
                                                       }
                                                   });
}

void NetMsg_Setting::SendMsgSettingRequestByInt(int32_t requestType, const std::string& msg)
{
    // The number isn't checked here; Apply does nothing for a type that it has no case for.
    SendMsgSettingRequest(static_cast<eSettingRequestType>(requestType), msg);
}

void NetMsg_Setting::SendGetData()
{
    SendMsgSettingRequest(GET_DATA, "获取信息");
}
