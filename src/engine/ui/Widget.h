#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <array>
#include <functional>

namespace engine
{

class Panel;

enum class Pivot : int32_t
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
ENUM_NAMES(Pivot, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

/// The pivot as shares of width and height from the lower left corner.
Vec2 PivotShare(Pivot pivot);

enum class KeepRatio : int32_t
{
    Free,
    ByWidth,  // the height follows the width
    ByHeight, // the width follows the height
};
ENUM_NAMES(KeepRatio, Free, ByWidth, ByHeight)

enum class ColliderSize : int32_t
{
    Always,    // follows the widget's size
    OnRequest, // when FitCollider is called
    Never,     // set by hand
};
ENUM_NAMES(ColliderSize, Always, OnRequest, Never)

/// Base of all visible kinds; alone it is invisible and serves as mask or list content.
class Widget : public Component
{
    COMPONENT(Widget, Component)

public:
    ~Widget() override;

    /// Inside its panel; greater is in front.
    int32_t Depth() const { return m_depth; }
    void SetDepth(int32_t depth);
    /// One above the frontmost widget on the object or below it.
    static int32_t NextFreeDepth(const SceneObject& object);
    template <class T>
    static T* AddWithDepth(SceneObject& object, int32_t depth)
    {
        T* widget = object.Add<T>();
        widget->SetDepth(depth);
        return widget;
    }

    virtual float Width() const { return m_width; }
    virtual float Height() const { return m_height; }
    virtual void SetWidth(float width);
    virtual void SetHeight(float height);
    void SetSize(float width, float height);

    Pivot GetPivot() const { return m_pivot; }
    /// The picture stays in place; later growth starts from the new pivot.
    void SetPivot(Pivot pivot);

    const Color& GetColor() const { return m_color; }
    /// Tint of the picture; (1, 0, 1) draws it in grey scale at any alpha.
    void SetColor(const Color& color);
    bool IsGrey() const { return m_color.r == 1 && m_color.g == 0 && m_color.b == 1; }
    float Alpha() const { return m_color.a; }
    void SetAlpha(float alpha);
    /// With the alpha of all widgets and panels above.
    float FinalAlpha() const;

    /// Width to height; 0 takes the present one.
    void SetKeepRatio(KeepRatio keep, float ratio = 0);
    /// Takes the pixel size of its picture.
    virtual void MakePixelPerfect() {}

    /// Lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> LocalCorners() const;
    std::array<Vec3, 4> WorldCorners() const;
    /// Bounds of a subtree's active widgets relative to an object. A clipping panel inside counts as its clip area.
    static Bounds BoundsOf(const SceneObject& root, const SceneObject& relativeTo, bool withInactive = false);

    /// k times the screen on both axes; 0 ends it.
    void SetStretch(float timesScreen);
    float Stretch() const { return m_stretch; }

    void SetColliderSize(ColliderSize mode);
    void FitCollider();

    /// One slot, runs at once when the size changes.
    std::function<void()> onSizeChanged;

    /// The nearest panel above; none until it is in one.
    Panel* GetPanel() const;
    /// Render queue of the widget's draw call, so that effects and models can sort beside it; 0 while it has none.
    int32_t RenderQueue() const;

    // Those of derived classes call these.
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    void OnParentChanged() override;

protected:
    /// Takes a new size and tells of it.
    virtual void Resize(float width, float height);
    /// Collider and callback follow the present size.
    void SizeChanged();

    int32_t m_depth = 0;
    float m_width = 100;
    float m_height = 100;
    Pivot m_pivot = Pivot::Center;
    Color m_color;
    KeepRatio m_keepRatio = KeepRatio::Free;
    float m_ratio = 0;
    float m_stretch = 0;
    ColliderSize m_colliderSize = ColliderSize::Always;

private:
    friend class Panel;

    void JoinPanel();
    void LeavePanel();

    Panel* m_panel = nullptr; // in whose list it stands
    bool m_leaving = false;   // that list only has to drop it
    mutable float m_alphaAbove = 1;
    mutable uint32_t m_alphaVersion = 0;
};

namespace detail
{
/// Whenever an alpha or the tree of widgets changes, all final alphas are worked out anew.
void AlphaChanged();
/// Of the nearest widget or panel above an object.
float AlphaAbove(const SceneObject& object);
/// From one object's space to another's, by way of what lies between them: a view that grows from nothing does not
/// matter to what is laid out inside it.
Mat4 MatrixBetween(const SceneObject& from, const SceneObject& to);
} // namespace detail

} // namespace engine
