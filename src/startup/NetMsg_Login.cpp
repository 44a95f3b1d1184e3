#include "startup/NetMsg_Login.h"

#include "net/NetworkManager.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"

void NetMsg_Login::HeartBeat()
{
    const NetworkManager* network = NetworkManager::Instance();
    if (network && network->IsConnect())
    {
        RequestSender::SendEmptyMessage(MsgDef::MSG_HeartBeat);
    }
}
