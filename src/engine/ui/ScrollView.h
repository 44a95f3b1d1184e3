#pragma once

#include "engine/ui/Widget.h"

#include <functional>

namespace engine
{

class Panel;

enum class ScrollMovement : int32_t
{
    Horizontal,
    Vertical,
    Both,
};

/// Content of a clipping panel on the same object that is dragged, glides and springs back. The game's recycling
/// lists derive from it.
class ScrollView : public Component
{
    COMPONENT(ScrollView, Component)

public:
    ScrollMovement movement = ScrollMovement::Vertical;
    bool dragAlways = false; // also while all content fits
    bool momentum = true;
    /// The edge from which the content begins.
    Pivot contentPivot = Pivot::TopLeft;

    Panel* GetPanel() const;
    /// Fractions 0 to 1 of the way; (0, 0) is left and top.
    void SetDragAmount(float x, float y, bool updateBars = false);
    Vec2 DragAmount() const;
    /// From the active widgets below.
    Bounds ContentBounds() const;
    void RecomputeBounds();
    /// At once or gliding; false when all was inside.
    bool KeepWithinBounds(bool atOnce);
    void MoveBy(Vec3 movement);
    void ResetPosition();
    /// Glides to a local position; greater strength is faster; runs in real time.
    void SpringTo(Vec3 localPosition, float strength = 8);
    void StopSpring();
    bool IsDragged() const { return m_dragged; }
    std::function<void()> onDragStarted;
    std::function<void()> onDragFinished;
    std::function<void()> onStopped;

    // What DragScroll passes on.
    virtual void Press(bool pressed);
    virtual void Drag(Vec2 movement);
    virtual void Scroll(float wheel);

    void OnFirstFrame() override;
    void OnFrame() override;

protected:
    virtual bool ShouldMove() const;

    bool m_dragged = false;
    bool m_pressed = false;
    Vec3 m_momentum{0};
    mutable Bounds m_bounds;
    mutable bool m_boundsValid = false;
    bool m_springing = false;
    Vec3 m_springTarget{0};
    float m_springStrength = 8;
};

/// Dragging this widget scrolls the nearest view above it, or a given one.
class DragScroll : public Component
{
    COMPONENT(DragScroll, Component)

public:
    Ref<ScrollView> view;
};

} // namespace engine
