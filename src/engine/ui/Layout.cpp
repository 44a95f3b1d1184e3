/*
 * Arranges the children of grids and tables and then lets the place keepers follow. Containers
 * marked during a frame wait in a shared list until Run lays them out, innermost first. LayOutNow
 * does the common work: it picks and sorts the children, lets the subclass place them, updates a
 * scroll view above and tells the listener last. A container lays itself out on its first frame
 * without being marked.
 */
#include "engine/ui/Layout.h"

#include "engine/scene/World.h"
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <numeric>

namespace engine
{

namespace
{

// Refs rather than plain pointers, since a container may be gone before the layout step comes.
std::vector<Ref<LayoutContainer>> g_marked;

int32_t DepthInTree(const SceneObject& object)
{
    int32_t depth = 0;
    for (const SceneObject* above = object.Parent(); above; above = above->Parent())
    {
        ++depth;
    }
    return depth;
}

} // namespace

void Layout::Run()
{
    // The list is emptied before the work starts, so a container marked while others are laid out
    // waits for the next run instead of changing the list under the loop.
    std::vector<Ref<LayoutContainer>> marked = std::exchange(g_marked, {});
    std::erase_if(marked, [](const auto& container) { return !container; });
    // What lies inside another one first: its size counts there.
    std::stable_sort(marked.begin(), marked.end(),
                     [](const auto& a, const auto& b) { return DepthInTree(*a->Owner()) > DepthInTree(*b->Owner()); });
    for (const Ref<LayoutContainer>& container : marked)
    {
        // Tested again, because a handler run for an earlier container may have destroyed this
        // one.
        if (container)
        {
            container->LayOutNow();
        }
    }
    // Comes last, when the containers handled here have their new places.
    PlaceKeeper::PlaceAll();
}

// --- container

COMPONENT_TYPE(LayoutContainer)
{
    type.Field("hideInactive", &LayoutContainer::hideInactive)
        .Field("sortByName", &LayoutContainer::sortByName)
        .Field("pivot", &LayoutContainer::pivot)
        .Field("keepWithinPanel", &LayoutContainer::keepWithinPanel);
}

std::vector<SceneObject*> LayoutContainer::LaidOutChildren() const
{
    std::vector<SceneObject*> children = Owner()->Children();
    if (hideInactive)
    {
        std::erase_if(children, [](const SceneObject* child) { return !child->IsActive(); });
    }
    // A comparison set by code takes precedence over the names. Where neither is asked for, the
    // order of the child list stands.
    if (before || sortByName)
    {
        std::stable_sort(children.begin(), children.end(),
                         [this](const SceneObject* a, const SceneObject* b)
                         { return before ? before(*a, *b) : a->Name() < b->Name(); });
    }
    return children;
}

void LayoutContainer::LayOutNow()
{
    if (!IsEnabled() || !Owner())
    {
        return;
    }
    Place(LaidOutChildren());
    if (ScrollView* view = Owner()->GetAbove<ScrollView>())
    {
        // The bounds can only be measured once the children have moved, and keeping within them
        // needs the new bounds.
        view->RecomputeBounds();
        // Content is not pulled back while it is being dragged.
        if (keepWithinPanel && !view->IsDragged())
        {
            view->KeepWithinBounds(true);
        }
    }
    if (onLaidOut)
    {
        // A copy is passed on, so the handler may set another one or none while it runs.
        World::Guard(*this, "onLaidOut", std::function(onLaidOut));
    }
}

void LayoutContainer::MarkForLayout()
{
    if (std::find(g_marked.begin(), g_marked.end(), Ref<LayoutContainer>(this)) == g_marked.end())
    {
        g_marked.emplace_back(this);
    }
}

void LayoutContainer::OnFirstFrame()
{
    LayOutNow();
    // One that this lies in was laid out before its size was known.
    const SceneObject* parent = Owner()->Parent();
    // The search starts at the parent, so a container never finds itself.
    if (LayoutContainer* outer = parent ? parent->GetAbove<LayoutContainer>() : nullptr)
    {
        outer->MarkForLayout();
    }
}

// --- grid

COMPONENT_TYPE(Grid)
{
    type.Field(
            "cell", [](const Grid& grid) { return Vec2(grid.cellWidth, grid.cellHeight); },
            [](Grid& grid, Vec2 size)
            {
                grid.cellWidth = size.x;
                grid.cellHeight = size.y;
            })
        .Field("direction", &Grid::direction)
        .Field("mostPerLine", &Grid::mostPerLine);
}

void Grid::Place(const std::vector<SceneObject*>& children)
{
    const int32_t count = static_cast<int32_t>(children.size());
    // An empty grid gets a line length of 1, which keeps the division below from being one by
    // zero.
    const int32_t perLine = mostPerLine > 0 ? mostPerLine : std::max(count, 1);
    const int32_t longest = std::min(perLine, count) - 1;
    const int32_t lines = (count - 1) / perLine;
    const bool isHorizontal = direction == Direction::Horizontal;
    const Vec2 cell(cellWidth, cellHeight);
    // Measured between the places of the first and last cells, not around their edges. Five
    // children at 3 per row in cells of 200 give 2 steps across and 1 down, so 400 by 200. With a
    // centered pivot the first child stands at (-200, 100) and the fifth, one step along in the
    // second row, at (0, -100).
    const Vec2 extent = Vec2(isHorizontal ? longest : lines, isHorizontal ? lines : longest) * cell;
    const Vec2 share = PivotShare(pivot);
    const Vec2 start(-extent.x * share.x, extent.y * (1 - share.y));
    for (int32_t i = 0; i < count; ++i)
    {
        const int32_t along = i % perLine;
        const int32_t line = i / perLine;
        const Vec2 place = Vec2(isHorizontal ? along : line, isHorizontal ? -line : -along) * cell;
        children[i]->SetLocalPosition(Vec3(start + place, children[i]->LocalPosition().z));
    }
}

// --- table

COMPONENT_TYPE(Table)
{
    type.Field("columns", &Table::columns).Field("padding", &Table::padding);
}

void Table::Place(const std::vector<SceneObject*>& children)
{
    // With no column count all children share one row; the 1 for an empty table avoids a division
    // by zero.
    const size_t perRow = columns > 0 ? columns : std::max<size_t>(children.size(), 1);
    std::vector<Bounds> bounds;
    std::vector<float> widths(std::min(perRow, children.size()));
    // Rounded up, so a row that is not full counts too: 5 children in 3 columns make (5 + 2) / 3 =
    // 2 rows.
    std::vector<float> heights((children.size() + perRow - 1) / perRow);
    for (size_t i = 0; i < children.size(); ++i)
    {
        // Every child is measured before the first is moved, since a cell's place depends on the
        // widths and heights of all columns and rows.
        bounds.push_back(Widget::BoundsOf(*children[i], *Owner()));
        float& width = widths[i % perRow];
        float& height = heights[i / perRow];
        width = std::max(width, bounds[i].size.x + 2 * padding.x);
        height = std::max(height, bounds[i].size.y + 2 * padding.y);
    }
    const Vec2 size(std::accumulate(widths.begin(), widths.end(), 0.0f),
                    std::accumulate(heights.begin(), heights.end(), 0.0f));
    const Vec2 share = PivotShare(pivot);
    Vec2 corner(0, size.y * (1 - share.y)); // upper left one of the present cell
    for (size_t row = 0; row < heights.size(); ++row)
    {
        corner.x = -size.x * share.x;
        for (size_t i = row * perRow; i < std::min((row + 1) * perRow, children.size()); ++i)
        {
            const Vec3 position = children[i]->LocalPosition();
            // From the upper left corner of the child's bounds to its own position, which need not
            // lie there. A child at x 50 whose bounds begin at 20 gives 30; in a cell starting at
            // 100 with a padding of 5 it goes to 135, and its left edge to 105.
            const Vec2 toCorner(position.x - bounds[i].Min().x, position.y - bounds[i].Max().y);
            children[i]->SetLocalPosition(Vec3(corner + Vec2(padding.x, -padding.y) + toCorner, position.z));
            corner.x += widths[i % perRow];
        }
        corner.y -= heights[row];
    }
}

} // namespace engine
