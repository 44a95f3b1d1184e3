/*
 * Turns the bytes of one file into an asset of the kind that is asked for. Read looks the kind up
 * in a table and then goes by the topmost XML element: if it carries the name of the kind, the
 * describing function makes the asset, otherwise the plain reader does, where the kind has one.
 * The describing functions share ReadFields, which finds a setter for each field name and lets it
 * write straight into a variable or member.
 */
#include "engine/assets/AssetReader.h"

#include "engine/anim/Animator.h"
#include "engine/anim/Figure.h"
#include "engine/audio/Audio.h"
#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <functional>
#include <map>

namespace engine
{

namespace
{

// Holds references only, so it must not outlive the strings that were given to Read.
struct Description
{
    const std::string& xml;
    const std::string& path;
};

using Setter = std::function<void(const FieldSource&)>;

// The type of the variable picks the codec that parses the text. The setter keeps a reference to
// the variable, which must live until ReadFields has returned.
template <class T>
Setter Into(T& value)
{
    return [&value](const FieldSource& source) { FieldCodec<T>::Read(source, value); };
}

/// Hands each field to the setter of its name, other ones to the last call.
void ReadFields(const Description& description, std::string_view kind,
                const std::map<std::string_view, Setter>& setters,
                const std::function<void(std::string_view name, const FieldSource&)>& others = {})
{
    Template::ReadDescription(description.xml, description.path, kind,
                              [&](std::string_view name, const FieldSource& source)
                              {
                                  const auto setter = setters.find(name);
                                  if (setter != setters.end())
                                  {
                                      setter->second(source);
                                  }
                                  else if (others)
                                  {
                                      others(name, source);
                                  }
                                  else
                                  {
                                      // Without a call for other names, an unknown one is an
                                      // error, so a misspelt field doesn't pass unnoticed.
                                      throw FieldError("there is no such field");
                                  }
                              });
}

Asset* ReadTexture(const Description& description)
{
    int32_t width = 0;
    int32_t height = 0;
    ReadFields(description, Texture::Kind, {{"width", Into(width)}, {"height", Into(height)}});
    return new Texture(width, height);
}

Asset* ReadClip(const Description& description)
{
    float seconds = 0;
    ReadFields(description, AudioClip::Kind, {{"seconds", Into(seconds)}});
    return new AudioClip({}, seconds);
}

Asset* ReadSprite(const Description& description)
{
    Ref<Texture> texture;
    Rect area;
    ReadFields(description, Sprite2D::Kind, {{"texture", Into(texture)}, {"area", Into(area)}});
    auto* const sprite = new Sprite2D;
    sprite->texture = texture;
    sprite->area = area;
    return sprite;
}

/// A texture by its address, a colour or vector, or a number.
void SetProperty(Material& material, std::string_view name, const FieldSource& source)
{
    // The text alone decides the type. An address is tested first, as it could contain a comma or
    // "#" too. Then "1,0,0,1" is a colour because of its commas, and "0.5", which has neither
    // character, is a number.
    if (source.text.starts_with("Assets/"))
    {
        Ref<Texture> texture;
        Into(texture)(source);
        material.SetTexture(name, texture.Get());
    }
    else if (source.text.find_first_of(",#") != std::string_view::npos)
    {
        Color color;
        Into(color)(source);
        material.SetColor(name, color);
    }
    else
    {
        float number = 0;
        Into(number)(source);
        material.SetFloat(name, number);
    }
}

Asset* ReadMaterial(const Description& description)
{
    std::string shader;
    int32_t renderQueue = 3000;
    // Made before the fields are read, because SetProperty writes into it as they come.
    const Ref<Material> material = new Material(nullptr);
    ReadFields(description, Material::Kind, {{"shader", Into(shader)}, {"renderQueue", Into(renderQueue)}},
               [&](std::string_view name, const FieldSource& source) { SetProperty(*material, name, source); });
    // The shader and the queue are collected in variables and set once all fields have been read,
    // whatever their order in the text.
    material->SetShader(Shader::Find(shader));
    material->SetRenderQueue(renderQueue);
    // Our handle ends here, but an asset without handles stays until the next sweep, so the caller
    // has time to take its own.
    return material.Get();
}

Asset* ReadController(const Description& description)
{
    // Collects the short form, in which the clips stand directly in the controller and make up a
    // single layer.
    AnimatorController::Layer only;
    std::vector<AnimatorController::Layer> layers;
    Ref<AnimatorController> base;
    ReadFields(description, AnimatorController::Kind,
               {{"clips", Into(only.states)}, {"layers", Into(layers)}, {"base", Into(base)}});
    if (base)
    {
        const std::vector<AnimationClip> clips = base->Clips();
        // The clips of the base go first: a base with "idle" and "walk" and an own clip "attack"
        // give idle, walk, attack.
        only.states.insert(only.states.begin(), clips.begin(), clips.end());
    }
    auto* const controller = new AnimatorController;
    // The collected clips become the one layer only when the description lists no layers.
    controller->layers = layers.empty() ? std::vector{std::move(only)} : std::move(layers);
    return controller;
}

Asset* ReadMotion(const Description& description)
{
    const Ref<Motion> motion = new Motion;
    ReadFields(description, Motion::Kind, {{"base", Into(motion->base)}, {"clips", Into(motion->clips)}});
    return motion.Get();
}

Asset* ReadFigure(const Description& description)
{
    Figure::Description figure;
    ReadFields(description, Figure::Kind,
               {{"joints", Into(figure.joints)},
                {"bones", Into(figure.bones)},
                {"parts", Into(figure.parts)},
                {"motion", Into(figure.motion)},
                {"shadow", Into(figure.shadow)},
                {"scale", Into(figure.scale)}});
    return new Figure(std::move(figure));
}

// One row for each kind that can be read. The plain reader is null for kinds that only a
// description can make.
struct Reader
{
    std::string_view kind;
    Asset* (*describe)(const Description&);
    Asset* (*plain)(const std::string& bytes, std::string name); // from the file as it is
};

// The lambdas capture nothing, so they convert to function pointers and the table can be
// constexpr. A new kind needs a row here, or Read returns null for it.
constexpr Reader Readers[] = {
    {Texture::Kind, ReadTexture,
     [](const std::string& bytes, std::string name) -> Asset* { return Texture::FromImage(bytes, std::move(name)); }},
    {AudioClip::Kind, ReadClip,
     [](const std::string& bytes, std::string name) -> Asset* { return AudioClip::FromSound(bytes, std::move(name)); }},
    {Sprite2D::Kind, ReadSprite, nullptr},
    {Material::Kind, ReadMaterial, nullptr},
    {AnimatorController::Kind, ReadController, nullptr},
    {Motion::Kind, ReadMotion, nullptr},
    {Figure::Kind, ReadFigure, nullptr},
};

} // namespace

std::string_view AssetReader::ElementName(std::string_view bytes)
{
    // Skips white space and the three bytes of the UTF-8 mark.
    size_t place = bytes.find_first_not_of(" \t\r\n\xef\xbb\xbf");
    if (place == std::string_view::npos || bytes[place] != '<')
    {
        return {};
    }
    // Past the declaration and comments.
    while (place != std::string_view::npos && place + 1 < bytes.size() &&
           (bytes[place + 1] == '?' || bytes[place + 1] == '!'))
    {
        // A comment may contain ">" and ends only at "-->"; the others end at the first ">". From
        // "<?xml version="1.0"?><Texture width="1"/>" the search goes on to the second "<", and
        // the name is "Texture".
        const std::string_view end = bytes.substr(place).starts_with("<!--") ? "-->" : ">";
        // When the end is missing, the outer search starts at npos and finds nothing either, which
        // stops the loop.
        place = bytes.find('<', bytes.find(end, place));
    }
    if (place == std::string_view::npos)
    {
        return {};
    }
    bytes.remove_prefix(place + 1);
    // Ends at white space, "/" or ">". If none follows, all the remaining bytes are the name.
    return bytes.substr(0, bytes.find_first_of(" \t\r\n/>"));
}

Asset* AssetReader::Read(std::string_view kind, const std::string& bytes, const std::string& path)
{
    const auto reader =
        std::find_if(std::begin(Readers), std::end(Readers), [&](const Reader& each) { return each.kind == kind; });
    if (reader == std::end(Readers))
    {
        return nullptr;
    }
    if (ElementName(bytes) == kind)
    {
        return reader->describe({bytes, path});
    }
    // The name is left empty here; LoadAsset in Assets.cpp sets it from the file name afterwards.
    return reader->plain ? reader->plain(bytes, {}) : nullptr;
}

} // namespace engine
