/*
 * Keeps a mesh's materials, works out the space it fills, and lists the renderers that are now
 * enabled. The list holds bare pointers, which OnEnabled adds and OnDisabled takes out, so the two
 * must be called in pairs. Materials start as shared ones and give way to own copies on first
 * demand, which m_hasOwn remembers. WorldBounds builds on LocalBounds.
 */
#include "engine/render/MeshRenderer.h"

#include "engine/anim/FigurePose.h"
#include "engine/scene/Collider.h"

#include <algorithm>

namespace engine
{

namespace
{
std::vector<MeshRenderer*> g_running;
}

COMPONENT_TYPE(MeshRenderer)
{
    type.Field("materials", &MeshRenderer::m_materials);
    type.Field("shape", &MeshRenderer::shape);
    type.Field("size", &MeshRenderer::size);
    type.Field("center", &MeshRenderer::center);
    type.Field("color", &MeshRenderer::color);
    type.Field("edge", &MeshRenderer::edge);
    type.Field("label", &MeshRenderer::label);
}

COMPONENT_TYPE(SkinnedMeshRenderer) {}

Material* MeshRenderer::SharedMaterial() const
{
    return m_materials.empty() ? nullptr : m_materials.front().Get();
}

void MeshRenderer::SetSharedMaterial(Material* material)
{
    m_materials.resize(std::max<size_t>(m_materials.size(), 1));
    m_materials.front() = material;
    m_hasOwn = false;
}

Material* MeshRenderer::OwnMaterial()
{
    const std::vector<Ref<Material>> own = OwnMaterials();
    return own.empty() ? nullptr : own.front().Get();
}

std::vector<Ref<Material>> MeshRenderer::OwnMaterials()
{
    // Copies are made once and put in place of the shared ones, so later calls hand out the same
    // copies and SharedMaterials then returns these too. Empty slots stay empty.
    if (!m_hasOwn)
    {
        for (Ref<Material>& material : m_materials)
        {
            material = material ? material->MakeInstance() : nullptr;
        }
        m_hasOwn = true;
    }
    return m_materials;
}

void MeshRenderer::SetOwnMaterials(std::vector<Ref<Material>> materials)
{
    m_materials = std::move(materials);
    m_hasOwn = true;
}

const std::vector<MeshRenderer*>& MeshRenderer::Running()
{
    return g_running;
}

void MeshRenderer::OnEnabled()
{
    m_place = g_running.size();
    g_running.push_back(this);
}

void MeshRenderer::OnDisabled()
{
    // The last renderer moves into the gap, so its place is corrected first and removal needs no
    // search. If this is the last one, both steps act on itself.
    g_running.back()->m_place = m_place;
    std::swap(g_running[m_place], g_running.back());
    g_running.pop_back();
}

Bounds MeshRenderer::LocalBounds() const
{
    if (size != Vec3(0))
    {
        return {center, size};
    }
    const FigurePose* pose = Owner() ? Owner()->Get<FigurePose>() : nullptr;
    if (pose && pose->GetFigure() && pose->GetFigure()->IsScenery())
    {
        return pose->GetFigure()->Extent();
    }
    const Collider* collider = Owner() ? Owner()->Get<BoxCollider>() : nullptr;
    return collider ? Bounds{collider->center, collider->size} : Bounds{center, Vec3(1)};
}

Bounds MeshRenderer::WorldBounds() const
{
    if (!Owner())
    {
        return {};
    }
    const Mat4& world = Owner()->WorldMatrix();
    const Bounds local = LocalBounds();
    // Starts at the transformed center and grows by the eight transformed corners, so the box lies
    // along the world's axes even when the object is rotated.
    Bounds bounds{TransformPoint(world, local.center)};
    for (int32_t corner = 0; corner < 8; ++corner)
    {
        const Vec3 side(corner & 1 ? 0.5f : -0.5f, corner & 2 ? 0.5f : -0.5f, corner & 4 ? 0.5f : -0.5f);
        bounds.Include(TransformPoint(world, local.center + side * local.size));
    }
    return bounds;
}

} // namespace engine
