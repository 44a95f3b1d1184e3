/*
 * Fills the places of a text with values. Both FormatText overloads hand their values to Fill,
 * which copies plain text, lets ReadPlace take a place such as "{0:N0}" apart, and has the value
 * write itself through FormatValue::AppendTo. GroupDigits puts the commas in for the forms N, P
 * and "###,###" and for GroupThousands. Nothing here throws for a malformed place: what ReadPlace
 * rejects is copied as it stands.
 */
#include "util/Format.h"

#include "util/Numbers.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <fmt/format.h>
#include <iterator>
#include <optional>
#include <span>

namespace
{

/// Tables are data: a form that asks for a million digits gets these.
constexpr int MaxDigits = 30;

struct Place
{
    size_t index;
    std::string_view form;
    size_t length; // with both braces
};

// Needs a text that begins with '{'. "{1,5:F2} left" gives index 1, form "F2" and length 8; no
// closing brace, no number or a negative one gives nothing.
std::optional<Place> ReadPlace(std::string_view text)
{
    const size_t end = text.find('}');
    if (end == std::string_view::npos)
    {
        return {};
    }
    const std::string_view inside = text.substr(1, end - 1);
    // The form is split off before the width is cut, so the comma in "{0:###,###}" is not taken
    // for the start of a width.
    const size_t colon = inside.find(':');
    std::string_view number = inside.substr(0, colon);
    number = number.substr(0, number.find(',')); // a width, which labels have no use for
    Place place{0, colon == std::string_view::npos ? std::string_view() : inside.substr(colon + 1), end + 1};
    const std::optional<int32_t> index = TryParseInt(number);
    if (!index || *index < 0)
    {
        return {};
    }
    place.index = static_cast<size_t>(*index);
    return place;
}

// Works from the decimal point, or the end, to the left, so that the places still to come don't
// shift: "1234567" becomes "1234,567", then "1,234,567". Skipping the sign keeps "-123456" from
// becoming "-,123,456".
void GroupDigits(std::string& text)
{
    const size_t first = text.starts_with('-') ? 1 : 0;
    const size_t point = std::min(text.find('.'), text.size());
    for (size_t i = point; i > first + 3;)
    {
        i -= 3;
        text.insert(i, 1, ',');
    }
}

// Zeros go in behind the sign: -7 with three digits is "-007". Longer numbers are not cut.
std::string Digits(int64_t value, int count)
{
    std::string text = std::to_string(value);
    const size_t first = value < 0 ? 1 : 0;
    if (const size_t digits = text.size() - first; digits < static_cast<size_t>(count))
    {
        text.insert(first, count - digits, '0');
    }
    return text;
}

} // namespace

void FormatValue::AppendTo(std::string& out, std::string_view form) const
{
    // A text ignores its form, so "{0:N0}" with a text shows just that text.
    if (const auto* text = std::get_if<std::string_view>(&m_value))
    {
        out += *text;
        return;
    }

    const auto* integer = std::get_if<int64_t>(&m_value);
    const auto* single = std::get_if<float>(&m_value);
    const double real = integer ? static_cast<double>(*integer) : single ? *single : std::get<double>(m_value);
    // toupper is undefined for a negative char, hence the cast.
    const int kind = form.empty() ? 0 : std::toupper(static_cast<unsigned char>(form[0]));
    const std::optional<int32_t> asked = form.size() > 1 ? TryParseInt(form.substr(1)) : std::nullopt;
    // Without a readable count, D gets one digit and the others two: "F" writes 1.5 as "1.50".
    const int digits = std::clamp(asked.value_or(kind == 'D' ? 1 : 2), 0, MaxDigits);

    if (kind == 'D' && integer)
    {
        out += Digits(*integer, digits);
    }
    else if (kind == 'F' || kind == 'N')
    {
        // A whole number without decimals skips the double, which is exact only up to 2^53.
        std::string text = integer && digits == 0 ? std::to_string(*integer) : fmt::format("{:.{}f}", real, digits);
        if (kind == 'N')
        {
            GroupDigits(text);
        }
        out += text;
    }
    else if (kind == 'P')
    {
        // A share of 0.256 with "P" becomes "25.60%".
        std::string text = fmt::format("{:.{}f}", real * 100, digits);
        GroupDigits(text);
        out += text + '%';
    }
    else if (form == "###,###" || form == "#,###")
    {
        // Halves round away from zero, so 1234.5 becomes "1,235"; a zero leaves the place empty.
        const int64_t whole = integer ? *integer : ToInt<int64_t>(std::round(real));
        out += whole == 0 ? std::string() : GroupThousands(whole);
    }
    else
    {
        // A float goes on as a float, since 0.1f widened to double is about 0.100000001.
        out += integer ? std::to_string(*integer) : single ? ToText(*single) : ToText(real);
    }
}

static std::string Fill(std::string_view text, std::span<const FormatValue> values)
{
    std::string out;
    out.reserve(text.size() + 16 * values.size());
    while (!text.empty())
    {
        const size_t brace = std::min(text.find_first_of("{}"), text.size());
        out += text.substr(0, brace);
        text.remove_prefix(brace);
        if (text.empty())
        {
            break;
        }
        if (text.size() > 1 && text[1] == text[0])
        {
            out += text[0];
            text.remove_prefix(2);
            continue;
        }
        const std::optional<Place> place = text[0] == '{' ? ReadPlace(text) : std::nullopt;
        if (!place)
        {
            // Only the brace is consumed, so a real place behind it is still found: "{a {0}" keeps
            // "{a " and fills {0}.
            out += text[0];
            text.remove_prefix(1);
            continue;
        }
        if (place->index < values.size())
        {
            values[place->index].AppendTo(out, place->form);
        }
        text.remove_prefix(place->length);
    }
    return out;
}

std::string FormatText(std::string_view text, std::initializer_list<FormatValue> values)
{
    return Fill(text, {values.begin(), values.size()});
}

std::string FormatText(std::string_view text, const std::vector<std::string>& values)
{
    // The temporary values only view the caller's strings; both live until Fill returns.
    return Fill(text, std::vector<FormatValue>(values.begin(), values.end()));
}

std::string GroupThousands(int64_t value)
{
    std::string text = std::to_string(value);
    GroupDigits(text);
    return text;
}
