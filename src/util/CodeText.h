#pragma once

#include "util/TextKey.h"

#include <functional>
#include <string>
#include <string_view>

/// What the table says for this key; empty, with a line in the log, when it has no such row.
std::string Text(TextKey key);

/// Where the texts come from.
namespace CodeText
{

/// Set by the tables at start.
void SetSource(std::function<std::string(std::string_view key)> source);

} // namespace CodeText
