/*
 * Fits effects and models in among the widgets and colours their outlines. EffectShaderManager
 * exchanges the shaders of a subtree's materials through ShaderCache::Replace and keeps the
 * materials in m_materials until Cleanmaterial destroys them. The functions of ShaderUtil share
 * RenderersOf and ForEachMaterial, which lead from a model to the materials of its skinned
 * renderers. The drawing order is left to a function in UtilHooks.
 */
#include "util/EffectShaders.h"

#include "engine/render/MeshRenderer.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"
#include "util/UtilHooks.h"

#include <array>
#include <optional>

using engine::Color;
using engine::Material;
using engine::MeshRenderer;
using engine::Ref;
using engine::SceneObject;
using engine::Shader;
using engine::SkinnedMeshRenderer;

namespace Quillmere
{

Shader* ShaderCache::Replace(Shader* shader)
{
    // Names must match in full. No replacement stands among the names on the left, so a second
    // pass leaves an exchanged shader as it is.
    static constexpr struct
    {
        std::string_view name;
        std::string_view replacement;
    } forms[] = {
        {"Particles/Additive", "QM/Effect/Particle/Additive (Support Panel Clip)"},
        {"Particles/Alpha Blended", "QM/Effect/Particle/Alpha Blended (Support Panel Clip)"},
        {"QM/Model/Outline", "QM/Model/Outline (Support Panel Clip)"},
        {"QM/Model/Outline_Fluxay", "QM/Model/Outline_Fluxay (Support Panel Clip)"},
        {"QM/Effect/UV Scrolling Additive", "QM/Effect/UV Scrolling Additive (Support Panel Clip)"},
        {"QM/Effect/Particle/AdditiveColor", "QM/Effect/Particle/AdditiveColor (Support Panel Clip)"},
    };
    for (const auto& [name, replacement] : forms)
    {
        if (shader && shader->Name() == name)
        {
            return Shader::Find(replacement);
        }
    }
    // Null comes back as null.
    return shader;
}

void EffectShaderManager::ReplaceMaterial(const SceneObject* parent)
{
    if (!parent)
    {
        return;
    }
    for (MeshRenderer* renderer : parent->GetAllInSubtree<MeshRenderer>(true))
    {
        for (const Ref<Material>& material : renderer->OwnMaterials())
        {
            if (material)
            {
                material->SetShader(ShaderCache::Replace(material->GetShader()));
                // Kept even when the shader had no other form, since Cleanmaterial has to destroy
                // these materials as well. Calls for several parents add up in the one list.
                m_materials.push_back(material);
            }
        }
    }
}

void EffectShaderManager::Cleanmaterial()
{
    for (const Ref<Material>& material : m_materials)
    {
        if (material)
        {
            material->DestroyAtOnce();
        }
    }
    // Emptied so that the destructor, which calls this again, finds nothing left to destroy.
    m_materials.clear();
}

void RenderQueueHelper::AdjustQueueWithWidget(SceneObject* effectObj, engine::Widget* relativeWidget)
{
    if (effectObj)
    {
        // A null widget is passed on as it is; only a missing effect ends the call early.
        UtilHooks::Instance().drawWithWidget(*effectObj, relativeWidget);
    }
}

// --- outlines

static ShaderUtil::Renderers RenderersOf(const SceneObject* model)
{
    // No model gives an empty list, so the setters below then change nothing.
    return model ? engine::detail::RefsTo(model->GetAllInSubtree<SkinnedMeshRenderer>(true)) : ShaderUtil::Renderers();
}

template <class F>
static void ForEachMaterial(const ShaderUtil::Renderers& renderers, F change)
{
    for (const Ref<SkinnedMeshRenderer>& renderer : renderers)
    {
        // An empty reference to a renderer yields an empty list and is passed over.
        for (const Ref<Material>& material : renderer ? renderer->OwnMaterials() : std::vector<Ref<Material>>())
        {
            if (material)
            {
                change(*material);
            }
        }
    }
}

ShaderUtil::Renderers ShaderUtil::SetOutlineMainColor(Renderers render, const SceneObject* modelGo, const Color& color)
{
    // Searches the model only when the caller has no list yet. Passing the returned list in again
    // saves the search, but renderers added to the model since then are not in it.
    if (render.empty())
    {
        render = RenderersOf(modelGo);
    }
    ForEachMaterial(render,
                    [&](Material& material)
                    {
                        if (material.HasProperty("_MainColor"))
                        {
                            // The alpha of the given colour is ignored.
                            material.SetColor("_MainColor", {color.r, color.g, color.b, 1});
                        }
                    });
    return render;
}

void ShaderUtil::SetOutlineAttribute(const SceneObject* modelGo, const Color& color, float rimPower)
{
    ForEachMaterial(RenderersOf(modelGo),
                    [&](Material& material)
                    {
                        // The two properties are tested one by one, so a material that has only
                        // one of them still gets that one.
                        if (material.HasProperty("_RimColor"))
                        {
                            material.SetColor("_RimColor", {color.r, color.g, color.b, 1});
                        }
                        if (material.HasProperty("_RimPower"))
                        {
                            material.SetFloat("_RimPower", rimPower);
                        }
                    });
}

void ShaderUtil::SetOutlineAttribute(const SceneObject* modelGo, std::string_view shaderAttri)
{
    const std::vector<std::string> parts = StringUtils::Split(shaderAttri, '|');
    if (parts.size() != 4)
    {
        return;
    }
    // All four numbers are read before anything is set, so a bad last part can't leave a model
    // half changed.
    std::array<float, 4> numbers{};
    for (size_t i = 0; i < numbers.size(); ++i)
    {
        const std::optional<float> number = TryParseFloat(parts[i]);
        if (!number)
        {
            return;
        }
        numbers[i] = *number;
    }
    // Only the colour is scaled: "255|128|0|2.5" gives red 1, green about 0.5, blue 0 and a rim
    // power of 2.5.
    SetOutlineAttribute(modelGo, Color{numbers[0] / 255, numbers[1] / 255, numbers[2] / 255, 1}, numbers[3]);
}

} // namespace Quillmere
