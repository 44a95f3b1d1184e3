/*
 * Builds a WAV file in memory, a 44-byte header followed by one byte for each sample.
 */
#pragma once

#include <cstdint>
#include <string>

/// A WAV file of so many silent seconds, 8000 samples a second.
inline std::string SilentWave(uint32_t seconds)
{
    const auto number = [](uint32_t value, int size)
    {
        std::string bytes;
        for (int i = 0; i < size; ++i)
        {
            // Lowest byte first, as WAV wants it: 8000 in four bytes becomes 40 1F 00 00.
            bytes += static_cast<char>(value >> 8 * i);
        }
        return bytes;
    };
    const uint32_t size = 8000 * seconds;
    // 36 is the header without its first 8 bytes. Unsigned 8-bit samples rest at 0x80, not at
    // zero.
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(8000, 4) +
           number(8000, 4) + number(1, 2) + number(8, 2) + "data" + number(size, 4) + std::string(size, '\x80');
}
