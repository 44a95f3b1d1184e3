/*
 * Builds the field catalogue of a record type and reads and writes simple values through untyped
 * pointers. The RecordType constructor turns the addresses of a sample record's fields into
 * offsets, which RecordField::In later adds to a real record. For values, WithNumber picks the C++
 * type from the FieldKind and Held converts to the wanted one; RealOf, IntegerOf, SetReal and
 * SetInteger are built on these two. SetText and TextOf treat most kinds by their own type and use
 * the integer functions for the rest.
 */
#include "util/RecordFields.h"

#include "util/Numbers.h"

#include <cmath>
#include <limits>
#include <stdexcept>
#include <utility>

template const FieldType& FieldTypeOf<bool>();
template const FieldType& FieldTypeOf<int32_t>();
template const FieldType& FieldTypeOf<int64_t>();
template const FieldType& FieldTypeOf<float>();
template const FieldType& FieldTypeOf<double>();
template const FieldType& FieldTypeOf<std::string>();
template const FieldType& FieldTypeOf<std::optional<std::string>>();
template const FieldType& FieldTypeOf<std::vector<int32_t>>();
template const FieldType& FieldTypeOf<std::vector<std::string>>();

bool FieldType::IsNumeric() const
{
    // Narrower than what RealOf and SetReal accept: flags, enumerations, and narrow or unsigned
    // integers convert as well but don't count here.
    return m_kind == FieldKind::Int32 || m_kind == FieldKind::Int64 || m_kind == FieldKind::Float ||
           m_kind == FieldKind::Double;
}

RecordType::RecordType(std::string_view name, Maker make, std::string_view fieldNames,
                       const std::vector<FieldPlace>& places, const void* sample, size_t size, const RecordType* base,
                       const void* baseInSample)
    : m_name(SourceNames::Short(name)), m_make(make)
{
    // Distance in bytes from the start of the sample; it is the same in every record of the type.
    const auto offsetOf = [&](const void* address)
    { return static_cast<size_t>(static_cast<const char*>(address) - static_cast<const char*>(sample)); };
    if (base)
    {
        m_fields = base->m_fields;
        for (RecordField& field : m_fields)
        {
            // The base's offsets count from the base part, which need not lie at the start of the
            // derived record. With the base part at 8, a base field at 4 is found at 12.
            field.offset += offsetOf(baseInSample);
        }
    }
    const std::vector<std::string> names = SourceNames::Split(fieldNames);
    // Names and places are matched by position alone, so a differing count would give fields the
    // wrong names.
    if (names.size() != places.size())
    {
        throw std::logic_error("RECORD_FIELDS takes plain field names: " + m_name);
    }
    for (size_t i = 0; i < names.size(); ++i)
    {
        const size_t offset = offsetOf(places[i].address);
        // The offset is unsigned: an address before the sample wraps to a huge number, so this one
        // test covers both sides.
        if (offset >= size)
        {
            throw std::logic_error(names[i] + " in RECORD_FIELDS is no field of " + m_name);
        }
        m_fields.push_back({names[i], &places[i].type(), offset});
    }
    std::vector<std::string> allNames;
    for (const RecordField& field : m_fields)
    {
        allNames.push_back(field.name);
    }
    // Built from the names in the order of m_fields, base fields included, because Find and
    // FindAnyCase use the place it returns as an index into m_fields.
    m_byName = NameIndex(allNames);
}

const RecordField* RecordType::Find(std::string_view name) const
{
    const std::optional<uint32_t> place = m_byName.Find(name);
    // The pointer leads into m_fields, which stays unchanged after construction, so it holds as
    // long as this RecordType does.
    return place ? &m_fields[*place] : nullptr;
}

const RecordField* RecordType::FindAnyCase(std::string_view name) const
{
    const std::optional<uint32_t> place = m_byName.FindAnyCase(name);
    return place ? &m_fields[*place] : nullptr;
}

