#pragma once

#include <bit>
#include <cstring>
#include <string>
#include <string_view>

/// Numbers as they stand in frames: the lowest byte first.
namespace LittleEndian
{
static_assert(std::endian::native == std::endian::little, "the bytes of a number are copied as they are");

/// The number at the start of the bytes, which are long enough.
template <class T>
T Read(std::string_view bytes)
{
    T value;
    std::memcpy(&value, bytes.data(), sizeof(T));
    return value;
}

template <class T>
void Write(T value, char* place)
{
    std::memcpy(place, &value, sizeof(T));
}

template <class T>
void Append(T value, std::string& bytes)
{
    bytes.append(reinterpret_cast<const char*>(&value), sizeof(T));
}
} // namespace LittleEndian
