/*
 * Turns short texts into Base64 and back under a pass phrase. Encrypting makes salt and start
 * vector from fixed seeds, derives the key from pass phrase and salt, and puts both in front of
 * the cipher data. Decrypting cuts them off again and derives the same key, so both ways must
 * agree on the constants below.
 */
#include "startup/TextCipher.h"

#include "engine/assets/Digest.h"
#include "util/Base64.h"

#include <optional>
#include <random>
#include <stdexcept>

using engine::Digest::DeriveKey;

namespace
{

constexpr size_t KeySize = 256 / 8; // as long as salt and start vector
constexpr int32_t DerivationIterations = 1000;

/// Midnight of the first days of 2016 and 2017, in units of 100 ns since the year 1, and how far each is shifted.
constexpr int64_t SaltTicks = 635'872'032'000'000'000;
constexpr int64_t StartTicks = 636'188'256'000'000'000;
constexpr int32_t SaltOffset = 17;
constexpr int32_t StartOffset = 23;

} // namespace

std::string TextCipher::Decrypt(std::string_view cipherText, std::string_view passPhrase)
{
    const std::string bytes = Base64::Decode(cipherText);
    // The check also keeps the substr at 2 * KeySize within the text: 2 * 32 = 64 bytes must be
    // there, and exactly 64 leave an empty cipher part.
    if (bytes.size() < 2 * KeySize)
    {
        throw std::invalid_argument("this is no enciphered text");
    }
    const std::string_view all = bytes;
    const std::string_view salt = all.substr(0, KeySize);
    const std::string_view start = all.substr(KeySize, KeySize);
    const std::string key = DeriveKey(passPhrase, salt, DerivationIterations, KeySize);
    std::optional<std::string> plain = engine::Digest::Decrypt256(all.substr(2 * KeySize), key, start);
    if (!plain)
    {
        throw std::invalid_argument("the text was enciphered with another pass phrase, or is damaged");
    }
    return std::move(*plain);
}

std::string TextCipher::Encrypt(std::string_view plainText, std::string_view passPhrase)
{
    const std::string salt = Generate256BitsEntropy(KeySize, SaltOffset, SaltTicks);
    const std::string start = Generate256BitsEntropy(KeySize, StartOffset, StartTicks);
    const std::string key = DeriveKey(passPhrase, salt, DerivationIterations, KeySize);
    return Base64::Encode(salt + start + engine::Digest::Encrypt256(plainText, key, start));
}

std::string TextCipher::Generate256BitsEntropy(int32_t codeCount, int32_t offset, int64_t ticks)
{
    // The mask keeps the shift below the 64 bits of ticks; 17 and 23 pass unchanged. Only the low
    // 32 bits of the result go into the seed.
    std::minstd_rand generator(static_cast<uint32_t>(ticks | ticks >> (offset & 63)));
    std::string code;
    for (int32_t i = 0; i < codeCount; ++i)
    {
        const auto number = generator();
        // 27 is odd and gives 'A' + 1 = 'B'; 28 is even and gives '8'.
        code += static_cast<char>(number % 2 ? 'A' + number % 26 : '0' + number % 10);
    }
    return code;
}
