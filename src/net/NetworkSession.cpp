/*
 * Works without a NetworkManager too: the connection is reset first, then registrations and
 * waiting tasks go without a callback, and the mask last.
 */
#include "net/NetworkSession.h"

#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/NetworkHooks.h"
#include "net/NetworkManager.h"
#include "net/NetworkTaskMgr.h"

void NetworkSession::End()
{
    if (NetworkManager* manager = NetworkManager::Instance())
    {
        manager->Reset();
    }
    MessageMonitor::CleanAllMessageEvent();
    NetMsg_Data_Syn::CleanAllDataSyn();
    NetworkTaskMgr::Instance().CleanTaskList();
    NetworkHooks::Instance().closeWaiting();
}
