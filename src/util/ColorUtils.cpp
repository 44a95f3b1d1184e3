/*
 * Reads a colour from hexadecimal text, two digits for each channel.
 */
#include "util/ColorUtils.h"

#include <charconv>

engine::Color ColorUtils::RGBStrColor(std::string_view rgbStr)
{
    std::string_view digits;
    const auto next = [&]
    {
        // A single digit left over isn't taken once there is a pair: "ff8" repeats "ff" and gives
        // white.
        if (rgbStr.size() > 1 || digits.empty())
        {
            digits = rgbStr.substr(0, 2);
            rgbStr.remove_prefix(digits.size());
        }
        int32_t value = 0;
        const char* end = digits.data() + digits.size();
        // A pair that isn't hexadecimal throughout counts as 0.
        return std::from_chars(digits.data(), end, value, 16).ptr == end && value > 0 ? value : 0;
    };
    // Read into locals because function arguments have no fixed order of evaluation, and each call
    // takes digits off the text.
    const int32_t red = next();
    const int32_t green = next();
    return RGBToColor(red, green, next());
}
