#include "pve/tower/TowerWiring.h"

void WireTower() {}
