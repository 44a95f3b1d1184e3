/*
 * Edits one text by typed characters, keys and code, and shows in a label the part that fits. The
 * caret and m_hidden count characters, while the string is UTF-8, so Utf8::Skip turns a count into
 * a byte offset before the string is touched. Insert, EraseAt and EraseAll only edit; their
 * callers then run Changed once, which redraws the label and calls the listeners. ShowText has to
 * follow a change of text or caret, since it works out m_hidden, which CaretArea needs to place
 * the caret that OnFrame shows.
 */
#include "engine/ui/TextInput.h"

#include "engine/base/Utf8.h"
#include "engine/input/Clipboard.h"
#include "engine/input/EditingKeys.h"
#include "engine/render/FontFace.h"
#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"

#include <algorithm>
#include <cmath>

namespace engine
{

COMPONENT_TYPE(TextInput)
{
    type.Field("value", &TextInput::m_value)
        .Field("label", &TextInput::label)
        .Field("placeholder", &TextInput::placeholder)
        .Field("limit", &TextInput::characterLimit)
        .Field("manyLines", &TextInput::manyLines)
        .Field("password", &TextInput::isPassword);
}

// --- value

void TextInput::SetValue(std::string value)
{
    if (characterLimit > 0)
    {
        value.resize(Utf8::Skip(value, characterLimit));
    }
    // An equal value leaves caret and mark alone and calls no listener.
    if (value != m_value)
    {
        m_value = std::move(value);
        m_caret = Utf8::Count(m_value);
        m_isMarked = false;
        Changed();
    }
}

void TextInput::SetPlaceholder(std::string text)
{
    placeholder = std::move(text);
    ShowText();
}

void TextInput::Changed()
{
    ShowText();
    onChanged.Run(this, "change list");
}

// Refusals come before the edit, so after false the text and the caret are as they were. The
// validator sees the text before the insertion and may swap the character for another.
bool TextInput::Insert(char32_t character)
{
    if (character < ' ' && !(character == '\n' && manyLines))
    {
        return false;
    }
    if (characterLimit > 0 && Utf8::Count(m_value) >= static_cast<size_t>(characterLimit))
    {
        return false;
    }
    character = validator ? validator(m_value, static_cast<int32_t>(m_caret), character) : character;
    if (character == 0)
    {
        return false;
    }
    std::string inserted;
    Utf8::Append(inserted, character);
    m_value.insert(Utf8::Skip(m_value, m_caret), inserted);
    ++m_caret;
    return true;
}

// At the end of the text begin equals end, so nothing is erased and the result is false.
bool TextInput::EraseAt(size_t position)
{
    const size_t begin = Utf8::Skip(m_value, position);
    const size_t end = Utf8::Skip(m_value, 1, begin);
    m_value.erase(begin, end - begin);
    return end > begin;
}

bool TextInput::EraseAll()
{
    m_value.clear();
    m_caret = 0;
    return true;
}

// --- keys

TextInput* TextInput::Selected()
{
    const SceneObject* object = UIEvents::Selected();
    return object ? object->Get<TextInput>() : nullptr;
}

void TextInput::Select()
{
    UIEvents::Select(Owner());
}

void TextInput::OnSelect(bool selected)
{
    m_caret = selected ? Utf8::Count(m_value) : m_caret;
    m_isMarked = false;
    ShowText();
}

void TextInput::OnPress(bool /*pressed*/)
{
    m_isMarked = false;
}

void TextInput::OnText(const std::string& typed)
{
    const std::string marked = m_isMarked ? m_value : std::string();
    if (m_isMarked)
    {
        // The marked text goes first, so that limit and validator judge the new text alone: with a
        // limit of 5, an "a" typed over a marked "hello" is let in.
        EraseAll();
    }
    bool changed = false;
    for (size_t index = 0; index < typed.size();)
    {
        changed |= Insert(Utf8::Next(typed, index));
    }
    if (changed)
    {
        m_isMarked = false;
        Changed();
    }
    else if (m_isMarked) // nothing was let in that could take its place
    {
        m_value = marked;
        m_caret = Utf8::Count(m_value);
    }
}

void TextInput::OnKey(KeyCode key)
{
    constexpr int32_t LongestPaste = 1000; // in characters
    const size_t length = Utf8::Count(m_value);
    bool changed = false;
    switch (key)
    {
    case Key::SelectAll:
        m_caret = length;
        break;
    case Key::Cut:
    case Key::Copy:
        if (!m_isMarked || isPassword)
        {
            return;
        }
        Clipboard::SetText(m_value);
        if (key == Key::Copy)
        {
            return;
        }
        changed = EraseAll();
        break;
    case Key::Paste:
    {
        const std::string text = Clipboard::Text();
        // Pasted text passes Insert like typed text, so line breaks are dropped from a field of
        // one line.
        OnText(text.substr(0, Utf8::Skip(text, LongestPaste)));
        return;
    }
    case Key::Return:
        if (manyLines)
        {
            OnText("\n");
        }
        return;
    case Key::Backspace:
        // The caret steps back first, so the character to its left goes; at 0 it must not be
        // lowered, as it is unsigned.
        changed = m_isMarked ? EraseAll() : m_caret > 0 && EraseAt(--m_caret);
        break;
    case Key::Delete:
        changed = m_isMarked ? EraseAll() : EraseAt(m_caret);
        break;
    case Key::Left:
        // From a mark, Left goes to the start of the text, while Right stays at its end, where
        // marking has put the caret.
        m_caret = m_isMarked ? 0 : m_caret - (m_caret > 0);
        break;
    case Key::Right:
        m_caret = std::min(m_caret + 1, length);
        break;
    case Key::Home:
        m_caret = 0;
        break;
    case Key::End:
        m_caret = length;
        break;
    default:
        return;
    }
    // Any other key that gets here ends the mark, and an empty text is not marked.
    m_isMarked = key == Key::SelectAll && length > 0;
    // A moved caret alone can shift the visible part, so the label is redrawn for it too.
    changed ? Changed() : ShowText();
}

void TextInput::OnSubmit()
{
    if (!manyLines)
    {
        onSubmit.Run(this, "submit list");
    }
}

// --- look

void TextInput::OnWake()
{
    if (!label)
    {
        label = Owner()->Get<Label>("Label");
    }
    if (label)
    {
        // The label's text and alpha must be read before ShowText overwrites both.
        placeholder = placeholder.empty() ? label->Text() : placeholder;
        label->SetMarkup(false); // what is typed is shown as it is
        m_textAlpha = label->Alpha();
    }
    ShowText();
}

std::string TextInput::ShownText() const
{
    if (m_value.empty())
    {
        return placeholder;
    }
    // One star a character, so the caret's count fits the stars as well.
    return isPassword ? std::string(Utf8::Count(m_value), '*') : m_value;
}

// Needs a label. The margin on the left is kept on the right too: a label that starts 10 inside
// the left edge of a field 200 wide leaves 200 - 2 * 10 = 180; one that starts 3 inside gets the
// least margin and leaves 188.
float TextInput::RoomForText() const
{
    const Widget* field = Owner()->Get<Widget>();
    if (manyLines || (label->GetOverflow() == Overflow::Free && !field))
    {
        return 0;
    }
    if (label->GetOverflow() != Overflow::Free)
    {
        return label->Width();
    }
    constexpr float LeastMargin = 6;
    const float left = Owner()->ToLocal(label->Owner()->Position()).x - field->LocalCorners()[0].x;
    const bool startsThere = PivotShare(label->GetPivot()).x == 0;
    return field->Width() - 2 * std::max(startsThere ? left : 0, LeastMargin);
}

void TextInput::ShowText()
{
    if (!label)
    {
        return;
    }
    std::string text = ShownText();
    m_hidden = 0;
    if (const float room = RoomForText(); room > 0)
    {
        // While typing the caret stays in sight, else the beginning does.
        const FontFace& face = label->Settings().Face();
        const auto width = [&](size_t from, size_t to)
        {
            float sum = 0;
            for (size_t index = from; index < to;)
            {
                sum += face.Advance(Utf8::Next(text, index)) + label->SpacingX();
            }
            return sum;
        };
        const size_t caret = Utf8::Skip(text, Selected() == this && !m_value.empty() ? m_caret : 0);
        size_t begin = 0;
        // Characters leave on the left until the part up to the caret fits; then the room left is
        // filled from behind the caret. With letters 10 wide, room for 50 and the caret after the
        // 8th of 10, 3 are hidden and the 4th to the 8th are shown.
        for (; begin < caret && width(begin, caret) > room; ++m_hidden)
        {
            Utf8::Next(text, begin);
        }
        size_t end = caret;
        for (size_t next = end; next < text.size() && width(begin, next) <= room; end = next)
        {
            Utf8::Next(text, next);
            if (width(begin, next) > room)
            {
                break;
            }
        }
        text = text.substr(begin, end - begin);
    }
    label->SetText(std::move(text));
    // Taken from the remembered alpha, so that repeated calls do not dim the placeholder further.
    label->SetAlpha(m_value.empty() ? m_textAlpha * 0.5f : m_textAlpha);
}

void TextInput::OnFrame()
{
    constexpr float Blink = 0.5f;
    const bool typing = label && Selected() == this;
    if (typing)
    {
        PlaceCaret();
    }
    if (m_caretLine)
    {
        m_caretLine->SetEnabled(typing && (m_isMarked || std::fmod(Clock::RealTime(), 2 * Blink) < Blink));
    }
}

// The line is made at the first use, below the label's object, so the area in the label's
// coordinates serves as its local position. The same sprite covers a marked text, fainter, so that
// the letters show through.
void TextInput::PlaceCaret()
{
    if (!m_caretLine)
    {
        SceneObject* object = SceneObject::Create("Caret", label->Owner());
        object->SetLayer(label->Owner()->GetLayer());
        Sprite* line = Widget::AddWithDepth<Sprite>(*object, label->Depth() + 1);
        line->SetSpriteName("caret");
        m_caretLine = line;
    }
    const Rect area = CaretArea();
    m_caretLine->SetSize(area.width, area.height);
    m_caretLine->Owner()->SetLocalPosition({area.x + area.width * 0.5f, area.y + area.height * 0.5f, 0});
    m_caretLine->SetColor(label->GetColor());
    m_caretLine->SetAlpha(m_isMarked ? m_textAlpha * 0.35f : m_textAlpha);
}

// Counts in the label's letters, which begin after the hidden ones. A caret at the end index of a
// line belongs to the next line, if there is one: in "ab\ncd" the lines are 0 to 3 and 3 to 5, so
// caret 3 stands at the start of the second. Within a line, x is the right edge of the letter
// before the caret.
Rect TextInput::CaretArea() const
{
    constexpr float Width = 2;
    const TextLayout& layout = label->Layout();
    if (m_isMarked)
    {
        float left = label->LineStart(0).x;
        for (size_t line = 1; line < layout.lines.size(); ++line)
        {
            left = std::min(left, label->LineStart(line).x);
        }
        return {left, label->LineStart(0).y - layout.size.y, layout.size.x, layout.size.y};
    }
    const size_t place = m_value.empty() ? 0 : m_caret - std::min(m_caret, m_hidden);
    size_t line = 0;
    while (line + 1 < layout.lines.size() && place >= layout.lines[line].end)
    {
        ++line;
    }
    const Vec2 start = label->LineStart(line);
    float x = 0;
    if (place > layout.lines[line].begin && place <= layout.letters.size())
    {
        x = layout.letters[place - 1].x + layout.letters[place - 1].width;
    }
    return {start.x + x, start.y - layout.LineHeight(), Width, layout.LineHeight()};
}

std::optional<Rect> TextInput::CaretOnScreen() const
{
    const Camera* camera = Camera::OfLayer(Owner()->GetLayer());
    if (!m_caretLine || !camera)
    {
        return std::nullopt;
    }
    const std::array<Vec3, 4> corners = m_caretLine->WorldCorners();
    const Vec2 low(camera->WorldToScreen(corners[0]));
    const Vec2 high(camera->WorldToScreen(corners[2]));
    return Rect{low.x, low.y, high.x - low.x, high.y - low.y};
}

} // namespace engine
