/*
 * Runs the reconnect as a loop of callbacks. showConnectErrorTips closes the line and shows a box,
 * whose button starts ReConnectGameServer; a connection leads to SendReConnectRequest, and the
 * reply to OnReply. Failures lead back to the box until the retry limit or GiveUpSession leaves
 * only the way to the login.
 */
#include "net/NetworkConnectorMgr.h"

#include "core/AppFacade.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "functional/AsynUITask.h"
#include "net/DataSynVersionMgr.h"
#include "net/NetworkHooks.h"
#include "net/NetworkManager.h"
#include "net/NetworkTaskMgr.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ReConnection/ReConnection.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "util/CodeText.h"

#include <utility>

using ReConnection::ReConnectResponse;

namespace
{
constexpr int32_t MaxRetryCount = 10;
constexpr int32_t ContinuousOverCount = 3;
} // namespace

void NetworkConnectorMgr::showConnectErrorTips()
{
    const NetworkHooks& hooks = NetworkHooks::Instance();
    hooks.closeWaiting();
    if (m_endOfSession)
    {
        // Returns before the counting, and needn't close the line, as GiveUpSession has done so.
        return hooks.showBox(*m_endOfSession, {}, [] { NetworkHooks::Instance().returnToLogin(); });
    }
    // The exchange yields the old value: a call while a box is still unanswered shows a box again
    // but counts no failure.
    if (!std::exchange(m_isAsking, true)) // else only a request has timed out that a screen sent by itself
    {
        ++m_retryGameServerCount;
        // Without a connection in between, failures 3, 6 and 9 each cause a report, as the count
        // restarts after each.
        if (++m_connectOvertimes >= ContinuousOverCount)
        {
            m_connectOvertimes = 0;
            hooks.reportWeakNetwork();
        }
    }
    if (NetworkManager* manager = NetworkManager::Instance())
    {
        // Also discards an attempt that hasn't begun, so no connection comes up behind the box.
        manager->CloseConnnect();
    }

    // The player may answer a box after this object has gone with a logout, so the buttons ask for the present one.
    if (m_retryGameServerCount > MaxRetryCount)
    {
        NetworkTaskMgr::Instance().CleanTaskList();
        hooks.showBox(Text(TextKey::ConnectionLost), Text(TextKey::LogInAgain),
                      []
                      {
                          // Left at 11, the count would make the next failure on this object bring
                          // the same box again.
                          Instance().m_retryGameServerCount = 0;
                          Instance().ReturnToLoginAndResetData();
                      });
        return;
    }
    hooks.showBox(Text(TextKey::CheckNetwork), Text(TextKey::ConnectAgain),
                  []
                  {
                      // Cleared before the attempt, so that its failure counts as a new one.
                      Instance().m_isAsking = false;
                      NetworkHooks::Instance().showWaiting(ChineseCfgHelper::Instance().GetString("TIPS_CONNECT"));
                      Instance().ReConnectGameServer();
                  });
}

void NetworkConnectorMgr::GiveUpSession(const std::string& reason)
{
    // Set first, because showConnectErrorTips picks its box by it. Nothing clears it again; it
    // lasts as long as this object.
    m_endOfSession = reason;
    if (NetworkManager* manager = NetworkManager::Instance())
    {
        manager->CloseConnnect();
    }
    NetworkTaskMgr::Instance().CleanTaskList();
    showConnectErrorTips();
}

void NetworkConnectorMgr::ReConnectGameServer()
{
    NetworkManager* manager = NetworkManager::Instance();
    if (!manager)
    {
        return;
    }
    NetworkTaskMgr::Instance().SetTimeout(0); // what waits for its answer mustn't end the attempt
    manager->SendConnect(
        []
        {
            // A connection ends only this count. m_retryGameServerCount waits for a reply, so a
            // server that accepts connections but doesn't answer still leads to the login box.
            Instance().m_connectOvertimes = 0;
            Instance().SendReConnectRequest();
            NetworkTaskMgr::Instance().SetTimeout(0);
        },
        [] { Instance().showConnectErrorTips(); });
}

void NetworkConnectorMgr::SendReConnectRequest()
{
    const NetworkHooks& hooks = NetworkHooks::Instance();
    ReConnection::ReConnectRequest request;
    if (const auto account = hooks.accountId())
    {
        request.set_accountid(*account);
    }
    if (const auto zone = hooks.zoneId())
    {
        request.set_zoneid(*zone);
    }
    // OnMsgDataSyn noted these versions, so the server learns which sync data the client has
    // applied.
    for (const ReConnection::SyncVersion& version : DataSynVersionMgr::Instance().getSynMsg())
    {
        *request.add_versionlist() = version;
    }
    const auto task = RequestSender::SendMessage<ReConnectResponse>(
        MsgDef::MSG_RECONNECT, request,
        [](const std::shared_ptr<ReConnectResponse>& reply)
        {
            if (reply)
            {
                Instance().OnReply(*reply);
            }
        },
        [](int32_t code, const std::string&)
        {
            NetworkHooks::Instance().closeWaiting();
            // Each attempt makes its own request; an old one mustn't linger among those that wait.
            NetworkTaskMgr::Instance().RemoveTaskByCmd(MsgDef::MSG_RECONNECT);
            if (code != NetworkTask::TimeOutCode) // a time-out shows the box by itself, as for any request
            {
                Instance().showConnectErrorTips();
            }
        });
    if (task)
    {
        // The reply leaves the queue of pop-ups as it is, so no view opens merely because the line
        // is back.
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait;
    }
}

void NetworkConnectorMgr::OnReply(const ReConnectResponse& reply)
{
    // Even a refusal to resume proves that the server answers.
    m_retryGameServerCount = 0;
    switch (reply.resulttype())
    {
    case ReConnection::RECONNECT_SUCCESS:
        UIEventMgr::Raise(GameMainEvent::Reconnected);
        // Requests that go out again keep the mask until their replies close it; if there are
        // none, it must be closed here.
        if (!NetworkTaskMgr::Instance().ReSendAvailNetworkTask())
        {
            NetworkHooks::Instance().closeWaiting();
        }
        GameFramework::AppFacade::Instance().SendMessageCommand("ReconnectSuccess");
        break;
    case ReConnection::RETURN_GAME_LOGIN:
        NetworkHooks::Instance().closeWaiting();
        NetworkTaskMgr::Instance().CleanTaskList();
        ReturnToLoginAndResetData();
        break;
    default:
        break;
    }
}

void NetworkConnectorMgr::ReturnToLoginAndResetData()
{
    // Handed to AsynUITask because the reset may take this object with it while OnReply is still
    // running.
    MultiTasks::AsynUITask::Run([] { NetworkHooks::Instance().returnToLogin(); });
}
