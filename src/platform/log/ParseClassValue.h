#pragma once

#include "util/RecordFields.h"

#include <map>
#include <string>
#include <string_view>

/// Builds the lines of reports, whose fields stand between "|".
namespace ParseClassValue
{
using Values = std::map<std::string, std::string, std::less<>>;

/// The simple fields of a record that have a value, by name.
Values ParseObjectValue(const RecordType& type, const void* record);
template <Record T>
Values ParseObjectValue(const T& record)
{
    return ParseObjectValue(RecordTypeOf<T>(), &record);
}

/// Puts the values in the places of their names. What names none stays as it is.
std::string ParseLogTemplate(std::string_view logTemplate, const Values& values);
} // namespace ParseClassValue
