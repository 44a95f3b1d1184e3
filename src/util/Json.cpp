/*
 * Reads and writes JSON through Boost.JSON, with failures of the parser returned as nothing
 * instead of thrown. Write is the compact form on which the others build: WriteAscii escapes its
 * result, AppendLines uses it for keys and plain values, and TextOf for lists and objects.
 */
#include "util/Json.h"

#include "engine/base/Utf8.h"
#include "util/Numbers.h"

#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>
#include <fmt/format.h>

namespace
{

// Only lists use up a level and add to the indent; objects stay on their line and pass both on.
// With one level, [[1,2],[3]] has [1, 2] and [3] each on a line of its own.
void AppendLines(std::string& text, const Json::Value& value, int32_t levels, const std::string& newLine)
{
    if (const Json::Object* const object = value.if_object())
    {
        const char* separator = "{";
        for (const auto& [key, member] : *object)
        {
            // Writing the key as a JSON value gives it quotes and escapes.
            text += separator + Json::Write(Json::Value(key)) + ": ";
            AppendLines(text, member, levels, newLine);
            separator = ", ";
        }
        text += object->empty() ? "{}" : "}";
    }
    else if (const Json::Array* const array = value.if_array(); array && !array->empty())
    {
        const bool hasLines = levels > 0;
        const std::string innerLine = newLine + "    ";
        const char* separator = "[";
        for (const Json::Value& element : *array)
        {
            text += separator + (hasLines ? innerLine : std::string());
            AppendLines(text, element, levels - 1, innerLine);
            separator = hasLines ? "," : ", ";
        }
        text += (hasLines ? newLine : std::string()) + "]";
    }
    else
    {
        text += Json::Write(value);
    }
}

} // namespace

std::optional<Json::Value> Json::Parse(std::string_view text)
{
    boost::json::parse_options options;
    // The library's own default is 32.
    options.max_depth = 64;
    boost::json::error_code error;
    Value value = boost::json::parse({text.data(), text.size()}, error, {}, options);
    return error ? std::nullopt : std::optional(std::move(value));
}

std::optional<Json::Object> Json::ParseObject(std::string_view text)
{
    std::optional<Value> value = Parse(text);
    return value && value->is_object() ? std::optional(std::move(value->get_object())) : std::nullopt;
}

std::string Json::Write(const Value& value)
{
    return boost::json::serialize(value);
}

std::string Json::WriteLines(const Value& value, int32_t levels)
{
    std::string text;
    AppendLines(text, value, levels, "\n");
    return text + "\n";
}

// Works on the finished JSON, where quotes and control characters are already escaped, so only
// characters from 0x7F on need a change here.
std::string Json::WriteAscii(const Value& value)
{
    const std::string text = Write(value);
    std::string ascii;
    for (size_t index = 0; index < text.size();)
    {
        // Next has to move index on, as the loop has no step of its own.
        const char32_t character = engine::Utf8::Next(text, index);
        if (character < 0x7F)
        {
            ascii += static_cast<char>(character);
        }
        else if (character <= 0xFFFF)
        {
            ascii += fmt::format("\\u{:04X}", static_cast<uint32_t>(character));
        }
        else
        {
            const uint32_t rest = character - 0x10000;
            ascii += fmt::format("\\u{:04X}\\u{:04X}", 0xD800 + (rest >> 10), 0xDC00 + (rest & 0x3FF));
        }
    }
    return ascii;
}

std::optional<std::string> Json::TextOf(const Value& value)
{
    switch (value.kind())
    {
    case boost::json::kind::null:
        // Nothing, so that callers can tell null from an empty text.
        return std::nullopt;
    case boost::json::kind::string:
        return std::string(value.get_string());
    case boost::json::kind::bool_:
        return ToText(value.get_bool());
    case boost::json::kind::int64:
        return ToText(value.get_int64());
    // The parser uses this kind only for whole numbers too large for int64.
    case boost::json::kind::uint64:
        return ToText(value.get_uint64());
    case boost::json::kind::double_:
        return ToText(value.get_double());
    default:
        return Write(value);
    }
}
