/*
 * Keeps the table of known shaders, gives each property name a number and stores a material's
 * values under those numbers. Shader::Find makes a shader from its row at the first request and
 * hands out the same one afterwards. Materials turn names into numbers through Shader::PropertyId,
 * look the number up among their own values and fall back on a default that depends on the shader.
 * The made shaders and the numbers are shared by the whole program and changed without a lock, so
 * calls belong on one thread.
 */
#include "engine/render/Material.h"

#include <algorithm>
#include <deque>
#include <unordered_map>

namespace engine
{

namespace
{

// The views look at string literals, which last as long as the program.
struct ShaderRow
{
    std::string_view name;
    std::vector<std::string_view> properties;
};

// Built during start-up and copied by AllShaders at the first Shader::Find. Don't call that from
// the initialiser of a global in another file, where these lists may still be empty.
const std::vector<std::string_view> ModelProperties = {"_MainTex",  "_MainColor", "_RimColor",
                                                       "_RimPower", "_Alpha",     "_TintColor"};
const std::vector<std::string_view> ParticleProperties = {"_MainTex", "_TintColor"};

// Takes a copy, so the shared lists above stay without the clip's properties.
std::vector<std::string_view> WithPanelClip(std::vector<std::string_view> properties)
{
    properties.insert(properties.end(), {"_PanelSizeX", "_PanelSizeY", "_PanelOffsetAndSharpness"});
    return properties;
}

/// Every way of drawing that code, templates and materials may name.
std::vector<ShaderRow> AllShaders()
{
    return {
        {"Model/Plain", {"_MainTex", "_MainColor"}},
        {"QM/Model/Outline", ModelProperties},
        {"QM/Model/Outline_Lighting", ModelProperties},
        {"QM/Model/Outline_Fluxay", ModelProperties},
        {"QM/Model/OutlineTransparent", ModelProperties},
        {"QM/Model/ShaderFxAdd", {"_MainTex", "_MainColor"}},
        {"QM/Model/ShaderFxBlend", {"_MainTex", "_MainColor"}},
        {"Particles/Additive", ParticleProperties},
        {"Particles/Alpha Blended", ParticleProperties},
        {"QM/Effect/UV Scrolling Additive", ParticleProperties},
        {"QM/Effect/Particle/AdditiveColor", ParticleProperties},
        {"QM/Model/Outline (Support Panel Clip)", WithPanelClip(ModelProperties)},
        {"QM/Model/Outline_Fluxay (Support Panel Clip)", WithPanelClip(ModelProperties)},
        {"QM/Effect/Particle/Additive (Support Panel Clip)", WithPanelClip(ParticleProperties)},
        {"QM/Effect/Particle/Alpha Blended (Support Panel Clip)", WithPanelClip(ParticleProperties)},
        {"QM/Effect/UV Scrolling Additive (Support Panel Clip)", WithPanelClip(ParticleProperties)},
        {"QM/Effect/Particle/AdditiveColor (Support Panel Clip)", WithPanelClip(ParticleProperties)},
        {"QM/Camera/CameraGrayEffect", {"_MainTex", "_Amount"}},
        {"Custom/RadioBlur", {"_MainTex", "_Intensity", "_OffsetX", "_OffsetY"}},
        {"Guide/DarkLayer", {"_MainTex", "_Mask", "_WidthScale", "_HeightScale", "_XOffset", "_YOffset"}},
        {"Scene/Water", {"_MainTex", "_MainColor", "_ReflectTex"}},
        {"Scene/Sky", {"_MainTex", "_MainColor"}},
    };
}

struct PropertyNames
{
    std::unordered_map<std::string_view, int32_t> ids;
    // A deque, because adding at its end leaves the earlier strings where they are. In a vector
    // they would move as it grows, and the keys would look at freed memory.
    std::deque<std::string> names; // what the keys above look at
};

PropertyNames& Properties()
{
    static PropertyNames names;
    return names;
}

constexpr std::string_view InstanceMark = " (Instance)";

} // namespace

Shader* Shader::Find(std::string_view name)
{
    static const std::vector<ShaderRow> rows = AllShaders();
    // Holds a reference to every shader made, so the plain pointers given out stay valid and can
    // be compared to tell shaders apart.
    static std::unordered_map<std::string_view, Ref<Shader>> made;
    const auto row = std::find_if(rows.begin(), rows.end(), [&](const ShaderRow& each) { return each.name == name; });
    if (row == rows.end())
    {
        return nullptr;
    }
    // Adds an empty entry at the first request, which is then filled; later requests skip that.
    Ref<Shader>& shader = made[row->name];
    if (!shader)
    {
        shader = new Shader;
        shader->SetName(std::string(row->name));
        for (const std::string_view property : row->properties)
        {
            shader->m_properties.push_back(PropertyId(property));
        }
    }
    return shader.Get();
}

bool Shader::HasProperty(int32_t property) const
{
    return std::find(m_properties.begin(), m_properties.end(), property) != m_properties.end();
}

int32_t Shader::PropertyId(std::string_view property)
{
    PropertyNames& all = Properties();
    if (const auto found = all.ids.find(property); found != all.ids.end())
    {
        return found->second;
    }
    all.names.emplace_back(property);
    // Counted after the name was added, so the first number is 1 and 0 is never given out. Merely
    // asking for an unknown name gives it a number for good.
    const auto id = static_cast<int32_t>(all.names.size());
    // The key must look at the stored string, not at the caller's, which may be gone after the
    // call.
    all.ids.emplace(all.names.back(), id);
    return id;
}

Material::Material(Shader* shader) : m_shader(shader)
{
    // A material without a shader is allowed: it stays unnamed, has no properties and reads unset
    // values as 0.
    if (shader)
    {
        SetName(shader->Name());
    }
}

// Written by hand, so a new field must be added here or copies lose it. Textures are shared, not
// copied.
Material::Material(const Material& other)
    : m_shader(other.m_shader), m_properties(other.m_properties), m_renderQueue(other.m_renderQueue)
{
    SetName(other.Name());
}

Material* Material::MakeInstance() const
{
    auto* instance = new Material(*this);
    // An instance of an instance keeps its name: "Rock" becomes "Rock (Instance)", and that stays
    // as it is.
    if (!Name().ends_with(InstanceMark))
    {
        instance->SetName(Name() + std::string(InstanceMark));
    }
    return instance;
}

bool Material::HasProperty(std::string_view property) const
{
    // Asks the shader alone; a value stored under a name that the shader lacks doesn't count.
    return m_shader && m_shader->HasProperty(property);
}

// Never adds an entry, so reading leaves the material as it was.
const Material::Property* Material::Find(int32_t property) const
{
    const auto found = m_properties.find(property);
    return found == m_properties.end() ? nullptr : &found->second;
}

Vec4 Material::Vector(int32_t property) const
{
    const Property* found = Find(property);
    // An entry may have only a texture, scale or offset, and then its value is still unset.
    if (found && found->value)
    {
        return *found->value;
    }
    static const int32_t alpha = Shader::PropertyId("_Alpha");
    static const int32_t colors[] = {Shader::PropertyId("_MainColor"), Shader::PropertyId("_TintColor")};
    const bool startsWhite = property == alpha || property == colors[0] || property == colors[1];
    // On "Model/Plain" an unset "_MainColor" reads as 1, 1, 1, 1, but "_TintColor" as 0, since
    // that shader lacks it. Setting another shader can thus change what an unset property reads.
    return Vec4(startsWhite && m_shader && m_shader->HasProperty(property) ? 1 : 0);
}

Color Material::GetColor(int32_t property) const
{
    const Vec4 value = Vector(property);
    return {value.x, value.y, value.z, value.w};
}

void Material::SetColor(int32_t property, const Color& value)
{
    SetVector(property, {value.r, value.g, value.b, value.a});
}

Texture* Material::GetTexture(int32_t property) const
{
    const Property* found = Find(property);
    return found ? found->texture.Get() : nullptr;
}

Vec2 Material::TextureScale(std::string_view property) const
{
    const Property* found = Find(Shader::PropertyId(property));
    return found ? found->scale : Vec2(1);
}

void Material::SetTextureScale(std::string_view property, Vec2 scale)
{
    // Makes the entry if needed, with no value and an offset of 0, so Vector still gives its
    // default.
    m_properties[Shader::PropertyId(property)].scale = scale;
}

Vec2 Material::TextureOffset(std::string_view property) const
{
    const Property* found = Find(Shader::PropertyId(property));
    return found ? found->offset : Vec2(0);
}

void Material::SetTextureOffset(std::string_view property, Vec2 offset)
{
    m_properties[Shader::PropertyId(property)].offset = offset;
}

} // namespace engine
