/*
 * Places objects by other objects, by the screen or by a point in the 3D scene. Enabled keepers
 * stand in one shared list, which PlaceAll walks twice: anchors and edge anchors first, then
 * followers. An anchor picks a point in a rectangle, an edge anchor moves or stretches its widget,
 * and a follower carries a point from one camera's viewport to another's.
 */
#include "engine/ui/Anchor.h"

#include "engine/scene/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/Widget.h"

#include <algorithm>

namespace engine
{

namespace
{

std::vector<PlaceKeeper*> g_running;

} // namespace

// --- base

COMPONENT_TYPE(PlaceKeeper) {}

void PlaceKeeper::OnEnabled()
{
    g_running.push_back(this);
}

void PlaceKeeper::OnDisabled()
{
    std::erase(g_running, this);
}

void PlaceKeeper::PlaceAll()
{
    const Vec2 screen = UIRoot::ScreenSize();
    for (const bool last : {false, true})
    {
        // Goes over references, not the list itself, since a turn can destroy or disable keepers
        // and so change g_running.
        for (const Ref<PlaceKeeper>& keeper : detail::RefsTo(g_running))
        {
            // The screen size is noted only in the keeper's own pass. It starts at zero, so that
            // one that runs once still gets its first turn, and another when the size differs.
            if (keeper && keeper->IsRunning() && keeper->ComesLast() == last &&
                (std::exchange(keeper->m_placedOn, screen) != screen || keeper->FollowsEveryFrame()))
            {
                World::Guard(*keeper, "Place", [&] { keeper->Place(); });
            }
        }
    }
}

// --- anchor

COMPONENT_TYPE(Anchor)
{
    type.Field("container", &Anchor::container)
        .Field("side", &Anchor::side)
        .Field("offset", &Anchor::pixelOffset)
        .Field("relativeOffset", &Anchor::relativeOffset)
        .Field("runOnce", &Anchor::runOnce);
}

// Seeks a rectangle and the object in whose space it lies. A widget's corners win over a panel's
// clip region, and that over the bounds of a plain object; otherwise it is the screen, centred on
// the root.
void Anchor::Place()
{
    const SceneObject* space = container ? container.Get() : UIRoot::Current() ? UIRoot::Current()->Owner() : nullptr;
    Vec3 low(-UIRoot::ScreenSize() * 0.5f, 0);
    Vec3 high = -low;
    const Panel* panel = container ? container->Get<Panel>() : nullptr;
    if (const Widget* widget = container ? container->Get<Widget>() : nullptr)
    {
        low = widget->LocalCorners()[0];
        high = widget->LocalCorners()[2];
    }
    else if (panel && panel->GetClipping() != Clipping::None)
    {
        const Vec4 region = panel->FinalClipRegion();
        low = Vec3(region.x - region.z * 0.5f, region.y - region.w * 0.5f, 0);
        high = Vec3(region.x + region.z * 0.5f, region.y + region.w * 0.5f, 0);
    }
    else if (container && !panel)
    {
        const Bounds bounds = Widget::BoundsOf(*container, *container);
        low = bounds.Min();
        high = bounds.Max();
    }
    else if (UIRoot::Current())
    {
        space = UIRoot::Current()->Owner(); // a panel without clipping is as large as the screen
    }
    const Vec2 place = PlaceIn(Vec2(low), Vec2(high));
    const SceneObject* parent = Owner()->Parent();
    // The local position counts in the parent's space; without a parent that is the world. The
    // object's own z stays.
    const Mat4 matrix = !space ? Mat4(1) : parent ? detail::MatrixBetween(*space, *parent) : space->WorldMatrix();
    Owner()->SetLocalPosition({Vec2(TransformPoint(matrix, Vec3(place, 0))), Owner()->LocalPosition().z});
}

Vec2 Anchor::PlaceIn(Vec2 low, Vec2 high) const
{
    // From low (-640, -360) to high (640, 360), a share of (1, 0.5) with relative offset (-0.1, 0)
    // and pixel offset (0, 10) gives (512, 10).
    const Vec2 share = PivotShare(side);
    return low + (high - low) * (share + relativeOffset) + pixelOffset;
}

// --- edge anchor

COMPONENT_TYPE(EdgeAnchor)
{
    type.Field("target", &EdgeAnchor::target)
        .Field("edge", &EdgeAnchor::edge)
        .Field("targetEdge", &EdgeAnchor::targetEdge)
        .Field("distance", &EdgeAnchor::distance);
}

namespace
{

/// Middle of an edge, by the corners from the lower left one clockwise.
Vec3 MiddleOf(EdgeAnchor::Edge edge, const std::array<Vec3, 4>& corners)
{
    switch (edge)
    {
    case EdgeAnchor::Edge::Left:
        return (corners[0] + corners[1]) * 0.5f;
    case EdgeAnchor::Edge::Right:
        return (corners[2] + corners[3]) * 0.5f;
    case EdgeAnchor::Edge::Top:
        return (corners[1] + corners[2]) * 0.5f;
    default:
        return (corners[0] + corners[3]) * 0.5f;
    }
}

int AxisOf(EdgeAnchor::Edge edge)
{
    return edge == EdgeAnchor::Edge::Left || edge == EdgeAnchor::Edge::Right ? 0 : 1;
}

} // namespace

bool EdgeAnchor::IsHeldAcross() const
{
    // Two anchors on the same edge do not count, nor does one that is disabled or has no target:
    // the widget would be stretched with nothing to hold its other side.
    const std::vector<EdgeAnchor*> all = Owner()->GetAll<EdgeAnchor>();
    return std::any_of(all.begin(), all.end(),
                       [this](const EdgeAnchor* other) {
                           return other->edge != edge && AxisOf(other->edge) == AxisOf(edge) && other->target &&
                                  other->IsEnabled();
                       });
}

void EdgeAnchor::Place()
{
    Widget* widget = Owner()->Get<Widget>();
    if (!widget || !target)
    {
        return;
    }
    const int axis = AxisOf(edge);
    // Both edges are compared in this widget's own space, so that rotated or scaled parents do not
    // matter.
    const Mat4 matrix = detail::MatrixBetween(*target->Owner(), *Owner());
    const float wanted = TransformPoint(matrix, MiddleOf(targetEdge, target->LocalCorners()))[axis] + distance;
    const float way = wanted - MiddleOf(edge, widget->LocalCorners())[axis];
    if (std::abs(way) < 0.01f)
    {
        return;
    }
    Vec3 shift(0);
    shift[axis] = way;
    if (IsHeldAcross())
    {
        const bool isFarEdge = edge == Edge::Right || edge == Edge::Top;
        // With the pivot in the middle and the right edge 10 short, the width grows by 10 and the
        // object moves by 5, so that the left edge stays. For the left edge and a way of 10 the
        // width shrinks by 10 and the object again moves by 5.
        const float growth = isFarEdge ? way : -way;
        const float share = PivotShare(widget->GetPivot())[axis];
        shift[axis] = isFarEdge ? way * share : way * (1 - share); // the edge across stays
        axis == 0 ? widget->SetWidth(widget->Width() + growth) : widget->SetHeight(widget->Height() + growth);
    }
    // The shift is in the object's own space; scale and rotation take it to the parent's.
    Owner()->SetLocalPosition(Owner()->LocalPosition() + Owner()->LocalRotation() * (shift * Owner()->LocalScale()));
}

// --- follower

COMPONENT_TYPE(Follower)
{
    type.Field("target", &Follower::m_target).Field("camera", &Follower::gameCamera).Field("offset", &Follower::offset);
}

void Follower::SetTarget(SceneObject* target)
{
    m_target = target;
    // Makes the next Place look up both cameras again, as the new target may be on another layer.
    m_camera = nullptr;
}

void Follower::Place()
{
    if (!m_camera && m_target)
    {
        m_camera = gameCamera ? gameCamera.Get() : Camera::OfLayer(m_target->GetLayer());
        m_uiCamera = Camera::OfLayer(Owner()->GetLayer());
    }
    if (!m_target || !m_camera || !m_uiCamera)
    {
        Owner()->Destroy();
        return;
    }
    const Vec3 point = m_camera->WorldToViewport(m_target->Position() + offset);
    const bool isSeen = point.x > 0 && point.x < 1 && point.y > 0 && point.y < 1 && point.z > 0;
    ShowChildren(isSeen);
    if (isSeen)
    {
        // The viewport point is common to both cameras, but its depth belongs to the game camera,
        // so local z is put back to 0.
        Owner()->SetPosition(m_uiCamera->ViewportToWorld(point));
        const Vec3 place = Owner()->LocalPosition();
        Owner()->SetLocalPosition({place.x, place.y, 0});
    }
}

void Follower::ShowChildren(bool shown)
{
    if (shown)
    {
        // Wakes just those that this follower hid; children that were inactive before stay so.
        for (const Ref<SceneObject>& child : std::exchange(m_hiddenChildren, {}))
        {
            if (child)
            {
                child->SetActive(true);
            }
        }
        return;
    }
    for (SceneObject* child : Owner()->Children())
    {
        if (child->IsActive()) // also one that came while the others were hidden
        {
            // A child that was switched on again meanwhile is still listed; without this it would
            // stand there twice.
            std::erase(m_hiddenChildren, child);
            m_hiddenChildren.emplace_back(child);
            child->SetActive(false);
        }
    }
}

} // namespace engine
