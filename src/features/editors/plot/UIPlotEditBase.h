#pragma once

#include "editors/plot/PlotItems.h"
#include "editors/plot/RecordForm.h"
#include "engine/scene/Component.h"

#include <map>

namespace engine
{
class Table;
}

/// The plot editor's form: a line for each thing that a step can have, of which the step's kind shows its own.
class UIPlotEditBase : public engine::Component
{
    COMPONENT(UIPlotEditBase, engine::Component)

public:
    void OnWake() override;

protected:
    UIPlotEditBase() = default;

    /// Hides all other lines.
    void ShowItems(const PlotItems::Items& items) const;

    RecordForm m_form;
    engine::Ref<engine::Table> m_table; // of the lines

private:
    std::map<ePlotItem, engine::Ref<engine::SceneObject>> m_items;
};
