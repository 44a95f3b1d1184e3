/*
 * Connects the chat strip with the chat data, the unread count and its buttons. InitChatView has
 * to come first, as it attaches the view that UpdateMinChatView then wires up and fills; without a
 * view the update does nothing. From then on events add lines and refresh the red point, until
 * HideView or the next update removes these registrations. All state lives in one instance, which
 * holds the view by Ref, so each use checks that it still exists.
 */
#include "chat/strip/MinChatLogic.h"

#include "chat/ChatData.h"
#include "chat/MainChatLogic.h"
#include "chat/PrivateChatData.h"
#include "chat/strip/ChatSettingLogic.h"
#include "chat/strip/UIMinChatView.h"
#include "core/GameMainEvent.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "ui/UIManager.h"

namespace
{

constexpr float minScale = 1;
constexpr float maxScale = 2;

void OpenChat()
{
    // While the guild's waiting room is open the chat starts on the guild channel, otherwise on
    // the world channel.
    const bool isGuildWaiting = UIManager::Instance().IsOnShowing(ViewID::GCompPrepareView);
    MainChatLogic::ShowMainChatView(isGuildWaiting ? ChatService::CHANNEL_GROUP : ChatService::CHANNEL_WORLD);
}

} // namespace

MinChatLogic::MinChatLogic()
{
    // Registered once, with the single instance, and not kept in acList, so HideView doesn't
    // remove it.
    UIEventMgr::Register(GameMainEvent::OnLogout, HideView);
}

MinChatLogic& MinChatLogic::Instance()
{
    static MinChatLogic logic;
    return logic;
}

void MinChatLogic::InitChatView(engine::SceneObject& obj)
{
    SCRIPT_OVERRIDE("MinChatLogic", "InitChatView", &obj);
    Instance().minChatView = obj.GetOrAdd<UIMinChatView>();
}

void MinChatLogic::UpdateMinChatView()
{
    SCRIPT_OVERRIDE("MinChatLogic", "UpdateMinChatView");
    MinChatLogic& logic = Instance();
    UIMinChatView* view = logic.minChatView.Get();
    if (!view)
    {
        return;
    }
    // Removes the registrations of an earlier call. Without this a second call would make each new
    // message add its lines twice.
    logic.acList.Run();
    logic.acList +=
        UIEventMgr::Register(ChatEvent::MESSGAE_UPDATE,
                             [&logic]
                             {
                                 if (logic.minChatView)
                                 {
                                     logic.minChatView->AddLines(ChatData::Instance().GetMinChatViewData(false));
                                 }
                             });
    for (const ChatEvent event : {ChatEvent::PRIVATE_UPDATE, ChatEvent::READ_SOMEONE_MSG})
    {
        logic.acList += UIEventMgr::Register(event, UpdateRedPoint);
    }
    logic.ScaleView(logic.customScale);
    view->SetActions({.open = OpenChat,
                      .scale = [&logic] { logic.ScaleView(logic.curScale == minScale ? maxScale : minScale); },
                      .set = ChatSettingLogic::ShowView});
    // The strip is emptied before the full set of lines goes in, or the old lines would appear
    // again.
    view->Clear();
    view->AddLines(ChatData::Instance().GetMinChatViewData(true));
    UpdateRedPoint();
}

void MinChatLogic::HideView()
{
    SCRIPT_OVERRIDE("MinChatLogic", "HideView");
    // Ends the updates and resets the current scale. The view itself isn't touched, and
    // customScale stays for the next showing.
    Instance().acList.Run();
    Instance().curScale = minScale;
}

void MinChatLogic::SetBigChatViewScale()
{
    SCRIPT_OVERRIDE("MinChatLogic", "SetBigChatViewScale");
    // Only remembered here: the strip changes its height at the next UpdateMinChatView.
    Instance().customScale = maxScale;
}

void MinChatLogic::ResetBigChatViewScale()
{
    SCRIPT_OVERRIDE("MinChatLogic", "ResetBigChatViewScale");
    Instance().customScale = minScale;
}

void MinChatLogic::ScaleView(float scale)
{
    curScale = scale;
    if (minChatView)
    {
        minChatView->ScaleView(scale);
    }
}

void MinChatLogic::UpdateRedPoint()
{
    SCRIPT_OVERRIDE("MinChatLogic", "UpdateRedPoint");
    if (UIMinChatView* const view = Instance().minChatView.Get())
    {
        view->ShowRedPoint(PrivateChatData::Instance().GetUnreadMsgCount());
    }
}
