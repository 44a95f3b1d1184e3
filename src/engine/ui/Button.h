#pragma once

#include "engine/base/EnumNames.h"
#include "engine/ui/CallbackList.h"
#include "engine/ui/UIEvents.h"
#include "engine/ui/Widget.h"

#include <array>
#include <optional>
#include <string>

namespace engine
{

class AudioClip;

enum class ButtonState : int32_t
{
    Normal,
    Hover,
    Pressed,
    Disabled,
};
ENUM_NAMES(ButtonState, Normal, Hover, Pressed, Disabled)

/// Disabled it shows that state, and neither click list nor listener of its object hears a click, nor does anything
/// behind it.
class Button : public Component, public UIEventReceiver
{
    COMPONENT(Button, Component)

public:
    CallbackList onClick;
    /// Runs the click list, unless another button's is running.
    void Click();
    /// The button whose click list is running; no other button runs meanwhile.
    static Button* Current();

    /// The Return key clicks it too, one at most on a screen.
    bool isMain = false;
    /// It only closes, goes back or leads on, so that a short look is enough before it is tapped. The Escape key clicks
    /// it too.
    bool leadsBack = false;

    /// The widget that shows the state; the object's own when none is set, else the first one below.
    Ref<Widget> target;

    /// Seen at once. The normal colour is the picture's tint, also one that code gives to it directly; the others are
    /// laid over it.
    const Color& ColorIn(ButtonState state) const { return m_colors[static_cast<size_t>(state)]; }
    void SetColor(ButtonState state, const Color& color);
    /// Seen at once. Empty: the normal one.
    const std::string& SpriteIn(ButtonState state) const { return m_sprites[static_cast<size_t>(state)]; }
    void SetSprite(ButtonState state, std::string name);

    ButtonState State() const { return m_state; }
    void SetState(ButtonState state);

    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnClick() override;
    void OnHover(bool over) override;
    void OnPress(bool pressed) override;
    void ShowState();

    ButtonState m_state = ButtonState::Normal;
    std::array<Color, 4> m_colors{Color::White(), Color{0.9f, 0.95f, 1, 1}, Color{0.75f, 0.75f, 0.75f, 1},
                                  Color{0.5f, 0.5f, 0.5f, 1}};
    std::array<std::string, 4> m_sprites;
    std::optional<Color> m_shownColor; // by this button, last
    bool m_over = false;
};

/// Enlarges its object while it is pressed.
class PressScale : public Component, public UIEventReceiver
{
    COMPONENT(PressScale, Component)

public:
    Vec3 pressed{1.05f, 1.05f, 1.05f};
    float duration = 0.1f;

    void OnFrame() override;
    void OnDisabled() override;

private:
    void OnPress(bool pressed) override;
    void Show(float share);

    Vec3 m_normal{1};
    float m_share = 0; // of the way to the pressed scale
    bool m_pressed = false;
};

/// Plays a clip on an event of its object; with a clip it replaces the default click sound.
class PlaySound : public Component, public UIEventReceiver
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
        MouseOver,
        MouseOut,
        Custom, // code calls Play
    };
    Ref<AudioClip> clip;
    Event event = Event::Click;
    float volume = 1;
    virtual void Play();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnClick() override;
    void OnPress(bool pressed) override;
    void OnHover(bool over) override;
    void PlayOn(Event happened);
};
ENUM_NAMES(PlaySound::Event, Click, Press, Release, Enabled, Disabled, MouseOver, MouseOut, Custom)

} // namespace engine
