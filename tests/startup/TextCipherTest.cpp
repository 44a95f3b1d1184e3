#include "startup/TextCipher.h"

#include "util/Base64.h"

#include <gtest/gtest.h>

namespace
{
constexpr std::string_view Password = "test-key1";
}

TEST(TextCipher, GivesBackWhatItWasGiven)
{
    for (const std::string text : {"", "Lua/Lua_Common.assetbundle|0123456789abcdef0123456789abcdef", "脚本",
                                   "exactly one block of 32 bytes..."})
    {
        const std::string enciphered = TextCipher::Encrypt(text, Password);
        EXPECT_EQ(enciphered, TextCipher::Encrypt(text, Password));
        EXPECT_EQ(TextCipher::Decrypt(enciphered, Password), text);

        const std::string bytes = Base64::Decode(enciphered);
        EXPECT_EQ(bytes.size(), 64 + text.size() / 32 * 32 + 32);
        EXPECT_EQ(bytes.substr(0, 64).find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789"), std::string::npos);
        EXPECT_NE(bytes.substr(0, 32), bytes.substr(32, 32));
    }
}

TEST(TextCipher, ReadsTextsOfOtherMakers)
{
    // PBKDF2 with HMAC-SHA1 and Rijndael with blocks of 256 bits, from another implementation
    EXPECT_EQ(TextCipher::Decrypt("AAECAwQFBgcICQoLDA0ODxAREhMUFRYXGBkaGxwdHh9kZWZnaGlqa2xtbm9wcXJzdHV2d3h5ent8fX5/"
                                  "gIGCg1xvx3u0N5LCTibGZVLIUv9dGvCs/nfFLUQKwLJd2XwO",
                                  Password),
              "Lua/UI.assetbundle|00");
}

TEST(TextCipher, RefusesWhatItCannotRead)
{
    const std::string enciphered = TextCipher::Encrypt("Main", Password);
    EXPECT_ANY_THROW(TextCipher::Decrypt(enciphered, "test-key2"));
    EXPECT_ANY_THROW(TextCipher::Decrypt(enciphered.substr(0, 80), Password)) << "cut off";
    EXPECT_ANY_THROW(TextCipher::Decrypt("no Base64!", Password));
    EXPECT_ANY_THROW(TextCipher::Decrypt("", Password));
}
