#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace engine
{

/// Draws a model's mesh: recognisable, in the place and size of `size` or else of its object's collider, coloured
/// and named. Scenery is as large as its figure. Beside a particle system it holds the particles' materials and has no
/// mesh of its own.
class MeshRenderer : public Component
{
    COMPONENT(MeshRenderer, Component)

public:
    /// Shared with all that use it.
    Material* SharedMaterial() const;
    void SetSharedMaterial(Material* material);
    std::vector<Ref<Material>> SharedMaterials() const { return m_materials; }
    /// Own copies, made on first asking and named with " (Instance)" at the end.
    Material* OwnMaterial();
    std::vector<Ref<Material>> OwnMaterials();
    void SetOwnMaterials(std::vector<Ref<Material>> materials);

    /// What stands in for the mesh.
    std::string shape = "Box"; // Box, Ball, Plane, Cylinder, House
    Vec3 size{0};
    Vec3 center{0};
    Color color = Color::White(); // white: one that follows from the object's name
    float edge = 0;               // how far the edge of a Plane wanders outwards, as that of a path does
    std::string label;

    Bounds LocalBounds() const;
    Bounds WorldBounds() const;

    /// Enabled renderers on active objects, in no order.
    static const std::vector<MeshRenderer*>& Running();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::vector<Ref<Material>> m_materials;
    bool m_hasOwn = false;
    size_t m_place = 0; // in the list of running ones
};

/// The same for a mesh that follows an animator's pose.
class SkinnedMeshRenderer : public MeshRenderer
{
    COMPONENT(SkinnedMeshRenderer, MeshRenderer)
};

} // namespace engine
