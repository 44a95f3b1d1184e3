/*
 * Defines the lineup's wiring call, which has an empty body.
 */
#include "lineup/LineupWiring.h"

void WireLineup() {}
