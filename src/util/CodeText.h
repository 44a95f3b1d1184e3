#pragma once

#include <functional>
#include <string>
#include <string_view>

/// Texts of the code-text table for the layers below the tables.
namespace CodeText
{

/// The text of a numeric key such as "171"; empty when there is none.
std::string Get(std::string_view key);

/// Set by the tables at start.
void SetSource(std::function<std::string(std::string_view key)> source);

} // namespace CodeText
