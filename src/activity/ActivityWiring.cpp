#include "activity/ActivityWiring.h"

#include "activity/NetMsg_FresherActivity.h"
#include "core/CoreHooks.h"

void WireActivity()
{
    CoreHooks& core = CoreHooks::Instance();
    core.loginRegistrations.push_back({"NetMsg_FresherActivity", NetMsg_FresherActivity::Init});
}
