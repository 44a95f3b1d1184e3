#pragma once

#include "engine/ui/CallbackList.h"
#include "engine/ui/Widget.h"

#include <optional>
#include <string>
#include <string_view>

namespace engine
{

class Font;

enum class FontStyle : int32_t
{
    Normal,
    Bold,
    Italic,
    BoldItalic,
};

enum class TextAlignment : int32_t
{
    Automatic, // by the pivot
    Left,
    Center,
    Right,
};

enum class TextEffect : int32_t
{
    None,
    Shadow,
    Outline,
};

enum class Overflow : int32_t
{
    Free,          // grows with the text
    GrowingHeight, // fixed width, the height follows the text
    Shrink,        // the text shrinks to fit
    Clamp,         // cut off at the size
};

/// All that decides how a text is printed. Measuring takes it and keeps no state.
struct TextSettings
{
    Ref<Font> font; // none: the engine's own font
    int32_t fontSize = 20;
    FontStyle style = FontStyle::Normal;
    float spacingX = 0;
    float spacingY = 0;
    float lineHeight = 0; // 0: the font's own
    float width = 0;      // wraps here; 0: never
    int32_t maxLines = 0; // 0: any number
    bool markup = true;
};

/// Shows text with mark-up: [rrggbb]..[-], [u]..[/u], [url=..]..[/url]; anything else in brackets is text.
class Label : public Widget
{
    COMPONENT(Label, Widget)

public:
    const std::string& Text() const { return m_text; }
    /// Width and height are right directly afterwards.
    void SetText(std::string text);
    /// What is printed, without marks.
    std::string PrintedText() const;

    Font* GetFont() const;
    void SetFont(Font* font);
    int32_t FontSize() const { return m_settings.fontSize; }
    void SetFontSize(int32_t size);
    FontStyle Style() const { return m_settings.style; }
    void SetStyle(FontStyle style);
    TextAlignment Alignment() const { return m_alignment; }
    void SetAlignment(TextAlignment alignment);
    Overflow GetOverflow() const { return m_overflow; }
    void SetOverflow(Overflow overflow);
    float SpacingX() const { return m_settings.spacingX; }
    float SpacingY() const { return m_settings.spacingY; }
    void SetSpacing(float x, float y);
    bool HasMarkup() const { return m_settings.markup; }
    void SetMarkup(bool on);
    void SetMaxLines(int32_t lines);

    bool HasGradient() const { return m_gradient; }
    void SetGradient(bool on, const Color& top = Color::White(), const Color& bottom = Color::White());
    TextEffect Effect() const { return m_effect; }
    const Color& EffectColor() const { return m_effectColor; }
    void SetEffect(TextEffect effect, const Color& color = Color::Black(), Vec2 distance = {1, 1});

    float Width() const override;
    float Height() const override;

    /// For measuring other texts the way this label prints them.
    TextSettings Settings() const;
    /// Content of the link mark under a world point, or none.
    std::optional<std::string> LinkAt(Vec3 worldPoint) const;

    // --- text without a label

    /// Makes a text plain for use inside marked text: what players write, names in brackets.
    static std::string Escape(std::string_view text);
    static std::string WithoutMarks(std::string_view text);
    /// The index behind the mark that begins at the byte index; none when no mark begins there.
    static std::optional<size_t> MarkEnd(std::string_view text, size_t index);
    /// Printed size of any text, wrapped at the settings' width.
    static Vec2 Measure(std::string_view text, const TextSettings& settings);

protected:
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
};

/// Writes a label's text bit by bit; marks are never cut.
class Typewriter : public Component
{
    COMPONENT(Typewriter, Component)

public:
    float charactersPerSecond = 20;
    /// Starts anew with the label's present text.
    void Restart();
    /// Shows the rest now; the finish list runs.
    void Finish();
    bool IsActive() const { return m_active; }
    CallbackList onFinished;

    void OnEnabled() override;
    void OnFrame() override;

private:
    std::string m_wholeText;
    float m_shown = 0;
    bool m_active = false;
};

} // namespace engine
