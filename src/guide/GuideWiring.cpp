#include "guide/GuideWiring.h"

void WireGuide() {}
