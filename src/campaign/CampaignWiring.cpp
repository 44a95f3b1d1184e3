#include "campaign/CampaignWiring.h"

void WireCampaign() {}
