#pragma once

#include "util/Tuple.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Texts of tables and labels. Numbers are read by Numbers.h and places filled by Format.h.
namespace StringUtils
{

/// The pieces between the separators, empty ones included; of an empty text one empty piece.
std::vector<std::string> Split(std::string_view text, char separator);
/// Without the white space around it.
std::string_view Trim(std::string_view text);

/// How many characters a player sees typed, not bytes.
int32_t CharacterCount(std::string_view text);
/// The characters from a place on, at most so many.
std::string Characters(std::string_view text, int32_t first, int32_t count = INT32_MAX);

/// "12,345"
std::string numberToThousands(int64_t value);
/// Reads what numberToThousands wrote; 0 for an empty text, nothing for any other.
std::optional<int64_t> thousandthToNumber(std::string_view text);
/// "12,345" up to 999,999, then in units of ten thousand.
std::string numberToTenThousands(int64_t value);

constexpr std::string_view Color_Green = "[00ff00]";
constexpr std::string_view Color_Black = "[000000]";
constexpr std::string_view Color_Gray = "[393800]";
/// Marks a label's text with one of these tags.
std::string SetColor(std::string_view text, std::string_view color);

/// The name of a quality from 0 to 4; empty for others.
std::string GetQuality(int32_t quality);

/// Only ASCII digits, and at least one.
bool IsNumeric(std::string_view text);
/// Whether a telephone number of the form 010-12345678 or 0755-1234567 stands anywhere in the text.
bool isTel(std::string_view text);
/// The number that the digits of a text form, whatever stands between them; 0 without digits or with a point.
int32_t GetNumberInt(std::string_view text);

} // namespace StringUtils

/// Compact table cells.
namespace StringExtension
{

/// "1_100;2_200" as pairs of texts; a piece without a second separator gives an empty slot.
std::vector<std::optional<FP::Tuple<std::string, std::string>>> SplitToTupleArr(std::string_view text,
                                                                                char listSeparator, char pairSeparator);
/// "5_7" as (5, 7); (0, 0) without a separator.
FP::Tuple<int32_t, int32_t> SplitToIntTuple(std::string_view text, char separator);
/// "True" in any letter case; false for everything else.
bool ParseBoolValue(std::string_view text);

} // namespace StringExtension
