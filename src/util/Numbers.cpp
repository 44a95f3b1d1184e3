/*
 * Turns text into numbers and numbers into text without regard to the locale. The TryParse
 * functions strip the text with Bare, then accept it only if the whole rest is one value; the
 * lenient ones call them and put 0 for a failure. Reals are written by RealText, which differs
 * between float and double only in the number of digits.
 */
#include "util/Numbers.h"

#include "engine/base/NameIndex.h"

#include <charconv>
#include <cmath>
#include <fmt/format.h>

namespace
{

bool IsBlank(char c)
{
    // The range from tab to carriage return also covers line feed, vertical tab and form feed.
    return c == ' ' || (c >= '\t' && c <= '\r');
}

/// Without the blanks around it and without a plus sign, which from_chars doesn't know.
std::string_view Bare(std::string_view text)
{
    while (!text.empty() && IsBlank(text.front()))
    {
        text.remove_prefix(1);
    }
    while (!text.empty() && IsBlank(text.back()))
    {
        text.remove_suffix(1);
    }
    // In "+-5" the plus stays, so that from_chars refuses the text instead of reading -5. A lone
    // "+" stays and fails too.
    if (text.size() > 1 && text[0] == '+' && text[1] != '-')
    {
        text.remove_prefix(1);
    }
    return text;
}

template <class T>
std::optional<T> ParseInteger(std::string_view text)
{
    text = Bare(text);
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Trailing characters, as in "12a", fail just as an overflow or an empty text does.
    return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

template <class T>
std::optional<T> ParseReal(std::string_view text)
{
    text = Bare(text);
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (end != text.data() + text.size() || error == std::errc::invalid_argument)
    {
        return std::nullopt;
    }
    if (error == std::errc::result_out_of_range)
    {
        // Too small is as good as zero, too large is no number.
        const size_t exponent = text.find_first_of("eE");
        // from_chars reports both extremes with the same error, so the text decides. As floats,
        // "1e-50" has a minus after the e and becomes 0, while "1e50" gives nothing. Without an
        // exponent, a first nonzero digit behind the point means small; with no point, find gives
        // npos and the number counts as large.
        const bool small = exponent != std::string_view::npos ? text.find('-', exponent) != std::string_view::npos
                                                              : text.find_first_of("123456789") > text.find('.');
        return small ? std::optional(T{}) : std::nullopt;
    }
    // Neither tables nor the server mean infinity or NaN, and nothing good comes of calculating with them.
    return std::isfinite(value) ? std::optional(value) : std::nullopt;
}

std::string RealText(double value, int digits)
{
    if (std::isnan(value))
    {
        return "NaN";
    }
    if (std::isinf(value))
    {
        return value > 0 ? "Infinity" : "-Infinity";
    }
    // The test for 0 also turns negative zero into "0".
    return value == 0 ? "0" : fmt::format("{:.{}G}", value, digits);
}

} // namespace

std::optional<int32_t> TryParseInt(std::string_view text)
{
    return ParseInteger<int32_t>(text);
}
std::optional<int64_t> TryParseLong(std::string_view text)
{
    return ParseInteger<int64_t>(text);
}
std::optional<float> TryParseFloat(std::string_view text)
{
    return ParseReal<float>(text);
}
std::optional<double> TryParseDouble(std::string_view text)
{
    return ParseReal<double>(text);
}
std::optional<bool> TryParseBool(std::string_view text)
{
    text = Bare(text);
    const bool isTrue = EqualAnyCase(text, "true");
    // Other texts, "1" and "0" among them, give nothing.
    return isTrue || EqualAnyCase(text, "false") ? std::optional(isTrue) : std::nullopt;
}

int32_t ParseInt(std::string_view text)
{
    return TryParseInt(text).value_or(0);
}
int64_t ParseLong(std::string_view text)
{
    return TryParseLong(text).value_or(0);
}
float ParseFloat(std::string_view text)
{
    return TryParseFloat(text).value_or(0);
}
double ParseDouble(std::string_view text)
{
    return TryParseDouble(text).value_or(0);
}

std::string ToText(float value)
{
    // More digits would show the widening to double: 0.1f is 0.100000001490116 at 15 digits.
    return RealText(value, 7);
}
std::string ToText(double value)
{
    return RealText(value, 15);
}
std::string ToText(bool value)
{
    return value ? "True" : "False";
}
