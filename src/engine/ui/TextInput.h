#pragma once

#include "engine/ui/CallbackList.h"
#include "engine/ui/UIEvents.h"
#include "engine/ui/Widget.h"

#include <functional>
#include <optional>
#include <string>

namespace engine
{

class Label;

/// A field for typing. It gets the keys once it was clicked.
class TextInput : public Component, public UIEventReceiver
{
    COMPONENT(TextInput, Component)

public:
    const std::string& Value() const { return m_value; }
    void SetValue(std::string value);
    /// Shows the value, or the placeholder while it is empty; its child "Label" when none is set.
    Ref<Label> label;
    std::string placeholder;
    void SetPlaceholder(std::string text);
    /// The value, its stars, or the placeholder.
    std::string ShownText() const;
    CallbackList onChanged; // after every edit, by code too
    CallbackList onSubmit;  // enter key
    /// (text so far, position in characters, character) gives the character to insert, or 0 to refuse it. Not asked for
    /// text set by code.
    std::function<char32_t(const std::string&, int32_t, char32_t)> validator;
    int32_t characterLimit = 0; // 0: none
    bool manyLines = false;
    bool isPassword = false;

    /// The one that gets the keys.
    static TextInput* Selected();
    void Select();
    /// Whether the Return key does something here.
    bool TakesReturn() const { return manyLines || onSubmit.HasLiveEntry(); }
    /// Where the next character goes, in characters.
    int32_t Caret() const { return static_cast<int32_t>(m_caret); }
    /// Where it is drawn, in screen pixels; none before it was.
    std::optional<Rect> CaretOnScreen() const;

    void OnWake() override;
    void OnFrame() override;

private:
    void OnSelect(bool selected) override;
    void OnPress(bool pressed) override;
    void OnText(const std::string& typed) override;
    void OnKey(KeyCode key) override;
    void OnSubmit() override;

    /// False when it is refused.
    bool Insert(char32_t character);
    bool EraseAt(size_t position);
    bool EraseAll();
    void Changed();
    void ShowText();
    void PlaceCaret();
    /// The caret's own, or the one over a text that is marked.
    Rect CaretArea() const;
    /// Room for one line in the label; 0: any.
    float RoomForText() const;

    std::string m_value;
    size_t m_caret = 0;
    bool m_isMarked = false; // all of it: the next text takes its place
    size_t m_hidden = 0;     // characters that have left the field on its left side
    float m_textAlpha = 1;
    Ref<Widget> m_caretLine;
};

} // namespace engine
