/*
 * Checks the two layers between a message and the byte stream: the codec, which packs, marks and
 * scrambles one message, and the reader, which cuts a stream into payloads by their lengths. The
 * codec tests first fix the layout of a written frame, then build payloads by hand to reach the
 * cases that the codec itself never writes. The reader tests vary where the stream is split and
 * which lengths are accepted.
 */
#include "net/PayloadCodec.h"

#include "net/FrameReader.h"
#include "support/Hex.h"

#include <gtest/gtest.h>
#include <random>

namespace
{
// The fixed seed gives the same bytes on every run. Random bytes hardly shrink when packed, which
// the size limits below rely on.
std::string Noise(size_t size)
{
    std::mt19937 random(1);
    std::string bytes(size, '\0');
    for (char& c : bytes)
    {
        c = static_cast<char>(random());
    }
    return bytes;
}

/// What stands behind the length of a frame.
std::string PayloadOf(const std::string& frame)
{
    return frame.substr(4);
}

/// A marked payload whose rest is given as it reads unscrambled.
std::string Marked(uint8_t flags, std::string rest)
{
    for (char& c : rest)
    {
        // XOR undoes itself: 'x' is 0x78 and travels as 0x22, which the codec turns back into
        // 0x78.
        c = static_cast<char>(c ^ 0x5a);
    }
    return Bytes("f0 f0 f1") + static_cast<char>(flags) + rest;
}
} // namespace

TEST(PayloadCodec, WritesFramesThatItReads)
{
    PayloadCodec codec(0x5a);
    // The large message first: the small ones must not carry anything of it.
    for (const std::string& message :
         {std::string(100'000, 'a') + Noise(1000), std::string("hello"), std::string(1, '\0'), Noise(10'000)})
    {
        const std::string frame = codec.EncodeFrame(message);
        const std::string payload = PayloadOf(frame);
        // The length stands in front with its lowest byte first, so a payload of 300 bytes starts
        // with 2c 01 00 00. The top byte is 0 because these payloads are far below 16 MB.
        EXPECT_EQ(frame.substr(0, 4),
                  std::string({static_cast<char>(payload.size()), static_cast<char>(payload.size() >> 8),
                               static_cast<char>(payload.size() >> 16), '\0'}));
        EXPECT_EQ(Hex(payload.substr(0, 3)), "f0 f0 f1");
        // Bit 0 of the flags says that the rest is packed.
        EXPECT_EQ(payload[3] & 1, 1);
        // The unpacked size follows the flags, scrambled like the rest: for "hello" the 5 is
        // written as 5f.
        EXPECT_EQ(static_cast<uint8_t>(payload[4]) ^ 0x5a, message.size() & 0xff);
        EXPECT_EQ(payload.back(), 0x5a) << "one byte more, 0 before it was scrambled";
        EXPECT_EQ(codec.Decode(payload), message);
        EXPECT_NE(PayloadCodec(0x5b).Decode(payload), message);
    }
}

TEST(PayloadCodec, ReadsWhatIsNotPacked)
{
    PayloadCodec codec(0x5a);
    // 0xfe sets every flag except bit 0, so the rest is only unscrambled.
    EXPECT_EQ(codec.Decode(Marked(0xfe, "x")), "x");
    EXPECT_EQ(codec.Decode(Marked(0, "")), std::nullopt);
    // Without the full three-byte mark the payload comes back as it is, whether it is too short or
    // differs in the last byte of the mark.
    for (const char* unmarked : {"", "f0 f0", "f0 f0 f2 01 02 03 04 05 06"})
    {
        EXPECT_EQ(codec.Decode(Bytes(unmarked)), Bytes(unmarked));
    }
}

