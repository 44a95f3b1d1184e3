/*
 * Translates between the values of an enumeration and their names, in both directions. Names and
 * values stay in the order of the list, and a place in that list ties them together: m_byValue
 * holds places sorted by value for a binary search, and m_byName finds the place of a name. Parse
 * builds on Find for names and on Number for digits.
 */
#include "engine/base/EnumNames.h"

#include <algorithm>
#include <charconv>
#include <numeric>
#include <stdexcept>

namespace
{

std::string_view Trimmed(std::string_view text)
{
    constexpr std::string_view Blanks = " \t\r\n\v\f";
    text.remove_prefix(std::min(text.find_first_not_of(Blanks), text.size()));
    // With nothing but blanks the text is empty by now, and npos + 1 wraps round to 0, so the
    // result is empty as well.
    return text.substr(0, text.find_last_not_of(Blanks) + 1);
}

std::optional<int32_t> Number(std::string_view text)
{
    // from_chars takes a minus but no plus. "+-5" keeps its plus and is thereby refused, as are
    // "12a" and numbers beyond 32 bits.
    if (text.starts_with('+') && !text.starts_with("+-"))
    {
        text.remove_prefix(1);
    }
    int32_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

std::vector<int32_t> Numbers(std::initializer_list<EnumNames::Value> values)
{
    std::vector<int32_t> numbers;
    for (const EnumNames::Value& value : values)
    {
        numbers.push_back(value.number);
    }
    return numbers;
}

} // namespace

EnumNames::EnumNames(std::string_view enumName, std::string_view names, std::initializer_list<Value> values)
    : EnumNames(enumName, SourceNames::Split(names), Numbers(values))
{
}

EnumNames::EnumNames(std::string_view enumName, std::vector<std::string> names, std::vector<int32_t> values)
    : m_enumName(SourceNames::Short(enumName)), m_names(std::move(names)), m_values(std::move(values)),
      m_byName(m_names)
{
    // Places index both vectors, so their lengths must agree.
    if (m_names.size() != m_values.size())
    {
        throw std::logic_error("ENUM_NAMES takes plain names: " + m_enumName);
    }
    m_byValue.resize(m_values.size());
    std::iota(m_byValue.begin(), m_byValue.end(), 0);
    // Stable, so that the first listed of two equal values is the one Name finds: values 2, 0, 0
    // give the places 1, 2, 0, and Name(0) takes place 1.
    std::stable_sort(m_byValue.begin(), m_byValue.end(),
                     [this](uint32_t a, uint32_t b) { return m_values[a] < m_values[b]; });
}

const std::string* EnumNames::Name(int32_t value) const
{
    const auto found = std::lower_bound(m_byValue.begin(), m_byValue.end(), value,
                                        [this](uint32_t place, int32_t v) { return m_values[place] < v; });
    return found != m_byValue.end() && m_values[*found] == value ? &m_names[*found] : nullptr;
}

std::string EnumNames::Text(int32_t value) const
{
    const std::string* name = Name(value);
    return name ? *name : std::to_string(value);
}

std::optional<int32_t> EnumNames::Find(std::string_view name, LetterCase letterCase) const
{
    const std::optional<uint32_t> place =
        letterCase == LetterCase::Exact ? m_byName.Find(name) : m_byName.FindAnyCase(name);
    return place ? std::optional(m_values[*place]) : std::nullopt;
}

std::optional<int32_t> EnumNames::Parse(std::string_view text, LetterCase letterCase) const
{
    text = Trimmed(text);
    if (text.empty())
    {
        return std::nullopt;
    }
    // No C++ name starts with a sign or digit, so the first character decides. "1,2" is therefore
    // refused as a number.
    if (std::string_view("+-0123456789").find(text.front()) != std::string_view::npos)
    {
        return Number(text);
    }
    int32_t combined = 0;
    // The end itself is still a valid start: a trailing comma yields one more, empty name to look
    // up instead of being ignored. Without a comma the first round moves start past the end.
    for (size_t start = 0; start <= text.size();)
    {
        const size_t comma = std::min(text.find(',', start), text.size());
        const std::string_view name = Trimmed(text.substr(start, comma - start));
        const std::optional<int32_t> value = Find(name, letterCase);
        if (!value)
        {
            return std::nullopt;
        }
        combined |= *value;
        start = comma + 1;
    }
    return combined;
}
