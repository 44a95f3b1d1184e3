#include "chat/ChatWiring.h"

#include "chat/NetMsg_Chat.h"
#include "core/CoreHooks.h"

void WireChat()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Chat", NetMsg_Chat::Init});
}
