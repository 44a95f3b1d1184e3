/*
 * Makes opaque engine colours from channel numbers or hexadecimal digits and holds the fixed
 * palettes. StandardColor keeps its colours twice, as a mark for use inside texts and as a value,
 * so a change to one form needs the same change in the other. MyColor has values only.
 */
#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <string_view>

namespace ColorUtils
{
/// From numbers 0 to 255.
constexpr engine::Color RGBToColor(int32_t red, int32_t green, int32_t blue)
{
    // Cast before the division, since whole numbers would give 0 for everything below 255: 51
    // becomes 0.2. Nothing is clamped, so numbers outside the range give shares outside 0 to 1.
    return {static_cast<float>(red) / 255, static_cast<float>(green) / 255, static_cast<float>(blue) / 255, 1};
}
/// From six hexadecimal digits. Where digits are missing, the last ones count again: "ff" is white.
engine::Color RGBStrColor(std::string_view rgbStr);
} // namespace ColorUtils

/// The colours of texts, as marks and as values.
namespace StandardColor
{
// The brackets belong to the mark. RGBStrColor expects the bare digits: it would read "[f" as the
// first pair and count it as 0.
inline constexpr std::string_view cWhite = "[ffffff]";
inline constexpr std::string_view cBlack = "[2f2f2f]";
inline constexpr std::string_view cOrange = "[ff7200]";
inline constexpr std::string_view cRed = "[e80100]";
inline constexpr std::string_view cGreen = "[25ae00]";
inline constexpr std::string_view cLightGreen = "[96ff00]";
inline constexpr std::string_view cBlue = "[0099cc]";
inline constexpr std::string_view cPurple = "[ff26e4]";
inline constexpr std::string_view cLightOrange = "[ffbb00]";

// The same colours in the same order as the marks above, in decimal: "[ff7200]" is 255, 114, 0, as
// hexadecimal 72 is 114.
inline constexpr engine::Color vWhite = ColorUtils::RGBToColor(255, 255, 255);
inline constexpr engine::Color vBlack = ColorUtils::RGBToColor(47, 47, 47);
inline constexpr engine::Color vOrange = ColorUtils::RGBToColor(255, 114, 0);
inline constexpr engine::Color vRed = ColorUtils::RGBToColor(232, 1, 0);
inline constexpr engine::Color vGreen = ColorUtils::RGBToColor(37, 174, 0);
inline constexpr engine::Color vLightGreen = ColorUtils::RGBToColor(150, 255, 0);
inline constexpr engine::Color vBlue = ColorUtils::RGBToColor(0, 153, 204);
inline constexpr engine::Color vPurple = ColorUtils::RGBToColor(255, 38, 228);
inline constexpr engine::Color vLightOrange = ColorUtils::RGBToColor(255, 187, 0);
} // namespace StandardColor

/// Softer colours for single places.
namespace MyColor
{
// Written directly as shares from 0 to 1, except for Green, whose 197 becomes about 0.77.
inline constexpr engine::Color Gray{0.5f, 0.5f, 0.5f, 1};
inline constexpr engine::Color Red{0.9f, 0, 0.07f, 1};
inline constexpr engine::Color Oringe{0.95f, 0.6f, 0, 1};
inline constexpr engine::Color Green = ColorUtils::RGBToColor(28, 197, 0);
inline constexpr engine::Color Gold{0.61f, 0.96f, 0.64f, 1};
inline constexpr engine::Color Oringe_Red{0.88f, 0.42f, 0.22f, 1};
} // namespace MyColor
