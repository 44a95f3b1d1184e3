#pragma once

#include "util/EnumNames.h"

/// The place of a value among all values of its enumeration, whatever their numbers are: tabs and slots
/// are numbered so.
namespace EnumerationHelper
{

namespace IntEnumHelper
{

/// All values, in the order of their numbers taken as unsigned ones, so that a -1 comes last.
std::vector<int32_t> getEnums(const EnumNames& names);

/// -1, with a line in the log, for a number that is no value of the enumeration.
int32_t getIndex(const EnumNames& names, int32_t value);

template <NamedEnum E>
int32_t getIndex(E value)
{
    return getIndex(EnumNamesOf<E>(), static_cast<int32_t>(value));
}

/// The value with that name. Nothing, with a line in the log, when there is none.
std::optional<int32_t> tryParse(const EnumNames& names, std::string_view name, bool ignoreCase);

template <NamedEnum E>
std::optional<E> tryParse(std::string_view name, bool ignoreCase = false)
{
    const std::optional<int32_t> value = tryParse(EnumNamesOf<E>(), name, ignoreCase);
    return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

} // namespace IntEnumHelper

} // namespace EnumerationHelper
