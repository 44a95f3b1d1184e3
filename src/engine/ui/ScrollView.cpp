/*
 * Scrolls by moving the panel's own object and shifting its clip offset the other way, so the
 * window stays in place while the content passes through it. Press(), Drag() and Scroll() bring in
 * the user's movement; after a release OnFrame() carries on with a spring or with momentum until
 * both are at rest, then calls onStopped. The content bounds are cached in the object's own space,
 * which scrolling does not change, so they need computing anew only when the content does. Bars
 * are kept in step through a drag amount from 0 to 1 on each axis, counted from the left and from
 * the top.
 */
#include "engine/ui/ScrollView.h"

#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace engine
{

COMPONENT_TYPE(ScrollView)
{
    type.Field("movement", &ScrollView::movement)
        .Field("dragAlways", &ScrollView::dragAlways)
        .Field("momentum", &ScrollView::momentum)
        .Field("contentPivot", &ScrollView::contentPivot);
}

Panel* ScrollView::GetPanel() const
{
    return Owner()->Get<Panel>();
}

void ScrollView::Call(const std::function<void()>& slot, const char* name)
{
    if (slot)
    {
        // A copy of the slot is run, so the callback may replace the original meanwhile.
        World::Guard(*this, name, std::function(slot));
    }
}

// --- content and its room

void ScrollView::RecomputeBounds()
{
    m_bounds = Widget::BoundsOf(*Owner(), *Owner());
    m_boundsValid = true;
}

Bounds ScrollView::ContentBounds() const
{
    // Filled on first use. Later changes to the content are not noticed here until
    // RecomputeBounds() runs.
    if (!m_boundsValid)
    {
        const_cast<ScrollView*>(this)->RecomputeBounds();
    }
    return m_bounds;
}

Bounds ScrollView::Room() const
{
    const Panel* panel = GetPanel();
    if (!panel)
    {
        // Without a panel the content is its own room, so it always counts as fitting.
        return ContentBounds();
    }
    const Vec4 region = panel->FinalClipRegion();
    // The soft edge takes its width on both sides: a region 300 wide with a softness of 4 leaves
    // 292.
    const Vec2 padding = panel->softBorderPadding ? panel->Softness() * 2.0f : Vec2(0);
    return {Vec3(region.x, region.y, 0), Vec3(glm::max(Vec2(region.z, region.w) - padding, Vec2(0)), 0)};
}

bool ScrollView::Moves(int axis) const
{
    const bool horizontal = movement != ScrollMovement::Vertical;
    const bool vertical = movement != ScrollMovement::Horizontal;
    return axis == 0 ? horizontal : axis == 1 && vertical;
}

bool ScrollView::AllFits() const
{
    constexpr float Tolerance = 0.5f;
    // Only axes that can move count, and half a unit too much still fits, so rounding does not
    // make a view scrollable.
    const Vec3 excess = ContentBounds().size - Room().size;
    return (!Moves(0) || excess.x <= Tolerance) && (!Moves(1) || excess.y <= Tolerance);
}

bool ScrollView::ShouldMove() const
{
    return IsRunning() && (dragAlways || !AllFits());
}

// --- position

void ScrollView::MoveBy(Vec3 way)
{
    Shift(way);
    UpdateBars();
}

void ScrollView::Shift(Vec3 way)
{
    Owner()->SetLocalPosition(Owner()->LocalPosition() + way);
    if (Panel* panel = GetPanel())
    {
        // The position is in the parent's units, the clip offset in the object's own. At scale 2 a
        // way of 10 shifts the offset by -5; the scale must not be 0.
        const Vec3 scale = Owner()->LocalScale();
        panel->SetClipOffset(panel->ClipOffset() - Vec2(way) / Vec2(scale));
    }
}

void ScrollView::SetDragAmount(float x, float y, bool updateBars)
{
    StopSpring();
    m_momentum = Vec3(0);
    RecomputeBounds();
    if (m_bounds.size == Vec3(0))
    {
        return; // what comes later begins where the template has it
    }
    // The amount y counts from the top but the share from the lower edge, hence the flip.
    const Vec2 share(std::clamp(x, 0.0f, 1.0f), 1 - std::clamp(y, 0.0f, 1.0f));
    const Bounds room = Room();
    Vec3 way(0);
    for (int axis = 0; axis < 2; ++axis)
    {
        // With a room from -100 to 100 and content from -300 to 100, y = 0 wants the lower edge at
        // -300, so nothing moves. y = 1 wants it at -100, and the content goes up by 200.
        const float wanted = room.Min()[axis] + (room.size[axis] - m_bounds.size[axis]) * share[axis];
        way[axis] = Moves(axis) ? (wanted - m_bounds.Min()[axis]) * Owner()->LocalScale()[axis] : 0;
    }
    Shift(way);
    if (updateBars)
    {
        UpdateBars();
    }
}

Vec2 ScrollView::DragAmount() const
{
    const Bounds content = ContentBounds();
    const Bounds room = Room();
    // Content that fits has no way to go and gives 0, which also avoids dividing by zero. Content
    // 400 high in a room of 200, with its top 50 above the room, gives 50 / 200 = 0.25.
    const auto share = [](float moved, float way) { return way > 0.01f ? std::clamp(moved / way, 0.0f, 1.0f) : 0; };
    return {share(room.Min().x - content.Min().x, content.size.x - room.size.x),
            share(content.Max().y - room.Max().y, content.size.y - room.size.y)};
}

void ScrollView::ResetPosition()
{
    const Vec2 share = PivotShare(contentPivot);
    SetDragAmount(share.x, 1 - share.y, true);
}

Vec3 ScrollView::WayBack() const
{
    const Panel* panel = GetPanel();
    if (!panel)
    {
        return Vec3(0);
    }
    const Bounds content = ContentBounds();
    // The panel answers in its own space; the scale turns that into the units of the local
    // position.
    Vec3 way = panel->ConstrainOffset(Vec2(content.Min()), Vec2(content.Max())) * Owner()->LocalScale();
    for (int axis = 0; axis < 3; ++axis)
    {
        way[axis] = Moves(axis) ? way[axis] : 0;
    }
    return way;
}

bool ScrollView::KeepWithinBounds(bool atOnce)
{
    constexpr float Tolerance = 0.1f;
    // The result tells whether a correction was needed, not whether it has been completed: a
    // spring only starts here.
    RecomputeBounds();
    const Vec3 way = WayBack();
    if (glm::length(way) < Tolerance)
    {
        return false;
    }
    if (atOnce)
    {
        StopSpring();
        MoveBy(way);
    }
    else
    {
        SpringTo(Owner()->LocalPosition() + way);
    }
    return true;
}

// --- spring and momentum

void ScrollView::SpringTo(Vec3 localPosition, float strength)
{
    // Marked as moving, so that OnFrame() reports the stop once the spring has arrived.
    m_springing = m_moving = true;
    m_springTarget = localPosition;
    m_springStrength = strength;
    m_momentum = Vec3(0);
}

void ScrollView::StopSpring()
{
    m_springing = false;
}

void ScrollView::Spring(float seconds)
{
    constexpr float Near = 0.1f;
    const Vec3 way = m_springTarget - Owner()->LocalPosition();
    // The exponential makes the path independent of the frame rate. With strength 8, a frame of
    // 0.1 seconds covers about 55% of what is left.
    const float share = 1 - std::exp(-m_springStrength * seconds);
    // The spring would only come ever closer, so once less than 0.1 would remain it jumps exactly
    // onto the target.
    const bool arrives = glm::length(way) * (1 - share) < Near;
    m_springing = !arrives;
    MoveBy(arrives ? way : way * share);
}

void ScrollView::Glide(float seconds)
{
    constexpr float Friction = 4;
    constexpr float Slow = 10;
    const bool isOutside = WayBack() != Vec3(0);
    MoveBy(m_momentum * seconds);
    // Beyond the end the friction is 20 instead of 4, and the glide ends below a speed of 200
    // instead of 10, so the spring soon takes over and brings the content back.
    m_momentum *= std::exp(-(isOutside ? 5 * Friction : Friction) * seconds);
    if (glm::length(m_momentum) < Slow || (isOutside && glm::length(m_momentum) < 20 * Slow))
    {
        m_momentum = Vec3(0);
        KeepWithinBounds(false);
    }
}

void ScrollView::OnFrame()
{
    const float seconds = Clock::UnscaledFrameTime();
    if (seconds <= 0)
    {
        return;
    }
    // The speed is smoothed: 12 units in 0.02 seconds are 600 per second, of which 30% count, so
    // from rest the momentum becomes 180. Holding still before letting go makes it fade.
    if (m_pressed)
    {
        // What counts is how fast the finger moves when it leaves.
        m_momentum = Lerp(m_momentum, m_dragSum / seconds, std::min(seconds * 15, 1.0f));
        m_dragSum = Vec3(0);
        return;
    }
    if (m_springing)
    {
        Spring(seconds);
    }
    else if (m_momentum != Vec3(0))
    {
        Glide(seconds);
    }
    if (m_moving && !m_springing && m_momentum == Vec3(0))
    {
        // Cleared before the call, so each stop is told once and the slot may start a new
        // movement.
        m_moving = false;
        Call(onStopped, "onStopped");
    }
}

// --- touches

void ScrollView::Press(bool pressed)
{
    if (!pressed && !m_pressed)
    {
        return;
    }
    // A press while the view is not running is not kept, so the drags and the release that follow
    // it are ignored.
    m_pressed = pressed && IsRunning();
    if (pressed)
    {
        StopSpring();
        RecomputeBounds();
        m_momentum = m_dragSum = Vec3(0);
        m_dragStart = Owner()->LocalPosition();
        return;
    }
    // Three ways to end: content that fits springs back to where the press began, a drag with
    // momentum left glides on in OnFrame(), and anything else is only brought back inside.
    const bool wasDragged = std::exchange(m_dragged, false);
    if (wasDragged && AllFits())
    {
        SpringTo(m_dragStart); // what fits rests where it was put
    }
    else if (!wasDragged || !momentum || m_momentum == Vec3(0))
    {
        m_momentum = Vec3(0);
        KeepWithinBounds(false); // the press may have stopped it on its way
    }
    if (wasDragged)
    {
        // Set even if nothing moves any more, so onStopped follows each finished drag.
        m_moving = true;
        Call(onDragFinished, "onDragFinished");
    }
}

void ScrollView::Drag(Vec2 way)
{
    if (!m_pressed || !ShouldMove())
    {
        return;
    }
    if (!std::exchange(m_dragged, true))
    {
        Call(onDragStarted, "onDragStarted");
    }
    constexpr float BeyondTheEnd = 0.4f; // it follows the finger less and less
    Vec3 allowed(Moves(0) ? way.x : 0, Moves(1) ? way.y : 0, 0);
    const Vec3 back = WayBack();
    for (int axis = 0; axis < 2; ++axis)
    {
        // A negative product means pulling further away from the way back: 10 units then move the
        // content by 4. Inside the bounds, or on the way back, it follows in full.
        allowed[axis] *= back[axis] * allowed[axis] < 0 ? BeyondTheEnd : 1;
    }
    m_dragSum += allowed;
    MoveBy(allowed);
}

void ScrollView::Scroll(float wheel)
{
    constexpr float Step = 80;
    RecomputeBounds();
    if (!ShouldMove())
    {
        return;
    }
    StopSpring();
    m_momentum = Vec3(0);
    // A wheel step of 1 moves the content down by 80, or right by 80 if only the horizontal axis
    // moves.
    const float way = -wheel * Step; // up shows what lies above, or on the left
    MoveBy(Moves(1) ? Vec3(0, way, 0) : Vec3(-way, 0, 0));
    // Overshoot is taken back at once, without a spring.
    MoveBy(WayBack());
}

// --- life

void ScrollView::OnFirstFrame()
{
    RecomputeBounds();
    UpdateBars();
}

void ScrollView::OnDisabled()
{
    // No release may come while disabled, and a press left set would keep OnFrame() from moving
    // anything later.
    m_pressed = m_dragged = false;
    m_momentum = m_dragSum = Vec3(0);
}

// --- bars

void ScrollView::AddBar(Slider& bar)
{
    m_bars.emplace_back(&bar);
    UpdateBars();
}

void ScrollView::RemoveBar(Slider& bar)
{
    std::erase(m_bars, Ref<Slider>(&bar));
}

void ScrollView::FollowBar(Slider& bar)
{
    // The present amount is read first, so the axis that this bar does not control keeps its
    // place.
    const Vec2 amount = DragAmount();
    const bool isVertical = movement == ScrollMovement::Both ? bar.vertical : Moves(1);
    SetDragAmount(isVertical ? amount.x : bar.Value(), isVertical ? bar.Value() : amount.y);
    // The bar that leads is left out, so its value is not written back to it while it is being
    // moved.
    UpdateBars(&bar);
}

void ScrollView::UpdateBars(const Slider* but)
{
    if (m_bars.empty())
    {
        return;
    }
    const Vec2 amount = DragAmount();
    // Runs over a copy, so that bars may be added or removed during FollowView().
    for (const Ref<Slider>& bar : std::vector(m_bars))
    {
        if (bar && bar.Get() != but)
        {
            const bool isVertical = movement == ScrollMovement::Both ? bar->vertical : Moves(1);
            bar->FollowView(isVertical ? amount.y : amount.x);
        }
    }
}

// --- drag scroll

COMPONENT_TYPE(DragScroll)
{
    type.Field("view", &DragScroll::view);
}

ScrollView* DragScroll::View() const
{
    // Looked up at each event, so an object moved under another view scrolls that one, unless a
    // view is set.
    return view ? view.Get() : Owner()->GetAbove<ScrollView>();
}

void DragScroll::OnPress(bool pressed)
{
    if (ScrollView* scrolled = View())
    {
        scrolled->Press(pressed);
    }
}

void DragScroll::OnDrag(Vec2 movement)
{
    if (ScrollView* scrolled = View())
    {
        scrolled->Drag(movement);
    }
}

void DragScroll::OnScroll(float movement)
{
    if (ScrollView* scrolled = View())
    {
        scrolled->Scroll(movement);
    }
}

} // namespace engine
