/*
 * Turns the text or child elements of a template into field values, and values back into text.
 * Numbers, vectors and colours are parsed here, references are looked up from the source's root,
 * and records are handled member by member through byte offsets. Lists and curves build on these
 * by way of ForEachItem and the codecs in the header. Text that does not parse ends in
 * ThrowBadValue, so callers must expect a FieldError.
 */
#include "engine/scene/FieldCodec.h"

#include "engine/anim/Curve.h"
#include "engine/assets/Asset.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <fmt/format.h>
#include <pugixml.hpp>

namespace engine
{

// Makes the keys records, which the curve codec at the end relies on. It has to stand before the
// first use of the codec for lists of keys.
FIELD_RECORD(Curve::Key, time, value, inTangent, outTangent)

namespace
{

std::string_view Trimmed(std::string_view text)
{
    constexpr std::string_view Blanks = " \t\r\n";
    // For blank text the search finds nothing, and the minimum cuts everything off; below, npos +
    // 1 wraps to 0 and the result is empty.
    text.remove_prefix(std::min(text.find_first_not_of(Blanks), text.size()));
    return text.substr(0, text.find_last_not_of(Blanks) + 1);
}

template <class T>
T Number(std::string_view text)
{
    text = Trimmed(text);
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The number must fill the whole text: "12x" stops early and is refused, as is a value too
    // large for T.
    if (error != std::errc() || end != text.data() + text.size())
    {
        detail::ThrowBadValue(text, std::is_integral_v<T> ? "whole number" : "number");
    }
    return value;
}

template <class Visit>
void ForEachPart(std::string_view text, Visit visit)
{
    // Empty text has no parts, and a comma at the very end adds none: "1,2," has two. An empty
    // part in the middle is visited, so "1,,2" has three. Parts are not trimmed here.
    for (text = Trimmed(text); !text.empty();)
    {
        const size_t comma = std::min(text.find(','), text.size());
        visit(text.substr(0, comma));
        text.remove_prefix(std::min(comma + 1, text.size()));
    }
}

/// Up to so many numbers between commas; returns how many there were.
size_t ReadNumbers(std::string_view text, float* numbers, size_t least, size_t most)
{
    size_t count = 0;
    ForEachPart(text,
                [&](std::string_view part)
                {
                    // Surplus parts are counted but not stored, which keeps writes inside the
                    // caller's array; the count is refused afterwards.
                    if (count < most)
                    {
                        numbers[count] = Number<float>(part);
                    }
                    ++count;
                });
    if (count < least || count > most)
    {
        detail::ThrowBadValue(text, fmt::format("list of {} numbers", most));
    }
    return count;
}

template <class V, size_t Count>
void ReadVector(const FieldSource& source, V& value)
{
    std::array<float, Count> numbers;
    // Throws unless exactly Count numbers were stored, so the array needs no initial values, and
    // the vector stays as it was on bad input.
    ReadNumbers(source.text, numbers.data(), Count, Count);
    for (size_t i = 0; i < Count; ++i)
    {
        value[static_cast<int>(i)] = numbers[i];
    }
}

} // namespace

namespace detail
{

void ThrowBadValue(std::string_view text, std::string_view wanted)
{
    // Reads, for example, "12x" is no whole number.
    throw FieldError(fmt::format("\"{}\" is no {}", text, wanted));
}

void ForEachItem(const FieldSource& list, const std::function<void(const FieldSource&)>& visit)
{
    // An element that is empty or begins with plain text is treated like an attribute: its text is
    // split at commas.
    if (!list.element || !list.element->first_child().type() || list.element->first_child().type() == pugi::node_pcdata)
    {
        // Such items have no element, so a list of records cannot be written this way:
        // RecordMembers::Read refuses them.
        ForEachPart(list.text, [&](std::string_view part) { visit({Trimmed(part), nullptr, list.root}); });
        return;
    }
    for (const pugi::xml_node& item : list.element->children())
    {
        visit(Template::SourceOf(item, list.root));
    }
}

SceneObject* FindObjectField(const FieldSource& source)
{
    if (source.text.empty())
    {
        return nullptr;
    }
    // The prefix tells a template of its own from a path inside this one.
    if (source.text.starts_with("Assets/"))
    {
        return Template::FindTemplate(source.text);
    }
    // Without a root no path can be resolved, and even "/" ends in the error below.
    SceneObject* found = !source.root         ? nullptr
                         : source.text == "/" ? source.root
                                              : source.root->FindChild(source.text);
    if (!found)
    {
        throw FieldError(fmt::format("no object \"{}\"", source.text));
    }
    return found;
}

Component* FindComponentField(const FieldSource& source, const ComponentType& type)
{
    const SceneObject* object = FindObjectField(source);
    Component* found = object ? object->Get(type) : nullptr;
    // No object is no error here, since an empty text means no reference. An object without the
    // wanted component is one.
    if (object && !found)
    {
        throw FieldError(fmt::format("no {} on \"{}\"", type.name, source.text));
    }
    return found;
}

Asset* FindAssetField(const FieldSource& source, std::string_view kind)
{
    return source.text.empty() ? nullptr : Template::FindAsset(source.text, kind);
}

std::string TextOfReference(const SceneObject* object)
{
    return object ? object->Path() : std::string();
}

std::string TextOfReference(const Component* component)
{
    // Only the object's path is printed, so two components of one object look the same.
    return component ? TextOfReference(component->Owner()) : std::string();
}

std::string TextOfReference(const Asset* asset)
{
    return asset ? asset->AssetPath() : std::string();
}

RecordMembers::RecordMembers(std::string_view names, std::vector<RecordMember> members, const void* sample)
    : m_names(SourceNames::Split(names)), m_members(std::move(members))
{
    // Names and members come from the same macro list, so one index serves both, and the offsets
    // too.
    for (const RecordMember& member : m_members)
    {
        // The distance inside the sample holds for any record of the type: a member at 1008 in a
        // sample at 1000 has offset 8, and is found at 2008 in a record at 2000.
        m_offsets.push_back(static_cast<const char*>(member.place) - static_cast<const char*>(sample));
    }
}

void RecordMembers::Read(const FieldSource& source, void* record) const
{
    if (!source.element)
    {
        ThrowBadValue(source.text, "record: write it as an element");
    }
    // Members that the element does not name keep their value. If one throws, those read before it
    // are already set.
    Template::ForEachField(*source.element, source.root,
                           [&](std::string_view name, const FieldSource& value)
                           {
                               const size_t place = std::find(m_names.begin(), m_names.end(), name) - m_names.begin();
                               if (place == m_names.size())
                               {
                                   throw FieldError("there is no such field");
                               }
                               m_members[place].read(value, static_cast<char*>(record) + m_offsets[place]);
                           });
}

void RecordMembers::Copy(const void* from, void* to, const CopyMap& map) const
{
    for (size_t i = 0; i < m_members.size(); ++i)
    {
        // Goes through each member's codec, so references into the copied tree are turned to the
        // copies by the map.
        m_members[i].copy(static_cast<const char*>(from) + m_offsets[i], static_cast<char*>(to) + m_offsets[i], map);
    }
}

std::string RecordMembers::Text(const void* record) const
{
    std::string text;
    for (size_t i = 0; i < m_members.size(); ++i)
    {
        // A curve key prints as "time=0.5 value=1 inTangent=0 outTangent=0".
        text += fmt::format("{}{}={}", i ? " " : "", m_names[i],
                            m_members[i].text(static_cast<const char*>(record) + m_offsets[i]));
    }
    return text;
}

// --- plain values

template <>
void PlainCodec<bool>::Read(const FieldSource& source, bool& value)
{
    // Compared as it stands: blanks around the word or capital letters are refused.
    if (source.text != "true" && source.text != "false")
    {
        ThrowBadValue(source.text, "true or false");
    }
    value = source.text == "true";
}

template <>
std::string PlainCodec<bool>::Text(const bool& value)
{
    return value ? "true" : "false";
}

template <>
void PlainCodec<int32_t>::Read(const FieldSource& source, int32_t& value)
{
    // A number beyond 32 bits, such as 3000000000, throws instead of wrapping round.
    value = Number<int32_t>(source.text);
}

template <>
std::string PlainCodec<int32_t>::Text(const int32_t& value)
{
    return fmt::format("{}", value);
}

template <>
void PlainCodec<int64_t>::Read(const FieldSource& source, int64_t& value)
{
    value = Number<int64_t>(source.text);
}

template <>
std::string PlainCodec<int64_t>::Text(const int64_t& value)
{
    return fmt::format("{}", value);
}

template <>
void PlainCodec<float>::Read(const FieldSource& source, float& value)
{
    value = Number<float>(source.text);
}

template <>
std::string PlainCodec<float>::Text(const float& value)
{
    // Prints the fewest digits that still give the same float when read back.
    return fmt::format("{}", value);
}

template <>
void PlainCodec<std::string>::Read(const FieldSource& source, std::string& value)
{
    // Taken whole: blanks at the ends belong to the value, unlike with numbers.
    value = source.text;
}

template <>
std::string PlainCodec<std::string>::Text(const std::string& value)
{
    return value;
}

template <>
void PlainCodec<Vec2>::Read(const FieldSource& source, Vec2& value)
{
    ReadVector<Vec2, 2>(source, value);
}

template <>
std::string PlainCodec<Vec2>::Text(const Vec2& value)
{
    return fmt::format("{},{}", value.x, value.y);
}

template <>
void PlainCodec<Vec3>::Read(const FieldSource& source, Vec3& value)
{
    ReadVector<Vec3, 3>(source, value);
}

template <>
std::string PlainCodec<Vec3>::Text(const Vec3& value)
{
    return fmt::format("{},{},{}", value.x, value.y, value.z);
}

template <>
void PlainCodec<Vec4>::Read(const FieldSource& source, Vec4& value)
{
    ReadVector<Vec4, 4>(source, value);
}

template <>
std::string PlainCodec<Vec4>::Text(const Vec4& value)
{
    return fmt::format("{},{},{},{}", value.x, value.y, value.z, value.w);
}

/// "rrggbb" or "rrggbbaa", with or without a "#" before it, or three or four numbers up to 1.
template <>
void PlainCodec<Color>::Read(const FieldSource& source, Color& value)
{
    // Alpha stays 1 when only three numbers are given.
    std::array<float, 4> parts{1, 1, 1, 1};
    std::string_view text = Trimmed(source.text);
    // A comma alone decides between the two ways of writing.
    if (text.find(',') == std::string_view::npos)
    {
        text.remove_prefix(text.starts_with('#'));
        uint32_t bits = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), bits, 16);
        // The length is checked after the "#" is gone. Short forms with three digits are refused,
        // and so is a "0x", at which the parser stops.
        if (error != std::errc() || end != text.data() + text.size() || (text.size() != 6 && text.size() != 8))
        {
            ThrowBadValue(source.text, "colour");
        }
        // Six digits get a full alpha: ff8000 becomes ff8000ff, so both lengths are taken apart
        // alike below.
        bits = text.size() == 6 ? bits << 8 | 0xff : bits;
        for (int i = 0; i < 4; ++i)
        {
            // Takes the bytes from the highest down, with shifts of 24, 16, 8 and 0. For ff8000ff
            // that gives 1, about 0.502, 0 and 1.
            parts[i] = static_cast<float>(bits >> (24 - 8 * i) & 0xff) / 255;
        }
    }
    else
    {
        ReadNumbers(text, parts.data(), 3, 4);
    }
    value = {parts[0], parts[1], parts[2], parts[3]};
}

