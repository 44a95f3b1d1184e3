#include "vip/VipWiring.h"

void WireVip() {}
