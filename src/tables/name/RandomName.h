#pragma once

#include <cstdint>
#include <string>

/// A family name and a given name from the packaged lists, for the rename window: sex 1 means a man. Empty, with a line
/// in the log, when a list is missing.
std::string RandomName(int32_t sex);
