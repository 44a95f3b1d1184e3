#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine
{

/// Binary differences in the bsdiff 4.0 format.
namespace Difference
{
/// The new bytes; none when the difference is damaged or was made for other bytes.
std::optional<std::string> Apply(std::string_view old, std::string_view difference);
} // namespace Difference

} // namespace engine
