#pragma once

#include <string>
#include <string_view>

/// The bundles that hold many assets; all others hold one and are named as it, in lower case.
namespace AssetDef
{
inline constexpr std::string_view CONFIG_BUNDLE_PATH = "assets/config.assetbundle";
inline constexpr std::string_view FONT_BUNDLE_PATH = "assets/fonts.assetbundle";
inline constexpr std::string_view OTHER_BUNDLE_PATH = "assets/other.assetbundle";
inline constexpr std::string_view EFFECT_MATERIAL_BUNDLE_PATH = "assets/reslib/effect/materials.assetbundle";

/// The bundle that an asset's folder is packed into.
std::string getResourceBundleName(std::string_view assetPath);
} // namespace AssetDef
