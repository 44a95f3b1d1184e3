/*
 * Click behaviour for widgets: sounds, an extra handler and a scale animation. The click overrides
 * add their own step to what the engine's base classes do, while MyUIPlaySound replaces how the
 * clip is played.
 */
#include "ui/WidgetBehaviours.h"

#include "core/SoundManager.h"
#include "engine/scene/Collider.h"

COMPONENT_TYPE(MyUIEventListener) {}

void MyUIEventListener::PlayClickSound()
{
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_click.mp3");
}

void MyUIEventListener::OnClick()
{
    const auto* sound = Owner()->Get<engine::PlaySound>();
    // A button, or a PlaySound with a clip, counts as having its own sound; the default is left
    // out then, so that a click isn't heard twice.
    const bool soundsAnyway = Owner()->Get<engine::Button>() || (sound && sound->clip);
    if (!soundsAnyway)
    {
        PlayClickSound();
    }
    Super::OnClick();
}

COMPONENT_TYPE(ButtonCustom) {}

void ButtonCustom::OnClick()
{
    // Handlers run by Click() may destroy this button, so members are touched afterwards only if
    // the reference still holds. The handler is a copy and can replace onClickCustom while it
    // runs.
    const engine::Ref<ButtonCustom> self(this);
    Click();
    if (const auto handler = self ? onClickCustom : nullptr)
    {
        handler(*Owner());
    }
}

COMPONENT_TYPE(MyUIButtonScale)
{
    type.Field("mTime", &MyUIButtonScale::mTime)
        .Field("from", &MyUIButtonScale::from)
        .Field("to", &MyUIButtonScale::to)
        .Field("boxColliderSize", &MyUIButtonScale::boxColliderSize)
        .Field("style", &MyUIButtonScale::style);
}

void MyUIButtonScale::OnFirstFrame()
{
    auto* tween = Owner()->GetOrAdd<engine::TweenScale>();
    // Kept off so that the animation waits for a click.
    tween->SetEnabled(false);
    tween->duration = mTime;
    tween->from = from;
    tween->to = to;
    tween->style = style;
    Owner()->GetOrAdd<engine::BoxCollider>()->size = boxColliderSize;
}

void MyUIButtonScale::OnClick()
{
    auto* tween = Owner()->GetOrAdd<engine::TweenScale>();
    // Rewound first, so a click during or after a run starts again at the beginning.
    tween->ResetToStart();
    tween->PlayForward();
}

COMPONENT_TYPE(MyUIPlaySound) {}

void MyUIPlaySound::Play()
{
    const auto* button = Owner()->Get<engine::Button>();
    // Only a disabled button silences the clip; an object without a button plays it.
    if (!button || button->IsEnabled())
    {
        SoundManager::Instance().PlayEffectSound(clip.Get());
    }
}
