/*
 * Computes MD5 sums, derives keys and encrypts byte strings, with OpenSSL for all but the
 * 32-byte-block cipher, which comes from mcrypt. Small owners in the unnamed namespace hold the
 * library contexts and free them on every way out. The functions share no state: each call makes
 * its own context and uses it for one run. Bad input data gives nullopt, while a key of the wrong
 * length throws.
 */
#include "engine/assets/Digest.h"

#include <array>
#include <fstream>
#include <mcrypt.h>
#include <memory>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <stdexcept>

namespace engine
{

namespace
{

/// MD5 of bytes that come in pieces.
class Md5Sum
{
public:
    Md5Sum() : m_context(EVP_MD_CTX_new(), EVP_MD_CTX_free) { EVP_DigestInit_ex(m_context.get(), EVP_md5(), nullptr); }
    void Add(std::string_view bytes) { EVP_DigestUpdate(m_context.get(), bytes.data(), bytes.size()); }
    // Ends the sum, so call it once and add nothing afterwards. Each byte gives two digits, the
    // high half first: 175 becomes "af".
    std::string Text()
    {
        std::array<unsigned char, 16> sum{};
        EVP_DigestFinal_ex(m_context.get(), sum.data(), nullptr);
        std::string text;
        for (const unsigned char byte : sum)
        {
            text += "0123456789abcdef"[byte >> 4];
            text += "0123456789abcdef"[byte & 15];
        }
        return text;
    }

private:
    std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> m_context;
};

const unsigned char* Bytes(std::string_view text)
{
    return reinterpret_cast<const unsigned char*>(text.data());
}
// Chosen for a std::string that may be written; views and constant strings take the overload
// above.
unsigned char* Bytes(std::string& text)
{
    return reinterpret_cast<unsigned char*>(text.data());
}

constexpr size_t BlockSize = 32;

/// One run of the cipher over whole blocks.
class Cipher
{
public:
    // The lengths are checked before mcrypt sees the pointers, since it takes no length for the
    // start vector and would read 32 bytes regardless.
    Cipher(std::string_view key, std::string_view start)
        : m_cipher(mcrypt_module_open(const_cast<char*>("rijndael-256"), nullptr, const_cast<char*>("cbc"), nullptr))
    {
        if (m_cipher == MCRYPT_FAILED)
        {
            throw std::runtime_error("The cipher library lacks rijndael-256");
        }
        if (key.size() != BlockSize || start.size() != BlockSize ||
            mcrypt_generic_init(m_cipher, const_cast<char*>(key.data()), BlockSize, const_cast<char*>(start.data())) <
                0)
        {
            // A constructor that throws gets no destructor call, so the module is closed here.
            mcrypt_module_close(m_cipher);
            throw std::invalid_argument("The cipher takes a key and a start vector of 32 bytes");
        }
    }
    // Ends the run and closes the module too.
    ~Cipher() { mcrypt_generic_end(m_cipher); }
    Cipher(const Cipher&) = delete;
    Cipher& operator=(const Cipher&) = delete;

    // Works in place and needs whole blocks; Encrypt256 and Decrypt256 see to that beforehand.
    void Encrypt(std::string& bytes) { mcrypt_generic(m_cipher, bytes.data(), static_cast<int>(bytes.size())); }
    void Decrypt(std::string& bytes) { mdecrypt_generic(m_cipher, bytes.data(), static_cast<int>(bytes.size())); }

private:
    MCRYPT m_cipher;
};

// A sealed text: a number used once, the cipher data, and the mark that shows every change.
constexpr size_t NonceSize = 12;
constexpr size_t MarkSize = 16;

using SealContext = std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)>;

// The nonce must have NonceSize bytes, which is the length OpenSSL assumes for GCM unless told
// otherwise. OpenSSL gets no length for the key either, hence the check before it.
SealContext StartSeal(std::string_view key, std::string_view nonce, bool encrypt)
{
    SealContext context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    if (key.size() != 32 ||
        EVP_CipherInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, Bytes(key), Bytes(nonce), encrypt ? 1 : 0) != 1)
    {
        throw std::invalid_argument("Sealing takes a key of 32 bytes");
    }
    return context;
}

} // namespace

std::string Digest::Md5(std::string_view bytes)
{
    Md5Sum sum;
    sum.Add(bytes);
    return sum.Text();
}

