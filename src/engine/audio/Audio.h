#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct Mix_Chunk;

namespace engine
{

class AudioClip : public Asset
{
public:
    static constexpr std::string_view Kind = "AudioClip";
    /// The name is without path and ending. Without a sound's bytes the clip is silent.
    AudioClip(std::string name, float seconds, std::string bytes = {});
    /// From the bytes of an Ogg Vorbis or WAV file, whatever its ending; none when they are no sound.
    static AudioClip* FromSound(std::string bytes, std::string name);
    float Length() const { return m_seconds; }
    /// Where music goes on that was left there: with its next part. It begins anew after the last one, or without any.
    float PartAfter(float seconds) const;

private:
    friend class Mixer;
    float m_seconds;
    std::string m_bytes;
    std::vector<float> m_parts;           // where they begin
    std::shared_ptr<Mix_Chunk> m_decoded; // for the device, made when it is first played; a long clip's is a mere place
};

/// Plays one clip, in real time whatever the time scale. Without a sound device it is silent and ends on the same
/// clock.
class AudioSource : public Component
{
    COMPONENT(AudioSource, Component)

public:
    AudioClip* Clip() const { return m_clip.Get(); }
    /// Ends the old one; setting none frees it.
    void SetClip(AudioClip* clip);
    float Volume() const { return m_volume; }
    /// 0 to 1, heard at once.
    void SetVolume(float volume);
    bool Loop() const { return m_loop; }
    /// Switched off while it plays, the present pass is the last; switched on, the clip begins anew.
    void SetLoop(bool loop);
    float Pitch() const { return m_pitch; }
    /// How fast it runs; the device plays every clip at its own pitch.
    void SetPitch(float pitch);
    int32_t priority = 128;

    /// From the start, or from where it was paused.
    void Play();
    /// From somewhere in its clip, also after a pause.
    void PlayFrom(float seconds);
    void Pause();
    void Resume();
    void Stop();
    /// False while paused, after stop and after the clip's end.
    bool IsPlaying() const;
    bool IsPaused() const { return m_state == State::Paused; }
    /// Seconds since the clip's start.
    float PlaybackPosition() const;

    void OnDisabled() override;

private:
    enum class State
    {
        Stopped,
        Playing,
        Paused,
    };
    /// Counts on from the present position.
    void TakePosition();

    Ref<AudioClip> m_clip;
    float m_volume = 1;
    bool m_loop = false;
    float m_pitch = 1;
    State m_state = State::Stopped;
    float m_position = 0; // where it stood then
    float m_since = 0;    // real time
    uint64_t m_voice = 0; // of the device
};

/// The one ear, on the sound manager's object.
class AudioListener : public Component
{
    COMPONENT(AudioListener, Component)
};

} // namespace engine
