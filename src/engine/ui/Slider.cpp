/*
 * Turns touches, calls from code and the movement of a bound ScrollView into one value from 0 to
 * 1. All three go through Take, which stores and draws the value. SetValue then passes a new value
 * to the view and the listeners, while FollowView tells the listeners only, so the view's own
 * movement is not sent back to it. A touch keeps its place in m_dragged, from which the value is
 * worked out.
 */
#include "engine/ui/Slider.h"

#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

namespace engine
{

namespace
{

float Clamped(float value)
{
    return value > 0 ? std::min(value, 1.0f) : 0; // not a number counts as 0
}

} // namespace

COMPONENT_TYPE(Slider)
{
    type.Field("value", &Slider::m_value)
        .Field("foreground", &Slider::foreground)
        .Field("thumb", &Slider::thumb)
        .Field("vertical", &Slider::vertical)
        .Field("inverted", &Slider::inverted)
        .Field("steps", &Slider::steps)
        .Field("view", &Slider::m_view);
}

COMPONENT_TYPE(ProgressBar) {}

void Slider::SetValue(float value)
{
    if (!Take(value))
    {
        return;
    }
    if (m_view)
    {
        m_view->FollowBar(*this);
    }
    onChanged.Run(this, "change list");
}

void Slider::FollowView(float amount)
{
    if (Take(amount))
    {
        onChanged.Run(this, "change list");
    }
}

// Moves the value to the nearest of evenly spaced places: with 5 steps, 0.3 becomes round(1.2) / 4
// = 0.25. The look is refreshed even when the value stays the same.
bool Slider::Take(float value)
{
    value = Clamped(value);
    if (steps > 1)
    {
        const float places = static_cast<float>(steps - 1);
        value = std::round(value * places) / places;
    }
    const bool changed = value != m_value;
    m_value = value;
    Show();
    return changed;
}

void Slider::BindTo(ScrollView* view)
{
    if (m_view)
    {
        m_view->RemoveBar(*this);
    }
    m_view = view;
    if (view)
    {
        view->AddBar(*this);
    }
}

void Slider::OnWake()
{
    if (!foreground)
    {
        foreground = Owner()->Get<Widget>("Foreground");
    }
    if (!thumb)
    {
        thumb = Owner()->FindChild("Thumb");
    }
    // A value set as a field has not gone through Take, so its range is ensured here; listeners
    // are not told.
    m_value = Clamped(m_value);
    Show();
}

void Slider::OnFirstFrame()
{
    if (m_view)
    {
        // A view set as a field is only stored so far; this registers the slider with it.
        BindTo(m_view.Get());
    }
}

// --- look

Widget* Slider::Trough() const
{
    Widget* own = Owner()->Get<Widget>();
    return own ? own : foreground.Get();
}

void Slider::Show()
{
    if (auto* sprite = dynamic_cast<Sprite*>(foreground.Get()))
    {
        sprite->SetKind(SpriteKind::Filled);
        sprite->SetFillFrom(vertical ? (inverted ? FillFrom::Top : FillFrom::Bottom)
                                     : (inverted ? FillFrom::Right : FillFrom::Left));
        sprite->SetFill(m_value);
    }
    const Widget* trough = Owner() ? Trough() : nullptr;
    if (thumb && trough)
    {
        const std::array<Vec3, 4> corners = trough->LocalCorners();
        const float share = inverted ? 1 - m_value : m_value;
        const Vec3 middle = (corners[0] + corners[2]) * 0.5f;
        const Vec3 end = Lerp(corners[0], corners[2], share);
        const Vec3 place = vertical ? Vec3(middle.x, end.y, 0) : Vec3(end.x, middle.y, 0);
        // The place is in the trough's space, but the thumb needs it in its parent's, or in the
        // world's without one.
        const Mat4 matrix = thumb->Parent() ? detail::MatrixBetween(*trough->Owner(), *thumb->Parent())
                                            : trough->Owner()->WorldMatrix();
        thumb->SetLocalPosition(TransformPoint(matrix, place));
    }
}

// --- touches

void Slider::OnPress(bool pressed)
{
    const Widget* trough = Trough();
    if (!pressed || !trough || !IsRunning())
    {
        return;
    }
    const Vec3 point = trough->Owner()->ToLocal(UIEvents::LastWorldPoint());
    const std::array<Vec3, 4> corners = trough->LocalCorners();
    const Vec3 size = corners[2] - corners[0];
    const int axis = vertical ? 1 : 0;
    const float share = size[axis] > 0 ? (point[axis] - corners[0][axis]) / size[axis] : 0;
    m_dragged = inverted ? 1 - share : share;
    SetValue(m_dragged);
}

// Adds to m_dragged, which is neither rounded nor clamped: with steps, small movements would
// otherwise each be rounded away, and a touch beyond the end has to come back before the value
// moves. Without a trough the length is 0 and nothing happens.
void Slider::OnDrag(Vec2 movement)
{
    const Widget* trough = Trough();
    const std::array<Vec3, 4> corners = trough ? trough->WorldCorners() : std::array<Vec3, 4>{};
    const float length = glm::distance(corners[0], corners[vertical ? 1 : 3]);
    if (length > 0 && IsRunning())
    {
        m_dragged += (vertical ? movement.y : movement.x) / length * (inverted ? -1.0f : 1.0f);
        SetValue(m_dragged);
    }
}

} // namespace engine
