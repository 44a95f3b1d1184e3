#include "editors/plot/PlotEditorWiring.h"

void WirePlotEditor() {}
