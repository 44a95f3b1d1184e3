/*
 * Breaks a chat message into lines itself, because it must know where each emoji picture comes to
 * stand. AddAttach cuts the message at its marks and feeds the pieces to a Pen, which keeps two
 * texts in step, one with markup for the label and one without for measuring. The pictures get
 * their places last, when no further emoji can widen the line spacing. Text and size go back to
 * the caller, who puts them on the label.
 */
#include "chat/text/EmojiExtension.h"

#include "chat/text/HyperLinkEvent.h"
#include "chat/text/HyperLinkFactory.h"
#include "chat/text/InputHandler.h"
#include "engine/base/Utf8.h"
#include "engine/render/FontFace.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "items/links/IHyperLink.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "tables/ChatEmo/ChatEmo.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <boost/algorithm/string/replace.hpp>
#include <cmath>
#include <vector>

using ChatService::ChatAttachItem;
using engine::Label;
using engine::Picture;

namespace
{

// Nobody types more than that; a message that has it was made to hurt.
constexpr int32_t MostCharacters = 1000;
constexpr int32_t MostAttachments = 50;

constexpr char32_t WideSpace = 0x3000;
constexpr std::string_view WideSpaceText = "\u3000";

// Turns "amp;" back into the "#" that the player typed. It must run on pieces already cut at their
// marks, or a typed "#" would be taken for an attachment.
std::string Readable(const std::string& text)
{
    return boost::replace_all_copy(text, InputHandler::Escape_Symbol, InputHandler::Attach_Mark);
}

/// Writes a message letter by letter and knows where each comes to stand.
class Pen
{
public:
    Pen(Label& label, bool hasMarks)
        : m_label(label), m_settings(label.Settings()), m_width(label.Width()), m_hasMarks(hasMarks)
    {
    }

    // Marks go into the shown text alone and take no width, so they neither break a line nor count
    // in Size.
    void Write(std::string_view text)
    {
        for (size_t index = 0; index < text.size();)
        {
            if (const auto end = m_hasMarks ? Label::MarkEnd(text, index) : std::nullopt)
            {
                shown += text.substr(index, *end - index);
                index = *end;
                continue;
            }
            const size_t begin = index;
            const char32_t character = engine::Utf8::Next(text, index);
            WriteLetter(character, text.substr(begin, index - begin));
        }
    }

    /// What the caller prints before the message takes its room alone.
    void WriteHeader(std::string_view text)
    {
        Write(text);
        // Position, line and plain text stay, so the message goes on behind the header and Size
        // counts both.
        shown.clear();
    }

    void WriteLink(const IHyperLink::Link& link)
    {
        // Write may have put line breaks into the name, so what it wrote is taken out again and
        // set into the markup in place of the unbroken name.
        const size_t begin = shown.size();
        Write(link.name); // it may go on in the next line
        const std::string name = shown.substr(begin);
        shown.replace(begin, name.size(), boost::replace_first_copy(link.markup, link.name, name));
    }

    /// The picture lies over blanks.
    void WriteEmoji(Picture& picture)
    {
        // With a width of 40, a wide blank of 24 and a narrow one of 6, 16 are left; that takes 3
        // narrow blanks, and the room is 42.
        const float width = picture.Width() + m_settings.spacingX;
        const float wide = Width(WideSpace);
        const float rest = std::floor(width > wide ? width - wide : width);
        const auto blanks = static_cast<size_t>(std::max(std::ceil(rest / Width(' ')), 0.0f));
        const float room = wide + static_cast<float>(blanks) * Width(' ');
        if (m_x > 0 && m_x + room > m_width)
        {
            EndLine();
        }
        m_pictures.push_back({&picture, m_x, m_line});
        // A picture taller than the font by 12 asks for a spacing of at least 24. The label has
        // one spacing for its lines, so the greatest demand wins.
        const float rise = picture.Height() - static_cast<float>(m_settings.fontSize);
        m_settings.spacingY = std::max(m_settings.spacingY, std::floor(2 * rise));

        const std::string run = std::string(WideSpaceText) + std::string(blanks, ' ');
        shown += run;
        plain += run;
        m_x += room;
    }

    /// Gives lines and pictures their places. Everything moves to the right by so much.
    void Place(float shift)
    {
        m_label.SetSpacing(m_settings.spacingX, m_settings.spacingY);
        const float lineStep = static_cast<float>(m_settings.fontSize) + m_settings.spacingY;
        for (const auto& [picture, x, line] : m_pictures)
        {
            // The picture's lower edge meets that of its line: with a font of 20, a picture of 32
            // starts 12 above the line's top. With a spacing of 24 the next line is 44 lower,
            // which puts its picture at -32.
            const float rise = picture->Height() - static_cast<float>(m_settings.fontSize);
            picture->Owner()->SetLocalPosition({shift + x, rise - static_cast<float>(line) * lineStep, 0});
        }
    }

    engine::Vec2 Size() const
    {
        engine::TextSettings settings = m_settings;
        settings.markup = false;
        settings.width = 0; // the lines end already where they must
        return Label::Measure(plain, settings);
    }
    bool HasOneLine() const { return m_line == 0; }
    float Width(char32_t character) const { return m_settings.Face().Advance(character) + m_settings.spacingX; }

