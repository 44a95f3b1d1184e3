/*
 * Cuts a row's text at '|' and hands out the parts in order, with m_next as the cursor that the
 * readers share and move through Next. The calls must therefore follow the order of the arguments:
 * on "3|20100101|1002", Int() gives 3 and OtherInts() then gives the two ids. A malformed part is
 * already used up when its exception is thrown.
 */
#include "battle/rules/ListenerArguments.h"

#include "tables/CellParsers.h"
#include "util/Numbers.h"

ListenerArguments::ListenerArguments(std::string_view text) : m_parts(SplitCell(text, '|')) {}

int32_t ListenerArguments::Int()
{
    const std::string_view part = Next();
    const std::optional<int32_t> value = TryParseInt(part);
    return value ? *value : throw Malformed(part);
}

int64_t ListenerArguments::Long()
{
    const std::string_view part = Next();
    const std::optional<int64_t> value = TryParseLong(part);
    return value ? *value : throw Malformed(part);
}

float ListenerArguments::Float()
{
    const std::string_view part = Next();
    const std::optional<float> value = TryParseFloat(part);
    return value ? *value : throw Malformed(part);
}

std::vector<std::string> ListenerArguments::Texts(int32_t count)
{
    std::vector<std::string> texts;
    // A count of 0 reads nothing; one larger than what is left throws.
    for (int32_t i = 0; i < count; ++i)
    {
        texts.push_back(Text());
    }
    return texts;
}

std::vector<int32_t> ListenerArguments::Ints(int32_t count)
{
    std::vector<int32_t> numbers;
    for (int32_t i = 0; i < count; ++i)
    {
        numbers.push_back(Int());
    }
    return numbers;
}

std::vector<std::string> ListenerArguments::OtherTexts()
{
    // At the end this is 0 and gives an empty list, not an exception.
    return Texts(static_cast<int32_t>(m_parts.size() - m_next));
}

std::vector<int32_t> ListenerArguments::OtherInts()
{
    return Ints(static_cast<int32_t>(m_parts.size() - m_next));
}

std::string_view ListenerArguments::Next()
{
    return IsAtEnd() ? throw std::invalid_argument("an argument is missing") : m_parts[m_next++];
}

std::invalid_argument ListenerArguments::Malformed(std::string_view part)
{
    return std::invalid_argument("argument \"" + std::string(part) + "\"");
}
