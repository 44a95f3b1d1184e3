#pragma once

#include "engine/ui/Widget.h"

#include <vector>

namespace engine
{

class Camera;

/// Something that keeps its object in a place that follows others; it has its turn in the layout step.
class PlaceKeeper : public Component
{
    COMPONENT(PlaceKeeper, Component)

public:
    virtual void Place() = 0;

    void OnEnabled() override;
    void OnDisabled() override;

    /// Used by the layout step: those that follow others each frame, anchors before followers.
    static void PlaceAll();

protected:
    virtual bool FollowsEveryFrame() const { return true; }
    virtual bool ComesLast() const { return false; }

private:
    Vec2 m_placedOn{0}; // size of the screen when it last had its turn
};

/// Keeps its object at a side of a container: offset in units plus share of the container's size.
class Anchor : public PlaceKeeper
{
    COMPONENT(Anchor, PlaceKeeper)

public:
    Ref<SceneObject> container; // widget, panel or other object; none: the screen
    Pivot side = Pivot::Center;
    Vec2 pixelOffset{0};
    Vec2 relativeOffset{0};
    bool runOnce = true; // again only when the window size changes or on request
    void Place() override;

protected:
    bool FollowsEveryFrame() const override { return !runOnce; }
    /// The place between the container's lower left and upper right corner, in its space.
    virtual Vec2 PlaceIn(Vec2 low, Vec2 high) const;
};

/// Keeps one edge of its widget at a distance from an edge of another, to the right or above. The widget moves, or is
/// stretched when a second one holds the edge across.
class EdgeAnchor : public PlaceKeeper
{
    COMPONENT(EdgeAnchor, PlaceKeeper)

public:
    enum class Edge : int32_t
    {
        Left,
        Right,
        Top,
        Bottom,
    };
    Ref<Widget> target;
    Edge edge = Edge::Left;
    Edge targetEdge = Edge::Left;
    float distance = 0;
    void Place() override;

private:
    bool IsHeldAcross() const;
};
ENUM_NAMES(EdgeAnchor::Edge, Left, Right, Top, Bottom)

/// Keeps its widget at the viewport point of a 3D object. Hides its children while the target is out of view, and
/// destroys its own object when target or camera are gone.
class Follower : public PlaceKeeper
{
    COMPONENT(Follower, PlaceKeeper)

public:
    void SetTarget(SceneObject* target);
    SceneObject* Target() const { return m_target.Get(); }
    Ref<Camera> gameCamera; // none: the camera of the target's layer
    Vec3 offset{0};
    void Place() override;

protected:
    bool ComesLast() const override { return true; }

private:
    void ShowChildren(bool shown);

    Ref<SceneObject> m_target;
    Ref<Camera> m_camera; // that sees the target
    Ref<Camera> m_uiCamera;
    std::vector<Ref<SceneObject>> m_hiddenChildren; // by this follower
};

} // namespace engine
