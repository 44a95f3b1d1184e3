/*
 * Checks how materials keep their values and how renderers share or copy them. Values belong to
 * the material rather than to its shader, so they survive a change of shader. A renderer begins
 * with a shared material and gets a copy of its own when asked for one; from then on that copy is
 * also what it reports as shared.
 */
#include "engine/render/Material.h"

#include "engine/render/MeshRenderer.h"
#include "support/EngineTest.h"

using namespace engine;

class MaterialTest : public EngineTest
{
protected:
    Ref<Material> outline = new Material(Shader::Find("QM/Model/Outline"));
    Ref<Material> overlay = new Material(Shader::Find("QM/Model/ShaderFxAdd"));
};

TEST_F(MaterialTest, PropertiesAreKeptWhateverTheShaderDraws)
{
    // Names of shaders are matched with their case, so the small o finds nothing.
    EXPECT_FALSE(Shader::Find("QM/Model/outline"));
    EXPECT_EQ(outline->Name(), "QM/Model/Outline");
    EXPECT_EQ(outline->Float("_Alpha"), 1); // the shader's own value
    EXPECT_EQ(outline->Float("_Intensity"), 0);

    outline->SetFloat("_Intensity", 2.5f);
    outline->SetColor(Shader::PropertyId("_RimColor"), {0.1f, 0.2f, 3, 0.4f});
    // Asks the shader, not the stored values: 2.5 is kept although this shader has no such
    // property, and it comes to light with the next shader.
    EXPECT_FALSE(outline->HasProperty("_Intensity"));
    outline->SetShader(Shader::Find("Custom/RadioBlur"));
    EXPECT_TRUE(outline->HasProperty("_Intensity"));
    EXPECT_EQ(outline->Float("_Intensity"), 2.5f);
    EXPECT_EQ(outline->GetColor("_RimColor"), (Color{0.1f, 0.2f, 3, 0.4f}));
}

TEST_F(MaterialTest, OwnCopiesLeaveTheSharedMaterialAlone)
{
    auto* renderer = SceneObject::Create("model")->Add<MeshRenderer>();
    auto* other = SceneObject::Create("other")->Add<MeshRenderer>();
    renderer->SetSharedMaterial(outline.Get());
    other->SetSharedMaterial(outline.Get());
    EXPECT_EQ(renderer->SharedMaterial(), outline.Get());

    Material* own = renderer->OwnMaterial();
    own->SetFloat("_RimPower", 7);
    EXPECT_EQ(own->Name(), "QM/Model/Outline (Instance)");
    // Asking again must not copy again, or values set on the first copy would be lost.
    EXPECT_EQ(renderer->OwnMaterial(), own);
    EXPECT_EQ(renderer->SharedMaterial(), own);
    EXPECT_EQ(other->SharedMaterial()->Float("_RimPower"), 0);

    // An overlay on top, and the first array put back.
    const std::vector<Ref<Material>> before = renderer->OwnMaterials();
    std::vector<Ref<Material>> extended = before;
    extended.push_back(overlay);
    renderer->SetOwnMaterials(extended);
    EXPECT_EQ(renderer->OwnMaterials(), extended);
    // Putting the array back must keep the very objects in it. A fresh copy for each assignment
    // would leave own pointing to a material that is no longer drawn.
    renderer->SetOwnMaterials(before);
    EXPECT_EQ(renderer->OwnMaterials(), before);
    EXPECT_EQ(renderer->OwnMaterial(), own);
}
