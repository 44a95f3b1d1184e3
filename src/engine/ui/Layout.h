#pragma once

#include "engine/ui/Widget.h"

#include <functional>
#include <vector>

namespace engine
{

class Camera;

/// Common ground of grid and table: they lay out by themselves on their first frame, later only when told.
class LayoutContainer : public Component
{
    COMPONENT(LayoutContainer, Component)

public:
    /// Inactive children take no place and are missing from the child list.
    bool hideInactive = true;
    /// Sorts the children by this, else by name when sortByName is on; stable.
    std::function<bool(const SceneObject&, const SceneObject&)> before;
    bool sortByName = false;
    Pivot pivot = Pivot::TopLeft;
    /// Laying out brings scrolled content back inside its panel.
    bool keepWithinPanel = false;
    std::function<void()> onLaidOut;

    std::vector<SceneObject*> LaidOutChildren() const;
    /// Inside this call.
    virtual void LayOutNow() = 0;
    /// In the next layout step.
    void MarkForLayout();

    void OnFirstFrame() override;
};

/// Children in cells of one size, row by row or column by column.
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
    void LayOutNow() override;
};

/// Column width and row height follow the children's sizes.
class Table : public LayoutContainer
{
    COMPONENT(Table, LayoutContainer)

public:
    Table() { keepWithinPanel = true; }
    int32_t columns = 0; // 0: one row
    Vec2 padding{0};
    void LayOutNow() override;
};

enum class Side : int32_t
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
};

/// Keeps its object at a side of a container: offset in units plus share of the container's size.
class Anchor : public Component
{
    COMPONENT(Anchor, Component)

public:
    Ref<SceneObject> container; // widget, panel or other object; none: the screen
    Side side = Side::Center;
    Vec2 pixelOffset{0};
    Vec2 relativeOffset{0};
    bool runOnce = true; // again only when the window size changes or on request
    void Place();
};

/// Keeps one edge of its widget at a distance from an edge of another.
class EdgeAnchor : public Component
{
    COMPONENT(EdgeAnchor, Component)

public:
    enum class Edge : int32_t
    {
        Left,
        Right,
        Top,
        Bottom,
    };
    Ref<Widget> target;
    Edge edge = Edge::Left;
    Edge targetEdge = Edge::Left;
    float distance = 0;
    void Place();
};

/// Keeps its widget at the viewport point of a 3D object. Hides its children while the target is out of view, and
/// destroys its own object when target or camera are gone.
class Follower : public Component
{
    COMPONENT(Follower, Component)

public:
    void SetTarget(SceneObject* target);
    SceneObject* Target() const { return m_target.Get(); }
    Ref<Camera> gameCamera; // none: the camera of the target's layer
    Vec3 offset{0};
    void Place();

private:
    Ref<SceneObject> m_target;
    bool m_hadTarget = false;
    bool m_hidden = false;
};

} // namespace engine
