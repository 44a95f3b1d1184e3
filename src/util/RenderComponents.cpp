/*
 * Registers three small scene components for the renderer; two of them do their work once in
 * OnWake, and the third only holds a cube map.
 */
#include "util/RenderComponents.h"

#include "engine/render/Graphics.h"
#include "engine/scene/Scene.h"

#include <cmath>

COMPONENT_TYPE(ShaderGlobalColor)
{
    type.Field("color", &ShaderGlobalColor::color).Field("identity", &ShaderGlobalColor::identity);
}

void ShaderGlobalColor::OnWake()
{
    // An identity of 0 leaves the colour as it is, 2 multiplies it by 1.1025, and negative values
    // darken; alpha is scaled along.
    const float light = std::pow(1.05f, identity);
    engine::Graphics::SetGlobalColor("_GlobalColor",
                                     {color.r * light, color.g * light, color.b * light, color.a * light});
}

COMPONENT_TYPE(StaticBatchingRuntime) {}

void StaticBatchingRuntime::OnWake()
{
    std::vector<engine::SceneObject*> objects = Owner()->Subtree();
    std::erase_if(objects, [](const engine::SceneObject* object) { return !object->isStatic; });
    engine::Scene::BatchStatic(objects, *Owner());
}

COMPONENT_TYPE(CubeMapSelector)
{
    type.Field("cubemapRender", &CubeMapSelector::cubemapRender);
}
