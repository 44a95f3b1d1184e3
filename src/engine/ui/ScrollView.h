#pragma once

#include "engine/base/EnumNames.h"
#include "engine/ui/UIEvents.h"
#include "engine/ui/Widget.h"

#include <functional>
#include <vector>

namespace engine
{

class Panel;
class Slider;

enum class ScrollMovement : int32_t
{
    Horizontal,
    Vertical,
    Both,
};
ENUM_NAMES(ScrollMovement, Horizontal, Vertical, Both)

/// Content of a clipping panel on the same object that is dragged, glides and springs back: the object moves, and the
/// panel's clip area stays where it is seen. The game's recycling lists derive from it.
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
    /// Fractions 0 to 1 of the way; (0, 0) is left and top. Only where the view can move.
    void SetDragAmount(float x, float y, bool updateBars = false);
    Vec2 DragAmount() const;
    /// From the active widgets below, relative to the view's object; as last worked out.
    Bounds ContentBounds() const;
    virtual void RecomputeBounds();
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

    // Those of derived classes call these.
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisabled() override;

protected:
    /// Whether touches move it.
    virtual bool ShouldMove() const;

    bool m_dragged = false;
    bool m_pressed = false;
    Vec3 m_momentum{0}; // units a second
    mutable Bounds m_bounds;
    mutable bool m_boundsValid = false;
    bool m_springing = false;
    Vec3 m_springTarget{0};
    float m_springStrength = 8;

private:
    friend class Slider;

    bool Moves(int axis) const;
    bool AllFits() const;
    void Shift(Vec3 way);
    /// The part of the clip area that the content may fill.
    Bounds Room() const;
    /// The shift that brings dragged content back.
    Vec3 WayBack() const;
    void Glide(float seconds);
    void Spring(float seconds);
    void Call(const std::function<void()>& slot, const char* name);
    void AddBar(Slider& bar);
    void RemoveBar(Slider& bar);
    void FollowBar(Slider& bar);
    void UpdateBars(const Slider* but = nullptr);

    std::vector<Ref<Slider>> m_bars;
    Vec3 m_dragStart{0};   // local position
    Vec3 m_dragSum{0};     // movement since the last frame
    bool m_moving = false; // by itself, after a drag
};

/// Dragging this widget scrolls the nearest view above it, or a given one.
class DragScroll : public Component, public UIEventReceiver
{
    COMPONENT(DragScroll, Component)

public:
    Ref<ScrollView> view;

private:
    void OnPress(bool pressed) override;
    void OnDrag(Vec2 movement) override;
    void OnScroll(float movement) override;
    ScrollView* View() const;
};

} // namespace engine
