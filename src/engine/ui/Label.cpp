/*
 * Keeps a text with its settings and works out, on demand, how it is broken into lines and how
 * large it is. Changes that affect the layout drop the cached one; the next call of Layout builds
 * it again through MakeLayout, which applies the overflow mode. Sizes, line positions, printed
 * letters and link lookups all read that one cached layout, so they agree with each other.
 */
#include "engine/ui/Label.h"

#include "engine/base/Utf8.h"
#include "engine/render/Atlas.h"
#include "engine/scene/Collider.h"

#include <algorithm>

namespace engine
{

COMPONENT_TYPE(Label)
{
    // A pointer to a member of TextSettings is no pointer to a member of Label, so these fields
    // need a getter and a setter that go through m_settings.
    const auto setting = [&type](const char* name, auto member)
    {
        type.Field(
            name, [member](const Label& label) { return label.m_settings.*member; },
            [member](Label& label, auto value) { label.m_settings.*member = std::move(value); });
    };
    type.Field("text", &Label::m_text);
    setting("font", &TextSettings::font);
    setting("fontSize", &TextSettings::fontSize);
    setting("style", &TextSettings::style);
    setting("lineHeight", &TextSettings::lineHeight);
    setting("maxLines", &TextSettings::maxLines);
    setting("markup", &TextSettings::markup);
    type.Field(
            "spacing", [](const Label& label) { return Vec2(label.m_settings.spacingX, label.m_settings.spacingY); },
            [](Label& label, Vec2 spacing)
            {
                label.m_settings.spacingX = spacing.x;
                label.m_settings.spacingY = spacing.y;
            })
        .Field("align", &Label::m_alignment)
        .Field("overflow", &Label::m_overflow)
        .Field("gradient", &Label::m_gradient)
        .Field("gradientTop", &Label::m_gradientTop)
        .Field("gradientBottom", &Label::m_gradientBottom)
        .Field("effect", &Label::m_effect)
        .Field("effectColor", &Label::m_effectColor)
        .Field("effectDistance", &Label::m_effectDistance);
}

// --- text and settings

void Label::LayOutAnew()
{
    // Dropped before anything else, since Width and Height below must measure the new state.
    m_layout.reset();
    // Sizes are worked out when someone asks, or has asked to be told.
    if (!Owner() || (!onSizeChanged && !Owner()->Get<Collider>()))
    {
        return;
    }
    const Vec2 size(Width(), Height());
    if (size != m_toldSize)
    {
        // Stored before SizeChanged, so that a handler which changes the label again is compared
        // with the new size and does not get the same news twice.
        m_toldSize = size;
        SizeChanged();
    }
}

void Label::SetText(std::string text)
{
    if (text != m_text)
    {
        m_text = std::move(text);
        LayOutAnew();
    }
}

void Label::SetFont(Font* font)
{
    m_settings.font = font;
    LayOutAnew();
}

void Label::SetFontSize(int32_t size)
{
    m_settings.fontSize = size;
    LayOutAnew();
}

void Label::SetStyle(FontStyle style)
{
    m_settings.style = style;
    LayOutAnew();
}

void Label::SetOverflow(Overflow overflow)
{
    m_overflow = overflow;
    LayOutAnew();
}

void Label::SetSpacing(float x, float y)
{
    m_settings.spacingX = x;
    m_settings.spacingY = y;
    LayOutAnew();
}

void Label::SetMarkup(bool on)
{
    m_settings.markup = on;
    LayOutAnew();
}

void Label::SetMaxLines(int32_t lines)
{
    m_settings.maxLines = lines;
    LayOutAnew();
}

// Colors change no sizes, so the layout stays, here as in SetEffect.
void Label::SetGradient(bool on, const Color& top, const Color& bottom)
{
    m_gradient = on;
    m_gradientTop = top;
    m_gradientBottom = bottom;
}

void Label::SetEffect(TextEffect effect, const Color& color, Vec2 distance)
{
    m_effect = effect;
    m_effectColor = color;
    m_effectDistance = distance;
}

// --- size and layout

float Label::Width() const
{
    // Only Free takes its width from the layout. In the other modes the text is wrapped at
    // m_width, which therefore has to stand before there is a layout.
    return m_overflow == Overflow::Free ? Layout().size.x : m_width;
}

float Label::Height() const
{
    return m_overflow == Overflow::Free || m_overflow == Overflow::GrowingHeight ? Layout().size.y : m_height;
}

void Label::Resize(float width, float height)
{
    // Wrapping depends on the width and, for Shrink and Clamp, the number of lines on the height.
    // The layout goes first, so that nothing run by the base class sees the old one.
    m_layout.reset();
    Super::Resize(width, height);
}

TextSettings Label::Settings() const
{
    TextSettings settings = m_settings;
    // A line height of 0 means that of the font size. It is written out here, so it stays the same
    // when the caller changes the font size in his copy.
    settings.lineHeight = settings.lineHeight > 0 ? settings.lineHeight : static_cast<float>(settings.fontSize);
    settings.width = m_overflow == Overflow::Free ? 0 : m_width;
    return settings;
}

const TextLayout& Label::Layout() const
{
    if (!m_layout)
    {
        // Filled in from a const method, hence the mutable member. The reference returned holds
        // only until LayOutAnew or Resize drops the layout.
        m_layout = MakeLayout();
    }
    return *m_layout;
}

TextLayout Label::MakeLayout() const
{
    TextSettings settings = m_settings;
    settings.width = m_overflow == Overflow::Free ? 0 : m_width;
    if (m_overflow == Overflow::Free || m_overflow == Overflow::GrowingHeight)
    {
        return {m_text, settings};
    }
    // An empty text is laid out just to learn the distance between lines under these settings.
    const float step = TextLayout({}, settings).LineStep();
    // The last line needs no spacing below it, so one spacing is added to the height: with a
    // height of 44, a spacing of 4 and a step of 24, 48 / 24 gives 2 lines, where 44 / 24 would
    // give 1. The 0.01 makes up for rounding just below a whole number, and there is always at
    // least one line.
    int32_t lines = std::max(static_cast<int32_t>((m_height + settings.spacingY) / step + 0.01f), 1);
    lines = settings.maxLines > 0 ? std::min(lines, settings.maxLines) : lines;
    if (m_overflow == Overflow::Clamp)
    {
        settings.maxLines = lines;
        return {m_text, settings};
    }
    // The greatest size at which all of it is seen. A box for one line stays one for one line.
    constexpr float Tolerance = 0.5f;
    constexpr int32_t Smallest = 6;
    // Without this the layout could be cut to the permitted lines, and a text that is too long
    // would seem to fit.
    settings.maxLines = 0;
    const auto fits = [&](const TextLayout& layout)
    {
        return layout.lines.size() <= static_cast<size_t>(lines) && layout.size.x <= m_width + Tolerance &&
               layout.size.y <= m_height + Tolerance;
    };
    TextLayout best(m_text, settings);
    if (fits(best))
    {
        return best;
    }
    // Halves the range between the last size tried that fits and the smallest known not to. From
    // 30, with 21 as the greatest that fits: 18 fits, 24 does not, 21 fits, 22 does not, and a gap
    // of 1 ends the search at 21. The lower end is taken without a test, so a text too long even
    // for size 6 is returned at size 6. A label set to 6 or less keeps its size.
    int32_t tooLarge = settings.fontSize;
    settings.fontSize = std::min(Smallest, settings.fontSize);
    // The label's own line height was meant for the full size; each smaller size uses its own.
    settings.lineHeight = 0;
    for (best = TextLayout(m_text, settings); tooLarge - best.settings.fontSize > 1;)
    {
        settings.fontSize = (best.settings.fontSize + tooLarge) / 2;
        TextLayout layout(m_text, settings);
        if (fits(layout))
        {
            best = std::move(layout);
        }
        else
        {
            tooLarge = settings.fontSize;
        }
    }
    return best;
}

// The origin is the pivot, x runs to the right and y upwards. The line must exist in the layout,
// as the index is not checked.
Vec2 Label::LineStart(size_t line) const
{
    const TextLayout& layout = Layout();
    const Vec2 share = PivotShare(m_pivot);
    const Vec2 size(Width(), Height());
    const float alignment = m_alignment == TextAlignment::Automatic ? share.x
                            : m_alignment == TextAlignment::Left    ? 0
                            : m_alignment == TextAlignment::Center  ? 0.5f
                                                                    : 1;
    // Text that does not fill its box stands at the pivot's edge.
    const float top = size.y * (1 - share.y) - (size.y - layout.size.y) * (1 - share.y);
    // The room left over in the line is shared out by the alignment: in a box 100 wide with a
    // centered pivot, a centered line of 60 starts at -50 + 40 * 0.5 = -30.
    return {-share.x * size.x + (size.x - layout.lines[line].width) * alignment,
            top - static_cast<float>(line) * layout.LineStep()};
}

size_t Label::PrintedLetters() const
{
    const size_t all = Layout().letters.size();
    // A negative count means all, and one beyond the end of the text is cut down to what the
    // layout holds.
    return m_shownLetters < 0 ? all : std::min(all, static_cast<size_t>(m_shownLetters));
}

std::string Label::PrintedText() const
{
    std::string text;
    for (size_t i = 0; i < PrintedLetters(); ++i)
    {
        Utf8::Append(text, Layout().letters[i].character);
    }
    return text;
}

std::optional<std::string> Label::LinkAt(Vec3 worldPoint) const
{
    const TextLayout& layout = Layout();
    const Vec3 point = Owner()->ToLocal(worldPoint);
    for (size_t i = 0; i < layout.lines.size(); ++i)
    {
        const Vec2 start = LineStart(i);
        if (point.y > start.y || point.y < start.y - layout.LineStep())
        {
            continue;
        }
        for (size_t place = layout.lines[i].begin; place < layout.lines[i].end; ++place)
        {
            const TextLayout::Letter& letter = layout.letters[place];
            const float x = start.x + letter.x;
            // A link index below 0 marks a letter outside any link. The right edge is excluded, so
            // a point between two letters belongs to the second one alone.
            if (letter.link >= 0 && point.x >= x && point.x < x + letter.width)
            {
                return layout.links[letter.link];
            }
        }
    }
    return std::nullopt;
}

std::optional<Vec3> Label::FirstLink() const
{
    const TextLayout& layout = Layout();
    for (size_t i = 0; i < layout.lines.size(); ++i)
    {
        for (size_t place = layout.lines[i].begin; place < layout.lines[i].end; ++place)
        {
            const TextLayout::Letter& letter = layout.letters[place];
            if (letter.link >= 0)
            {
                const Vec2 start = LineStart(i);
                // Aims at the middle of the first linked letter rather than of the whole link,
                // which may run on into the next line and have its middle beside the text.
                return Vec3(start.x + letter.x + letter.width / 2, start.y - layout.LineStep() / 2, 0);
            }
        }
    }
    return std::nullopt;
}

// --- text without a label

std::string Label::Escape(std::string_view text)
{
    return Markup::Escape(text);
}

std::string Label::WithoutMarks(std::string_view text)
{
    return Markup::Without(text);
}

std::optional<size_t> Label::MarkEnd(std::string_view text, size_t index)
{
    const std::optional<Markup::Mark> mark = Markup::Read(text, index);
    return mark ? std::optional(mark->end) : std::nullopt;
}

Vec2 Label::Measure(std::string_view text, const TextSettings& settings)
{
    return TextLayout(text, settings).size;
}

} // namespace engine
