#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Tween.h"

#include <any>
#include <functional>

// What templates put on widgets to give them a behaviour.

/// A listener that sounds like a button, also when nobody listens.
class MyUIEventListener : public engine::EventListener
{
    COMPONENT(MyUIEventListener, engine::EventListener)

public:
    /// The sound of buttons, too.
    static void PlayClickSound();

    std::any parameter; // of whoever set the handlers

    static MyUIEventListener& Get(engine::SceneObject& object) { return *object.GetOrAdd<MyUIEventListener>(); }

protected:
    void OnClick() override;
};

/// A button that also tells which one it was.
class ButtonCustom : public engine::Button
{
    COMPONENT(ButtonCustom, engine::Button)

public:
    std::function<void(engine::SceneObject&)> onClickCustom; // after the click list

private:
    void OnClick() override;
};

/// A click makes its object grow or shrink.
class MyUIButtonScale : public engine::Component, public engine::UIEventReceiver
{
    COMPONENT(MyUIButtonScale, engine::Component)

public:
    float mTime = 0; // seconds
    engine::Vec3 from{1};
    engine::Vec3 to{1};
    engine::Vec3 boxColliderSize{0};
    engine::TweenStyle style = engine::TweenStyle::Once;

    void OnFirstFrame() override;

private:
    void OnClick() override;
};

/// Plays its clip as one of the game's effects: only while those are switched on.
class MyUIPlaySound : public engine::PlaySound
{
    COMPONENT(MyUIPlaySound, engine::PlaySound)

public:
    void Play() override;
};

/// Of a switch with two looks.
enum class ClickStatus : int32_t
{
    CLICK_CLOSE,
    CLICK_OPEN,
};
