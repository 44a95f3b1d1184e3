#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <string>
#include <vector>

namespace engine
{
class Material;
class SceneObject;
} // namespace engine

/// The outline of a unit's model: it flashes on a hit, tints bosses and fades the dead.
class ShaderControl
{
public:
    static constexpr float AttackRenderDuration = 0.15f;

    /// Without a model it does nothing.
    explicit ShaderControl(engine::SceneObject* model);

    void OnUpdate(float frameTime);
    /// A flash, brighter in a boss's round.
    void OnAttackRender(bool isBossMode);
    /// The rim that it has otherwise.
    void SetOriginInfo(float red, float green, float blue, float rimWidth);
    void SetAlpha(float alpha);
    void ChangeToTransparentShader();
    void ChangeToOriginShader();
    /// Ends the flash.
    void ResetRender();
    void Destroy();

private:
    struct ShaderData
    {
        engine::Ref<engine::Material> material;
        float rimWidth = 0;
        engine::Color rimColor;
        std::string originShaderName;
    };

    template <class Change>
    void ForEach(Change change);

    std::vector<ShaderData> m_shaderList;
    bool m_onAttack = false;
    float m_attackCount = 0;
};
