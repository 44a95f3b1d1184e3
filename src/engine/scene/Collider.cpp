/*
 * Keeps a shared list of enabled colliders and works out their boxes in the world. Each collider
 * remembers its own index, so leaving the list needs no search.
 */
#include "engine/scene/Collider.h"

namespace engine
{

namespace
{

std::vector<Collider*> g_running;

} // namespace

COMPONENT_TYPE(Collider)
{
    type.Field("center", &Collider::center).Field("size", &Collider::size).Field("isTrigger", &Collider::isTrigger);
}

COMPONENT_TYPE(BoxCollider) {}
COMPONENT_TYPE(BoxCollider2D) {}
COMPONENT_TYPE(RigidBody) {}

const std::vector<Collider*>& Collider::Running()
{
    return g_running;
}

void Collider::OnEnabled()
{
    static uint64_t s_lastStart = 0;
    m_runningSince = ++s_lastStart;
    m_lastCheck = 0;
    m_place = g_running.size();
    g_running.push_back(this);
}

void Collider::OnDisabled()
{
    // The last collider fills the gap, so its index must change before the pop.
    g_running.back()->m_place = m_place;
    g_running[m_place] = g_running.back();
    g_running.pop_back();
}

WorldBox Collider::Box() const
{
    const Mat4& matrix = Owner()->WorldMatrix();
    WorldBox box{TransformPoint(matrix, center)};
    for (int axis = 0; axis < 3; ++axis)
    {
        // Matrix columns carry rotation and scale: size 2 under scale 3 gives a half of length 3.
        box.halves[axis] = Vec3(matrix[axis]) * (size[axis] * 0.5f);
    }
    return box;
}

} // namespace engine
