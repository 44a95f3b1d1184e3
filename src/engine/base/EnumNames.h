#pragma once

#include "engine/base/NameIndex.h"

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The names of one enumeration's values. An enumeration gets them with ENUM_NAMES.
class EnumNames
{
public:
    struct Value
    {
        template <class E>
        constexpr Value(E value) : number(static_cast<int32_t>(value))
        {
            static_assert(sizeof(E) == sizeof(int32_t), "enumerations have a fixed 32-bit base");
        }
        int32_t number;
    };
    enum class LetterCase : int32_t
    {
        Exact,
        Any,
    };

    EnumNames(std::string_view enumName, std::string_view names, std::initializer_list<Value> values);
    EnumNames(std::string_view enumName, std::vector<std::string> names, std::vector<int32_t> values);

    /// The enumeration's own name, without its namespace or class.
    const std::string& EnumName() const { return m_enumName; }
    /// All names and, at the same places, their values, in the order of the list.
    const std::vector<std::string>& Names() const { return m_names; }
    const std::vector<int32_t>& Values() const { return m_values; }

    /// The name of a value; nothing for a value without one.
    const std::string* Name(int32_t value) const;
    /// The name of a value, or its number in decimal.
    std::string Text(int32_t value) const;
    std::optional<int32_t> Find(std::string_view name, LetterCase letterCase = LetterCase::Exact) const;
    /// The value that a text gives: a name, a decimal number (named or not), or names joined by commas, whose bits are
    /// combined. White space around each is allowed.
    std::optional<int32_t> Parse(std::string_view text, LetterCase letterCase) const;

private:
    std::string m_enumName;
    std::vector<std::string> m_names;
    std::vector<int32_t> m_values;
    std::vector<uint32_t> m_byValue; // places in the list; of two names for one value the first comes first
    NameIndex m_byName;
};

/// Lists the names of an enumeration once, beside it and in its namespace: ENUM_NAMES(eSex, None, women, men). Works
/// for enumerations nested in classes: ENUM_NAMES(AppReview::funType, ...), after the class. A trailing underscore,
/// which keeps a name clear of a keyword or macro (NULL_), is not part of the name.
#define ENUM_NAMES(Enum, ...)                                                                                          \
    inline const ::EnumNames& NamesOfEnum(Enum)                                                                        \
    {                                                                                                                  \
        using enum Enum;                                                                                               \
        static const ::EnumNames namesOfEnum_(#Enum, #__VA_ARGS__, {__VA_ARGS__});                                     \
        return namesOfEnum_;                                                                                           \
    }

template <class E>
concept NamedEnum = requires(E value)
{
    NamesOfEnum(value);
};

/// The names of enumeration E.
template <NamedEnum E>
const EnumNames& EnumNamesOf()
{
    return NamesOfEnum(E{});
}

/// The name of a value as events, table cells and view ids write it; an unnamed value gives its number.
template <NamedEnum E>
std::string EnumName(E value)
{
    return EnumNamesOf<E>().Text(static_cast<int32_t>(value));
}

/// The value that a text gives (see EnumNames::Parse), by exact letter case unless told otherwise.
template <NamedEnum E>
std::optional<E> ParseEnum(std::string_view text, EnumNames::LetterCase letterCase = EnumNames::LetterCase::Exact)
{
    const std::optional<int32_t> value = EnumNamesOf<E>().Parse(text, letterCase);
    return value ? std::optional<E>(static_cast<E>(*value)) : std::nullopt;
}
