#pragma once

#include "engine/base/Math.h"
#include "util/EnumNames.h"

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// Cells that hold more than one plain value.

/// The parts of a cell between separators, empty ones included; an empty cell has no parts.
std::vector<std::string_view> SplitCell(std::string_view cell, char separator);
/// A text that ends with the expression can't be split: its parts would not outlive it.
template <std::same_as<std::string> Temporary>
void SplitCell(Temporary&& cell, char separator) = delete;

namespace EnumParserHelper
{
/// The value that a text names in any letter case or by number; 0 and a line in the log for anything else.
int32_t TryParse(const EnumNames& names, std::string_view text);

template <NamedEnum E>
E TryParse(std::string_view text)
{
    return static_cast<E>(TryParse(EnumNamesOf<E>(), text));
}
} // namespace EnumParserHelper

namespace ParserExtesion
{
/// "1.5,2,3" as a vector; a part that is missing or no number keeps that of the default.
engine::Vec3 TryParseVector3(std::string_view text, const engine::Vec3& byDefault = engine::Vec3(0));

/// "1,100;2,5" as pairs. Items without a pair separator are passed over; a part that is no integer throws.
std::vector<std::pair<int32_t, int32_t>> ParsePairIntList(std::string_view text, char listSeparator,
                                                          char pairSeparator);

/// "3|7" as numbers. Throws at a part that is no integer, and so for an empty cell.
std::vector<int32_t> ParseIntList(std::string_view text, char separator);
} // namespace ParserExtesion
