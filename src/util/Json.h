#pragma once

#include <boost/json/array.hpp>
#include <boost/json/object.hpp>
#include <boost/json/value.hpp>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// JSON texts. Objects keep the order of their members; whoever takes one out uses stable_erase.
namespace Json
{
using Value = boost::json::value;
using Object = boost::json::object;
using Array = boost::json::array;

/// Nothing for a text that is no JSON or nests deeper than 64 levels.
std::optional<Value> Parse(std::string_view text);
/// Nothing also when the text holds no object.
std::optional<Object> ParseObject(std::string_view text);

std::string Write(const Value& value);
/// The same for those who read nothing but ASCII: other characters stand as "\\u5143".
std::string WriteAscii(const Value& value);

/// For files that people edit: each element of the outermost lists, down to so many levels, has a line of its own.
std::string WriteLines(const Value& value, int32_t levels);

/// A value as plain text: texts as they are, 5.0 as "5", flags as "True" and "False", lists and objects as JSON.
/// Nothing for null.
std::optional<std::string> TextOf(const Value& value);
} // namespace Json
