#include "growth/GrowthWiring.h"

void WireGrowth() {}
