#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace engine
{

/// A box in the world: it may lean, and be flat.
struct WorldBox
{
    Vec3 center{0};
    Vec3 halves[3]{}; // from the centre to the middle of three sides
};

/// A box in its object's space that rays hit and that others touch. There are no bodies that it could push.
class Collider : public Component
{
    COMPONENT(Collider, Component)

public:
    Vec3 center{0};
    Vec3 size{1};
    bool isTrigger = false; // without effect

    WorldBox Box() const;

    /// Enabled colliders on active objects, in no order.
    static const std::vector<Collider*>& Running();

    // Those of derived classes call these.
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    Collider() = default;

private:
    friend class Contacts;
    size_t m_place = 0;          // in the list of running ones
    uint64_t m_runningSince = 0; // counts up: no two have the same
    Vec3 m_lastCenter{0};
    int64_t m_lastCheck = 0; // 0: its way starts anew
};

class BoxCollider : public Collider
{
    COMPONENT(BoxCollider, Collider)
};

/// Counts for widgets where there is no other.
class BoxCollider2D : public Collider
{
    COMPONENT(BoxCollider2D, Collider)

public:
    BoxCollider2D() { size.z = 0; }
};

/// Stands on some templates; nothing moves by itself here.
class RigidBody : public Component
{
    COMPONENT(RigidBody, Component)
};

} // namespace engine
