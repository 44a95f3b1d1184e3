#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine
{

/// Digests and ciphers over bytes, for any thread. Base64 is in util/Base64.h.
namespace Digest
{
/// 32 lower-case hexadecimal digits.
std::string Md5(std::string_view bytes);
/// None when the file can't be read.
std::optional<std::string> Md5OfFile(const std::filesystem::path& file);

/// Key bytes from a pass phrase: PBKDF2 with HMAC-SHA1.
std::string DeriveKey(std::string_view passPhrase, std::string_view salt, int32_t iterations, size_t length);

/// Rijndael with blocks of 32 bytes (not AES, whose blocks have 16), chained, the last block filled up by its own
/// count. The key has 32 bytes, the start vector too.
std::string Encrypt256(std::string_view plain, std::string_view key, std::string_view start);
/// None when the bytes are no whole blocks or their fill is broken, as a wrong key leaves it.
std::optional<std::string> Decrypt256(std::string_view bytes, std::string_view key, std::string_view start);

/// Bytes that nobody can guess.
std::string RandomBytes(size_t count);
/// Encrypts for whoever has the key, of 32 bytes, so that every change is noticed (AES-256-GCM).
std::string Seal(std::string_view plain, std::string_view key);
/// None when the bytes were not sealed with this key, or are no longer what they were.
std::optional<std::string> Unseal(std::string_view bytes, std::string_view key);
} // namespace Digest

} // namespace engine
