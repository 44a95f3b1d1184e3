/*
 * Takes the names of objects apart into words and gets from them a colour, a short label or an
 * answer to whether a word occurs. ColorOfName, ShortName and HasWord all start from Words, so
 * they agree on where a word begins and ends. The words are views into the given name and are
 * valid only as long as its text is.
 */
#include "engine/render/Names.h"

#include <algorithm>
#include <array>
#include <vector>

namespace engine
{

namespace
{

bool IsLower(char c)
{
    return c >= 'a' && c <= 'z';
}

bool IsUpper(char c)
{
    return c >= 'A' && c <= 'Z';
}

bool IsDigit(char c)
{
    return c >= '0' && c <= '9';
}

/// Letters beyond ASCII count as small ones, so that a Chinese word stays whole.
enum class Kind
{
    Small,
    Capital,
    Digit,
    Other,
};

// The cast matters where char is signed: bytes from 0x80 up would be negative there and fail the
// comparison.
Kind KindOf(char c)
{
    return IsLower(c) || static_cast<unsigned char>(c) >= 0x80 ? Kind::Small
           : IsUpper(c)                                        ? Kind::Capital
           : IsDigit(c)                                        ? Kind::Digit
                                                               : Kind::Other;
}

/// "UI_ButtonBack2" is UI, Button, Back, 2.
std::vector<std::string_view> Words(std::string_view name)
{
    name = name.substr(0, name.find("(Clone)"));
    // Keeps what follows the last slash. Without a slash, rfind gives npos, which becomes 0 when 1
    // is added, so nothing is removed.
    name.remove_prefix(std::min(name.rfind('/') + 1, name.size()));
    std::vector<std::string_view> words;
    const auto take = [&](size_t from, size_t to) { words.push_back(name.substr(from, to - from)); };
    size_t begin = 0;
    for (size_t i = 1; i <= name.size(); ++i)
    {
        const Kind before = KindOf(name[i - 1]);
        // The end counts as a separator, so the last word is closed like the others.
        const Kind now = i < name.size() ? KindOf(name[i]) : Kind::Other;
        if (now == before && now != Kind::Other)
        {
            continue;
        }
        if (before == Kind::Capital && now == Kind::Small)
        {
            // In "UIButton" the small u comes after three capitals: UI is taken and B begins the
            // next word. In "Button" there is just one capital, so nothing is cut.
            if (i - begin > 1) // the last capital begins a word of its own
            {
                take(begin, i - 1);
                begin = i - 1;
            }
            continue;
        }
        if (before != Kind::Other)
        {
            take(begin, i);
        }
        begin = i;
    }
    return words;
}

bool EqualWord(std::string_view a, std::string_view lower)
{
    // Only the first text is made lower case, so the second must be so already, or it matches
    // nothing.
    return std::equal(a.begin(), a.end(), lower.begin(), lower.end(),
                      [](char x, char y) { return (IsUpper(x) ? static_cast<char>(x + 32) : x) == y; });
}

std::string_view CutTo(std::string_view text, size_t longest)
{
    size_t end = 0;
    for (size_t count = 0; end < text.size() && count < longest; ++count)
    {
        ++end;
        // Takes the following bytes of a UTF-8 character along, so that the cut never splits one.
        // A letter of two bytes counts once towards the limit.
        while (end < text.size() && (text[end] & 0xC0) == 0x80)
        {
            ++end;
        }
    }
    return text.substr(0, end);
}

} // namespace

Color ColorOfName(std::string_view name)
{
    static constexpr std::array<Color, 10> colors = {{
        {0.36f, 0.55f, 0.74f}, // steel blue
        {0.45f, 0.65f, 0.45f}, // leaf
        {0.76f, 0.55f, 0.33f}, // amber
        {0.62f, 0.45f, 0.70f}, // violet
        {0.74f, 0.42f, 0.40f}, // brick
        {0.35f, 0.63f, 0.64f}, // teal
        {0.70f, 0.62f, 0.38f}, // straw
        {0.52f, 0.52f, 0.72f}, // lavender
        {0.58f, 0.60f, 0.46f}, // olive
        {0.72f, 0.50f, 0.58f}, // rose
    }};
    // This is the FNV-1a hash, which gives a name the same colour in every run. A name without
    // words keeps the starting value and so has a fixed colour too.
    uint32_t hash = 2166136261u;
    for (const std::string_view word : Words(name))
    {
        // Numbers of one or two digits are left out, so "Tree 1" and "Tree 12" look alike, while
        // "Tree 123" is hashed with its number.
        const bool isCount = KindOf(word.front()) == Kind::Digit && word.size() < 3;
        for (const char c : isCount ? std::string_view() : word)
        {
            hash = (hash ^ static_cast<uint8_t>(c)) * 16777619u;
        }
    }
    return colors[(hash >> 8) % colors.size()];
}

std::string ShortName(std::string_view name, size_t longest)
{
    const std::vector<std::string_view> words = Words(name);
    if (words.empty())
    {
        return {};
    }
    // A number alone says little, unless it is long enough to be an id.
    std::string text(words.back());
    if (KindOf(text.front()) == Kind::Digit && text.size() < 3 && words.size() > 1)
    {
        // "Button2" stays "Button2" instead of "2", while "Item_1024" becomes "1024".
        text = std::string(words[words.size() - 2]) + text;
    }
    return std::string(CutTo(text, longest));
}

// Compares whole words, so "UI_ButtonBack2" has "back" but "Backpack" does not. The words to look
// for must be in lower case.
bool HasWord(std::string_view name, std::initializer_list<std::string_view> words)
{
    const std::vector<std::string_view> parts = Words(name);
    return std::any_of(parts.begin(), parts.end(),
                       [&](std::string_view part) {
                           return std::any_of(words.begin(), words.end(),
                                              [&](std::string_view word) { return EqualWord(part, word); });
                       });
}

} // namespace engine
