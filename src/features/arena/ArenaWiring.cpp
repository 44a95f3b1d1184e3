#include "arena/ArenaScreens.h"
#include "arena/NetMsg_Arena.h"
#include "core/CoreHooks.h"

void WireArena()
{
    ArenaScreens::Instance() = {};
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Arena", NetMsg_Arena::Init});
}
