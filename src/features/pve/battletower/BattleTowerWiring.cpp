#include "pve/battletower/BattleTowerWiring.h"

void WireBattleTower() {}
