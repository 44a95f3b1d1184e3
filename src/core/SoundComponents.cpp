/*
 * One component plays an effect through SoundManager, at once or after a delay; the other lowers
 * its object's audio source in timed steps until it is silent, then calls back.
 */
#include "core/SoundComponents.h"

#include "core/SoundManager.h"
#include "util/DelegateExtension.h"

#include <algorithm>

COMPONENT_TYPE(SoundController)
{
    type.Field("SoundPath", &SoundController::SoundPath)
        .Field("PlayDelayTime", &SoundController::PlayDelayTime)
        .Method("playSound", &SoundController::playSound);
}

void SoundController::playSound()
{
    SoundManager::Instance().PlayEffectSound("Assets/Audio/" + SoundPath);
}

void SoundController::OnFirstFrame()
{
    if (PlayDelayTime > 0)
    {
        CallLater(PlayDelayTime, [this] { playSound(); });
    }
    else
    {
        playSound();
    }
}

COMPONENT_TYPE(SoundFadeOut) {}

void SoundFadeOut::FadeOut(float seconds, std::function<void()> endAction)
{
    m_audioSource = Owner()->Get<engine::AudioSource>();
    if (!m_audioSource)
    {
        return;
    }
    constexpr float StepTime = 0.1f;
    m_endAction = std::move(endAction);
    // Fading from volume 1 over 0.5 seconds takes off 0.2 each time; 0 seconds counts as one step
    // and takes off everything.
    m_volumeInterval = m_audioSource->Volume() / std::max(seconds / StepTime, 1.0f);
    CallRepeatedly("SoundDown", StepTime, StepTime, [this] { SoundDown(); });
    // The timer is set up before this, as the first step may already be the last and has to cancel
    // it.
    SoundDown();
}

void SoundFadeOut::SoundDown()
{
    constexpr float Silence = 1e-4f; // what the steps leave over
    // A source that has gone counts as silent, so the callback still comes.
    const float volume = m_audioSource ? m_audioSource->Volume() - m_volumeInterval : 0;
    if (m_audioSource)
    {
        m_audioSource->SetVolume(volume > Silence ? volume : 0);
    }
    if (volume <= Silence)
    {
        CancelCalls("SoundDown");
        DoOnceNull(m_endAction);
    }
}
