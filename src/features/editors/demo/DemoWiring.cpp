#include "editors/demo/DemoWiring.h"

void WireDemo() {}
