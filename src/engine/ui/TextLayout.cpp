/*
 * Turns text with marks in square brackets into placed letters, broken into lines. The constructor
 * runs Read, which takes out the marks and gives each letter its width, colour, link and
 * underline, then Break, which sets each letter's x and makes the lines, from which the size
 * follows. Markup::Read recognises one mark at a given place and serves the layout as well as
 * Escape and Without. Letters refer to colours and links by index, and lines to letters.
 */
#include "engine/ui/TextLayout.h"

#include "engine/base/Utf8.h"
#include "engine/render/Atlas.h"
#include "engine/render/FontFace.h"

#include <algorithm>
#include <charconv>

namespace engine
{

namespace
{

constexpr size_t ColorDigits = 6;

// The digits must be used up entirely: "12g456" stops at the g and gives nothing.
std::optional<uint32_t> HexNumber(std::string_view digits)
{
    uint32_t number = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number, 16);
    return error == std::errc() && end == digits.data() + digits.size() ? std::optional(number) : std::nullopt;
}

Color ColorOf(std::string_view digits)
{
    const uint32_t number = HexNumber(digits).value_or(0xffffff);
    const auto part = [number](int shift) { return static_cast<float>(number >> shift & 0xff) / 255; };
    return {part(16), part(8), part(0), 1};
}

/// Between such letters a line may end anywhere.
bool IsWide(char32_t character)
{
    return character >= 0x2E80;
}

/// What belongs to the letter before it, and never begins a line.
bool ClosesPhrase(char32_t character)
{
    return std::u32string_view(U"，。、；：！？）》】」』”’…,.!?)").find(character) != std::u32string_view::npos;
}

/// What belongs to the letter behind it, and never ends a line.
bool OpensPhrase(char32_t character)
{
    return std::u32string_view(U"（《【「『“‘(").find(character) != std::u32string_view::npos;
}

} // namespace

// --- marks

std::optional<Markup::Mark> Markup::Read(std::string_view text, size_t index)
{
    if (index >= text.size() || text[index] != '[')
    {
        return std::nullopt;
    }
    // The first closing bracket ends the mark: in "[ff8000]x" it is at 7, the inside is 6 long,
    // and reading goes on at 8.
    const size_t close = text.find(']', index);
    if (close == std::string_view::npos)
    {
        return std::nullopt;
    }
    constexpr std::string_view LinkStart = "url=";
    const std::string_view inside = text.substr(index + 1, close - index - 1);
    const size_t end = close + 1;
    if (inside == "-")
    {
        return Mark{Kind::EndColor, end, {}};
    }
    if (inside == "u")
    {
        return Mark{Kind::Underline, end, {}};
    }
    if (inside == "/u")
    {
        return Mark{Kind::EndUnderline, end, {}};
    }
    if (inside == "/url")
    {
        return Mark{Kind::EndLink, end, {}};
    }
    if (inside.starts_with(LinkStart))
    {
        return Mark{Kind::Link, end, inside.substr(LinkStart.size())};
    }
    if (inside.size() == ColorDigits && HexNumber(inside))
    {
        return Mark{Kind::Color, end, inside};
    }
    return std::nullopt;
}

// Breaks up possible marks with an empty underline, which covers no letter: "[-]" becomes
// "[[u][/u]-]", where the first bracket now encloses "[u", which is no mark. This needs a reader
// of markup; where markup is off, the added marks show as text.
std::string Markup::Escape(std::string_view text)
{
    constexpr std::string_view Nothing = "[u][/u]";
    std::string escaped;
    // "[" + Escape(name) + "]" must not become a mark either.
    if (Read("[" + std::string(text) + "]", 0))
    {
        escaped = Nothing;
    }
    for (const char c : text)
    {
        escaped += c;
        if (c == '[')
        {
            escaped += Nothing;
        }
    }
    return escaped;
}

std::string Markup::Without(std::string_view text)
{
    std::string plain;
    for (size_t index = 0; index < text.size();)
    {
        if (const std::optional<Mark> mark = Read(text, index))
        {
            index = mark->end;
            continue;
        }
        // Copying by bytes keeps characters whole, as no byte of a longer UTF-8 character equals a
        // bracket.
        plain += text[index++];
    }
    return plain;
}

// --- layout

const FontFace& TextSettings::Face() const
{
    const bool bold = style == FontStyle::Bold || style == FontStyle::BoldItalic;
    const bool italic = style == FontStyle::Italic || style == FontStyle::BoldItalic;
    return FontFace::Get(font ? font->file : std::string(), fontSize, bold, italic);
}

TextLayout::TextLayout(std::string_view text, const TextSettings& given) : settings(given)
{
    Read(text);
    Break();
    for (const Line& line : lines)
    {
        size.x = std::max(size.x, line.width);
    }
    size.y = static_cast<float>(lines.size()) * LineStep() - settings.spacingY;
}

