/*
 * Turns the text of table cells into numbers, vectors, lists and enumeration values. The parsers
 * differ in how they treat bad text: the integer lists go through Strict and throw, while
 * enumerations and vectors fall back to a default. SplitCell does the cutting for vectors and
 * pairs, and plain integer lists use StringUtils::Split, which treats an empty cell differently.
 */
#include "tables/CellParsers.h"

#include "engine/base/Log.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <stdexcept>

namespace
{

int32_t Strict(std::string_view part)
{
    const std::optional<int32_t> number = TryParseInt(part);
    if (!number)
    {
        throw std::invalid_argument("no integer: \"" + std::string(part) + "\"");
    }
    return *number;
}

} // namespace

// An empty cell has no parts, but empty parts inside a cell are kept: "a,,b" gives three. The
// parts are views into the caller's text and must not outlive it.
std::vector<std::string_view> SplitCell(std::string_view cell, char separator)
{
    std::vector<std::string_view> parts;
    while (!cell.empty())
    {
        const size_t end = cell.find(separator);
        parts.push_back(cell.substr(0, end));
        if (end == std::string_view::npos)
        {
            return parts;
        }
        cell.remove_prefix(end + 1);
        // A separator at the very end leaves nothing for the loop to go on with, so the empty last
        // part is added here. Thus "a," gives "a" and "", and "," gives two empty parts.
        if (cell.empty())
        {
            parts.emplace_back();
        }
    }
    return parts;
}

int32_t EnumParserHelper::TryParse(const EnumNames& names, std::string_view text)
{
    const std::optional<int32_t> value = names.Parse(text, EnumNames::LetterCase::Any);
    if (!value)
    {
        engine::Log::Error("enumeration parsing error:{} has no value \"{}\"", names.EnumName(), text);
    }
    // Unknown names become 0 whether or not the enumeration has a member of that value.
    return value.value_or(0);
}

engine::Vec3 ParserExtesion::TryParseVector3(std::string_view text, const engine::Vec3& byDefault)
{
    engine::Vec3 vector = byDefault;
    const std::vector<std::string_view> parts = SplitCell(text, ',');
    for (size_t i = 0; i < std::min<size_t>(parts.size(), 3); ++i)
    {
        const int axis = static_cast<int>(i);
        // Each axis falls back on its own. With the default (5, 6, 7), "1,x" gives (1, 6, 7), and
        // parts after the third are ignored.
        vector[axis] = TryParseFloat(parts[i]).value_or(byDefault[axis]);
    }
    return vector;
}

std::vector<std::pair<int32_t, int32_t>> ParserExtesion::ParsePairIntList(std::string_view text, char listSeparator,
                                                                          char pairSeparator)
{
    std::vector<std::pair<int32_t, int32_t>> pairs;
    for (const std::string_view item : SplitCell(text, listSeparator))
    {
        const std::vector<std::string_view> parts = SplitCell(item, pairSeparator);
        // Items with fewer than two parts are skipped and parts after the second are ignored. With
        // ';' and ':' the cell "1:2;3;4:5:6" gives (1, 2) and (4, 5). A part that is used but is
        // no integer throws, and the whole cell is lost.
        if (parts.size() >= 2)
        {
            pairs.emplace_back(Strict(parts[0]), Strict(parts[1]));
        }
    }
    return pairs;
}

std::vector<int32_t> ParserExtesion::ParseIntList(std::string_view text, char separator)
{
    std::vector<int32_t> numbers;
    for (const std::string& part : StringUtils::Split(text, separator)) // which gives an empty cell a part, too
    {
        // An empty cell reaches Strict as one empty part, whereas ParsePairIntList gives an empty
        // list for it.
        numbers.push_back(Strict(part));
    }
    return numbers;
}
