#include "editors/timeline/TimelineEditorWiring.h"

void WireTimelineEditor() {}
