/*
 * Turns the server's common messages into boxes and tips. Init creates the session state and
 * registers the callback; the state follows the main view and the logout, and decides whether a
 * tip is shown.
 */
#include "net/NetMsg_CommonMsg.h"

#include "core/GameMainEvent.h"
#include "core/MainSceneEvent.h"
#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "net/MessageMonitor.h"
#include "net/NetworkHooks.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"

namespace
{
constexpr int32_t TYPE_MSGBOX = 1;
constexpr int32_t TYPE_MSGTIPS = 2;

/// Ends with the login.
struct Session
{
    Session()
    {
        removals += UIEventMgr::Register(MainSceneEvent::BeforeShowMainView, [this] { mainSceneShown = true; });
        removals += UIEventMgr::Register(GameMainEvent::OnLogout, [this] { mainSceneShown = false; });
    }
    bool mainSceneShown = false;
    RemovalActions removals;
};

Session& TheSession()
{
    return DefaultSingletonPool::Get<Session>();
}
} // namespace

void NetMsg_CommonMsg::Init()
{
    // Called for its side effect: a Session made only with the first message would have missed
    // BeforeShowMainView, and tips would go to the log.
    TheSession();
    MessageMonitor::AddMessageEvent(MsgDef::MSG_COMMON_MESSAGE, &onCommonMessageData);
}

void NetMsg_CommonMsg::onCommonMessageData(int32_t, std::string_view message)
{
    const auto response = ProtobufHelper::DeSerialize<CommonMsg::CommonMsgResponse>(message);
    if (!response)
    {
        return;
    }
    const NetworkHooks& hooks = NetworkHooks::Instance();
    if (response->type() == TYPE_MSGBOX)
    {
        // Empty arguments mean the usual button text and no action on the click.
        hooks.showBox(response->message(), {}, {});
    }
    else if (response->type() == TYPE_MSGTIPS && TheSession().mainSceneShown)
    {
        hooks.showTips(response->message());
    }
    else if (response->type() == TYPE_MSGTIPS)
    {
        // Before the main view and after a logout a tip is only logged. Types other than 1 and 2
        // are ignored.
        engine::Log::Warning("conceal server sent tips:{}", response->message());
    }
}
