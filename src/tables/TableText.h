#pragma once

#include <functional>
#include <optional>
#include <string>

/// Where the packaged tables' texts come from. The asset layer sets it at start; any thread may ask.
namespace TableText
{
/// Gives the text of a path such as "Assets/Config/role/RoleCfg.csv", or nothing when there is none.
using Source = std::function<std::optional<std::string>(const std::string& path)>;

void SetSource(Source source);
std::optional<std::string> Read(const std::string& path);
} // namespace TableText
