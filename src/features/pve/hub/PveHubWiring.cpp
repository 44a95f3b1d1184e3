#include "pve/hub/PveHubWiring.h"

void WirePveHub() {}
