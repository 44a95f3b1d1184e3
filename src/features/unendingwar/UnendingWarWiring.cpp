#include "core/CoreHooks.h"
#include "unendingwar/NetMsg_UnendingWar.h"

void WireUnendingWar()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_UnendingWar", NetMsg_UnendingWar::Init});
}
