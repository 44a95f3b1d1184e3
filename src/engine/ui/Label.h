#pragma once

#include "engine/ui/TextLayout.h"
#include "engine/ui/Widget.h"

#include <optional>
#include <string>
#include <string_view>

namespace engine
{

enum class TextAlignment : int32_t
{
    Automatic, // by the pivot
    Left,
    Center,
    Right,
};
ENUM_NAMES(TextAlignment, Automatic, Left, Center, Right)

enum class TextEffect : int32_t
{
    None,
    Shadow,
    Outline,
};
ENUM_NAMES(TextEffect, None, Shadow, Outline)

enum class Overflow : int32_t
{
    Free,          // grows with the text
    GrowingHeight, // fixed width, the height follows the text
    Shrink,        // the text shrinks to fit
    Clamp,         // cut off at the size
};
ENUM_NAMES(Overflow, Free, GrowingHeight, Shrink, Clamp)

/// Shows text with mark-up: [rrggbb]..[-], [u]..[/u], [url=..]..[/url]; anything else in brackets is text.
class Label : public Widget
{
    COMPONENT(Label, Widget)

public:
    const std::string& Text() const { return m_text; }
    /// Width and height are right directly afterwards.
    void SetText(std::string text);
    /// What is printed now, without marks.
    std::string PrintedText() const;

    void SetFont(Font* font);
    int32_t FontSize() const { return m_settings.fontSize; }
    void SetFontSize(int32_t size);
    FontStyle Style() const { return m_settings.style; }
    void SetStyle(FontStyle style);
    Overflow GetOverflow() const { return m_overflow; }
    void SetOverflow(Overflow overflow);
    float SpacingX() const { return m_settings.spacingX; }
    float SpacingY() const { return m_settings.spacingY; }
    void SetSpacing(float x, float y);
    void SetMarkup(bool on);
    void SetMaxLines(int32_t lines);

    bool HasGradient() const { return m_gradient; }
    void SetGradient(bool on, const Color& top = Color::White(), const Color& bottom = Color::White());
    const Color& GradientTop() const { return m_gradientTop; }
    const Color& GradientBottom() const { return m_gradientBottom; }
    TextEffect Effect() const { return m_effect; }
    const Color& EffectColor() const { return m_effectColor; }
    Vec2 EffectDistance() const { return m_effectDistance; }
    void SetEffect(TextEffect effect, const Color& color = Color::Black(), Vec2 distance = {1, 1});

    float Width() const override;
    float Height() const override;

    /// For measuring other texts the way this label prints them.
    TextSettings Settings() const;
    /// Content of the link mark under a world point, or none.
    std::optional<std::string> LinkAt(Vec3 worldPoint) const;
    /// A point on the first link mark, in the label's own space; none without one.
    std::optional<Vec3> FirstLink() const;

    /// Only so many letters are printed, though all have their room; -1: all.
    void ShowLetters(int32_t count) { m_shownLetters = count; }

    // --- for drawing

    const TextLayout& Layout() const;
    /// How many of the layout's letters are printed.
    size_t PrintedLetters() const;
    /// Upper left corner of a line, in the widget's units. The line is as high as the layout says; the letters'
    /// pictures are higher and stand in its middle.
    Vec2 LineStart(size_t line) const;

    // --- text without a label

    /// Makes a text plain for use inside marked text: what players write, names in brackets.
    static std::string Escape(std::string_view text);
    static std::string WithoutMarks(std::string_view text);
    /// The index behind the mark that begins at the byte index; none when no mark begins there.
    static std::optional<size_t> MarkEnd(std::string_view text, size_t index);
    /// Printed size of any text, wrapped at the settings' width.
    static Vec2 Measure(std::string_view text, const TextSettings& settings);

protected:
    void Resize(float width, float height) override;
    /// After any change of text or settings.
    void LayOutAnew();

    std::string m_text;
    TextSettings m_settings;
    TextAlignment m_alignment = TextAlignment::Automatic;
    Overflow m_overflow = Overflow::Free;
    bool m_gradient = false;
    Color m_gradientTop;
    Color m_gradientBottom;
    TextEffect m_effect = TextEffect::None;
    Color m_effectColor = Color::Black();
    Vec2 m_effectDistance{1, 1};

private:
    TextLayout MakeLayout() const;

    mutable std::optional<TextLayout> m_layout;
    int32_t m_shownLetters = -1;
    Vec2 m_toldSize{0};
};

} // namespace engine
