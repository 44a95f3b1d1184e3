/*
 * Keeps the outline materials of a unit's model and changes their rim, alpha and shader. The
 * constructor records rim colour, rim power and shader name per material as the state to go back
 * to. OnAttackRender overwrites only the materials and ResetRender writes the record back, while
 * SetOriginInfo changes both. A flash ends by itself only if OnUpdate keeps getting the frame
 * time.
 */
#include "battle/units/ShaderControl.h"

#include "engine/render/MeshRenderer.h"

using engine::Color;
using engine::Material;

// The name is searched for a part, so "QM/Model/OutlineTransparent" counts too. No material or no
// shader means no outline.
static bool IsOutline(const Material* material)
{
    const engine::Shader* shader = material ? material->GetShader() : nullptr;
    return shader && shader->Name().find("QM/Model/Outline") != std::string::npos;
}

ShaderControl::ShaderControl(engine::SceneObject* model)
{
    if (!model)
    {
        return;
    }
    for (engine::MeshRenderer* renderer : model->GetAllInSubtree<engine::MeshRenderer>(true))
    {
        for (const engine::Ref<Material>& material : renderer->OwnMaterials())
        {
            if (IsOutline(material.Get()))
            {
                // Read before any flash or shader change, since ResetRender and
                // ChangeToOriginShader go back to these values.
                m_shaderList.push_back({material, material->Float("_RimPower"), material->GetColor("_RimColor"),
                                        material->GetShader()->Name()});
            }
        }
    }
}

template <class Change>
void ShaderControl::ForEach(Change change)
{
    for (ShaderData& data : m_shaderList)
    {
        // A material may have ended since the constructor ran; its entry is passed over.
        if (data.material)
        {
            change(data, *data.material);
        }
    }
}

void ShaderControl::OnUpdate(float frameTime)
{
    if (!m_onAttack)
    {
        return;
    }
    m_attackCount += frameTime;
    // Frames of 0.1 s give 0.1, which stays, then 0.2, which ends the flash.
    if (m_attackCount > AttackRenderDuration)
    {
        ResetRender();
    }
}

void ShaderControl::OnAttackRender(bool isBossMode)
{
    ForEach(
        [isBossMode](const ShaderData&, Material& material)
        {
            material.SetColor("_RimColor", Color::White());
            material.SetFloat("_RimPower", isBossMode ? 1 : 0.1f);
        });
    // A hit during a flash restarts the count, so the time runs from the latest hit.
    m_attackCount = 0;
    m_onAttack = true;
}

void ShaderControl::SetOriginInfo(float red, float green, float blue, float rimWidth)
{
    ForEach(
        [=](ShaderData& data, Material& material)
        {
            data.rimColor = {red, green, blue, 1};
            data.rimWidth = rimWidth;
            material.SetVector("_RimColor", {red, green, blue, 0});
            material.SetFloat("_RimPower", rimWidth);
        });
}

void ShaderControl::SetAlpha(float alpha)
{
    ForEach([alpha](const ShaderData&, Material& material) { material.SetFloat("_Alpha", alpha); });
}

void ShaderControl::ChangeToTransparentShader()
{
    engine::Shader* shader = engine::Shader::Find("QM/Model/OutlineTransparent");
    ForEach([shader](const ShaderData&, Material& material) { material.SetShader(shader); });
}

void ShaderControl::ChangeToOriginShader()
{
    ForEach([](const ShaderData& data, Material& material)
            { material.SetShader(engine::Shader::Find(data.originShaderName)); });
}

void ShaderControl::ResetRender()
{
    ForEach(
        [](const ShaderData& data, Material& material)
        {
            material.SetColor("_RimColor", data.rimColor);
            material.SetFloat("_RimPower", data.rimWidth);
        });
    m_onAttack = false;
}

void ShaderControl::Destroy()
{
    // The record holds no alpha, so ResetRender alone would leave a faded unit faded.
    SetAlpha(1);
    ResetRender();
}
