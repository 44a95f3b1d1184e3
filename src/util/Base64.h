#pragma once

#include <string>
#include <string_view>

/// Standard Base64 with "=" at the end and without line breaks.
namespace Base64
{

std::string Encode(std::string_view bytes);
/// The empty text for what is no Base64.
std::string Decode(std::string_view text);

} // namespace Base64
