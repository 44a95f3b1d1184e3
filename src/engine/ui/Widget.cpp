/*
 * Gives widgets their size, pivot, depth and alpha, and their place in a panel's list. The size
 * setters end in Resize, which tells collider and callback only of a real change. A widget that is
 * disabled is just marked as leaving its panel; on destruction or a move to another panel the list
 * drops it at once. Final alphas are cached against one global version number, so a change of
 * alpha or parent costs one increment and the products are worked out when next asked for.
 */
#include "engine/ui/Widget.h"

#include "engine/scene/Collider.h"
#include "engine/scene/World.h"
#include "engine/ui/DrawOrder.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIRoot.h"

#include <algorithm>
#include <glm/common.hpp>
#include <glm/matrix.hpp>
#include <limits>

namespace engine
{

namespace
{

// Widgets start with version 0, so the first FinalAlpha of an owned widget always works out its
// value.
uint32_t g_alphaVersion = 1;

} // namespace

void detail::AlphaChanged()
{
    ++g_alphaVersion;
}

// The first widget or panel found has already multiplied in what lies above it, so the walk can
// stop there. The widget is asked before a panel on the same object, because its FinalAlpha
// includes that panel.
float detail::AlphaAbove(const SceneObject& object)
{
    for (const SceneObject* above = object.Parent(); above; above = above->Parent())
    {
        if (const Widget* widget = above->Get<Widget>())
        {
            return widget->FinalAlpha();
        }
        if (const Panel* panel = above->Get<Panel>())
        {
            return panel->FinalAlpha();
        }
    }
    return 1;
}

namespace
{

// Multiplies the local matrices from the object upwards, each parent on the left, and leaves out
// the one of "above". That must be the object itself, which gives the identity, one of its
// ancestors, or null for the whole way up.
Mat4 MatrixUpTo(const SceneObject* object, const SceneObject* above)
{
    Mat4 matrix(1);
    for (; object != above; object = object->Parent())
    {
        matrix = ComposeMatrix(object->LocalPosition(), object->LocalRotation(), object->LocalScale()) * matrix;
    }
    return matrix;
}

} // namespace

Mat4 detail::MatrixBetween(const SceneObject& from, const SceneObject& to)
{
    const SceneObject* common = &from;
    // Ends at the nearest object that is the target or holds it. In separate trees it ends at
    // null, and both matrices then run up to their roots.
    while (common && common != &to && !to.IsBelow(*common))
    {
        common = common->Parent();
    }
    const Mat4 back = MatrixUpTo(&to, common);
    // A scale of zero on the way has no inverse; all points then fall on the origin instead of
    // becoming infinite.
    const bool isFlat = glm::determinant(back) == 0;
    return (isFlat ? Mat4(0) : glm::inverse(back)) * MatrixUpTo(&from, common);
}

Vec2 PivotShare(Pivot pivot)
{
    const int32_t place = static_cast<int32_t>(pivot); // row by row from the upper left
    // BottomLeft is 6, so column 0 and row 2 give (0, 0); TopRight is 2 and gives (1, 1). The
    // order of the enum must therefore stay as it is.
    return {static_cast<float>(place % 3) / 2, 1 - static_cast<float>(place / 3) / 2};
}

COMPONENT_TYPE(Widget)
{
    // These fields write straight into the members, past Resize and SetColor. OnWake and OnEnabled
    // then bring alpha, ratio, stretch and collider into line.
    type.Field("depth", &Widget::m_depth)
        .Field(
            "size", [](const Widget& widget) { return Vec2(widget.m_width, widget.m_height); },
            [](Widget& widget, Vec2 size)
            {
                widget.m_width = size.x;
                widget.m_height = size.y;
            })
        .Field("width", &Widget::m_width)
        .Field("height", &Widget::m_height)
        .Field("pivot", &Widget::m_pivot)
        .Field("color", &Widget::m_color)
        .Field(
            "alpha", [](const Widget& widget) { return widget.m_color.a; },
            [](Widget& widget, float alpha) { widget.m_color.a = alpha; })
        .Field("keepRatio", &Widget::m_keepRatio)
        .Field("ratio", &Widget::m_ratio)
        .Field("stretch", &Widget::m_stretch)
        .Field("collider", &Widget::m_colliderSize);
}

Widget::~Widget()
{
    if (m_panel)
    {
        LeavePanel();
        // The list holds bare pointers, so a mark is not enough here: the entry has to go before
        // the memory does.
        m_panel->DropLeavers();
    }
}

// --- panel and depth

void Widget::JoinPanel()
{
    Panel* panel = Panel::Nearest(*Owner());
    if (panel != m_panel)
    {
        if (m_panel)
        {
            LeavePanel();
            // There is one m_panel for one list, so the old panel lets go before the pointer moves
            // on.
            m_panel->DropLeavers();
        }
        m_panel = panel;
        if (panel)
        {
            panel->m_widgets.push_back(this);
            panel->m_sorted = false;
        }
    }
    // For a widget still in the same panel's list this merely takes back the mark, without a
    // second entry or a new sort.
    m_leaving = false;
}

void Widget::LeavePanel()
{
    if (m_panel)
    {
        m_leaving = true;
        m_panel->m_hasLeavers = true;
    }
}

Panel* Widget::GetPanel() const
{
    // While it stands in no list or is about to leave one, the tree is searched for the panel it
    // would join.
    return m_panel && !m_leaving ? m_panel : Owner() ? Panel::Nearest(*Owner()) : nullptr;
}

int32_t Widget::RenderQueue() const
{
    return IsRunning() ? DrawOrder::The().RenderQueueOf(*this) : 0;
}

void Widget::SetDepth(int32_t depth)
{
    if (depth != m_depth)
    {
        m_depth = depth;
        if (m_panel)
        {
            m_panel->m_sorted = false;
        }
    }
}

int32_t Widget::NextFreeDepth(const SceneObject& object)
{
    // Starting at -1 makes the result 0 for an object without widgets; depths 3 and 7 give 8.
    int32_t depth = -1;
    for (const Widget* widget : object.GetAllInSubtree<Widget>(true))
    {
        depth = std::max(depth, widget->Depth());
    }
    return depth + 1;
}

// --- life

void Widget::OnWake()
{
    detail::AlphaChanged();
    if (m_keepRatio != KeepRatio::Free && m_ratio <= 0)
    {
        // No ratio was given, so it is taken from the present width and height.
        SetKeepRatio(m_keepRatio);
    }
    if (m_stretch > 0)
    {
        SetStretch(m_stretch); // views are bound, and measured, before they are shown
    }
}

void Widget::OnEnabled()
{
    JoinPanel();
    if (m_stretch > 0)
    {
        // The screen may have another size by now than at waking.
        SetStretch(m_stretch);
    }
    if (m_colliderSize == ColliderSize::Always)
    {
        // Resize is silent when the size stays the same, so the collider is fitted here in any
        // case.
        FitCollider();
    }
}

void Widget::OnDisabled()
{
    LeavePanel();
}

void Widget::OnDestroyed()
{
    detail::AlphaChanged();
}

void Widget::OnParentChanged()
{
    JoinPanel();
    detail::AlphaChanged();
}

// --- size

void Widget::SetWidth(float width)
{
    // With ByHeight the width is a result, and setting it does nothing. With ByWidth and ratio 2,
    // a width of 300 brings a height of 150.
    if (m_keepRatio != KeepRatio::ByHeight)
    {
        Resize(width, m_keepRatio == KeepRatio::ByWidth && m_ratio > 0 ? width / m_ratio : m_height);
    }
}

void Widget::SetHeight(float height)
{
    if (m_keepRatio != KeepRatio::ByWidth)
    {
        Resize(m_keepRatio == KeepRatio::ByHeight && m_ratio > 0 ? height * m_ratio : m_width, height);
    }
}

void Widget::SetSize(float width, float height)
{
    if (m_keepRatio == KeepRatio::Free)
    {
        Resize(width, height);
        return;
    }
    // Just one of the two calls takes effect: ByWidth with ratio 2 turns (200, 50) into 200 x 100.
    SetWidth(width);
    SetHeight(height);
}

void Widget::SetKeepRatio(KeepRatio keep, float ratio)
{
    m_keepRatio = keep;
    // A height of 0 leaves the ratio at 0, which the setters treat as none, so nothing is divided
    // by it.
    m_ratio = ratio > 0 ? ratio : m_height > 0 ? m_width / m_height : 0;
    keep == KeepRatio::ByWidth ? SetWidth(m_width) : SetHeight(m_height);
}

void Widget::Resize(float width, float height)
{
    width = std::max(width, 0.0f);
    height = std::max(height, 0.0f);
    // This also ends the circle when a callback sets the same size again.
    if (width != m_width || height != m_height)
    {
        m_width = width;
        m_height = height;
        SizeChanged();
    }
}

void Widget::SizeChanged()
{
    // The collider comes first, so the callback finds it already fitted.
    if (m_colliderSize == ColliderSize::Always)
    {
        FitCollider();
    }
    if (onSizeChanged)
    {
        // A copy runs, so the handler may replace or clear onSizeChanged while it is at work.
        World::Guard(*this, "onSizeChanged", std::function(onSizeChanged));
    }
}

void Widget::SetStretch(float timesScreen)
{
    m_stretch = timesScreen;
    if (timesScreen > 0)
    {
        const Vec2 size = UIRoot::ScreenSize() * timesScreen;
        // Past SetWidth and SetHeight, so a kept ratio does not hold here. At 0 the last size
        // simply remains.
        Resize(size.x, size.y);
    }
}

void Widget::SetPivot(Pivot pivot)
{
    if (pivot == m_pivot)
    {
        return;
    }
    // From Center to TopLeft at 100 x 40 the way is (-50, 20). Scaled and turned like the object,
    // it moves the position to where the new pivot lies, and the picture stays.
    const Vec2 way = (PivotShare(pivot) - PivotShare(m_pivot)) * Vec2(Width(), Height());
    m_pivot = pivot;
    if (SceneObject* owner = Owner())
    {
        owner->SetLocalPosition(owner->LocalPosition() + owner->LocalRotation() * (Vec3(way, 0) * owner->LocalScale()));
        // The size is the same, but the collider's center depends on the pivot.
        SizeChanged();
    }
}

void Widget::SetColliderSize(ColliderSize mode)
{
    m_colliderSize = mode;
    if (mode == ColliderSize::Always)
    {
        FitCollider();
    }
}

void Widget::FitCollider()
{
    Collider* collider = Owner() ? Owner()->Get<BoxCollider>() : nullptr;
    // A box collider is preferred; another kind is taken only if there is none.
    collider = collider || !Owner() ? collider : Owner()->Get<Collider>();
    if (collider)
    {
        const Vec2 size(Width(), Height());
        // From pivot to middle: BottomLeft at 100 x 40 gives (50, 20), Center gives zero. The
        // depth values of the collider are kept below.
        const Vec2 center = (Vec2(0.5f) - PivotShare(m_pivot)) * size;
        collider->center = Vec3(center, collider->center.z);
        collider->size = Vec3(size, collider->size.z);
    }
}

std::array<Vec3, 4> Widget::LocalCorners() const
{
    const Vec2 size(Width(), Height());
    const Vec2 low = -PivotShare(m_pivot) * size;
    const Vec2 high = low + size;
    return {Vec3(low, 0), Vec3(low.x, high.y, 0), Vec3(high, 0), Vec3(high.x, low.y, 0)};
}

std::array<Vec3, 4> Widget::WorldCorners() const
{
    std::array<Vec3, 4> corners = LocalCorners();
    for (Vec3& corner : corners)
    {
        corner = Owner()->ToWorld(corner);
    }
    return corners;
}

Bounds Widget::BoundsOf(const SceneObject& root, const SceneObject& relativeTo, bool withInactive)
{
    Vec3 low(std::numeric_limits<float>::max());
    // The negative of max, since min() of a float is the smallest positive number. With low above
    // high, the first point sets both.
    Vec3 high(-std::numeric_limits<float>::max());
    const auto include = [&](const Mat4& matrix, const std::array<Vec3, 4>& corners)
    {
        for (const Vec3& corner : corners)
        {
            const Vec3 point = TransformPoint(matrix, corner);
            low = glm::min(low, point);
            high = glm::max(high, point);
        }
    };
    const auto walk = [&](const auto& self, const SceneObject& object, const Mat4& matrix) -> void
    {
        // The root's own panel does not count as a clip area, so a scroll view's content can be
        // measured from the panel itself.
        const Panel* panel = &object == &root ? nullptr : object.Get<Panel>();
        if (panel && panel->GetClipping() != Clipping::None)
        {
            include(matrix, panel->LocalCorners());
            // What lies deeper is cut off at the clip area and must not widen the bounds.
            return;
        }
        for (const Widget* widget : object.GetAll<Widget>())
        {
            if (widget->IsEnabled() || withInactive)
            {
                include(matrix, widget->LocalCorners());
            }
        }
        for (int32_t i = 0; i < object.ChildCount(); ++i)
        {
            const SceneObject& child = *object.Child(i);
            if (child.IsActive() || withInactive)
            {
                self(self, child, matrix * MatrixUpTo(&child, &object));
            }
        }
    };
    const Mat4 matrix = detail::MatrixBetween(root, relativeTo);
    walk(walk, root, matrix);
    // Still crossed, so no corner was taken in: the result is a point without size at the root's
    // origin.
    if (low.x > high.x)
    {
        return {Vec3(matrix[3]), Vec3(0)};
    }
    return {(low + high) * 0.5f, high - low};
}

// --- look

void Widget::SetColor(const Color& color)
{
    // The colour channels are not inherited, so only a new alpha makes the cached products stale.
    if (color.a != m_color.a)
    {
        detail::AlphaChanged();
    }
    m_color = color;
}

void Widget::SetAlpha(float alpha)
{
    SetColor({m_color.r, m_color.g, m_color.b, alpha});
}

float Widget::FinalAlpha() const
{
    if (m_alphaVersion != g_alphaVersion && Owner())
    {
        const Panel* panel = Owner()->Get<Panel>();
        m_alphaAbove = panel ? panel->FinalAlpha() : detail::AlphaAbove(*Owner());
        m_alphaVersion = g_alphaVersion;
    }
    // The widget's own alpha stays out of the cache: 0.5 below a product of 0.8 gives 0.4.
    return m_color.a * m_alphaAbove;
}

} // namespace engine
