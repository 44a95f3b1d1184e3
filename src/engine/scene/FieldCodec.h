#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <functional>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

namespace pugi
{
class xml_node;
}

namespace engine
{

class Asset;
class Component;
class ComponentType;
class Curve;
class SceneObject;

/// A field or component that a template names wrongly; the loader adds file and line.
struct FieldError : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// Where a template's field takes its value from: an attribute's text, or a child element for lists, records and
/// curves. Fields are read once the whole tree stands, so that references find what they name.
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

/// How a field of type T is read, copied and printed. Specialised for flags, numbers, texts, vectors, Color, Rect,
/// Curve, enumerations with names, handles and pointers to scene objects, components and assets, std::vector of those,
/// and records with a FIELD_RECORD list.
template <class T, class = void>
struct FieldCodec;

namespace detail
{

/// The codec of a type that copies as it is; read and printed in FieldCodec.cpp.
template <class T>
struct PlainCodec
{
    static void Read(const FieldSource& source, T& value);
    static const T& Copy(const T& value, const CopyMap&) { return value; }
    static std::string Text(const T& value);
};

/// Nothing for an empty text; what is not there throws.
SceneObject* FindObjectField(const FieldSource& source);
Component* FindComponentField(const FieldSource& source, const ComponentType& type);
Asset* FindAssetField(const FieldSource& source, std::string_view kind);
/// Path of an object or component, address of an asset.
std::string TextOfReference(const SceneObject* object);
std::string TextOfReference(const Component* component);
std::string TextOfReference(const Asset* asset);

/// One call per item: a child element each, else the parts of the text between commas.
void ForEachItem(const FieldSource& list, const std::function<void(const FieldSource&)>& visit);
[[noreturn]] void ThrowBadValue(std::string_view text, std::string_view wanted);

/// One member of a record, and what can be done with it.
struct RecordMember
{
    template <class V>
    RecordMember(const V& member)
        : place(&member),
          read([](const FieldSource& source, void* value) { FieldCodec<V>::Read(source, *static_cast<V*>(value)); }),
          copy([](const void* from, void* to, const CopyMap& map)
               { *static_cast<V*>(to) = FieldCodec<V>::Copy(*static_cast<const V*>(from), map); }),
          text([](const void* value) { return FieldCodec<V>::Text(*static_cast<const V*>(value)); })
    {
    }
    const void* place;
    void (*read)(const FieldSource&, void*);
    void (*copy)(const void*, void*, const CopyMap&);
    std::string (*text)(const void*);
};

/// The members of one record type by name.
class RecordMembers
{
public:
    RecordMembers(std::string_view names, std::vector<RecordMember> members, const void* sample);
    void Read(const FieldSource& source, void* record) const;
    void Copy(const void* from, void* to, const CopyMap& map) const;
    std::string Text(const void* record) const;

private:
    std::vector<std::string> m_names;
    std::vector<RecordMember> m_members;
    std::vector<size_t> m_offsets;
};

template <class T>
concept FieldRecord = requires(const T* record)
{
    FieldRecordMembers(record);
};

} // namespace detail

// clang-format off
template <> struct FieldCodec<bool> : detail::PlainCodec<bool> {};
template <> struct FieldCodec<int32_t> : detail::PlainCodec<int32_t> {};
template <> struct FieldCodec<int64_t> : detail::PlainCodec<int64_t> {};
template <> struct FieldCodec<float> : detail::PlainCodec<float> {};
template <> struct FieldCodec<std::string> : detail::PlainCodec<std::string> {};
template <> struct FieldCodec<Vec2> : detail::PlainCodec<Vec2> {};
template <> struct FieldCodec<Vec3> : detail::PlainCodec<Vec3> {};
template <> struct FieldCodec<Vec4> : detail::PlainCodec<Vec4> {};
template <> struct FieldCodec<Color> : detail::PlainCodec<Color> {};
template <> struct FieldCodec<Rect> : detail::PlainCodec<Rect> {};
template <> struct FieldCodec<Curve> : detail::PlainCodec<Curve> {};
// clang-format on

/// By name.
template <class E>
struct FieldCodec<E, std::enable_if_t<std::is_enum_v<E>>>
{
    static_assert(NamedEnum<E>, "list the enumeration's names with ENUM_NAMES");
    static void Read(const FieldSource& source, E& value)
    {
        const std::optional<E> parsed = ParseEnum<E>(source.text);
        if (!parsed)
        {
            detail::ThrowBadValue(source.text, EnumNamesOf<E>().EnumName());
        }
        value = *parsed;
    }
    static E Copy(E value, const CopyMap&) { return value; }
    static std::string Text(E value) { return EnumName(value); }
};

/// By path from the template's root, assets by their address.
template <class T>
struct FieldCodec<T*>
{
    static void Read(const FieldSource& source, T*& value)
    {
        if constexpr (std::is_same_v<T, SceneObject>)
        {
            value = detail::FindObjectField(source);
        }
        else if constexpr (std::is_base_of_v<Component, T>)
        {
            value = static_cast<T*>(detail::FindComponentField(source, T::StaticType()));
        }
        else
        {
            value = dynamic_cast<T*>(detail::FindAssetField(source, T::Kind));
        }
    }
    /// Inside the copied tree it points into the copy.
    static T* Copy(T* value, const CopyMap& map)
    {
        const auto found = map.find(value);
        return found == map.end() ? value : static_cast<T*>(found->second);
    }
    static std::string Text(const T* value) { return detail::TextOfReference(value); }
};

template <class T>
struct FieldCodec<Ref<T>>
{
    static void Read(const FieldSource& source, Ref<T>& value)
    {
        T* found = nullptr;
        FieldCodec<T*>::Read(source, found);
        value = found;
    }
    static Ref<T> Copy(const Ref<T>& value, const CopyMap& map) { return FieldCodec<T*>::Copy(value.Get(), map); }
    static std::string Text(const Ref<T>& value) { return FieldCodec<T*>::Text(value.Get()); }
};

template <class T>
struct FieldCodec<std::vector<T>>
{
    static void Read(const FieldSource& source, std::vector<T>& list)
    {
        list.clear();
        detail::ForEachItem(source,
                            [&](const FieldSource& item)
                            {
                                T value{};
                                FieldCodec<T>::Read(item, value);
                                list.push_back(std::move(value));
                            });
    }
    static std::vector<T> Copy(const std::vector<T>& list, const CopyMap& map)
    {
        std::vector<T> copy;
        for (const T& value : list)
        {
            copy.push_back(FieldCodec<T>::Copy(value, map));
        }
        return copy;
    }
    static std::string Text(const std::vector<T>& list)
    {
        std::string text;
        for (const T& value : list)
        {
            text += (text.empty() ? "" : ",") + FieldCodec<T>::Text(value);
        }
        return text;
    }
};

template <class T>
struct FieldCodec<T, std::enable_if_t<detail::FieldRecord<T>>>
{
    static const detail::RecordMembers& Members() { return FieldRecordMembers(static_cast<const T*>(nullptr)); }
    static void Read(const FieldSource& source, T& record) { Members().Read(source, &record); }
    static T Copy(const T& record, const CopyMap& map)
    {
        T copy = record;
        Members().Copy(&record, &copy, map);
        return copy;
    }
    static std::string Text(const T& record) { return Members().Text(&record); }
};

} // namespace engine

/// Lists the members of a record that components hold and templates set, beside it and in its namespace:
/// FIELD_RECORD(ClipEvent, time, method, argument). In a template each member is an attribute of the item's element.
#define FIELD_RECORD(Record, ...)                                                                                      \
    inline const ::engine::detail::RecordMembers& FieldRecordMembers(const Record*)                                    \
    {                                                                                                                  \
        struct Sample_ : Record                                                                                        \
        {                                                                                                              \
            std::vector<::engine::detail::RecordMember> Members_() const { return {__VA_ARGS__}; }                     \
        };                                                                                                             \
        static const Sample_ sample_{};                                                                                \
        static const ::engine::detail::RecordMembers members_(#__VA_ARGS__, sample_.Members_(),                        \
                                                              static_cast<const Record*>(&sample_));                   \
        return members_;                                                                                               \
    }
