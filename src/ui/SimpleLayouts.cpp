/*
 * Places the children of an owner in two ways. UIGridCustom sets its active children into a grid
 * on Refresh. CustomTable keeps its lines from oldest to newest; AddChild adds or reuses one
 * without placing it, so ResetPositon has to follow, which stacks them from the top with the
 * newest first.
 */
#include "ui/SimpleLayouts.h"

#include "engine/ui/Panel.h"
#include "engine/ui/Widget.h"
#include "ui/UIUtility.h"

#include <algorithm>

using engine::SceneObject;

COMPONENT_TYPE(UIGridCustom)
{
    type.Field("horizontalAlignment", &UIGridCustom::horizontalAlignment)
        .Field("verticalAlignment", &UIGridCustom::verticalAlignment)
        .Field("cellWidth", &UIGridCustom::cellWidth)
        .Field("cellHeight", &UIGridCustom::cellHeight)
        .Field("maxColumn", &UIGridCustom::maxColumn)
        .Method("Refresh", &UIGridCustom::Refresh);
}

void UIGridCustom::Refresh()
{
    const float right = horizontalAlignment == HorizontalAlignment::left ? cellWidth : -cellWidth;
    const float down = verticalAlignment == VerticalAlignment::top ? -cellHeight : cellHeight;
    // Without a limit all children share one row, since count / INT32_MAX stays 0.
    const int32_t columns = maxColumn > 0 ? maxColumn : INT32_MAX;
    int32_t count = 0;
    for (SceneObject* child : Owner()->Children())
    {
        // Hidden children take no cell and leave no gap. With three columns the fifth active child
        // has count 4: column 1, row 1.
        if (child->IsActiveInHierarchy())
        {
            child->SetLocalPosition(
                {right * static_cast<float>(count % columns), down * static_cast<float>(count / columns), 0});
            ++count;
        }
    }
}

COMPONENT_TYPE(CustomTable)
{
    type.Field("maxChildCount", &CustomTable::maxChildCount);
}

void CustomTable::OnWake()
{
    const engine::Panel* panel = engine::Panel::Nearest(*Owner());
    // Measured only on waking, so a later change of the panel's height isn't noticed.
    m_top = panel ? panel->Height() / 2 : 0;
}

SceneObject* CustomTable::AddChild(SceneObject* object)
{
    // Must come first: dead lines would count towards the limit, and one could be reused below.
    std::erase_if(m_lines, [](const engine::Ref<SceneObject>& line) { return !line; });
    if (GetChildCount() < maxChildCount || m_lines.empty())
    {
        m_lines.emplace_back(UIUtility::AddChildToTarget(Owner(), object));
    }
    else
    {
        // When the table is full, the object passed in is destroyed and the oldest line becomes
        // the newest. The caller has to fill the returned line and must not touch its argument
        // again.
        object->Destroy();
        std::rotate(m_lines.begin(), m_lines.begin() + 1, m_lines.end());
    }
    return m_lines.back().Get();
}

SceneObject* CustomTable::GetChild(int32_t index) const
{
    return index >= 0 && index < GetChildCount() ? m_lines[index].Get() : nullptr;
}

void CustomTable::ResetPositon()
{
    float top = m_top;
    for (auto line = m_lines.rbegin(); line != m_lines.rend(); ++line)
    {
        if (SceneObject* object = line->Get())
        {
            object->SetLocalPosition({0, top, 0});
            const auto* widget = object->Get<engine::Widget>();
            top -= widget ? widget->Height() : 0;
        }
    }
}
