/*
 * Plugs the network into the core by filling the lists and callbacks of CoreHooks; the core calls
 * them later. It should run once, since a second run would append each list entry again.
 */
#include "net/NetWiring.h"

#include "core/CoreHooks.h"
#include "core/GameController.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_CommonMsg.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/NetworkConnectorMgr.h"
#include "net/NetworkHooks.h"
#include "net/NetworkManager.h"
#include "net/NetworkSession.h"
#include "net/NetworkTaskMgr.h"
#include "net/SocketCommand.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/NetMsg_Config.h"

using namespace GameFramework;

void WireNet()
{
    CoreHooks& core = CoreHooks::Instance();
    core.launchManagers.push_back({ManagerName::Network, &NetworkManager::StaticType()});
    core.commands.push_back({FrameworkNoticeConst::NETWORK_EVENT, CommandClass::Of<SocketCommand>()});
    core.commands.push_back({"SendMessageFail", CommandClass::Of<SendMessageFailCommand>()});
    // The callbacks fetch their singletons at each call, so they hold no pointer to one that has
    // been replaced since.
    core.checkRequestTimeOuts = [] { NetworkTaskMgr::Instance().OnUpdateTask(); };
    core.isConnected = [] { return NetworkManager::Instance()->IsConnect(); };
    core.reconnect = [] { NetworkConnectorMgr::Instance().LauchReConnectEvent(); };
    core.loginRegistrations.push_back({"NetMsg_CommonMsg", NetMsg_CommonMsg::Init});
    core.loginRegistrations.push_back(
        {"NetMsg_Config", [] { MessageMonitor::AddMessageEvent(MsgDef::MSG_SynCfg, &NetMsg_Config::OnConfigData); }});
    core.loginRegistrations.push_back({"NetMsg_Data_Syn", NetMsg_Data_Syn::Init});
    core.reset.push_back({"ending the network's session", NetworkSession::End});

    // Replaces the default that does nothing, with which the login buttons of the connection boxes
    // would have no effect.
    NetworkHooks::Instance().returnToLogin = [] { GameController::Instance().ResetLogin(true); };
}
