/*
 * Turns the UI events of an object into a button's look and click list, a press animation and
 * sounds. For a button, events choose a state, and ShowState writes that state's colour and sprite
 * to the target widget. The three components do not call each other; they hear the same events
 * side by side. Clicks share one global, so that a click list cannot start another one.
 */
#include "engine/ui/Button.h"

#include "engine/audio/Audio.h"
#include "engine/time/Clock.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"

#include <algorithm>

namespace engine
{

namespace
{

Ref<Button> g_currentButton;

Color Over(const Color& normal, const Color& state)
{
    // A normal colour of (1, 0.5, 0.5, 1) under the default pressed colour gives (0.75, 0.375,
    // 0.375, 1); the mark keeps its r, g and b and changes only in alpha.
    const bool isGrey = normal.r == 1 && normal.g == 0 && normal.b == 1; // a mark, no colour: it must stay whole
    return isGrey ? Color{1, 0, 1, normal.a * state.a}
                  : Color{normal.r * state.r, normal.g * state.g, normal.b * state.b, normal.a * state.a};
}

} // namespace

// --- button

COMPONENT_TYPE(Button)
{
    type.Field("target", &Button::target).Field("isMain", &Button::isMain).Field("leadsBack", &Button::leadsBack);
    for (const ButtonState state :
         {ButtonState::Normal, ButtonState::Hover, ButtonState::Pressed, ButtonState::Disabled})
    {
        std::string prefix = EnumName(state);
        // "Normal" becomes "normal", which makes the fields normalColor and normalSprite.
        prefix[0] = static_cast<char>(prefix[0] - 'A' + 'a');
        const size_t place = static_cast<size_t>(state);
        type.Field(
                prefix + "Color", [place](const Button& button) { return button.m_colors[place]; },
                [place](Button& button, const Color& color) { button.m_colors[place] = color; })
            .Field(
                prefix + "Sprite", [place](const Button& button) { return button.m_sprites[place]; },
                [place](Button& button, std::string name) { button.m_sprites[place] = std::move(name); });
    }
}

Button* Button::Current()
{
    return g_currentButton.Get();
}

void Button::Click()
{
    if (g_currentButton)
    {
        return;
    }
    g_currentButton = this;
    // Run catches what callbacks throw, so the reset below is reached. It touches only the global,
    // as a callback may have destroyed this button.
    onClick.Run(this, "click list");
    g_currentButton = nullptr;
}

void Button::OnClick()
{
    Click();
}

void Button::OnWake()
{
    if (!target)
    {
        target = Owner()->GetInSubtree<Widget>(true);
    }
    if (!IsEnabled())
    {
        SetState(ButtonState::Disabled);
    }
}

void Button::OnEnabled()
{
    SetState(ButtonState::Normal);
}

void Button::OnDisabled()
{
    m_over = false;
    // The component may still be enabled here, when only its object went inactive; it then returns
    // to normal and keeps no old hover or press.
    SetState(IsEnabled() ? ButtonState::Normal : ButtonState::Disabled);
}

void Button::OnHover(bool over)
{
    m_over = over;
    SetState(over ? ButtonState::Hover : ButtonState::Normal);
}

void Button::OnPress(bool pressed)
{
    // A release that comes after the button was disabled must not paint over the disabled state.
    if (IsRunning())
    {
        SetState(pressed ? ButtonState::Pressed : m_over ? ButtonState::Hover : ButtonState::Normal);
    }
}

void Button::SetState(ButtonState state)
{
    m_state = state;
    ShowState();
}

void Button::SetColor(ButtonState state, const Color& color)
{
    m_colors[static_cast<size_t>(state)] = color;
    if (state == ButtonState::Normal)
    {
        // Takes the widget's present colour as the one shown last; otherwise ShowState could take
        // it for a colour given by code and overwrite the new normal one.
        m_shownColor = target ? std::optional(target->GetColor()) : std::nullopt;
    }
    ShowState();
}

void Button::SetSprite(ButtonState state, std::string name)
{
    m_sprites[static_cast<size_t>(state)] = std::move(name);
    ShowState();
}

void Button::ShowState()
{
    if (!target)
    {
        return;
    }
    Color& normal = m_colors[0];
    // Another colour than the one shown last was given by code; at first it is the template's.
    const bool isFirst = !m_shownColor;
    // At first a normal colour other than white wins over the widget's own. Later the widget is
    // compared with what was shown last: a tint laid on for a press is known as the button's own
    // and does not become the normal colour.
    if (isFirst ? normal == Color::White() : target->GetColor() != *m_shownColor)
    {
        normal = target->GetColor();
    }
    // Normal is not laid over itself, which would turn 0.5 into 0.25.
    m_shownColor = m_state == ButtonState::Normal ? normal : Over(normal, ColorIn(m_state));
    target->SetColor(*m_shownColor);

    if (auto* sprite = dynamic_cast<Sprite*>(target.Get()))
    {
        const bool usesSprites =
            std::any_of(m_sprites.begin(), m_sprites.end(), [](const std::string& name) { return !name.empty(); });
        // The widget's own sprite is kept before the first change, or there would be no way back
        // to it.
        if (usesSprites && m_sprites[0].empty())
        {
            m_sprites[0] = sprite->SpriteName();
        }
        if (usesSprites)
        {
            sprite->SetSpriteName(SpriteIn(m_state).empty() ? m_sprites[0] : SpriteIn(m_state));
        }
    }
}

// --- press scale

COMPONENT_TYPE(PressScale)
{
    type.Field("pressed", &PressScale::pressed).Field("duration", &PressScale::duration);
}

void PressScale::OnPress(bool pressed)
{
    // Only at rest is the scale the true one; a second press halfway back would take an enlarged
    // scale as normal.
    if (pressed && m_share == 0)
    {
        m_normal = Owner()->LocalScale();
    }
    m_pressed = pressed;
}

void PressScale::Show(float share)
{
    if (share != m_share)
    {
        m_share = share;
        Owner()->SetLocalScale(Lerp(m_normal, m_normal * pressed, share));
    }
}

void PressScale::OnFrame()
{
    if (m_pressed || m_share > 0)
    {
        // Unscaled time keeps it moving at time scale 0. A duration of 0.1 and frames of 0.02 give
        // steps of 0.2, five frames for the whole way; a duration of 0 jumps there.
        const float step = duration > 0 ? Clock::UnscaledFrameTime() / duration : 1;
        Show(std::clamp(m_share + (m_pressed ? step : -step), 0.0f, 1.0f));
    }
}

void PressScale::OnDisabled()
{
    m_pressed = false;
    // No more frames come to lead the scale back, so it returns at once.
    Show(0);
}

// --- sound

COMPONENT_TYPE(PlaySound)
{
    type.Field("clip", &PlaySound::clip).Field("event", &PlaySound::event).Field("volume", &PlaySound::volume);
}

void PlaySound::Play()
{
    // The object may be hidden by the same click, so that the sound comes from the root.
    SceneObject* host = UIRoot::Current() ? UIRoot::Current()->Owner() : Owner();
    if (!clip || !host)
    {
        return;
    }
    const std::vector<AudioSource*> sources = host->GetAll<AudioSource>();
    const auto free =
        std::find_if(sources.begin(), sources.end(), [](const AudioSource* source) { return !source->IsPlaying(); });
    // A source is added only when all are playing, so that sounds overlap and none is cut off.
    AudioSource* source = free == sources.end() ? host->Add<AudioSource>() : *free;
    source->SetClip(clip.Get());
    source->SetVolume(volume);
    source->Play();
}

void PlaySound::PlayOn(Event happened)
{
    if (event == happened)
    {
        Play();
    }
}

void PlaySound::OnClick()
{
    PlayOn(Event::Click);
}

void PlaySound::OnPress(bool pressed)
{
    PlayOn(pressed ? Event::Press : Event::Release);
}

void PlaySound::OnHover(bool over)
{
    PlayOn(over ? Event::MouseOver : Event::MouseOut);
}

void PlaySound::OnEnabled()
{
    PlayOn(Event::Enabled);
}

void PlaySound::OnDisabled()
{
    PlayOn(Event::Disabled);
}

} // namespace engine
