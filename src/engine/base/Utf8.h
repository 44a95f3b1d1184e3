#pragma once

#include <boost/locale/utf.hpp>
#include <cstddef>
#include <string>
#include <string_view>

namespace engine
{

/// Walks and builds UTF-8 text character by character.
namespace Utf8
{
using Traits = boost::locale::utf::utf_traits<char>;
constexpr char32_t Broken = 0xFFFD;

/// The character at a byte index, which moves behind it; Broken for what is no UTF-8.
inline char32_t Next(std::string_view text, size_t& index)
{
    const char* at = text.data() + index;
    const boost::locale::utf::code_point character = Traits::decode(at, text.data() + text.size());
    index = at - text.data();
    return boost::locale::utf::is_valid_codepoint(character) ? character : Broken;
}

inline void Append(std::string& text, char32_t character)
{
    Traits::encode(character, std::back_inserter(text));
}

/// The byte index behind so many characters, or the text's end.
inline size_t Skip(std::string_view text, size_t characters, size_t index = 0)
{
    for (; characters > 0 && index < text.size(); --characters)
    {
        Next(text, index);
    }
    return index;
}

inline bool IsValid(std::string_view text)
{
    const char* at = text.data();
    while (at != text.data() + text.size())
    {
        if (!boost::locale::utf::is_valid_codepoint(Traits::decode(at, text.data() + text.size())))
        {
            return false;
        }
    }
    return true;
}

inline size_t Count(std::string_view text)
{
    size_t count = 0;
    for (size_t index = 0; index < text.size(); ++count)
    {
        Next(text, index);
    }
    return count;
}
} // namespace Utf8

} // namespace engine
