#pragma once

#include <string>
#include <string_view>

/// Bytes as "08 01 ff", and back; letters of either case.
std::string Hex(std::string_view bytes);
std::string Bytes(std::string_view hex);
