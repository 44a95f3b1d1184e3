#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

class Font;
class FontFace;

enum class FontStyle : int32_t
{
    Normal,
    Bold,
    Italic,
    BoldItalic,
};
ENUM_NAMES(FontStyle, Normal, Bold, Italic, BoldItalic)

/// All that decides how a text is printed. Measuring takes it and keeps no state.
struct TextSettings
{
    Ref<Font> font; // none: the engine's own font
    int32_t fontSize = 20;
    FontStyle style = FontStyle::Normal;
    float spacingX = 0;
    float spacingY = 0;
    float lineHeight = 0; // without spacingY; 0: the font size
    float width = 0;      // wraps here; 0: never
    int32_t maxLines = 0; // 0: any number
    bool markup = true;

    /// For the widths of its letters.
    const FontFace& Face() const;
};

/// A text broken into lines, letter by letter, with what its marks say.
struct TextLayout
{
    struct Letter
    {
        char32_t character;
        float x;            // from the start of the line
        float width;        // up to the next letter
        int32_t color = -1; // index; -1: the label's own
        int32_t link = -1;  // index
        bool underlined = false;
    };
    struct Line
    {
        size_t begin; // its letters
        size_t end;
        float width;
    };

    TextLayout() = default;
    TextLayout(std::string_view text, const TextSettings& settings);

    std::vector<Letter> letters; // line ends, too, which have no width
    std::vector<Line> lines;     // one at least
    std::vector<Color> colors;
    std::vector<std::string> links;
    TextSettings settings;
    Vec2 size{0};

    float LineHeight() const;
    /// From one line to the next.
    float LineStep() const { return LineHeight() + settings.spacingY; }

private:
    void Read(std::string_view text);
    void Break();
    void EndLine(size_t begin, size_t end, float width);
};

/// The marks of marked text: [rrggbb]..[-], [u]..[/u], [url=..]..[/url]; anything else in brackets is text.
namespace Markup
{
enum class Kind
{
    Color,
    EndColor,
    Underline,
    EndUnderline,
    Link,
    EndLink,
};
struct Mark
{
    Kind kind;
    size_t end;             // the byte index behind it
    std::string_view value; // of a colour or link
};
/// None when no mark begins at the byte index.
std::optional<Mark> Read(std::string_view text, size_t index);
/// The text with marks around it that change nothing but keep its brackets from being read as marks.
std::string Escape(std::string_view text);
std::string Without(std::string_view text);
} // namespace Markup

} // namespace engine
