#include "campaign/CampaignWiring.h"

#include "campaign/NetMsg_Copy.h"
#include "core/CoreHooks.h"

void WireCampaign()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Copy", NetMsg_Copy::Init});
}
