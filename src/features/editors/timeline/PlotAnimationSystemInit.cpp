/*
 * Opens the timeline editor as soon as StartClientFor calls back. OpenEditor first resets the
 * timeline manager and gives it the two roots, then shows the main window and the slider below
 * them.
 */
#include "editors/timeline/PlotAnimationSystemInit.h"

#include "core/StartClientFor.h"
#include "editors/timeline/PlotAnimationEditorUIConfig.h"
#include "editors/timeline/UIBaseEditorUI.h"
#include "story/timeline/PlotAnimationManager.h"

COMPONENT_TYPE(PlotAnimationSystemInit) {}

void PlotAnimationSystemInit::OnWake()
{
    StartClientFor(*this, [this] { OpenEditor(); });
}

void PlotAnimationSystemInit::OpenEditor()
{
    PlotAnimationManager& timeline = PlotAnimationManager::Instance();
    timeline.timeLine = {};
    timeline.isPlayMode = false;
    // Both roots are set before any window is made: the slider already reads UIRoot while it
    // wakes.
    timeline.UIRoot = Owner()->FindChild("UIRoot");
    timeline.UITop = Owner()->FindChild("UITop");
    UIBaseEditorUIManager& windows = UIBaseEditorUIManager::Instance();
    windows.ShowUI(PlotAnimationEditorUIConfig::UIPlotAnimationEditor, timeline.UIRoot.Get());
    // It has entered itself as the manager's slider.
    if (UIBaseEditorUI* const slider =
            windows.ShowUI(PlotAnimationEditorUIConfig::UISliderForTest, timeline.UITop.Get()))
    {
        slider->Show(false);
    }
}
