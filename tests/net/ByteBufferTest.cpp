/*
 * Pins down the byte layout of ByteBuffer by writing one value of each kind, comparing the bytes
 * and reading them back in the same order. Broken lengths must end in an exception.
 */
#include "net/ByteBuffer.h"

#include "support/Hex.h"

#include <gtest/gtest.h>
#include <stdexcept>

TEST(ByteBuffer, ReadsWhatItWrites)
{
    ByteBuffer out;
    out.WriteByte(0xfe);
    out.WriteShort(0x0102);
    out.WriteInt(-2);
    out.WriteLong(3);
    out.WriteFloat(1.0f);
    out.WriteDouble(-2.0);
    out.WriteString("é");
    out.WriteBytes("ab");
    out.WriteBytesByLength("cde", 2);
    out.WriteBytesByLength("f", 9);
    out.WriteBytesWithoutLength("xyz", 1);
    // Integers have their lowest byte first (0x0102 gives 02 01), while float and double have
    // their highest first (1.0f gives 3f 80 00 00). A string has a length of two bytes, counted in
    // UTF-8 bytes, and byte blocks have one of four. Asking for 9 bytes of "f" writes the one that
    // exists.
    EXPECT_EQ(Hex(out.ToBytes()), "fe 02 01 fe ff ff ff 03 00 00 00 00 00 00 00 3f 80 00 00 c0 00 00 00 00 00 00 00 "
                                  "02 00 c3 a9 02 00 00 00 61 62 02 00 00 00 63 64 01 00 00 00 66 78");

    ByteBuffer in(out.ToBytes());
    EXPECT_EQ(in.ReadByte(), 0xfe);
    EXPECT_EQ(in.ReadShort(), 0x0102);
    EXPECT_EQ(in.ReadInt(), -2);
    EXPECT_EQ(in.ReadLong(), 3);
    EXPECT_EQ(in.ReadFloat(), 1.0f);
    EXPECT_EQ(in.ReadDouble(), -2.0);
    EXPECT_EQ(in.ReadString(), "é");
    EXPECT_EQ(in.ReadBytes(), "ab");
    EXPECT_EQ(in.ReadBytes(), "cd");
    EXPECT_EQ(in.ReadBuffer(), "f");
    EXPECT_EQ(in.ReadByte(), 'x');
    EXPECT_THROW(in.ReadByte(), std::out_of_range);
}

TEST(ByteBuffer, NeverReadsPastItsEnd)
{
    // The lengths are, in turn, all bits set, 2 with a single byte behind it, and cut off after
    // two of its four bytes.
    for (const char* bytes : {"ff ff ff ff 61", "02 00 00 00 61", "01 00"})
    {
        ByteBuffer in(Bytes(bytes));
        EXPECT_THROW(in.ReadBytes(), std::out_of_range) << bytes;
    }
    // 65'536 is one more than a length of two bytes can hold.
    EXPECT_THROW(ByteBuffer().WriteString(std::string(65'536, 'a')), std::length_error);
}