TEST(PayloadCodec, RefusesWhatDoesNotUnpack)
{
    PayloadCodec codec(0x5a);
    const auto packed = [&](const std::string& message)
    {
        // Drops the length, the mark and the flags and takes off the scrambling, so that the cases
        // can change single bytes before Marked scrambles them again.
        std::string rest = PayloadOf(codec.EncodeFrame(message)).substr(4);
        for (char& c : rest)
        {
            c = static_cast<char>(c ^ 0x5a);
        }
        return rest;
    };
    const std::string good = packed("hello");
    ASSERT_EQ(codec.Decode(Marked(1, good)), "hello");
    EXPECT_EQ(codec.Decode(Marked(1, Bytes("63 00 00 00") + good.substr(4))), "hello") << "the length is not compared";

    std::string damaged = good;
    damaged[good.size() - 6] ^= 1; // in the checksum
    // Each entry breaks one thing in a payload that is otherwise good. The last two meet the limit
    // from both sides: one letter repeated packs small but unpacks to one byte too many, while
    // noise of the permitted size grows beyond the limit by being packed.
    const std::pair<const char*, std::string> bad[] = {
        {"no length", Marked(1, "abc")},
        {"length 0", Marked(1, Bytes("00 00 00 00") + good.substr(4))},
        {"length below 0", Marked(1, Bytes("ff ff ff ff") + good.substr(4))},
        {"cut off", Marked(1, good.substr(0, good.size() - 4))},
        {"damaged", Marked(1, damaged)},
        {"empty", Marked(1, Bytes("05 00 00 00") + packed("").substr(4))},
        {"too large when unpacked", Marked(1, packed(std::string(PayloadCodec::LargestMessage + 1, 'a')))},
        {"too large when packed", Marked(1, packed(Noise(PayloadCodec::LargestMessage)))},
    };
    for (const auto& [name, payload] : bad)
    {
        EXPECT_EQ(codec.Decode(payload), std::nullopt) << name;
    }
    const std::string largest(PayloadCodec::LargestMessage, 'a');
    // Compared outside EXPECT_EQ, which would print both long strings on a failure.
    EXPECT_TRUE(codec.Decode(Marked(1, packed(largest))) == largest);
}

TEST(FrameReader, CutsTheStreamIntoFrames)
{
    // Three frames in 15 bytes, with payloads of two, zero and one byte.
    const std::string stream = Bytes("02 00 00 00 61 62  00 00 00 00  01 00 00 00 63");
    for (const size_t step : {1, 3, 4, 5, 15})
    {
        FrameReader reader;
        std::string seen;
        for (size_t i = 0; i < stream.size(); i += step)
        {
            EXPECT_TRUE(reader.Append(std::string_view(stream).substr(i, step),
                                      [&](const std::string& payload) { seen += "[" + payload + "]"; }));
            // Reached in steps of 1 and 5. Ten bytes hold the first frame and the bare length of
            // the empty one, so four bytes remain.
            if (i + step == 10)
            {
                EXPECT_EQ(seen, "[ab]") << "an empty frame waits for the next byte";
                EXPECT_EQ(reader.RemainingBytes(), 4u);
            }
        }
        EXPECT_EQ(seen, "[ab][][c]") << "in steps of " << step;
        EXPECT_EQ(reader.RemainingBytes(), 0u);
    }
}

TEST(FrameReader, StopsAtALengthThatCannotBe)
{
    // Lowest byte first, the first length is 0x400009, the largest that is accepted, and the
    // second is one more. The other two are negative as signed numbers.
    const std::pair<const char*, bool> lengths[] = {
        {"09 00 40 00", true}, {"0a 00 40 00", false}, {"ff ff ff ff", false}, {"00 00 00 80", false}};
    for (const auto& [length, understood] : lengths)
    {
        FrameReader reader;
        int frames = 0;
        EXPECT_EQ(reader.Append(Bytes("01 00 00 00 61") + Bytes(length) + "x", [&](const std::string&) { ++frames; }),
                  understood)
            << length;
        // The good frame in front is delivered even when the length behind it is refused.
        EXPECT_EQ(frames, 1);
    }
}
