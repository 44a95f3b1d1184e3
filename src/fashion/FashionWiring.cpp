#include "fashion/FashionWiring.h"

void WireFashion() {}
