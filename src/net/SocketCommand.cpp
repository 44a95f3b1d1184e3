#include "net/SocketCommand.h"

#include "core/AppFacade.h"
#include "core/UIEventMgr.h"
#include "net/NetworkAgent.h"
#include "net/NetworkEvent.h"
#include "net/NetworkHooks.h"
#include "net/NetworkManager.h"

using GameFramework::AppFacade;

namespace
{
void EndAttempt(const std::function<void()>& callback)
{
    if (callback)
    {
        callback();
    }
    if (NetworkManager* manager = NetworkManager::Instance())
    {
        manager->CheckLastConnect();
    }
}
} // namespace

void SocketCommand::Execute(const GameFramework::Message& message)
{
    const auto event = message.Body.As<std::shared_ptr<NetworkEvent>>();
    if (!event)
    {
        return;
    }
    NetworkHooks::Instance().onSocket(event->ProtocalType);
    switch (event->ProtocalType)
    {
    case Protocal::Connect_Success:
        return EndAttempt(event->ConnectSuccessEvent);
    case Protocal::Connect_Time_Out:
    case Protocal::Connect_Exception:
        return EndAttempt(event->ConnectErrorEvent);
    case Protocal::Exception:
        return AppFacade::Instance().SendMessageCommand("SocketException");
    case Protocal::Disconnect:
        return AppFacade::Instance().SendMessageCommand("SocketDisconnect");
    case Protocal::Message:
        return NetworkAgent::OnReceiveNetworkData(event->ReceiveData);
    default:
        return;
    }
}

void SendMessageFailCommand::Execute(const GameFramework::Message&)
{
    UIEventMgr::Raise(NetworkRequestEvent::FailNetworkRequest);
}
