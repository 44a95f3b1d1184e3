/*
 * Lays one more material over each renderer of a unit and takes it off again when the component is
 * disabled. Effect remembers the plain materials in m_unit, from which OnDisabled restores them;
 * g_rendering is shared by all instances.
 */
#include "util/MaterialAdd.h"

#include "engine/render/MeshRenderer.h"

#include <unordered_set>

using engine::Material;
using engine::MeshRenderer;
using engine::Ref;

/// Those that carry a colour now, so that two never lie on one.
static std::unordered_set<Ref<MeshRenderer>> g_rendering;

COMPONENT_TYPE(MaterialAdd)
{
    type.Field("type", &MaterialAdd::kind)
        .Field("texture", &MaterialAdd::texture)
        .Field("mixColor", &MaterialAdd::mixColor);
}

void MaterialAdd::OnFrame()
{
    // Frames count only while the effect is due, and it starts on the second of them.
    if (m_isDue && ++m_frames == 2)
    {
        m_frames = 0;
        m_isDue = false;
        Effect();
    }
}

void MaterialAdd::Effect()
{
    m_unit = UtilHooks::Instance().unitRenderers(*Owner());
    const bool isBlend = kind == Quillmere::eMaterialAdd::Blend;
    engine::Shader* shader = engine::Shader::Find(isBlend ? "QM/Model/ShaderFxBlend" : "QM/Model/ShaderFxAdd");
    for (const auto& [renderer, materials] : m_unit)
    {
        if (!renderer)
        {
            continue;
        }
        // A failed insert means a colour already lies on the renderer; going back to the plain
        // materials first makes the new one replace it.
        if (!g_rendering.insert(renderer).second)
        {
            renderer->SetOwnMaterials(materials);
        }
        auto* overlay = new Material(shader);
        overlay->SetMainTexture(texture.Get());
        overlay->SetColor("_MainColor", mixColor);
        std::vector<Ref<Material>> all = renderer->OwnMaterials();
        all.emplace_back(overlay);
        renderer->SetOwnMaterials(std::move(all));
    }
}

void MaterialAdd::OnDisabled()
{
    for (const auto& [renderer, materials] : m_unit)
    {
        if (renderer)
        {
            renderer->SetOwnMaterials(materials);
        }
        // Renderers that are gone leave the set too, or their entries would stay for good.
        g_rendering.erase(renderer);
    }
    m_unit.clear();
}
