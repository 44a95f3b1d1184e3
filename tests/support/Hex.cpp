/*
 * Writes bytes as spaced hex pairs and reads them back.
 */
#include "support/Hex.h"

#include <fmt/format.h>
#include <sstream>

std::string Hex(std::string_view bytes)
{
    std::string text;
    for (const unsigned char byte : bytes)
        text += fmt::format("{}{:02x}", text.empty() ? "" : " ", byte);
    return text;
}

std::string Bytes(std::string_view hex)
{
    std::istringstream input{std::string(hex)};
    std::string bytes;
    // Stops at the first word that isn't hex; of 1ff only the low byte ff stays.
    for (unsigned value = 0; input >> std::hex >> value;)
        bytes += static_cast<char>(value);
    return bytes;
}
