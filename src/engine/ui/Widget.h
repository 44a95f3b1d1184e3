#pragma once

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

/// The pivot as shares of width and height from the lower left corner.
Vec2 PivotShare(Pivot pivot);

enum class KeepRatio : int32_t
{
    Free,
    ByWidth,
    ByHeight,
};

enum class ColliderSize : int32_t
{
    Always,    // follows the widget's size
    OnRequest, // when FitCollider is called
    Never,     // set by hand
};

/// Base of all visible kinds; alone it is invisible and serves as mask or list content.
class Widget : public Component
{
    COMPONENT(Widget, Component)

public:
    /// Inside its panel; greater is in front.
    int32_t Depth() const { return m_depth; }
    void SetDepth(int32_t depth);
    /// One above the deepest widget below the object.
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
    float Alpha() const { return m_color.a; }
    void SetAlpha(float alpha);
    /// With the alpha of all widgets and panels above.
    float FinalAlpha() const;

    KeepRatio GetKeepRatio() const { return m_keepRatio; }
    void SetKeepRatio(KeepRatio keep, float ratio = 0);
    /// Takes the pixel size of its picture.
    virtual void MakePixelPerfect() {}

    /// Lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> LocalCorners() const;
    std::array<Vec3, 4> WorldCorners() const;
    /// Bounds of a subtree's active widgets relative to an object.
    static Bounds BoundsOf(const SceneObject& root, const SceneObject& relativeTo, bool withInactive = false);

    /// k times the screen on both axes; 0 ends it.
    void SetStretch(float timesScreen);

    ColliderSize GetColliderSize() const { return m_colliderSize; }
    void SetColliderSize(ColliderSize mode) { m_colliderSize = mode; }
    void FitCollider();

    /// One slot, runs at once when the size changes.
    std::function<void()> onSizeChanged;

    /// The nearest panel above; none until it is in one.
    Panel* GetPanel() const;
    /// Render queue of the widget's draw call, so that effects and models can sort beside it.
    int32_t RenderQueue() const;

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    /// The picture or layout must be made anew.
    void Changed();

    int32_t m_depth = 0;
    float m_width = 100;
    float m_height = 100;
    Pivot m_pivot = Pivot::Center;
    Color m_color;
    KeepRatio m_keepRatio = KeepRatio::Free;
    float m_ratio = 0;
    float m_stretch = 0;
    ColliderSize m_colliderSize = ColliderSize::Always;
};

} // namespace engine