std::optional<std::string> Digest::Md5OfFile(const std::filesystem::path& file)
{
    std::ifstream input(file, std::ios::binary);
    if (!input)
    {
        return std::nullopt;
    }
    Md5Sum sum;
    std::array<char, 64 * 1024> buffer;
    // The last read usually comes up short and sets the fail state, yet its bytes still count
    // through gcount(). A file of 100000 bytes comes as 65536 and 34464. Only bad() tells a real
    // read error from the end.
    do
    {
        input.read(buffer.data(), buffer.size());
        sum.Add({buffer.data(), static_cast<size_t>(input.gcount())});
    } while (input);
    return input.bad() ? std::nullopt : std::optional(sum.Text());
}

std::string Digest::DeriveKey(std::string_view passPhrase, std::string_view salt, int32_t iterations, size_t length)
{
    std::string key(length, '\0');
    PKCS5_PBKDF2_HMAC_SHA1(passPhrase.data(), static_cast<int>(passPhrase.size()), Bytes(salt),
                           static_cast<int>(salt.size()), iterations, static_cast<int>(length), Bytes(key));
    return key;
}

std::string Digest::Encrypt256(std::string_view plain, std::string_view key, std::string_view start)
{
    // From 1 to 32, never 0, so that decryption finds a count in the last byte. 40 bytes get 24
    // more and become 64; 64 bytes get a whole block and become 96.
    const size_t fill = BlockSize - plain.size() % BlockSize;
    std::string bytes(plain);
    bytes.append(fill, static_cast<char>(fill));
    Cipher(key, start).Encrypt(bytes);
    return bytes;
}

std::optional<std::string> Digest::Decrypt256(std::string_view bytes, std::string_view key, std::string_view start)
{
    if (bytes.empty() || bytes.size() % BlockSize != 0)
    {
        return std::nullopt;
    }
    std::string plain(bytes);
    Cipher(key, start).Decrypt(plain);
    const auto fill = static_cast<unsigned char>(plain.back());
    // All of the last fill bytes must hold the count itself. As fill is at most one block and
    // there is at least one, the resize below can't go under zero.
    if (fill == 0 || fill > BlockSize || !plain.ends_with(std::string(fill, plain.back())))
    {
        return std::nullopt;
    }
    plain.resize(plain.size() - fill);
    return plain;
}

std::string Digest::RandomBytes(size_t count)
{
    std::string bytes(count, '\0');
    if (RAND_bytes(Bytes(bytes), static_cast<int>(count)) != 1)
    {
        throw std::runtime_error("The system gives no random bytes");
    }
    return bytes;
}

std::string Digest::Seal(std::string_view plain, std::string_view key)
{
    // A fresh nonce for each call: GCM loses its protection when one is used twice with the same
    // key.
    const std::string nonce = RandomBytes(NonceSize);
    const SealContext context = StartSeal(key, nonce, true);
    std::string data(plain.size(), '\0');
    std::string mark(MarkSize, '\0');
    int length = 0;
    EVP_EncryptUpdate(context.get(), Bytes(data), &length, Bytes(plain), static_cast<int>(plain.size()));
    // Adds no bytes in GCM but completes the mark, which can be fetched only afterwards. The
    // result is 28 bytes longer than the plain text.
    EVP_EncryptFinal_ex(context.get(), Bytes(data) + length, &length);
    EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, MarkSize, mark.data());
    return nonce + data + mark;
}

std::optional<std::string> Digest::Unseal(std::string_view bytes, std::string_view key)
{
    if (bytes.size() < NonceSize + MarkSize)
    {
        return std::nullopt;
    }
    const SealContext context = StartSeal(key, bytes.substr(0, NonceSize), false);
    // Taken before bytes is narrowed to the cipher data in the middle.
    std::string mark(bytes.substr(bytes.size() - MarkSize));
    bytes = bytes.substr(NonceSize, bytes.size() - NonceSize - MarkSize);
    std::string plain(bytes.size(), '\0');
    int length = 0;
    EVP_DecryptUpdate(context.get(), Bytes(plain), &length, Bytes(bytes), static_cast<int>(bytes.size()));
    EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, MarkSize, mark.data());
    // This is where the mark is compared, so it must be set before. Until then the decrypted bytes
    // are unproven, and on a mismatch they are dropped.
    return EVP_DecryptFinal_ex(context.get(), Bytes(plain) + length, &length) == 1 ? std::optional(plain)
                                                                                   : std::nullopt;
}

} // namespace engine
