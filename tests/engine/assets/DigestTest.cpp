/*
 * Checks digests, key derivation and the cipher against fixed values, then checks that encrypted
 * texts come back and that unusable input gives no value.
 */
#include "engine/assets/Digest.h"

#include "support/Hex.h"
#include "support/TestFolder.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Digest, KnownValues)
{
    EXPECT_EQ(Digest::Md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Digest::Md5("abc"), "900150983cd24fb0d6963f7d28e17f72");

    const TestFolder folder;
    const std::string large(200'000, 'a');
    // Hashing a file must agree with hashing the same 200,000 bytes in memory.
    EXPECT_EQ(Digest::Md5OfFile(folder.Write("large", large)), Digest::Md5(large));
    EXPECT_EQ(Digest::Md5OfFile(folder.Path() / "missing"), std::nullopt);
    EXPECT_EQ(Digest::Md5OfFile(folder.Path()), std::nullopt) << "a folder";

    // The last argument is the length of the key in bytes, here 20.
    EXPECT_EQ(Digest::DeriveKey("password", "salt", 2, 20),
              Bytes("ea 6c 01 4d c7 2d 6f 8c cd 1e d9 2a ce 1d 41 f0 d8 de 89 57"));
}

TEST(Digest, CipherOfLargeBlocks)
{
    const std::string key =
        Bytes("2b 7e 15 16 28 ae d2 a6 ab f7 15 88 09 cf 4f 3c 76 2e 71 60 f3 8b 4d a5 6a 78 4d 90 45 19 0c fe");
    const std::string plain =
        Bytes("32 43 f6 a8 88 5a 30 8d 31 31 98 a2 e0 37 07 34 4a 40 93 82 22 99 f3 1d 00 82 ef a9 8e c4 e6 c8");
    const std::string start(32, '\0');
    const std::string packed = Digest::Encrypt256(plain, key, start);
    EXPECT_EQ(Hex(packed.substr(0, 32)),
              "a4 94 06 11 5d fb 30 a4 04 18 aa fa 48 69 b7 c6 a8 86 ff 31 60 2a 7d d1 9c 88 9d c6 4f 7e 4e 7a");
    // The cipher works in blocks of 32 bytes. The plain text fills one exactly, and the added
    // block of fill makes 64.
    EXPECT_EQ(packed.size(), 64u) << "whole blocks get one more, full of fill";

    for (const std::string& text : {std::string(), std::string("Lua/main.lua|0"), plain})
    {
        EXPECT_EQ(Digest::Decrypt256(Digest::Encrypt256(text, key, plain), key, plain), text);
    }
    // With a wrong key the fill at the end does not come out right, which is how the failure is
    // noticed.
    EXPECT_EQ(Digest::Decrypt256(packed, std::string(32, 'k'), start), std::nullopt);
    // 63 bytes are not a whole number of blocks.
    EXPECT_EQ(Digest::Decrypt256(packed.substr(1), key, start), std::nullopt);
    EXPECT_EQ(Digest::Decrypt256("", key, start), std::nullopt);
}
