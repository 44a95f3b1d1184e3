#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

/// Turns messages into frames, and the payloads of frames back into messages: compressed, marked and scrambled with a
/// constant that both sides know. One codec serves one thread.
class PayloadCodec
{
public:
    static constexpr size_t LargestMessage = 4'194'304;

    explicit PayloadCodec(uint8_t scrambleConstant);
    ~PayloadCodec();

    /// The complete frame of a message, its length included.
    std::string EncodeFrame(std::string_view message);

    /// The message in a payload; nothing when it can't be read. A payload without the mark is a message as it stands.
    std::optional<std::string> Decode(std::string_view payload);

private:
    struct Compressor;

    std::string_view Unpack(std::string_view packed);

    const uint8_t m_constant;
    std::unique_ptr<Compressor> m_compressor;
};
