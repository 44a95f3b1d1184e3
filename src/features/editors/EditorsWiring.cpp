/*
 * Wires the plot editor, then the timeline editor, then the demo.
 */
#include "editors/demo/DemoWiring.h"
#include "editors/plot/PlotEditorWiring.h"
#include "editors/timeline/TimelineEditorWiring.h"

void WireEditors()
{
    WirePlotEditor();
    WireTimelineEditor();
    WireDemo();
}
