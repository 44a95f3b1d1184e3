#include "welfare/WelfareWiring.h"

void WireWelfare() {}
