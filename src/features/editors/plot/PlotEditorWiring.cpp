/*
 * Registers the plot editor's component types with the engine in a single call. Each type is named
 * by hand, so a new component of the editor needs its own line here.
 */
#include "editors/plot/PlotEditorWiring.h"

#include "editors/plot/DynamicTextView.h"
#include "editors/plot/PlotEditorScene.h"
#include "editors/plot/UIPlotEditFile.h"

using engine::ComponentType;

void WirePlotEditor()
{
    ComponentType::Register(DynamicTextView::StaticType());
    ComponentType::Register(PartTextInfo::StaticType());
    ComponentType::Register(PlotCopyData::StaticType());
    ComponentType::Register(PlotEditMgr::StaticType());
    ComponentType::Register(PlotMain::StaticType());
    ComponentType::Register(UIPlotEditFile::StaticType());
    ComponentType::Register(UIPlotPopupListPos::StaticType());
}
