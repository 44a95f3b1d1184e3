#pragma once

#include "engine/audio/Audio.h"
#include "engine/scene/Component.h"

#include <functional>
#include <string>

/// Plays an effect sound when its object starts.
class SoundController : public engine::Component
{
    COMPONENT(SoundController, engine::Component)

public:
    std::string SoundPath; // below "Assets/Audio/"
    float PlayDelayTime = 0;

    void playSound();

    void OnFirstFrame() override;
};

/// Fades the audio source on its object to silence.
class SoundFadeOut : public engine::Component
{
    COMPONENT(SoundFadeOut, engine::Component)

public:
    /// The source plays on silently; the callback comes once it is silent.
    void FadeOut(float seconds, std::function<void()> endAction = {});

private:
    void SoundDown();

    engine::Ref<engine::AudioSource> m_audioSource;
    float m_volumeInterval = 0;
    std::function<void()> m_endAction;
};
