/*
 * Holds sound clips and the sources that play them. A clip keeps its encoded bytes and its length;
 * a source works out its position from the real-time clock, and the Mixer's voice merely runs
 * alongside. That is why position and end are right without a device too. Whatever alters how the
 * position is counted, such as pitch, loop or pause, must call TakePosition first.
 */
#include "engine/audio/Audio.h"

#include "engine/audio/Mixer.h"
#include "engine/audio/VorbisReader.h"
#include "engine/time/Clock.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>

namespace engine
{

AudioClip::AudioClip(std::string name, float seconds, std::string bytes) : m_seconds(seconds), m_bytes(std::move(bytes))
{
    SetName(std::move(name));
}

AudioClip* AudioClip::FromSound(std::string bytes, std::string name)
{
    if (const std::unique_ptr<VorbisReader> reader = VorbisReader::Open(bytes))
    {
        auto* const clip = new AudioClip(std::move(name), reader->Seconds());
        // The reader reads from the memory of these bytes, so it is asked before they are moved.
        clip->m_parts = reader->Parts();
        clip->m_bytes = std::move(bytes);
        return clip;
    }
    SDL_AudioSpec form{};
    Uint8* samples = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1, &form, &samples, &size))
    {
        return nullptr;
    }
    // Decoded only to learn the size; the clip keeps the encoded bytes.
    SDL_FreeWAV(samples);
    // 44100 Hz, 2 channels and 16 bits make 176400 bytes a second, so 352800 bytes last 2 seconds.
    const int bytesPerSecond = form.freq * form.channels * SDL_AUDIO_BITSIZE(form.format) / 8;
    return new AudioClip(std::move(name), static_cast<float>(size) / static_cast<float>(bytesPerSecond),
                         std::move(bytes));
}

float AudioClip::PartAfter(float seconds) const
{
    // The parts must ascend. With parts at 10, 25 and 40, 12 gives 25, 25 gives 25 itself, and 41
    // gives 0.
    const auto part = std::ranges::lower_bound(m_parts, seconds);
    return part == m_parts.end() ? 0 : *part;
}

namespace
{
/// On a new device. Short sounds stay lost.
void BeginMusicAnew()
{
    for (AudioSource* const source : SceneObject::FindAll<AudioSource>())
    {
        if (source->Loop())
        {
            const bool wasPlaying = source->IsPlaying();
            source->Stop();
            wasPlaying ? source->Play() : void();
        }
    }
}
} // namespace

COMPONENT_TYPE(AudioSource)
{
    type.Field("clip", &AudioSource::Clip, &AudioSource::SetClip)
        .Field("volume", &AudioSource::Volume, &AudioSource::SetVolume)
        .Field("loop", &AudioSource::Loop, &AudioSource::SetLoop)
        .Field("pitch", &AudioSource::Pitch, &AudioSource::SetPitch)
        .Field("priority", &AudioSource::priority);
}

COMPONENT_TYPE(AudioListener) {}

void AudioSource::SetClip(AudioClip* clip)
{
    if (m_clip != clip)
    {
        Stop();
        m_clip = clip;
    }
}

void AudioSource::SetVolume(float volume)
{
    m_volume = volume;
    Mixer::SetVolume(m_voice, volume);
}

void AudioSource::SetLoop(bool loop)
{
    if (loop == m_loop)
    {
        return;
    }
    const bool playing = IsPlaying();
    // Must come before m_loop changes, which decides how the position is wrapped. A looping clip
    // of 10 seconds that has run for 34 stands at 4, so 6 remain; without the loop it would count
    // as ended.
    TakePosition();
    m_loop = loop;
    if (playing && loop)
    {
        Stop();
        Play();
    }
    else if (playing)
    {
        Mixer::StopAfter(m_voice, m_clip->Length() - m_position);
    }
}

void AudioSource::SetPitch(float pitch)
{
    // The time so far is counted at the old pitch: 4 seconds at 1 and then 3 at 2 make 10, not 14.
    TakePosition();
    m_pitch = pitch;
}

void AudioSource::Play()
{
    if (m_state == State::Paused)
    {
        Resume();
        return;
    }
    PlayFrom(0);
}

void AudioSource::PlayFrom(float seconds)
{
    Stop();
    if (m_clip && IsRunning())
    {
        // The loss is cleared by then, so the Play calls in BeginMusicAnew don't replace this new
        // device again.
        if (Mixer::ReplaceLost())
        {
            BeginMusicAnew();
        }
        m_state = State::Playing;
        m_position = seconds;
        m_since = Clock::RealTime();
        m_voice = Mixer::Play(*m_clip, m_loop, m_volume, seconds);
    }
}

void AudioSource::Pause()
{
    if (IsPlaying())
    {
        // Before the state changes, since elapsed time is added only while playing.
        TakePosition();
        m_state = State::Paused;
        Mixer::Pause(m_voice);
    }
}

void AudioSource::Resume()
{
    if (m_state == State::Paused)
    {
        m_state = State::Playing;
        // Leaves the time spent paused out of the count.
        m_since = Clock::RealTime();
        Mixer::Resume(m_voice);
    }
}

void AudioSource::Stop()
{
    m_state = State::Stopped;
    m_position = 0;
    Mixer::Stop(m_voice);
    m_voice = 0;
}

bool AudioSource::IsPlaying() const
{
    // Nothing resets the state when a clip runs out, so the end is found by the clock.
    return m_state == State::Playing && m_clip && (m_loop || PlaybackPosition() < m_clip->Length());
}

float AudioSource::PlaybackPosition() const
{
    if (!m_clip)
    {
        return 0;
    }
    const float length = m_clip->Length();
    const float position =
        m_state == State::Playing ? m_position + (Clock::RealTime() - m_since) * m_pitch : m_position;
    // The length is checked because fmod by 0 gives no number.
    return m_loop && length > 0 ? std::fmod(position, length) : std::min(position, length);
}

void AudioSource::TakePosition()
{
    if (m_state == State::Playing && !IsPlaying())
    {
        Stop(); // it has come to its end
    }
    m_position = PlaybackPosition();
    m_since = Clock::RealTime();
}

void AudioSource::OnDisabled()
{
    Stop();
}

} // namespace engine