template <>
std::string PlainCodec<Color>::Text(const Color& value)
{
    // Always the form with commas, which Read accepts as four numbers.
    return fmt::format("{},{},{},{}", value.r, value.g, value.b, value.a);
}

template <>
void PlainCodec<Rect>::Read(const FieldSource& source, Rect& value)
{
    Vec4 numbers;
    ReadVector<Vec4, 4>(source, numbers);
    value = {numbers.x, numbers.y, numbers.z, numbers.w};
}

template <>
std::string PlainCodec<Rect>::Text(const Rect& value)
{
    // The last two are the size, not the opposite corner.
    return fmt::format("{},{},{},{}", value.x, value.y, value.width, value.height);
}

template <>
void PlainCodec<Curve>::Read(const FieldSource& source, Curve& value)
{
    std::vector<Curve::Key> keys;
    // Keys are records and must be written as child elements; an empty text gives a curve without
    // keys. They are collected apart, so the old curve remains if one of them is bad.
    FieldCodec<std::vector<Curve::Key>>::Read(source, keys);
    value = Curve(std::move(keys));
}

template <>
std::string PlainCodec<Curve>::Text(const Curve& value)
{
    // For showing only: keys joined by commas cannot go back through Read, which wants elements.
    return FieldCodec<std::vector<Curve::Key>>::Text(value.Keys());
}

} // namespace detail

} // namespace engine
