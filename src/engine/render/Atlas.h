#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

/// Sprites by name, cut from one texture. It sits on a template. A stand-in atlas is open: every name that is not
/// empty gives a plain box with the name on it.
class Atlas : public Component
{
    COMPONENT(Atlas, Component)

public:
    struct Entry
    {
        std::string name;
        Rect area;      // in the texture, pixels
        Vec4 border{0}; // left, bottom, right, top
    };
    std::optional<Entry> Find(std::string_view sprite) const;
    Ref<Texture> texture;
    Ref<Material> material;
    std::vector<Entry> entries;
    bool isOpen = true;
};

FIELD_RECORD(Atlas::Entry, name, area, border)

/// Sits on a template. Without a file of its own it prints with the engine's font.
class Font : public Component
{
    COMPONENT(Font, Component)

public:
    bool isDynamic = true;
    std::string file; // below the packaged content; empty: the engine's font
    int32_t bitmapSize = 0;
};

} // namespace engine
