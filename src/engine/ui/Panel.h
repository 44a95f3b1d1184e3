#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <array>
#include <functional>
#include <vector>

namespace engine
{

class Widget;

enum class Clipping : int32_t
{
    None,
    SoftEdge,
};
ENUM_NAMES(Clipping, None, SoftEdge)

/// Draws the widgets below it, up to the next panel. Panels sort by sorting order, then depth.
class Panel : public Component
{
    COMPONENT(Panel, Component)

public:
    ~Panel() override;

    int32_t Depth() const { return m_depth; }
    void SetDepth(int32_t depth);
    int32_t SortingOrder() const { return m_sortingOrder; }
    void SetSortingOrder(int32_t order);
    /// Multiplies everything inside.
    float Alpha() const { return m_alpha; }
    void SetAlpha(float alpha);
    /// With the alpha of all widgets and panels above.
    float FinalAlpha() const;

    /// Of the clip area, or of the screen without clipping.
    float Width() const;
    float Height() const;
    /// Lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> WorldCorners() const;
    /// Of the clip area, in the panel's own space.
    std::array<Vec3, 4> LocalCorners() const;

    Clipping GetClipping() const { return m_clipping; }
    void SetClipping(Clipping clipping);
    /// Centre (x, y) and size (z, w).
    Vec4 ClipRegion() const { return m_clipRegion; }
    void SetClipRegion(Vec4 region);
    /// The shift by scrolling.
    Vec2 ClipOffset() const { return m_clipOffset; }
    void SetClipOffset(Vec2 offset);
    /// The region moved by the offset.
    Vec4 FinalClipRegion() const;
    Vec2 Softness() const { return m_softness; }
    void SetSoftness(Vec2 softness);
    /// Whether scroll content keeps clear of the soft edge.
    bool softBorderPadding = true;
    /// The shift that brings content with these corners back inside; 0 if it is. Content larger than the region is
    /// inside while it covers it.
    Vec3 ConstrainOffset(Vec2 lowest, Vec2 highest) const;
    /// Whether a world point can be seen, and hit, through the clip area of this panel and those above.
    bool IsVisible(Vec3 worldPoint) const;

    /// On the object or the nearest ancestor.
    static Panel* Nearest(const SceneObject& object);
    /// The next panel above this one.
    Panel* Above() const;
    /// Enabled widgets on active objects, back to front. Good until one comes, goes or changes its depth.
    const std::vector<Widget*>& Widgets();

    /// One slot, after the clip area moved.
    std::function<void()> onClipMoved;

    // Those of derived classes call these.
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    void OnParentChanged() override;

private:
    friend class Widget;

    /// Its widgets look for their panel anew.
    void RegroupWidgets();
    void ClipMoved();
    void DropLeavers();

    int32_t m_depth = 0;
    int32_t m_sortingOrder = 0;
    float m_alpha = 1;
    Clipping m_clipping = Clipping::None;
    Vec4 m_clipRegion{0, 0, 300, 200};
    Vec2 m_clipOffset{0};
    Vec2 m_softness{4, 4};

    std::vector<Widget*> m_widgets; // back to front, with some that are leaving
    bool m_sorted = true;
    bool m_hasLeavers = false;
};

} // namespace engine
