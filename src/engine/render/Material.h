#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Math.h"
#include "engine/render/Texture.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

/// A way of drawing, known by its exact name and its properties.
class Shader : public Asset
{
public:
    static constexpr std::string_view Kind = "Shader";
    /// None when no shader has this name.
    static Shader* Find(std::string_view name);
    bool IsSupported() const { return true; }
    bool HasProperty(int32_t property) const;
    bool HasProperty(std::string_view property) const { return HasProperty(PropertyId(property)); }
    /// The same number for the same name, in all shaders.
    static int32_t PropertyId(std::string_view property);

private:
    std::vector<int32_t> m_properties;
};

/// A shader with values for its properties.
class Material : public Asset
{
public:
    static constexpr std::string_view Kind = "Material";
    explicit Material(Shader* shader);
    Material(const Material& other);

    /// A renderer's own copy: its name ends in " (Instance)".
    Material* MakeInstance() const;

    Shader* GetShader() const { return m_shader.Get(); }
    void SetShader(Shader* shader) { m_shader = shader; }
    bool HasProperty(std::string_view property) const;

    // By name or by id. A value is kept also when the present shader does not draw it; one that was never set is the
    // shader's own, else 0 or none.
    float Float(int32_t property) const { return Vector(property).x; }
    float Float(std::string_view property) const { return Float(Shader::PropertyId(property)); }
    void SetFloat(int32_t property, float value) { m_properties[property].value = Vec4(value, 0, 0, 0); }
    void SetFloat(std::string_view property, float value) { SetFloat(Shader::PropertyId(property), value); }
    Color GetColor(int32_t property) const;
    Color GetColor(std::string_view property) const { return GetColor(Shader::PropertyId(property)); }
    void SetColor(int32_t property, const Color& value);
    void SetColor(std::string_view property, const Color& value) { SetColor(Shader::PropertyId(property), value); }
    Vec4 Vector(int32_t property) const;
    Vec4 Vector(std::string_view property) const { return Vector(Shader::PropertyId(property)); }
    void SetVector(int32_t property, Vec4 value) { m_properties[property].value = value; }
    void SetVector(std::string_view property, Vec4 value) { SetVector(Shader::PropertyId(property), value); }
    Texture* GetTexture(int32_t property) const;
    Texture* GetTexture(std::string_view property) const { return GetTexture(Shader::PropertyId(property)); }
    void SetTexture(int32_t property, Texture* texture) { m_properties[property].texture = texture; }
    void SetTexture(std::string_view property, Texture* texture) { SetTexture(Shader::PropertyId(property), texture); }
    Vec2 TextureScale(std::string_view property) const;
    void SetTextureScale(std::string_view property, Vec2 scale);
    Vec2 TextureOffset(std::string_view property) const;
    void SetTextureOffset(std::string_view property, Vec2 offset);

    Texture* MainTexture() const { return GetTexture("_MainTex"); }
    void SetMainTexture(Texture* texture) { SetTexture("_MainTex", texture); }
    int32_t RenderQueue() const { return m_renderQueue; }
    void SetRenderQueue(int32_t queue) { m_renderQueue = queue; }

private:
    struct Property
    {
        std::optional<Vec4> value;
        Ref<Texture> texture;
        Vec2 scale{1};
        Vec2 offset{0};
    };
    const Property* Find(int32_t property) const;

    Ref<Shader> m_shader;
    std::map<int32_t, Property> m_properties;
    int32_t m_renderQueue = 3000;
};

} // namespace engine
