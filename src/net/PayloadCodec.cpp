/*
 * Compresses a message, scrambles it and puts the length and the mark in front; Decode takes the
 * payload without that length and goes the other way. Both directions use the zlib streams and
 * buffers of one Compressor, which are reset and reused from call to call, so two calls must not
 * overlap.
 */
#include "net/PayloadCodec.h"

#include "net/LittleEndian.h"

#include <algorithm>
#include <random>
#include <stdexcept>
#include <vector>
#include <zlib.h>

namespace
{
// A payload: the mark, one byte of flags, and from there on scrambled. If the first flag is set, that is the message's
// length (four bytes), the message as one gzip member, and one byte more, which nobody reads.
constexpr std::string_view Mark = "\xF0\xF0\xF1";
constexpr size_t FlagPlace = 3;
constexpr size_t PlainStart = 4;
constexpr size_t PackedStart = 8;
constexpr uint8_t PackedFlag = 1;
constexpr size_t FrameLengthSize = 4;

// The largest window of zlib is 15; the added 16 selects the gzip format instead of zlib's own.
constexpr int GzipWindow = 15 + 16;

void Scramble(const char* from, char* to, size_t size, uint8_t constant)
{
    // The product repeats the constant in all eight bytes: 0x5A becomes 0x5A5A5A5A5A5A5A5A. With
    // 19 bytes the loop runs twice and leaves 3 to the transform. XOR undoes itself, so encoding
    // and decoding share this function.
    const uint64_t eight = 0x0101010101010101u * constant;
    for (; size >= sizeof(eight); size -= sizeof(eight), from += sizeof(eight), to += sizeof(eight))
    {
        LittleEndian::Write(LittleEndian::Read<uint64_t>({from, sizeof(eight)}) ^ eight, to);
    }
    std::transform(from, from + size, to, [constant](char c) { return static_cast<char>(c ^ constant); });
}
} // namespace

/// Made once, since setting up zlib costs more than a small message.
struct PayloadCodec::Compressor
{
    Compressor()
    {
        if (deflateInit2(&deflater, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK ||
            inflateInit2(&inflater, GzipWindow) != Z_OK)
        {
            throw std::runtime_error("zlib can't start");
        }
    }
    ~Compressor()
    {
        deflateEnd(&deflater);
        inflateEnd(&inflater);
    }

    z_stream deflater{};
    z_stream inflater{};
    std::vector<char> packed;
    // A plain new leaves these four megabytes unset, where make_unique would clear them first.
    std::unique_ptr<char[]> message{new char[LargestMessage]};
    std::minstd_rand flags{std::random_device()()};
};

PayloadCodec::PayloadCodec(uint8_t scrambleConstant)
    : m_constant(scrambleConstant), m_compressor(std::make_unique<Compressor>())
{
}

PayloadCodec::~PayloadCodec() = default;

std::string PayloadCodec::EncodeFrame(std::string_view message)
{
    z_stream& stream = m_compressor->deflater;
    deflateReset(&stream);
    std::vector<char>& payload = m_compressor->packed;
    // With room for deflateBound a single call with Z_FINISH can complete the stream. The buffer
    // only grows, so the payload's real size comes from total_out, not from the buffer.
    const size_t needed = PackedStart + deflateBound(&stream, message.size()) + 1;
    if (payload.size() < needed)
    {
        payload.resize(needed);
    }

    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(message.data()));
    stream.avail_in = static_cast<uInt>(message.size());
    stream.next_out = reinterpret_cast<Bytef*>(payload.data() + PackedStart);
    stream.avail_out = static_cast<uInt>(payload.size() - PackedStart);
    deflate(&stream, Z_FINISH);
    const size_t size = PackedStart + stream.total_out + 1;
    LittleEndian::Write(static_cast<int32_t>(message.size()), payload.data() + PlainStart);
    payload[size - 1] = 0;

    std::string frame(FrameLengthSize + size, '\0');
    // The length doesn't count its own four bytes: a payload of 40 makes a frame of 44 with 40 in
    // front.
    LittleEndian::Write(static_cast<int32_t>(size), frame.data());
    char* const start = frame.data() + FrameLengthSize;
    std::copy(Mark.begin(), Mark.end(), start);
    // Decode looks at the lowest bit only; the others are random. A drawn 0x36 goes out as 0x37.
    start[FlagPlace] = static_cast<char>(m_compressor->flags() | PackedFlag);
    // Mark and flags stay unscrambled, because Decode needs them before it can tell how to read
    // the rest.
    Scramble(payload.data() + PlainStart, start + PlainStart, size - PlainStart, m_constant);
    return frame;
}

std::optional<std::string> PayloadCodec::Decode(std::string_view payload)
{
    if (!payload.starts_with(Mark))
    {
        return std::string(payload);
    }
    // The mark alone is three bytes, so this also guards the access to the flags below.
    if (payload.size() <= PlainStart)
    {
        return std::nullopt;
    }
    const bool isPacked = payload[FlagPlace] & PackedFlag;
    payload.remove_prefix(PlainStart);
    std::string bytes(payload.size(), '\0');
    Scramble(payload.data(), bytes.data(), bytes.size(), m_constant);
    if (!isPacked)
    {
        return bytes;
    }
    const std::string_view message = Unpack(bytes);
    return message.empty() ? std::nullopt : std::optional(std::string(message));
}

/// The message in the codec's own buffer, empty when there is none.
std::string_view PayloadCodec::Unpack(std::string_view packed)
{
    constexpr size_t LengthSize = PackedStart - PlainStart;
    // The size is tested first because the read needs four bytes. The stored length only has to be
    // positive; how long the message really is comes from inflate.
    if (packed.size() <= LengthSize || LittleEndian::Read<int32_t>(packed) <= 0)
    {
        return {};
    }
    packed.remove_prefix(LengthSize);

    z_stream& stream = m_compressor->inflater;
    inflateReset(&stream);
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = static_cast<uInt>(std::min(packed.size(), LargestMessage));
    stream.next_out = reinterpret_cast<Bytef*>(m_compressor->message.get());
    stream.avail_out = LargestMessage;
    // Anything but Z_STREAM_END means a damaged or incomplete member, or a message larger than the
    // buffer. The view holds until the next call overwrites the buffer.
    return inflate(&stream, Z_FINISH) == Z_STREAM_END ? std::string_view(m_compressor->message.get(), stream.total_out)
                                                      : std::string_view();
}
