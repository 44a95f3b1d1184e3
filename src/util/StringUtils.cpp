/*
 * Cuts, counts, converts and marks UTF-8 text, mostly for labels and compact table cells. The
 * character functions share one helper that steps over whole characters, so no cut falls inside a
 * valid one. The table functions build on Split, which keeps empty pieces, and so positions in the
 * result match positions in the cell. Trim returns a view into the caller's text, which must
 * outlive it.
 */
#include "util/StringUtils.h"

#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <algorithm>
#include <array>
#include <regex>
#include <strings.h>

namespace StringUtils
{

namespace
{

bool IsDigit(char c)
{
    return c >= '0' && c <= '9';
}

/// Every byte of a character but the first looks like this.
bool ContinuesCharacter(char c)
{
    // UTF-8 continuation bytes have the form 10xxxxxx, so the top two bits decide. The cast keeps
    // the test independent of whether char is signed.
    return (static_cast<unsigned char>(c) & 0xC0) == 0x80;
}

/// The byte at which a character begins, from a byte on.
size_t Skip(std::string_view text, size_t from, int32_t characters)
{
    // Stops at the end of the text when fewer characters are left than asked for. A count of zero
    // or less doesn't move at all.
    while (from < text.size() && characters > 0)
    {
        do
        {
            ++from;
        } while (from < text.size() && ContinuesCharacter(text[from]));
        --characters;
    }
    return from;
}

} // namespace

std::vector<std::string> Split(std::string_view text, char separator)
{
    std::vector<std::string> pieces;
    for (size_t end = text.find(separator); end != std::string_view::npos; end = text.find(separator))
    {
        pieces.emplace_back(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    // What follows the last separator is added even when empty, so "a;" gives "a" and "".
    pieces.emplace_back(text);
    return pieces;
}

std::string_view Trim(std::string_view text)
{
    constexpr std::string_view blanks = " \t\n\v\f\r";
    const size_t first = text.find_first_not_of(blanks);
    return first == std::string_view::npos ? std::string_view()
                                           : text.substr(first, text.find_last_not_of(blanks) + 1 - first);
}

int32_t CharacterCount(std::string_view text)
{
    return static_cast<int32_t>(std::ranges::count_if(text, [](char c) { return !ContinuesCharacter(c); }));
}

std::string Characters(std::string_view text, int32_t first, int32_t count)
{
    const size_t from = Skip(text, 0, first);
    // The second Skip starts where the first ended, and the difference is a length in bytes. A
    // start beyond the end gives an empty text.
    return std::string(text.substr(from, Skip(text, from, count) - from));
}

std::string numberToThousands(int64_t value)
{
    return GroupThousands(value);
}

std::optional<int64_t> thousandthToNumber(std::string_view text)
{
    if (text.empty())
    {
        return 0;
    }
    const size_t point = text.find('.');
    // A fraction is accepted only if it is all zeros: "1,200.00" passes and "1.5" is refused.
    if (point != std::string_view::npos && text.find_first_not_of('0', point + 1) != std::string_view::npos)
    {
        return {};
    }
    std::string digits;
    // Without a point, find gives npos, and the minimum makes the loop run over the whole text.
    for (size_t i = 0; i < std::min(point, text.size()); ++i)
    {
        const bool isSign = i == 0 && (text[i] == '-' || text[i] == '+');
        // A sign may stand only in front, and a comma only once something has been collected, so
        // ",5" is refused. The size of the groups isn't checked: "1,2" reads as 12.
        if (!isSign && !IsDigit(text[i]) && (text[i] != ',' || digits.empty()))
        {
            return {};
        }
        if (text[i] != ',')
        {
            digits += text[i];
        }
    }
    return TryParseLong(digits);
}

std::string numberToTenThousands(int64_t value)
{
    constexpr int64_t unit = 10000;
    // Negative values are below the limit too, so they are written out in full.
    if (value < 100 * unit)
    {
        return numberToThousands(value);
    }
    const std::string form = Text(TextKey::TenThousands);
    // The division drops the remainder: 1,234,567 fills the form with 123. If there is no text for
    // the form, the full number is shown instead.
    return form.empty() ? numberToThousands(value) : FormatText(form, value / unit);
}

std::string SetColor(std::string_view text, std::string_view color)
{
    return std::string(color).append(text).append("[-]");
}

std::string GetQuality(int32_t quality)
{
    constexpr std::array names = {TextKey::QualityWhite, TextKey::QualityGreen, TextKey::QualityBlue,
                                  TextKey::QualityPurple, TextKey::QualityOrange};
    return quality >= 0 && quality < static_cast<int32_t>(names.size()) ? Text(names[quality]) : std::string();
}

bool IsNumeric(std::string_view text)
{
    return !text.empty() && std::ranges::all_of(text, IsDigit);
}

bool isTel(std::string_view text)
{
    static const std::regex pattern(R"(\d{3}-\d{8}|\d{4}-\d{7})");
    return std::regex_search(text.begin(), text.end(), pattern);
}

int32_t GetNumberInt(std::string_view text)
{
    std::string digits;
    // Points are kept so that "1.5" isn't joined into 15. A minus sign is dropped with the other
    // characters.
    std::ranges::copy_if(text, std::back_inserter(digits), [](char c) { return IsDigit(c) || c == '.'; });
    return ParseInt(digits);
}

} // namespace StringUtils

namespace StringExtension
{

std::vector<std::optional<FP::Tuple<std::string, std::string>>> SplitToTupleArr(std::string_view text,
                                                                                char listSeparator, char pairSeparator)
{
    std::vector<std::optional<FP::Tuple<std::string, std::string>>> pairs;
    for (const std::string& piece : StringUtils::Split(text, listSeparator))
    {
        std::vector<std::string> parts = StringUtils::Split(piece, pairSeparator);
        // The slot is added before the piece is checked, so a malformed piece still takes its
        // place and later pairs keep their index. Parts after the second are ignored.
        pairs.emplace_back();
        if (parts.size() >= 2)
        {
            pairs.back() = {std::move(parts[0]), std::move(parts[1])};
        }
    }
    return pairs;
}

FP::Tuple<int32_t, int32_t> SplitToIntTuple(std::string_view text, char separator)
{
    const std::vector<std::string> parts = StringUtils::Split(text, separator);
    return parts.size() < 2 ? FP::Tuple<int32_t, int32_t>() : FP::Tuple{ParseInt(parts[0]), ParseInt(parts[1])};
}

bool ParseBoolValue(std::string_view text)
{
    text = StringUtils::Trim(text);
    // The length is compared first because a view need not end in a null character, and so that
    // "trueish" doesn't match on its first four letters.
    return text.size() == 4 && strncasecmp(text.data(), "true", 4) == 0;
}

} // namespace StringExtension
