#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// Keeps the list of script files from being read in passing: short texts under a pass phrase. Any thread.
namespace TextCipher
{
/// Throws for what is no enciphered text, and for a wrong pass phrase but for the rare one that fits by chance.
std::string Decrypt(std::string_view cipherText, std::string_view passPhrase);
/// Base64 of salt, start vector and cipher data. The same text and pass phrase always give the same result, so that a
/// list whose files stayed as they were stays as it was.
std::string Encrypt(std::string_view plainText, std::string_view passPhrase);

/// Capital letters and digits that follow from the seed alone.
std::string Generate256BitsEntropy(int32_t codeCount, int32_t offset, int64_t ticks);
} // namespace TextCipher
