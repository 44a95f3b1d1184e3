/*
 * Defines the magic wiring step as an empty function: calling it changes nothing.
 */
#include "magic/MagicWiring.h"

void WireMagic() {}
