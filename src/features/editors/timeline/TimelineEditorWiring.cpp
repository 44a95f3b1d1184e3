#include "editors/timeline/TimelineEditorWiring.h"

#include "editors/timeline/PlotAnimationSystemInit.h"

void WireTimelineEditor()
{
    engine::ComponentType::Register(PlotAnimationSystemInit::StaticType());
}
