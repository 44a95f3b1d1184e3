/*
 * Registers the component classes of the timeline editor with the engine, in one call of
 * WireTimelineEditor.
 */
#include "editors/timeline/TimelineEditorWiring.h"

#include "editors/timeline/BtnEvent.h"
#include "editors/timeline/EventCloseWin.h"
#include "editors/timeline/EventEditors.h"
#include "editors/timeline/EventsEditorUI.h"
#include "editors/timeline/EventsTypeChooesUI.h"
#include "editors/timeline/PlotAnimationSystemInit.h"
#include "editors/timeline/UISliderForTest.h"
#include "editors/timeline/UIViewPlotAnimation.h"

namespace
{

// The fold over the comma registers the classes one by one, from left to right.
template <class... Classes>
void RegisterComponents()
{
    (engine::ComponentType::Register(Classes::StaticType()), ...);
}

} // namespace

void WireTimelineEditor()
{
    // A new window or row class has to be added here to be registered with the rest. The shared
    // bases, such as UIBaseEditorUI, are not in the list.
    RegisterComponents<PlotAnimationSystemInit, UIViewPlotAnimation, BtnEvent, UISliderForTest, EventsEditorUI,
                       ItemEvent, EventsTypeChooesUI, EventAddActorUI, EventAddCameraUI, EventMotionChangeUI,
                       EventChangeCameraUI, EventShowHideObjUI, EventAddFXUI, EventAddSoundUI, EventEndPlotAnimationUI,
                       EventCloseWin>();
}
