#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

/// Cuts the byte stream of a connection into frames: four bytes with the length of the payload, then the payload. Both
/// sides of a connection use it.
class FrameReader
{
public:
    /// What the codec can make of the largest message.
    static constexpr int32_t LargestPayload = 4'194'313;

    /// Takes the next bytes of the stream and hands on the payload of each frame that they complete. False once a
    /// length is out of bounds: nothing after it can be understood.
    bool Append(std::string_view bytes, const std::function<void(std::string payload)>& onFrame);

    /// Bytes that wait for the rest of their frame.
    size_t RemainingBytes() const { return m_bytes.size(); }

private:
    std::string m_bytes;
};
