#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <string_view>
#include <vector>

namespace engine
{
class Material;
class SceneObject;
class Shader;
class SkinnedMeshRenderer;
class Widget;
} // namespace engine

// Models and particles among the widgets: cut off at a panel's edges, drawn in the order of a widget, with an outline.

namespace Quillmere
{

namespace ShaderCache
{
/// The form of a shader that can be cut off at a panel's edges; the shader itself when it has none.
engine::Shader* Replace(engine::Shader* shader);
} // namespace ShaderCache

/// Gives an effect materials that can be cut off, and destroys them in the end.
class EffectShaderManager
{
public:
    EffectShaderManager() = default;
    EffectShaderManager(EffectShaderManager&&) = default;
    ~EffectShaderManager() { Cleanmaterial(); }

    /// Those of the object and of all below it.
    void ReplaceMaterial(const engine::SceneObject* parent);
    void Cleanmaterial();

    const std::vector<engine::Ref<engine::Material>>& Materials() const { return m_materials; }

private:
    std::vector<engine::Ref<engine::Material>> m_materials;
};

namespace RenderQueueHelper
{
/// From now on the effect is drawn with the widget; it needs a component for that.
void AdjustQueueWithWidget(engine::SceneObject* effectObj, engine::Widget* relativeWidget);
} // namespace RenderQueueHelper

namespace ShaderUtil
{
using Renderers = std::vector<engine::Ref<engine::SkinnedMeshRenderer>>;

/// Without renderers it takes those of the model; it returns them for the next call.
Renderers SetOutlineMainColor(Renderers render, const engine::SceneObject* modelGo, const engine::Color& color);
void SetOutlineAttribute(const engine::SceneObject* modelGo, const engine::Color& color, float rimPower);
/// From a monster's table cell: red, green and blue up to 255 and the rim's power, "255|128|0|2.5". Any other text
/// changes nothing.
void SetOutlineAttribute(const engine::SceneObject* modelGo, std::string_view shaderAttri);
} // namespace ShaderUtil

} // namespace Quillmere