    std::string shown; // with its marks
    std::string plain;

private:
    void WriteLetter(char32_t character, std::string_view letter)
    {
        if (character == '\n')
        {
            EndLine();
            return;
        }
        const float width = Width(character);
        // In a label of 100, letters of 24 break before the fifth, as 96 + 24 is too much. An
        // empty line is never broken, so a letter wider than the label still gets written.
        if (m_x > 0 && m_x + width > m_width)
        {
            EndLine();
        }
        plain += letter;
        shown += m_hasMarks ? std::string(letter) : Label::Escape(letter);
        m_x += width;
    }

    void EndLine()
    {
        shown += '\n';
        plain += '\n';
        m_x = 0;
        ++m_line;
    }

    struct PlacedPicture
    {
        Picture* picture;
        float x;
        int32_t line;
    };

    Label& m_label;
    engine::TextSettings m_settings;
    float m_width;
    bool m_hasMarks;
    float m_x = 0;
    int32_t m_line = 0;
    std::vector<PlacedPicture> m_pictures;
};

/// None for an unknown emoji.
Picture* MakeEmoji(Label& label, const std::string& id)
{
    const auto row = CONFIG_ChatEmo::ChatEmo::GetByKey(id);
    if (!row)
    {
        return nullptr;
    }
    auto* picture = engine::Widget::AddWithDepth<Picture>(
        *UIUtility::AddChildToTarget(label.Owner(), engine::SceneObject::Create("emo")), label.Depth() + 1);
    picture->SetPivot(engine::Pivot::TopLeft);
    GameUtil::LoadHeadIcon(picture, row->emoPath);
    picture->MakePixelPerfect();
    return picture;
}

// An unknown emoji or link leaves nothing behind, for the caller removes its mark in either case.
void WriteAttachment(Pen& pen, Label& label, const ChatAttachItem& item)
{
    if (item.type() == ChatService::Emo)
    {
        if (Picture* picture = MakeEmoji(label, item.id()))
        {
            pen.WriteEmoji(*picture);
        }
        return;
    }
    const IHyperLink* handler = HyperLinkFactory::GetHyperLinkHandler(item.type());
    if (const auto link = handler ? handler->Decode(item.id(), item.extrainfo()) : std::nullopt)
    {
        pen.WriteLink(*link);
    }
}

/// How many blanks bring a short message to the right edge.
size_t FillSpaceInStartNum(const Label& label, float printedWidth, float blank)
{
    // With 300 of width, 245 printed and blanks of 6, 55 are free, which gives 9 blanks. Rounding
    // down keeps the text inside the label.
    const float free = label.Width() - printedWidth;
    const bool isShort = free > static_cast<float>(label.FontSize()) + label.SpacingX();
    return isShort ? static_cast<size_t>(free / blank) : 0;
}

} // namespace

COMPONENT_TYPE(EmojiExtension) {}

EmojiExtension::Printed EmojiExtension::AddAttach(const ChatService::ChatMessageData& message, const Style& style)
{
    Label& label = *Owner()->Get<Label>();
    for (engine::SceneObject* picture : Owner()->Children())
    {
        picture->DestroyAtOnce();
    }
    // Taken once, before Place can widen it; otherwise a label that is used again would keep the
    // spacing of an old emoji. The Pen copies the label's settings, so this comes before it.
    m_spacing = m_spacing.value_or(label.SpacingY());
    label.SetSpacing(label.SpacingX(), *m_spacing);
    if (style.needHyper)
    {
        MakeTouchable();
    }

    std::string text = StringUtils::Characters(message.message(), 0, MostCharacters);
    Pen pen(label, style.hasMarks);
    pen.WriteHeader(style.header);
    const int32_t count = std::min(message.attachitem_size(), MostAttachments);
    for (int32_t i = 0; i < count; ++i)
    {
        const size_t mark = text.find(InputHandler::Attach_Mark);
        if (mark == std::string::npos)
        {
            break;
        }
        pen.Write(Readable(text.substr(0, mark)));
        WriteAttachment(pen, label, message.attachitem(i));
        text.erase(0, mark + InputHandler::Attach_Mark.size());
    }
    pen.Write(Readable(text));

    Printed printed{std::move(pen.shown), pen.Size()};
    float shift = 0;
    if (!style.isLeft && pen.HasOneLine())
    {
        const float blank = pen.Width(' ');
        const size_t blanks = FillSpaceInStartNum(label, printed.size.x, blank);
        printed.text.insert(0, blanks, ' ');
        shift = static_cast<float>(blanks) * blank;
        // Whole blanks seldom fill the gap, so the width is reckoned from the shift to the edge:
        // with 9 blanks of 6 in a label of 300 it is 246, though 245 are printed.
        printed.size.x += shift > 0 ? label.Width() - shift - printed.size.x : 0;
    }
    pen.Place(shift);
    return printed;
}

void EmojiExtension::MakeTouchable() const
{
    Owner()->GetOrAdd<engine::BoxCollider>();
    Owner()->Get<Label>()->SetColliderSize(engine::ColliderSize::Always);
    Owner()->GetOrAdd<HyperLinkEvent>();
}
