/*
 * Groups the widgets below an object for drawing, with a common depth, alpha and clip area.
 * Enabled panels stand in the shared DrawOrder list, and a change of depth or sorting order only
 * marks that list as unsorted. The panel's own widget list works the same way: widgets that leave
 * are flagged and removed, and the rest sorted, when Widgets is next called. The clip area is kept
 * in the panel's own space and serves visibility tests and the scrolling of content.
 */
#include "engine/ui/Panel.h"

#include "engine/scene/World.h"
#include "engine/ui/DrawOrder.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/Widget.h"

#include <algorithm>
#include <glm/common.hpp>

namespace engine
{

COMPONENT_TYPE(Panel)
{
    type.Field("depth", &Panel::m_depth)
        .Field("sortingOrder", &Panel::m_sortingOrder)
        .Field("alpha", &Panel::m_alpha)
        .Field("clip", &Panel::ClipRegion,
               [](Panel& panel, Vec4 region)
               {
                   panel.m_clipRegion = region;
                   panel.m_clipping = Clipping::SoftEdge; // who names a clip area wants it
               })
        .Field("clipOffset", &Panel::m_clipOffset)
        .Field("clipping", &Panel::m_clipping)
        .Field("softness", &Panel::m_softness)
        .Field("softBorderPadding", &Panel::softBorderPadding);
}

Panel::~Panel()
{
    // Widgets may outlive their panel and hold a plain pointer to it, which must not be left
    // dangling.
    for (Widget* widget : m_widgets)
    {
        widget->m_panel = nullptr;
    }
}

// --- order

void Panel::SetDepth(int32_t depth)
{
    if (depth != m_depth)
    {
        m_depth = depth;
        DrawOrder::The().m_sorted = false;
    }
}

void Panel::SetSortingOrder(int32_t order)
{
    if (order != m_sortingOrder)
    {
        m_sortingOrder = order;
        DrawOrder::The().m_sorted = false;
    }
}

Panel* Panel::Nearest(const SceneObject& object)
{
    return object.GetAbove<Panel>();
}

Panel* Panel::Above() const
{
    // The search starts at the parent, so the walk in IsVisible moves upwards from panel to panel
    // and comes to an end.
    const SceneObject* parent = Owner() ? Owner()->Parent() : nullptr;
    return parent ? Nearest(*parent) : nullptr;
}

const std::vector<Widget*>& Panel::Widgets()
{
    // Leavers go first, so they are neither sorted nor handed out.
    DropLeavers();
    if (!m_sorted)
    {
        // Widgets of equal depth are ordered by instance id. Without that, std::sort could swap
        // them from one sort to the next.
        const auto behind = [](const Widget* a, const Widget* b)
        { return a->m_depth != b->m_depth ? a->m_depth < b->m_depth : a->InstanceId() < b->InstanceId(); };
        if (!std::is_sorted(m_widgets.begin(), m_widgets.end(), behind))
        {
            std::sort(m_widgets.begin(), m_widgets.end(), behind);
        }
        m_sorted = true;
    }
    return m_widgets;
}

void Panel::DropLeavers()
{
    if (std::exchange(m_hasLeavers, false))
    {
        std::erase_if(m_widgets,
                      [](Widget* widget)
                      {
                          // The flag is taken back as the widget goes, so it can join a panel
                          // again without being thrown out by an old mark.
                          const bool leaves = std::exchange(widget->m_leaving, false);
                          widget->m_panel = leaves ? nullptr : widget->m_panel;
                          return leaves;
                      });
    }
}

// A panel that wakes or is destroyed changes which panel is the nearest for the widgets below it,
// so those that run join anew.
void Panel::RegroupWidgets()
{
    if (!Owner())
    {
        return;
    }
    for (Widget* widget : Owner()->GetAllInSubtree<Widget>())
    {
        if (widget->IsRunning())
        {
            widget->JoinPanel();
        }
    }
    detail::AlphaChanged();
}

// --- life

void Panel::OnWake()
{
    RegroupWidgets();
}

void Panel::OnDestroyed()
{
    RegroupWidgets();
}

void Panel::OnParentChanged()
{
    detail::AlphaChanged();
}

void Panel::OnEnabled()
{
    DrawOrder::The().m_panels.push_back(this);
    DrawOrder::The().m_sorted = false;
}

void Panel::OnDisabled()
{
    // Taking one panel out leaves the others in order, so no new sort is asked for.
    std::erase(DrawOrder::The().m_panels, this);
}

// --- look

void Panel::SetAlpha(float alpha)
{
    if (alpha != m_alpha)
    {
        m_alpha = alpha;
        detail::AlphaChanged();
    }
}

float Panel::FinalAlpha() const
{
    // The panel's own alpha is multiplied by what lies above its object; without an owner it
    // stands alone.
    return Owner() ? m_alpha * detail::AlphaAbove(*Owner()) : m_alpha;
}

// --- clip area

void Panel::ClipMoved()
{
    if (onClipMoved)
    {
        // Works on a copy, so the handler may replace onClipMoved while it runs.
        World::Guard(*this, "onClipMoved", std::function(onClipMoved));
    }
}

void Panel::SetClipping(Clipping clipping)
{
    m_clipping = clipping;
}

void Panel::SetClipRegion(Vec4 region)
{
    if (region != m_clipRegion)
    {
        m_clipRegion = region;
        ClipMoved();
    }
}

void Panel::SetClipOffset(Vec2 offset)
{
    if (offset != m_clipOffset)
    {
        m_clipOffset = offset;
        ClipMoved();
    }
}

Vec4 Panel::FinalClipRegion() const
{
    // The region holds the center in x and y and the size in z and w. The offset moves only the
    // center.
    return m_clipRegion + Vec4(m_clipOffset, 0, 0);
}

void Panel::SetSoftness(Vec2 softness)
{
    m_softness = softness;
}

float Panel::Width() const
{
    // A panel that does not clip counts as large as the whole screen in UI units.
    return m_clipping == Clipping::None ? UIRoot::ScreenSize().x : m_clipRegion.z;
}

float Panel::Height() const
{
    return m_clipping == Clipping::None ? UIRoot::ScreenSize().y : m_clipRegion.w;
}

namespace
{

std::array<Vec3, 4> CornersOf(Vec2 center, Vec2 size)
{
    const Vec2 low = center - size * 0.5f;
    const Vec2 high = center + size * 0.5f;
    // The order is lower left, upper left, upper right, lower right.
    return {Vec3(low, 0), Vec3(low.x, high.y, 0), Vec3(high, 0), Vec3(high.x, low.y, 0)};
}

} // namespace

std::array<Vec3, 4> Panel::LocalCorners() const
{
    const Vec4 region = FinalClipRegion();
    return CornersOf({region.x, region.y}, {region.z, region.w});
}

std::array<Vec3, 4> Panel::WorldCorners() const
{
    const bool clips = m_clipping != Clipping::None;
    // The corners of the screen are given around the middle of the UI root, so they are converted
    // from its space; clip corners belong to the panel's own.
    const SceneObject* space = clips || !UIRoot::Current() ? Owner() : UIRoot::Current()->Owner();
    std::array<Vec3, 4> corners = clips ? LocalCorners() : CornersOf(Vec2(0), UIRoot::ScreenSize());
    for (Vec3& corner : corners)
    {
        corner = space->ToWorld(corner);
    }
    return corners;
}

// Returns how far content between the two corners has to move, in the panel's space; an axis that
// is already in order gives 0.
Vec3 Panel::ConstrainOffset(Vec2 lowest, Vec2 highest) const
{
    const Vec4 region = m_clipping == Clipping::None ? Vec4(0, 0, Width(), Height()) : FinalClipRegion();
    const Vec2 padding = m_clipping != Clipping::None && softBorderPadding ? m_softness : Vec2(0);
    // A padding wider than half the region would turn it inside out, so the half size stops at 0.
    const Vec2 half = glm::max(Vec2(region.z, region.w) * 0.5f - padding, Vec2(0));
    const auto shift = [](float low, float high, float regionLow, float regionHigh)
    {
        const bool fits = high - low <= regionHigh - regionLow;
        // Content that fits must not stick out, larger content must leave no gap.
        const float toLow = regionLow - low;
        const float toHigh = regionHigh - high;
        // With a region from 0 to 100, content from -10 to 40 fits and moves by 10. Content from
        // -150 to 50 is larger and leaves a gap at the upper end, so it moves by 50 until its edge
        // reaches 100.
        return fits ? std::max(toLow, 0.0f) + std::min(toHigh, 0.0f) : std::min(toLow, 0.0f) + std::max(toHigh, 0.0f);
    };
    return {shift(lowest.x, highest.x, region.x - half.x, region.x + half.x),
            shift(lowest.y, highest.y, region.y - half.y, region.y + half.y), 0};
}

bool Panel::IsVisible(Vec3 worldPoint) const
{
    // The point must lie inside every clipping panel from this one upwards, each tested in its own
    // space. A point right on the edge still counts as inside, and softness plays no part.
    for (const Panel* panel = this; panel; panel = panel->Above())
    {
        if (panel->m_clipping == Clipping::None)
        {
            continue;
        }
        const Vec3 point = panel->Owner()->ToLocal(worldPoint);
        const Vec4 region = panel->FinalClipRegion();
        if (std::abs(point.x - region.x) > region.z * 0.5f || std::abs(point.y - region.y) > region.w * 0.5f)
        {
            return false;
        }
    }
    return true;
}

} // namespace engine
