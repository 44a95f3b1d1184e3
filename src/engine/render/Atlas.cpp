/*
 * Looks up sprites by name in an atlas, and lists the fields of atlases and fonts under their
 * names.
 */
#include "engine/render/Atlas.h"

#include <algorithm>

namespace engine
{

COMPONENT_TYPE(Atlas)
{
    type.Field("texture", &Atlas::texture)
        .Field("material", &Atlas::material)
        .Field("entries", &Atlas::entries)
        .Field("isOpen", &Atlas::isOpen);
}

std::optional<Atlas::Entry> Atlas::Find(std::string_view sprite) const
{
    // Entries are searched in order: the first of two with the same name wins, and a real entry
    // goes before the plain box.
    const auto found =
        std::find_if(entries.begin(), entries.end(), [&](const Entry& entry) { return entry.name == sprite; });
    if (found != entries.end())
    {
        return *found;
    }
    return isOpen && !sprite.empty() ? std::optional(Entry{std::string(sprite), {}, Vec4(0)}) : std::nullopt;
}

COMPONENT_TYPE(Font)
{
    type.Field("isDynamic", &Font::isDynamic).Field("file", &Font::file).Field("bitmapSize", &Font::bitmapSize);
}

} // namespace engine
