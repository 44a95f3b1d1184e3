/*
 * Lets one building at a time glow by changing a property of its materials, and keeps the former
 * values to put them back.
 */
#include "maincity/MainCityShaderMgr.h"

#include "engine/render/MeshRenderer.h"

using engine::SceneObject;

std::function<void()> MainCityShaderMgr::HighLight(SceneObject& building)
{
    constexpr std::string_view RimPower = "_RimPower";
    constexpr float Glowing = 0.5f;
    // The old values have to be back before new ones are read. Pressing the same building twice
    // would otherwise store 0.5 as its former value.
    DeHighLight();
    m_pressBuilding = &building;
    if (building.Name().find("special") == std::string::npos)
    {
        for (engine::MeshRenderer* const renderer : building.GetAllInSubtree<engine::MeshRenderer>())
        {
            for (const auto& material : renderer->OwnMaterials())
            {
                if (material && material->HasProperty(RimPower))
                {
                    m_materials.push_back({material, material->Float(RimPower)});
                    material->SetFloat(RimPower, Glowing);
                }
            }
        }
    }
    return [this] { DeHighLight(); };
}

void MainCityShaderMgr::DeHighLight()
{
    // The exchange empties the list, so a second call finds nothing to restore.
    for (const Glow& glow : std::exchange(m_materials, {}))
    {
        if (glow.material)
        {
            glow.material->SetFloat("_RimPower", glow.rimPower);
        }
    }
    m_pressBuilding = nullptr;
}
