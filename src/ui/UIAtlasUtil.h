#pragma once

#include <string_view>

namespace engine
{
class Atlas;
}

/// The two atlases that code sets sprites from.
namespace UIAtlasUtil
{
inline constexpr std::string_view Core = "Assets/Atlas/Common/Core.prefab";
inline constexpr std::string_view Lead = "Assets/Atlas/Lead.prefab";

/// None for any other path.
engine::Atlas* Create(std::string_view path);
} // namespace UIAtlasUtil
