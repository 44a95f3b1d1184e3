#pragma once

#include "core/Manager.h"
#include "core/RemovalAction.h"
#include "core/SoundRules.h"
#include "engine/audio/Audio.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// Plays all music, effects and voices. Sounds are named by their project paths, below "Assets/Audio/". What is missing
/// or switched off gives none.
///
/// A source is used again for another sound once its own has ended; every scene load stops them all. Of one effect that
/// several begin in the same frame only the first is heard, whose source all get: together they would clip.
class SoundManager : public GameFramework::Manager
{
    COMPONENT(SoundManager, GameFramework::Manager)

public:
    /// The facade's manager; before the launch and after the end one that plays nothing.
    static SoundManager& Instance();

    // Switches. Setting one here does nothing to what plays already.
    bool IsEnableBgSound = true;
    bool IsEnableEffectSound = true;

    engine::AudioSource* PlayEffectSound(const std::string& soundPath);
    engine::AudioSource* PlayEffectSound(engine::AudioClip* clip);
    void PlayVoiceSound(const std::string& soundPath, SoundType type);
    /// Whatever the switches say. Outside battles, music and story voices replace those that play.
    engine::AudioSource* PlaySound(const std::string& soundPath, SoundType type, bool isBattle = false,
                                   bool isLoop = false);

    /// Goes on with the same track, or fades over to another one: to its next part, if it has parts and was heard
    /// before. While music is off it only remembers the track.
    void PlayBgSound(const std::string& soundPath, bool isLoop = true);
    void StopBgSound();
    void PauseBgSound();
    /// Starts the remembered track when it has none to go on with.
    void ResumeBgSound();
    void EnableBgSound();
    void DisableBgSound();
    void EnableEffectSound() { IsEnableEffectSound = true; }
    void DisableEffectSound() { IsEnableEffectSound = false; }

    float GetEffectVol() const { return m_effectVolume; }
    /// Of sounds that start from now on.
    void SetEffectVol(float volume) { m_effectVolume = volume; }
    float GetBgVol() const { return m_bgVolume; }
    void SetBgVol(float volume);

    /// Effects one after the other: "Skill/hit.mp3|0.5,Skill/fall.mp3", below "Assets/Audio/", with delays in seconds.
    /// The state is asked every frame; -1 ends the sounds, 1 has paused ones go on.
    void PlayProtoSound(std::string_view sequence, std::function<int32_t()> state = {});
    /// Until their state has them go on.
    void PauseProtoSounds();
    /// Ends all of these.
    void Clean();

    void OnWake() override;
    void OnFrame() override;

private:
    /// One source and its latest sound.
    struct Sound
    {
        engine::Ref<engine::AudioSource> source;
        int64_t number = 0; // counts all sounds
        int32_t priority = -1;
        float startedAt = 0; // real time
        int64_t frame = 0;   // in which it started
    };
    /// One sound of a sequence.
    struct Step
    {
        std::string path;
        float delay = 0;
        float time = 0; // first since the sequence began, then since the sound did
        int64_t sound = 0;
    };
    struct Sequence
    {
        std::vector<Step> steps;
        std::function<int32_t()> state;
    };

    void AddSource();
    engine::AudioSource* Play(engine::AudioClip* clip, SoundType type, bool isBattle, bool isLoop);
    /// Its source; none once that plays another one or nothing.
    engine::AudioSource* FindSound(int64_t number) const;
    void EndSound(int64_t number);

    void FreeEndedSources();
    ptrdiff_t CountPlaying() const;
    void UpdateVolumes();
    void FadeOut(int64_t sound);
    void RemoveIdleSources();
    bool IsFinished(Sequence& sequence);
    bool IsFinished(Step& step);
    void WhenSceneLoadStarts();

    engine::Ref<engine::SceneObject> m_soundPool;
    std::vector<Sound> m_sounds;
    int64_t m_count = 0;
    ptrdiff_t m_playing = 0; // sources at the last look; when that changes, others may get louder again
    int64_t m_fading = 0;
    engine::Ref<engine::AudioSource> m_bgSound;
    std::string m_bgSoundPath;            // what it plays
    std::string m_curBgSoundPath;         // what it should play
    std::map<std::string, float> m_heard; // how far each clip of music was, when it was last heard
    float m_effectVolume = 1;
    float m_bgVolume = 1;
    std::vector<std::shared_ptr<Sequence>> m_sequences;
    RemovalActions m_registrations;
};
