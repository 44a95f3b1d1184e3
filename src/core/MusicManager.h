#pragma once

#include "engine/audio/Audio.h"

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

enum class AUDIO_PLAY_STATE : int32_t
{
    Stopped,
    Stopping, // fading out
    Paused,
    PlayingIntro,
    PlayingOutro,
    Playing,
};

enum class AUDIO_FADE_STATE : int32_t
{
    NoFade,
    FadingIn,
    FadingOut,
};

/// Plays a scene's own music, grouped by tags such as "theme": clip after clip, with fades, an outro at the end and now
/// and then a quieter layer above. It has its own two sources and knows nothing of the sound manager.
class MusicManager : public engine::Component
{
    COMPONENT(MusicManager, engine::Component)

public:
    enum ClipKind
    {
        Main,
        Intro,
        Outro,
        Layer,
        KindCount,
    };

    // Settings
    bool playSequence = true; // after a clip the next one of its tag...
    bool playRandom = true;   // ...by chance, else in order...
    bool playLoop = true;     // ...for ever, else until all had their turn
    bool fadeInAudio = false;
    bool fadeOutAudio = false;
    bool playOutros = true; // when stopped without a fade
    bool playLayers = true;
    float layerVolume = 0.6f;
    float layerProbability = 0.25f; // at each check
    float layerDelaySeconds = 20;   // between checks
    float sequenceClipDelaySeconds = 0;

    void AddAudioClip(engine::AudioClip* clip, std::string_view tag) { Add(Main, clip, tag); }
    void AddIntro(engine::AudioClip* clip, std::string_view tag) { Add(Intro, clip, tag); }
    void AddOutro(engine::AudioClip* clip, std::string_view tag) { Add(Outro, clip, tag); }
    void AddAudioLayer(engine::AudioClip* clip, std::string_view tag) { Add(Layer, clip, tag); }

    /// The clip that now plays: the one of that number, else chosen by the settings. None when the tag has none; then
    /// nothing plays.
    engine::AudioClip* Play(const std::string& tag, int32_t clipIndex = -1);
    /// An intro of the tag, then its music.
    void PlayIntro(const std::string& tag);
    /// Hides the gap that a looping clip has at its end: it starts anew shortly before, for as long as the music plays.
    void FixLoop(const engine::AudioClip& clip);
    void Stop();
    /// Play starts anew.
    void Pause();

    AUDIO_PLAY_STATE State() const { return m_state; }
    AUDIO_FADE_STATE FadeState() const { return m_fadeState; }
    bool IsLayerPlaying() const { return m_layerPlayer && m_layerPlayer->IsPlaying(); }
    /// Empty without a clip.
    std::string ClipName() const { return NameOf(m_musicPlayer); }
    std::string LayerClipName() const { return NameOf(m_layerPlayer); }
    int32_t NumClipsForTag(const std::string& tag, ClipKind kind) const
    {
        return static_cast<int32_t>(ClipsOf(tag, kind).size());
    }
    float pitch() const { return m_musicPlayer ? m_musicPlayer->Pitch() : 1; }
    void SetPitch(float pitch) { m_musicPlayer ? m_musicPlayer->SetPitch(pitch) : void(); }
    /// Seconds since the clip's start.
    float time() const { return m_musicPlayer ? m_musicPlayer->PlaybackPosition() : 0; }
    float Volume() const { return m_musicPlayer ? m_musicPlayer->Volume() : 0; }
    void SetVolume(float volume);
    /// The tag played last.
    const std::string& AudioTag() const { return m_lastTag; }

    void OnWake() override;

private:
    using Clips = std::vector<engine::Ref<engine::AudioClip>>;
    struct Tag
    {
        std::string name;
        std::array<Clips, KindCount> clips;
    };

    void Add(ClipKind kind, engine::AudioClip* clip, std::string_view tag);
    const Clips& ClipsOf(const std::string& tag, ClipKind kind) const;
    engine::AudioClip* Choose(const std::string& tag, int32_t clipIndex);
    engine::AudioClip* ChooseByChance(const std::string& tag, ClipKind kind);
    void Start(engine::AudioClip* clip, bool loop, AUDIO_PLAY_STATE state);
    void EndRoutines();
    void StartFadeOut();

    engine::Routine RunFadeIn();
    engine::Routine RunFadeOut();
    engine::Routine RunSequence(std::string tag);
    engine::Routine RunLayers(std::string tag);
    engine::Routine RunIntro(std::string tag, float seconds);
    engine::Routine RunOutro(float seconds);
    engine::Routine RunLoop(float seconds);
    static std::string NameOf(const engine::Ref<engine::AudioSource>& source);

    engine::Ref<engine::AudioSource> m_musicPlayer;
    engine::Ref<engine::AudioSource> m_layerPlayer;
    std::vector<Tag> m_tags;
    AUDIO_PLAY_STATE m_state = AUDIO_PLAY_STATE::Stopped;
    AUDIO_FADE_STATE m_fadeState = AUDIO_FADE_STATE::NoFade;
    std::string m_lastTag;
    std::array<int32_t, KindCount> m_lastChoice{};
    float m_masterVolume = 1; // outside fades
    int32_t m_clipSequenceIndex = -1;
    int32_t m_numSequencePlays = 0;
    engine::RoutineHandle m_fade;
    engine::RoutineHandle m_sequence;
    engine::RoutineHandle m_layers;
    engine::RoutineHandle m_loop;
};

/// The music of one scene, from lists of clips that the scene sets.
class LevelMusicManager : public MusicManager
{
    COMPONENT(LevelMusicManager, MusicManager)

public:
    using Clips = std::vector<engine::Ref<engine::AudioClip>>;
    Clips menuMusic;
    Clips actionMusic;
    Clips actionMusicOutros;
    Clips victoryMusic;
    Clips defeatMusic;
    Clips ambientSound;
    Clips layeredMusicClips; // above the ambient sound

    engine::AudioClip* PlayMenuMusic() { return Play("theme"); }
    engine::AudioClip* PlayActionMusic(int32_t clipIndex = -1) { return Play("action", clipIndex); }
    engine::AudioClip* PlayAmbientSound(int32_t clipIndex = -1) { return Play("ambience", clipIndex); }
    /// At once and one time only, whatever the settings say.
    engine::AudioClip* PlayVictoryMusic(int32_t clipIndex = -1) { return PlayOnce("victory", clipIndex); }
    engine::AudioClip* PlayDefeatMusic(int32_t clipIndex = -1) { return PlayOnce("defeat", clipIndex); }

    void OnFirstFrame() override;

private:
    engine::AudioClip* PlayOnce(const std::string& tag, int32_t clipIndex);
};