float TextLayout::LineHeight() const
{
    return settings.lineHeight > 0 ? settings.lineHeight : static_cast<float>(settings.fontSize);
}

// Open colours and links are stacks of indices, so an end mark returns to the one opened before:
// in "[ff0000]a[00ff00]b[-]c", a and c have colour 0 and b has 1. An end mark without a start is
// ignored. Underlines carry no value, so a count is enough.
void TextLayout::Read(std::string_view text)
{
    const FontFace& face = settings.Face();
    std::vector<int32_t> openColors;
    std::vector<int32_t> openLinks;
    int32_t underlines = 0;
    const auto close = [](std::vector<int32_t>& open)
    {
        if (!open.empty())
        {
            open.pop_back();
        }
    };
    const auto apply = [&](const Markup::Mark& mark)
    {
        switch (mark.kind)
        {
        case Markup::Kind::Color:
            openColors.push_back(static_cast<int32_t>(colors.size()));
            colors.push_back(ColorOf(mark.value));
            break;
        case Markup::Kind::EndColor:
            close(openColors);
            break;
        case Markup::Kind::Underline:
            ++underlines;
            break;
        case Markup::Kind::EndUnderline:
            underlines = std::max(underlines - 1, 0);
            break;
        case Markup::Kind::Link:
            openLinks.push_back(static_cast<int32_t>(links.size()));
            links.emplace_back(mark.value);
            break;
        case Markup::Kind::EndLink:
            close(openLinks);
            break;
        }
    };
    for (size_t index = 0; index < text.size();)
    {
        if (const std::optional<Markup::Mark> mark = settings.markup ? Markup::Read(text, index) : std::nullopt)
        {
            apply(*mark);
            index = mark->end;
            continue;
        }
        const char32_t character = Utf8::Next(text, index);
        // A line break stays in the list as a letter of width 0, so without markup letters and
        // characters have the same index, as TextInput's caret needs.
        const float width = character < ' ' ? 0 : face.Advance(character) + settings.spacingX;
        letters.push_back({character, 0, width, openColors.empty() ? -1 : openColors.back(),
                           openLinks.empty() ? -1 : openLinks.back(), underlines > 0});
    }
}

void TextLayout::EndLine(size_t begin, size_t end, float width)
{
    // The last letter has no next one to keep its distance from.
    lines.push_back({begin, end, std::max(width - settings.spacingX, 0.0f)});
}

// Fills each line and ends it at the last chance before the letter that is too long. With letters
// 10 wide, no spacing and a width of 50, "abc def" fits up to the d; the e forces a break after
// the space, the first line is 30 wide, and the d moves to x 0. With no chance, the line ends
// right before the letter.
void TextLayout::Break()
{
    constexpr float Tolerance = 0.01f; // widths are sums
    size_t begin = 0;
    size_t lastChance = 0; // where the present line could end
    float x = 0;
    float widthAtChance = 0;
    for (size_t i = 0; i < letters.size(); ++i)
    {
        Letter& letter = letters[i];
        if (letter.character == '\n')
        {
            letter.x = x;
            EndLine(begin, i + 1, x);
            begin = lastChance = i + 1;
            x = 0;
            continue;
        }
        const auto isTooLong = [&] {
            // The first letter of a line is taken however wide it is; otherwise the loop below
            // would not end.
            return settings.width > 0 && i > begin && x + letter.width - settings.spacingX > settings.width + Tolerance;
        };
        // A loop, as the moved letters and a wide one together can be too long for the new line
        // again.
        while (letter.character != ' ' && isTooLong())
        {
            const bool hasChance = lastChance > begin;
            const size_t next = hasChance ? lastChance : i;
            EndLine(begin, next, hasChance ? widthAtChance : x);
            begin = lastChance = next;
            x = 0;
            for (size_t moved = next; moved < i; ++moved)
            {
                letters[moved].x = x;
                x += letters[moved].width;
            }
        }
        letter.x = x;
        // A space that no longer fits hangs over the edge.
        x += isTooLong() ? 0 : letter.width;
        const char32_t next = i + 1 < letters.size() ? letters[i + 1].character : U' ';
        if ((letter.character == ' ' || IsWide(letter.character) || IsWide(next)) && !ClosesPhrase(next) &&
            !OpensPhrase(letter.character))
        {
            lastChance = i + 1;
            // A space that ends a line does not count towards its width.
            widthAtChance = letter.character == ' ' ? letter.x : x;
        }
    }
    // Runs for empty text too, so there is at least one line, on which TextInput::CaretArea
    // relies.
    EndLine(begin, letters.size(), x);
    if (settings.maxLines > 0 && lines.size() > static_cast<size_t>(settings.maxLines))
    {
        lines.resize(settings.maxLines);
        // The letters of the dropped lines go too, so that the list ends with the last line.
        letters.resize(lines.back().end);
    }
}

} // namespace engine
