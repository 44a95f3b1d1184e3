#pragma once

#include <compare>
#include <cstdint>
#include <vector>

namespace engine
{

class Panel;
class SceneObject;
class Widget;

/// Where something stands between back and front; the greater one is in front, of equals the younger one.
struct DrawPlace
{
    int32_t sortingOrder = 0;
    int32_t panelDepth = 0;
    uint64_t panelAge = 0;
    int32_t depth = 0;
    uint64_t age = 0;

    auto operator<=>(const DrawPlace&) const = default;
};

/// The one order in which widgets are drawn and, read from its end, picked.
class DrawOrder
{
public:
    static DrawOrder& The();

    /// Enabled panels on active objects, back to front; each has its widgets in order (see Panel::Widgets). Good until
    /// a panel comes, goes or changes its depth.
    const std::vector<Panel*>& Panels();

    static DrawPlace PlaceOf(const Widget& widget);
    /// Of an object that has no widget of its own: it stands where the rearmost widget below it does, so that whatever
    /// lies inside it is in front. Without any it has depth 0 in its panel.
    static DrawPlace PlaceOf(const SceneObject& object);

    /// Every widget has a render queue of its own, and there is one free before the next for what belongs to it.
    int32_t RenderQueueOf(const Widget& widget);

private:
    friend class Panel;

    std::vector<Panel*> m_panels;
    bool m_sorted = true;
};

} // namespace engine
