/*
 * Binds the form to the fields of PlotCfg on wake and keeps one scene object for each line that
 * can be hidden, so that a subclass switches lines by handing over the items it wants to see.
 */
#include "editors/plot/UIPlotEditBase.h"

#include "engine/ui/Layout.h"
#include "ui/UIUtility.h"

#include <algorithm>

COMPONENT_TYPE(UIPlotEditBase) {}

void UIPlotEditBase::OnWake()
{
    m_table = UIUtility::Find<engine::Table>(*Owner(), "Content/List/Table");
    for (const int32_t value : EnumNamesOf<ePlotItem>().Values())
    {
        const auto item = static_cast<ePlotItem>(value);
        if (item != ePlotItem::DelayTime) // it is always there
        {
            m_items[item] = UIUtility::Find(*m_table->Owner(), EnumNamesOf<ePlotItem>().Text(value));
        }
    }
    PlotItems::Fields fields;
    for (const RecordField& field : RecordTypeOf<PlotCfg>().Fields())
    {
        // The number follows from the place in the list, and the dynamic text has a view of its
        // own.
        if (field.name != "stepId" && field.name != "dynamicTextCfg")
        {
            fields.emplace_back(field.name);
        }
    }
    m_form.Bind(RecordTypeOf<PlotCfg>(), *Owner(), fields);
}

void UIPlotEditBase::ShowItems(const PlotItems::Items& items) const
{
    for (const auto& [item, line] : m_items)
    {
        line->SetActive(std::ranges::find(items, item) != items.end());
    }
    m_table->MarkForLayout();
}
