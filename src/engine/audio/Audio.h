#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <string_view>

namespace engine
{

class AudioClip : public Asset
{
public:
    static constexpr std::string_view Kind = "AudioClip";
    /// The name is without path and ending; empty bytes make a silent clip.
    AudioClip(std::string name, float seconds, std::string bytes = {});
    float Length() const { return m_seconds; }
    const std::string& Bytes() const { return m_bytes; }

private:
    float m_seconds;
    std::string m_bytes;
};

/// Plays one clip, in real time whatever the time scale. Without a sound device it is silent and ends on the same clock.
class AudioSource : public Component
{
    COMPONENT(AudioSource, Component)

public:
    AudioClip* Clip() const { return m_clip.Get(); }
    /// Setting none frees it.
    void SetClip(AudioClip* clip);
    float Volume() const { return m_volume; }
    void SetVolume(float volume);
    bool loop = false;
    float pitch = 1;
    int32_t priority = 128;

    void Play();
    void Pause();
    void Resume();
    void Stop();
    /// False while paused, after stop and after the clip's end.
    bool IsPlaying() const;
    /// Seconds since the clip's start.
    float PlaybackPosition() const;

    void OnDisabled() override;

private:
    Ref<AudioClip> m_clip;
    float m_volume = 1;
    float m_startedAt = 0; // real time
    float m_position = 0;  // where it stands while not playing
    bool m_playing = false;
    bool m_paused = false;
    int32_t m_channel = -1;
};

/// The one ear, on the sound manager's object.
class AudioListener : public Component
{
    COMPONENT(AudioListener, Component)
};

} // namespace engine