namespace
{

/// Calls use with the number in the value, as its own type; false for values that are no numbers.
template <class Use>
bool WithNumber(FieldKind kind, void* value, Use use)
{
    // The kind must be that of the value behind the pointer, since the casts check nothing. The
    // value must be present: an absent field has to be sorted out through FieldType::Value() or
    // MakeValue() first.
    switch (kind)
    {
    case FieldKind::Bool:
        use(*static_cast<bool*>(value));
        return true;
    case FieldKind::Int8:
        use(*static_cast<int8_t*>(value));
        return true;
    case FieldKind::UInt8:
        use(*static_cast<uint8_t*>(value));
        return true;
    case FieldKind::Int16:
        use(*static_cast<int16_t*>(value));
        return true;
    case FieldKind::UInt16:
        use(*static_cast<uint16_t*>(value));
        return true;
    case FieldKind::Int32:
    case FieldKind::Enum:
        use(*static_cast<int32_t*>(value));
        return true;
    case FieldKind::UInt32:
        use(*static_cast<uint32_t*>(value));
        return true;
    case FieldKind::Int64:
        use(*static_cast<int64_t*>(value));
        return true;
    case FieldKind::UInt64:
        use(*static_cast<uint64_t*>(value));
        return true;
    case FieldKind::Float:
        use(*static_cast<float*>(value));
        return true;
    case FieldKind::Double:
        use(*static_cast<double*>(value));
        return true;
    default:
        // Without a call of use, NumberOf keeps its 0 and SetNumber leaves the value as it was.
        return false;
    }
}

/// The nearest value that a T can hold; fractions are cut off, no number becomes 0.
template <class T, class From>
T Held(From number)
{
    // Comes first because std::cmp_less and std::cmp_greater don't take bool. Into a flag, 0.5
    // becomes true rather than being cut to 0; out of a flag come 0 and 1.
    if constexpr (std::is_same_v<T, bool> || std::is_same_v<From, bool>)
    {
        return static_cast<T>(number);
    }
    else if constexpr (std::is_floating_point_v<T>)
    {
        return static_cast<T>(number);
    }
    else if constexpr (std::is_floating_point_v<From>)
    {
        // NaN fails both comparisons below and would reach the cast, which is undefined for it.
        if (std::isnan(number))
        {
            return 0;
        }
        // The limits as reals may lie just outside T, hence "not below" and "not above".
        constexpr auto Least = static_cast<From>(std::numeric_limits<T>::min());
        constexpr auto Most = static_cast<From>(std::numeric_limits<T>::max());
        // The largest int64_t becomes 2^63 as a double, one more than fits, so equality must give
        // the limit too. Into a uint8_t, 300.7 becomes 255, -3.5 becomes 0 and 12.9 becomes 12.
        return number <= Least  ? std::numeric_limits<T>::min()
               : number >= Most ? std::numeric_limits<T>::max()
                                : static_cast<T>(number);
    }
    else if (std::cmp_less(number, std::numeric_limits<T>::min()))
    {
        // std::cmp_less compares by value even when the signs of the types differ: -1 into a
        // uint32_t ends here as 0, where a plain < would have turned it into a large number.
        return std::numeric_limits<T>::min();
    }
    else
    {
        return std::cmp_greater(number, std::numeric_limits<T>::max()) ? std::numeric_limits<T>::max()
                                                                       : static_cast<T>(number);
    }
}

template <class To>
To NumberOf(const FieldType& type, const void* value)
{
    To result{};
    // The const_cast only serves the shared signature; the lambda takes the number as const and
    // doesn't write.
    WithNumber(type.Kind(), const_cast<void*>(value), [&](const auto& number) { result = Held<To>(number); });
    return result;
}

template <class From>
void SetNumber(const FieldType& type, void* value, From number)
{
    // The target type is that of the field itself, so the number is held to the field's own range:
    // 300 into an Int8 field stores 127.
    WithNumber(type.Kind(), value, [&](auto& field) { field = Held<std::decay_t<decltype(field)>>(number); });
}

} // namespace

double RealOf(const FieldType& type, const void* value)
{
    // An Int64 beyond 2^53 may be rounded here; IntegerOf keeps it exact.
    return NumberOf<double>(type, value);
}

int64_t IntegerOf(const FieldType& type, const void* value)
{
    return NumberOf<int64_t>(type, value);
}

void SetReal(const FieldType& type, void* value, double number)
{
    SetNumber(type, value, number);
}

void SetInteger(const FieldType& type, void* value, int64_t number)
{
    SetNumber(type, value, number);
}

namespace
{

// T comes from the parser's result and must be the type stored behind the pointer. A failed parse
// still writes, so no earlier value survives.
template <class T>
bool SetParsed(void* value, std::optional<T> parsed)
{
    *static_cast<T*>(value) = parsed.value_or(T{});
    return parsed.has_value();
}

} // namespace

bool SetText(const FieldType& type, void* value, std::string_view text)
{
    switch (type.Kind())
    {
    case FieldKind::Text:
        static_cast<std::string*>(value)->assign(text);
        return true;
    case FieldKind::Int32:
    case FieldKind::Enum:
        return SetParsed(value, TryParseInt(text));
    case FieldKind::Int64:
        return SetParsed(value, TryParseLong(text));
    case FieldKind::Float:
        return SetParsed(value, TryParseFloat(text));
    case FieldKind::Double:
        return SetParsed(value, TryParseDouble(text));
    case FieldKind::Bool:
        return SetParsed(value, TryParseBool(text));
    default:
        break;
    }
    // The narrow and unsigned integers: what does not fit is no value.
    const std::optional<int64_t> number = TryParseLong(text);
    SetInteger(type, value, number.value_or(0));
    // SetInteger holds the number at the field's limits, so reading it back shows whether it
    // fitted: "300" for a UInt8 field is stored as 255, differs, and is replaced by 0 below.
    const bool fits = number && IntegerOf(type, value) == *number;
    if (!fits)
    {
        SetInteger(type, value, 0);
    }
    return fits;
}

std::string TextOf(const FieldType& type, const void* value)
{
    switch (type.Kind())
    {
    case FieldKind::Text:
        return *static_cast<const std::string*>(value);
    case FieldKind::Float:
        return ToText(*static_cast<const float*>(value));
    case FieldKind::Double:
        return ToText(*static_cast<const double*>(value));
    case FieldKind::Bool:
        return ToText(*static_cast<const bool*>(value));
    case FieldKind::UInt64:
        // Read directly because IntegerOf would hold values above the int64_t limit at that limit.
        return ToText(*static_cast<const uint64_t*>(value));
    default:
        // IsSimple relies on the order of FieldKind, in which lists, maps and records come after
        // Text.
        return type.IsSimple() ? ToText(IntegerOf(type, value)) : std::string();
    }
}
