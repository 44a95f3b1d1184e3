#pragma once

#include "engine/ui/CallbackList.h"
#include "engine/ui/Widget.h"

#include <any>
#include <string>
#include <vector>

namespace engine
{

class AudioClip;
class Label;
class ScrollView;

enum class ButtonState : int32_t
{
    Normal,
    Hover,
    Pressed,
    Disabled,
};

/// Disabled it shows that state, and neither click list nor listener of its object hears a click, nor does anything
/// behind it.
class Button : public Component
{
    COMPONENT(Button, Component)

public:
    CallbackList onClick;
    /// The button whose click list is running; no other button runs meanwhile.
    static Button* Current();

    /// The widget that shows the state; the object's own when none is set.
    Ref<Widget> target;
    /// A tint that code gives to the picture stays, as the normal colour.
    Color normalColor = Color::White();
    Color hoverColor{0.9f, 0.95f, 1, 1};
    Color pressedColor{0.75f, 0.75f, 0.75f, 1};
    Color disabledColor{0.5f, 0.5f, 0.5f, 1};
    std::string normalSprite; // empty: the sprite stays
    std::string hoverSprite;
    std::string pressedSprite;
    std::string disabledSprite;

    ButtonState State() const { return m_state; }
    void SetState(ButtonState state);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    ButtonState m_state = ButtonState::Normal;
};

/// Enlarges its object while it is pressed.
class PressScale : public Component
{
    COMPONENT(PressScale, Component)

public:
    Vec3 pressed{1.05f, 1.05f, 1.05f};
    float duration = 0.1f;
};

/// Plays a clip on an event of its object; with a clip it replaces the default click sound.
class PlaySound : public Component
{
    COMPONENT(PlaySound, Component)

public:
    enum class Event : int32_t
    {
        Click,
        Press,
        Release,
        Enabled,
        Disabled,
    };
    Ref<AudioClip> clip;
    Event event = Event::Click;
    float volume = 1;

    void OnEnabled() override;
    void OnDisabled() override;
};

/// On or off, by click or by code.
class Toggle : public Component
{
    COMPONENT(Toggle, Component)

public:
    bool Value() const { return m_value; }
    void SetValue(bool value);
    /// Called only when the value changes, and once, with its value, when the toggle first comes alive.
    CallbackList onChanged;
    /// Asked with the wanted value before a change; false keeps the old one, and nobody is called.
    std::function<bool(bool)> validator;
    /// 0: none. At most one of a group is on; the one going off is told before the one going on.
    int32_t group = 0;
    /// Whether the last one of its group may be switched off.
    bool canBeNone = false;
    /// Shown while it is on.
    Ref<Widget> mark;

    static Toggle* ActiveOf(int32_t group);
    /// The toggle whose change list is running.
    static Toggle* Current();

    void OnFirstFrame() override;

private:
    bool m_value = false;
};

class TextInput : public Component
{
    COMPONENT(TextInput, Component)

public:
    const std::string& Value() const { return m_value; }
    void SetValue(std::string value);
    /// Shows the value, or the placeholder while it is empty.
    Ref<Label> label;
    std::string placeholder;
    std::string ShownText() const;
    CallbackList onChanged; // after every edit, by code too
    CallbackList onSubmit;  // enter key
    /// (text so far, position in characters, character) gives the character to insert, or 0 to refuse it.
    std::function<char32_t(const std::string&, int32_t, char32_t)> validator;
    int32_t characterLimit = 0; // 0: none
    bool manyLines = false;
    bool isPassword = false;

    /// The one that gets the keys.
    static TextInput* Selected();
    void Select();
    void Deselect();

    void OnFirstFrame() override;

private:
    std::string m_value;
};

/// Value 0 to 1, clamped, exact at both ends; the foreground shows the share at once.
class Slider : public Component
{
    COMPONENT(Slider, Component)

public:
    float Value() const { return m_value; }
    void SetValue(float value);
    Ref<Widget> foreground;
    Ref<SceneObject> thumb;
    bool vertical = false;
    bool inverted = false;
    int32_t steps = 0; // 0: any value; else the number of places
    /// On every real change, by code too.
    CallbackList onChanged;
    /// Moves this view, and follows it.
    void BindTo(ScrollView* view);

    void OnFirstFrame() override;

protected:
    float m_value = 1;
    Ref<ScrollView> m_view;
};

/// A slider that no touch moves.
class ProgressBar : public Slider
{
    COMPONENT(ProgressBar, Slider)
};

/// A choice whose list opens above every view.
class PopupList : public Component
{
    COMPONENT(PopupList, Component)

public:
    struct Item
    {
        std::string text;
        std::any data;
    };
    void Clear();
    void Add(std::string text, std::any data = {});
    const std::vector<Item>& Items() const { return m_items; }
    const std::string& Value() const { return m_value; }
    void SetValue(std::string text);
    /// Data of the choice, empty without one.
    std::any Data() const;
    Ref<Label> label;
    CallbackList onChanged;
    std::function<void(bool open)> onOpened;
    bool IsOpen() const;
    void Open();
    void Close();

private:
    std::vector<Item> m_items;
    std::string m_value;
    Ref<SceneObject> m_list;
};

} // namespace engine
