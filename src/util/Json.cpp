#include "util/Json.h"

#include "util/Numbers.h"

#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>

std::optional<Json::Value> Json::Parse(std::string_view text)
{
    boost::json::parse_options options;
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

std::optional<std::string> Json::TextOf(const Value& value)
{
    switch (value.kind())
    {
    case boost::json::kind::null:
        return std::nullopt;
    case boost::json::kind::string:
        return std::string(value.get_string());
    case boost::json::kind::bool_:
        return ToText(value.get_bool());
    case boost::json::kind::int64:
        return ToText(value.get_int64());
    case boost::json::kind::uint64:
        return ToText(value.get_uint64());
    case boost::json::kind::double_:
        return ToText(value.get_double());
    default:
        return Write(value);
    }
}
