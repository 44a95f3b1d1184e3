#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

// Numbers as text, the same whatever the device's language is. The lenient parsers give 0 for what they can't read,
// the TryParse ones nothing. All of them allow blanks around the number and a sign before it.

int32_t ParseInt(std::string_view text);
int64_t ParseLong(std::string_view text);
float ParseFloat(std::string_view text);
double ParseDouble(std::string_view text);

std::optional<int32_t> TryParseInt(std::string_view text);
std::optional<int64_t> TryParseLong(std::string_view text);
std::optional<float> TryParseFloat(std::string_view text);
std::optional<double> TryParseDouble(std::string_view text);
/// "true" or "false" in any letter case.
std::optional<bool> TryParseBool(std::string_view text);

/// Up to 7 significant digits: "0.1", "1E+08", "NaN".
std::string ToText(float value);
/// Up to 15 significant digits.
std::string ToText(double value);

/// Plain decimal.
template <std::integral T>
std::string ToText(T value)
{
    return std::to_string(value);
}
/// "True" or "False", as tables and scripts write them.
std::string ToText(bool value);

/// The integer part, held at the type's limits; 0 for NaN. Every float that becomes an integer goes through here.
template <std::integral T = int32_t>
constexpr T ToInt(double value)
{
    using Limits = std::numeric_limits<T>;
    // The upper limit of a 64-bit type rounds up to a double that no longer fits, hence >=.
    if (value >= static_cast<double>(Limits::max()))
    {
        return Limits::max();
    }
    if (value <= static_cast<double>(Limits::min()))
    {
        return Limits::min();
    }
    return value == value ? static_cast<T>(value) : T{};
}
