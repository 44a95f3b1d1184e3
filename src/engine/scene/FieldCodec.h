#pragma once

#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>

namespace pugi
{
class xml_node;
}

namespace engine
{

class Object;
class SceneObject;
class Component;

/// A field or component that a template names wrongly; the loader adds file and line.
struct FieldError : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// Where a template's field takes its value from: an attribute's text, or a child element for lists, records and
/// curves. References are resolved by `find` after the whole tree stands.
struct FieldSource
{
    std::string_view text;
    const pugi::xml_node* element = nullptr;
    SceneObject* root = nullptr; // references inside the template are paths from here, or "/" for the root itself
};

/// While a subtree is copied: from the originals' objects and components to their copies.
using CopyMap = std::map<const Object*, Object*>;

/// What a method called by name can be given.
using MethodArgument = std::variant<std::monostate, std::string, SceneObject*, Component*>;

/// How a field of type T is read, copied and printed. Specialised for bool, int32_t, int64_t, float, std::string,
/// the vectors, Color, Rect, Curve, enumerations with names, Ref<SceneObject>, Ref of components and assets,
/// std::vector of those and of records with a field list.
template <class T, class = void>
struct FieldCodec;

} // namespace engine
