#include "shop/ShopWiring.h"

#include "core/CoreHooks.h"
#include "shop/NetMsg_Main.h"
#include "shop/NetMsg_Store.h"

void WireShop()
{
    CoreHooks& core = CoreHooks::Instance();
    core.loginRegistrations.push_back({"NetMsg_Main", NetMsg_Main::Init});
    core.loginRegistrations.push_back({"NetMsg_Store", NetMsg_Store::Init});
}
