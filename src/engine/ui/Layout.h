#pragma once

#include "engine/ui/Anchor.h"
#include "engine/ui/Widget.h"

#include <functional>
#include <vector>

namespace engine
{

/// Common ground of grid and table: they lay out by themselves on their first frame, later only when told. While
/// disabled they leave the children where code puts them.
class LayoutContainer : public Component
{
    COMPONENT(LayoutContainer, Component)

public:
    /// Inactive children take no place and are missing from the child list.
    bool hideInactive = true;
    /// Sorts the children by this, else by name when sortByName is on; stable.
    std::function<bool(const SceneObject&, const SceneObject&)> before;
    bool sortByName = false;
    /// Where the container's own place lies in the laid out block.
    Pivot pivot = Pivot::TopLeft;
    /// Laying out brings scrolled content back inside its panel.
    bool keepWithinPanel = false;
    std::function<void()> onLaidOut;

    std::vector<SceneObject*> LaidOutChildren() const;
    /// Inside this call.
    void LayOutNow();
    /// In the next layout step.
    void MarkForLayout();

    void OnFirstFrame() override;

protected:
    /// Gives each child its place.
    virtual void Place(const std::vector<SceneObject*>& children) = 0;
};

/// Children in cells of one size, row by row or column by column: their own places are a cell apart.
class Grid : public LayoutContainer
{
    COMPONENT(Grid, LayoutContainer)

public:
    enum class Direction : int32_t
    {
        Horizontal, // rows of `mostPerLine`
        Vertical,   // columns of `mostPerLine`
    };
    Direction direction = Direction::Horizontal;
    float cellWidth = 200;
    float cellHeight = 200;
    int32_t mostPerLine = 0; // 0: one line

protected:
    void Place(const std::vector<SceneObject*>& children) override;
};
ENUM_NAMES(Grid::Direction, Horizontal, Vertical)

/// Column width and row height follow the children's sizes.
class Table : public LayoutContainer
{
    COMPONENT(Table, LayoutContainer)

public:
    Table() { keepWithinPanel = true; }
    int32_t columns = 0; // 0: one row
    Vec2 padding{0};     // around each child

protected:
    void Place(const std::vector<SceneObject*>& children) override;
};

namespace Layout
{
/// Used by the frame loop: step 10.
void Run();
} // namespace Layout

} // namespace engine
