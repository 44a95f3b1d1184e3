/*
 * Converts between bytes and padded Base64 with OpenSSL's block functions. Decode answers
 * malformed text with an empty string, the same as for empty input.
 */
#include "util/Base64.h"

#include <openssl/evp.h>

namespace Base64
{

std::string Encode(std::string_view bytes)
{
    // Four characters for every started group of three bytes: 4 bytes give 8.
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), reinterpret_cast<const unsigned char*>(bytes.data()),
                    static_cast<int>(bytes.size()));
    return text;
}

std::string Decode(std::string_view text)
{
    const size_t fill = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    // Fill characters may stand only at the end.
    if (text.size() % 4 != 0 || text.substr(0, text.size() - fill).find('=') != std::string_view::npos)
    {
        return {};
    }
    std::string bytes(text.size() / 4 * 3, '\0');
    const int length =
        EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                        reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
    if (length != static_cast<int>(bytes.size()))
    {
        return {};
    }
    // "TQ==" decodes to 3 bytes, and dropping 2 leaves "M".
    bytes.resize(bytes.size() - fill); // the library counts the fill as zero bytes
    return bytes;
}

} // namespace Base64
