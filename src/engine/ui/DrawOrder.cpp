/*
 * Sorts the panels from back to front and derives from that both a comparable place and a render
 * queue for each widget. Panels are sorted only when someone asks after a change. Places compare
 * field by field, panel first, so depth within a panel never lifts a widget above a panel in
 * front.
 */
#include "engine/ui/DrawOrder.h"

#include "engine/ui/Panel.h"
#include "engine/ui/Widget.h"

#include <algorithm>

namespace engine
{

DrawOrder& DrawOrder::The()
{
    static DrawOrder* order = new DrawOrder; // panels may end while the process does
    return *order;
}

const std::vector<Panel*>& DrawOrder::Panels()
{
    if (!m_sorted)
    {
        std::sort(m_panels.begin(), m_panels.end(),
                  [](const Panel* a, const Panel* b)
                  {
                      // The instance id settles ties, so that equal panels do not swap places
                      // between sorts.
                      return std::tuple(a->SortingOrder(), a->Depth(), a->InstanceId()) <
                             std::tuple(b->SortingOrder(), b->Depth(), b->InstanceId());
                  });
        m_sorted = true;
    }
    return m_panels;
}

namespace
{

DrawPlace PlaceIn(const Panel* panel, int32_t depth, uint64_t age)
{
    // Without a panel the place counts as sorting order 0 and panel depth 0, behind a real panel
    // with the same values if its id is above 0.
    return panel ? DrawPlace{panel->SortingOrder(), panel->Depth(), panel->InstanceId(), depth, age}
                 : DrawPlace{0, 0, 0, depth, age};
}

} // namespace

DrawPlace DrawOrder::PlaceOf(const Widget& widget)
{
    return PlaceIn(widget.GetPanel(), widget.Depth(), widget.InstanceId());
}

DrawPlace DrawOrder::PlaceOf(const SceneObject& object)
{
    if (const Widget* own = object.Get<Widget>())
    {
        return PlaceOf(*own);
    }
    const std::vector<Widget*> below = object.GetAllInSubtree<Widget>();
    if (below.empty())
    {
        return PlaceIn(Panel::Nearest(object), 0, object.InstanceId());
    }
    DrawPlace rearmost = PlaceOf(*below.front());
    for (const Widget* widget : below)
    {
        rearmost = std::min(rearmost, PlaceOf(*widget));
    }
    // A widget of its own with a collider, at the same place, lies inside and is in front.
    --rearmost.age;
    return rearmost;
}

int32_t DrawOrder::RenderQueueOf(const Widget& widget)
{
    constexpr int32_t First = 3000;
    size_t before = 0;
    for (Panel* panel : Panels())
    {
        const std::vector<Widget*>& widgets = panel->Widgets();
        if (panel == widget.GetPanel())
        {
            // With three widgets in the first panel, the second widget of the next has four before
            // it and gets 3000 + 2 * 4 = 3008; 3009 stays free.
            before += std::find(widgets.begin(), widgets.end(), &widget) - widgets.begin();
            return First + 2 * static_cast<int32_t>(before);
        }
        before += widgets.size();
    }
    // Reached when the widget has no panel or its panel is not in the list.
    return 0;
}

} // namespace engine
