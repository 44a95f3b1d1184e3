#include "pve/trials/TrialsWiring.h"

void WireTrials() {}
