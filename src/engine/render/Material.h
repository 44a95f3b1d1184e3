#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Math.h"
#include "engine/render/Texture.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>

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
    bool HasProperty(std::string_view property) const;
    /// The same number for the same name, in all shaders.
    static int32_t PropertyId(std::string_view property);
    static std::string PropertyName(int32_t id);
};

/// A shader with values for its properties.
class Material : public Asset
{
public:
    static constexpr std::string_view Kind = "Material";
    explicit Material(Shader* shader);
    Material(const Material& other);

    Shader* GetShader() const { return m_shader.Get(); }
    void SetShader(Shader* shader);
    bool HasProperty(std::string_view property) const;

    // By name or by id; a value is kept also when the present shader does not draw it. 0 or none when never set.
    float Float(std::string_view property) const;
    void SetFloat(std::string_view property, float value);
    Color GetColor(std::string_view property) const;
    void SetColor(std::string_view property, const Color& value);
    Vec4 Vector(std::string_view property) const;
    void SetVector(std::string_view property, Vec4 value);
    Texture* GetTexture(std::string_view property) const;
    void SetTexture(std::string_view property, Texture* texture);
    Vec2 TextureScale(std::string_view property) const;
    void SetTextureScale(std::string_view property, Vec2 scale);
    Vec2 TextureOffset(std::string_view property) const;
    void SetTextureOffset(std::string_view property, Vec2 offset);

    Texture* MainTexture() const { return GetTexture("_MainTex"); }
    void SetMainTexture(Texture* texture) { SetTexture("_MainTex", texture); }
    int32_t RenderQueue() const { return m_renderQueue; }
    void SetRenderQueue(int32_t queue) { m_renderQueue = queue; }
    /// Tells materials made by the toolkit from assets (60).
    int32_t hideMark = 0;

private:
    struct Property
    {
        Vec4 value{0};
        Ref<Texture> texture;
        Vec2 scale{1};
        Vec2 offset{0};
    };
    const Property* Find(std::string_view property) const;

    Ref<Shader> m_shader;
    std::map<int32_t, Property> m_properties;
    int32_t m_renderQueue = 3000;
};

} // namespace engine
