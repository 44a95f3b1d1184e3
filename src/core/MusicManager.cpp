/*
 * Plays tagged music on one source and occasional layers on a second. Play ends the routines of
 * the previous clip, chooses a new one and starts the routines for fade-in, layers and sequence;
 * the sequence routine waits for the clip to end and calls Play again, which closes the circle.
 * The public calls and the routines share m_state: a routine that wakes up to another state than
 * it expects gives up or winds down. LevelMusicManager fills the tags from its lists in its first
 * frame.
 */
#include "core/MusicManager.h"

#include "engine/base/Device.h"
#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

using engine::AudioClip;
using engine::AudioSource;
using engine::SceneObject;
using engine::Seconds;
using enum AUDIO_PLAY_STATE;
using enum AUDIO_FADE_STATE;

COMPONENT_TYPE(MusicManager)
{
    type.Field("playSequence", &MusicManager::playSequence)
        .Field("playRandom", &MusicManager::playRandom)
        .Field("playLoop", &MusicManager::playLoop)
        .Field("fadeInAudio", &MusicManager::fadeInAudio)
        .Field("fadeOutAudio", &MusicManager::fadeOutAudio)
        .Field("playOutros", &MusicManager::playOutros)
        .Field("playLayers", &MusicManager::playLayers)
        .Field("layerVolume", &MusicManager::layerVolume)
        .Field("layerProbability", &MusicManager::layerProbability)
        .Field("layerDelaySeconds", &MusicManager::layerDelaySeconds)
        .Field("sequenceClipDelaySeconds", &MusicManager::sequenceClipDelaySeconds);
}

void MusicManager::OnWake()
{
    SceneObject* host = SceneObject::Create("Music Player", Owner());
    host->SetPosition({engine::Device::ScreenWidth() / 2, engine::Device::ScreenHeight() / 2, 0});
    // Two sources, so that a layer can sound above the music without cutting it off.
    m_musicPlayer = host->Add<AudioSource>();
    m_layerPlayer = host->Add<AudioSource>();
    m_layerPlayer->SetVolume(layerVolume);
}

// --- clips

void MusicManager::Add(ClipKind kind, AudioClip* clip, std::string_view tag)
{
    auto place = std::ranges::find(m_tags, tag, &Tag::name);
    if (place == m_tags.end())
    {
        // The place is taken from insert, because the old iterator is no longer valid after the
        // vector has grown.
        place = m_tags.insert(place, {std::string(tag), {}});
    }
    place->clips[kind].emplace_back(clip);
}

const MusicManager::Clips& MusicManager::ClipsOf(const std::string& tag, ClipKind kind) const
{
    // Static, so that the returned reference stays good when the tag is unknown.
    static const Clips none;
    const auto place = std::ranges::find(m_tags, tag, &Tag::name);
    return place == m_tags.end() ? none : place->clips[kind];
}

AudioClip* MusicManager::Choose(const std::string& tag, int32_t clipIndex)
{
    const Clips& clips = ClipsOf(tag, Main);
    const auto count = static_cast<int32_t>(clips.size());
    // A number past the end gives no clip; only a negative one leaves the choice to the settings.
    if (clipIndex >= 0 || count == 0)
    {
        return clipIndex < count && count > 0 ? clips[clipIndex].Get() : nullptr;
    }
    if (playRandom)
    {
        return ChooseByChance(tag, Main);
    }
    // The index starts at -1, so three clips come as 0, 1, 2, 0.
    m_clipSequenceIndex = (m_clipSequenceIndex + 1) % count;
    return clips[m_clipSequenceIndex].Get();
}

AudioClip* MusicManager::ChooseByChance(const std::string& tag, ClipKind kind)
{
    const Clips& clips = ClipsOf(tag, kind);
    const auto count = static_cast<int32_t>(clips.size());
    if (count == 0)
    {
        return nullptr;
    }
    int32_t choice = engine::Random::Instance().Range(0, count);
    if (choice == m_lastChoice[kind] && tag == m_lastTag) // never the same twice in a row
    {
        // Steps back by one and wraps round: with four clips a repeated 0 becomes (0 + 3) % 4 = 3.
        // A single clip still follows itself.
        choice = (choice + count - 1) % count;
    }
    m_lastChoice[kind] = choice;
    return clips[choice].Get();
}

// --- playing

AudioClip* MusicManager::Play(const std::string& tag, int32_t clipIndex)
{
    if (!m_musicPlayer)
    {
        return nullptr;
    }
    // Must come first: an old sequence would later start a clip of its own, and an old fade would
    // go on moving the volume.
    EndRoutines();
    m_musicPlayer->Stop();
    // A fade that was cut short has left the volume somewhere in between.
    m_musicPlayer->SetVolume(m_masterVolume);
    // The count and the position carry over only within a sequence of the same tag; otherwise the
    // order begins at the first clip again.
    if (!playSequence || tag != m_lastTag)
    {
        m_clipSequenceIndex = -1;
        m_numSequencePlays = 0;
    }
    AudioClip* clip = Choose(tag, clipIndex);
    if (!clip)
    {
        m_state = Stopped;
        return nullptr;
    }
    // In a sequence the source must not loop by itself, as RunSequence brings the next clip.
    Start(clip, playLoop && !playSequence, Playing);
    // Set only after the choice, which compares the new tag with the old one to avoid a repeat.
    m_lastTag = tag;
    if (fadeInAudio)
    {
        // Set before the routine starts, because the routine puts it back to NoFade when it is
        // done.
        m_fadeState = FadingIn;
        m_fade = StartRoutine(RunFadeIn());
    }
    if (ClipsOf(tag, Layer).size() >= 2)
    {
        m_layers = StartRoutine(RunLayers(tag));
    }
    if (playSequence)
    {
        m_sequence = StartRoutine(RunSequence(tag));
    }
    return clip;
}

void MusicManager::Start(AudioClip* clip, bool loop, AUDIO_PLAY_STATE state)
{
    m_musicPlayer->SetClip(clip);
    m_musicPlayer->SetLoop(loop);
    m_musicPlayer->Play();
    m_state = state;
}

void MusicManager::EndRoutines()
{
    m_fade.Stop();
    m_sequence.Stop();
    m_layers.Stop();
    m_loop.Stop();
    m_fadeState = NoFade;
}

void MusicManager::FixLoop(const AudioClip& clip)
{
    m_loop.Stop();
    m_loop = StartRoutine(RunLoop(clip.Length()));
}

engine::Routine MusicManager::RunLoop(float seconds)
{
    constexpr float Gap = 0.12f;
    while (playLoop && m_state == Playing)
    {
        // A clip of 10 seconds starts anew after 9.88.
        co_await Seconds(seconds - Gap);
        m_musicPlayer->Stop();
        m_musicPlayer->Play();
    }
}

void MusicManager::PlayIntro(const std::string& tag)
{
    AudioClip* clip = m_musicPlayer ? ChooseByChance(tag, Intro) : nullptr;
    if (clip)
    {
        EndRoutines();
        Start(clip, false, PlayingIntro);
        // Uses the handle of the sequence, so that Play and Stop also cancel an intro that is
        // still waiting.
        m_sequence = StartRoutine(RunIntro(tag, clip->Length()));
    }
}

engine::Routine MusicManager::RunIntro(std::string tag, float seconds)
{
    co_await Seconds(seconds);
    if (m_state == PlayingIntro)
    {
        Play(tag);
    }
}

void MusicManager::Stop()
{
    // An outro is left to finish, so a second Stop doesn't cut it short.
    if (!m_musicPlayer || m_state == PlayingOutro)
    {
        return;
    }
    // A second Stop during a fade-out, with fadeOutAudio still on, reaches the last branch and
    // silences the music at once.
    const bool isFadingOut = m_state == Stopping;
    const bool isHeard = m_musicPlayer->IsPlaying();
    EndRoutines();
    m_numSequencePlays = 0;
    // Chosen inside the condition below, and only once the other checks hold; a tag without outros
    // ends in the plain stop.
    AudioClip* outro = nullptr;
    if (isHeard && fadeOutAudio && !isFadingOut)
    {
        StartFadeOut();
    }
    else if (isHeard && playOutros && !fadeOutAudio && (outro = ChooseByChance(m_lastTag, Outro)))
    {
        Start(outro, false, PlayingOutro);
        m_sequence = StartRoutine(RunOutro(outro->Length()));
    }
    else
    {
        m_musicPlayer->Stop();
        m_musicPlayer->SetVolume(m_masterVolume);
        m_state = Stopped;
    }
}

engine::Routine MusicManager::RunOutro(float seconds)
{
    co_await Seconds(seconds);
    if (m_state == PlayingOutro)
    {
        m_musicPlayer->Stop();
        m_state = Stopped;
    }
}

void MusicManager::Pause()
{
    if (m_musicPlayer)
    {
        m_musicPlayer->Pause();
        // The sequence, the layers and a fade-in see this at their next check and end, so nothing
        // starts a clip during the pause.
        m_state = Paused;
    }
}

void MusicManager::SetVolume(float volume)
{
    m_masterVolume = volume;
    if (m_musicPlayer)
    {
        m_musicPlayer->SetVolume(volume);
    }
}

std::string MusicManager::NameOf(const engine::Ref<AudioSource>& source)
{
    return source && source->Clip() ? source->Clip()->Name() : std::string();
}

// --- what goes on beside

engine::Routine MusicManager::RunFadeIn()
{
    m_musicPlayer->SetVolume(0);
    while (m_musicPlayer->Volume() < m_masterVolume && m_state == Playing)
    {
        co_await Seconds(0.2f);
        // Steps of 0.01 every 0.2 seconds: from silence to a volume of 1 in about 20 seconds.
        m_musicPlayer->SetVolume(std::min(m_musicPlayer->Volume() + 0.01f, m_masterVolume));
    }
    m_fadeState = NoFade;
}

void MusicManager::StartFadeOut()
{
    // Must be set before the routine starts, whose loop runs only in this state.
    m_state = Stopping;
    m_fadeState = FadingOut;
    m_fade = StartRoutine(RunFadeOut());
}

engine::Routine MusicManager::RunFadeOut()
{
    while (m_musicPlayer->Volume() > 0 && m_state == Stopping)
    {
        co_await Seconds(0.1f);
        // Steps of 0.02 every 0.1 seconds: from 1 to silence in about 5 seconds, the FadeTime that
        // RunSequence allows for.
        m_musicPlayer->SetVolume(std::max(m_musicPlayer->Volume() - 0.02f, 0.0f));
    }
    m_fadeState = NoFade;
    m_musicPlayer->Stop();
    // Only after the source has stopped, so that the full volume isn't heard.
    m_musicPlayer->SetVolume(m_masterVolume);
    m_state = Stopped;
}

/// Leads from the end of the present clip to the next one.
engine::Routine MusicManager::RunSequence(std::string tag)
{
    constexpr float FadeTime = 5;
    const engine::Ref<AudioClip> clip = m_musicPlayer->Clip();
    const float wait = clip->Length() - (fadeOutAudio ? FadeTime : 0);
    // A clip of 60 seconds waits 55 when it is to fade out, so that fade and clip end together. A
    // clip no longer than the fade waits one second.
    co_await Seconds(wait > 0 ? wait : 1);
    // During the wait another clip may have been set, the sequence switched off or the music
    // paused or stopped; then this chain ends.
    if (m_musicPlayer->Clip() != clip.Get() || !playSequence || m_state != Playing)
    {
        co_return;
    }
    ++m_numSequencePlays;
    const auto count = static_cast<int32_t>(ClipsOf(tag, Main).size());
    // Chance counts the clips played, order looks at the position: three clips end after the third
    // play or at index 2.
    if (!playLoop && (playRandom ? m_numSequencePlays >= count : m_clipSequenceIndex >= count - 1))
    {
        m_clipSequenceIndex = -1;
        Stop();
        // Stop has ended the routines, this one included, so nothing may follow it.
        co_return;
    }
    if (fadeOutAudio)
    {
        StartFadeOut();
        // Play would cut the fade off; RunFadeOut sets Stopped as its last step.
        co_await engine::Until([this] { return m_state == Stopped; });
    }
    if (sequenceClipDelaySeconds > 0)
    {
        co_await Seconds(sequenceClipDelaySeconds);
    }
    // Has to stay the last step, since Play ends this routine and starts a new one for the next
    // clip.
    Play(tag);
}

engine::Routine MusicManager::RunLayers(std::string tag)
{
    co_await Seconds(layerDelaySeconds);
    // A fade or another state at the moment of the check ends the layers for good; the next Play
    // starts them again.
    while (m_state == Playing && m_fadeState == NoFade)
    {
        float wait = layerDelaySeconds;
        if (playLayers && engine::Random::Instance().Range(0, 100) <= layerProbability * 100)
        {
            if (AudioClip* clip = ChooseByChance(tag, Layer))
            {
                m_layerPlayer->SetClip(clip);
                m_layerPlayer->SetVolume(layerVolume);
                m_layerPlayer->Play();
                // The next check comes after the layer has ended: a delay of 20 seconds and a clip
                // of 8 make 28.
                wait += clip->Length();
            }
        }
        co_await Seconds(wait);
    }
}

// --- the music of a scene

COMPONENT_TYPE(LevelMusicManager)
{
    type.Field("menuMusic", &LevelMusicManager::menuMusic)
        .Field("actionMusic", &LevelMusicManager::actionMusic)
        .Field("actionMusicOutros", &LevelMusicManager::actionMusicOutros)
        .Field("victoryMusic", &LevelMusicManager::victoryMusic)
        .Field("defeatMusic", &LevelMusicManager::defeatMusic)
        .Field("ambientSound", &LevelMusicManager::ambientSound)
        .Field("layeredMusicClips", &LevelMusicManager::layeredMusicClips);
}

// The clips are known only from the first frame on; a Play before it finds none of them.
void LevelMusicManager::OnFirstFrame()
{
    const auto add =
        [this](const Clips& clips, void (MusicManager::*method)(AudioClip*, std::string_view), std::string_view tag)
    {
        for (const engine::Ref<AudioClip>& clip : clips)
        {
            (this->*method)(clip.Get(), tag);
        }
    };
    add(menuMusic, &MusicManager::AddAudioClip, "theme");
    add(ambientSound, &MusicManager::AddAudioClip, "ambience");
    add(actionMusic, &MusicManager::AddAudioClip, "action");
    add(victoryMusic, &MusicManager::AddAudioClip, "victory");
    add(defeatMusic, &MusicManager::AddAudioClip, "defeat");
    // Outros and layers go under the tag of the music they belong to, because Stop and Play look
    // them up by the tag that is played.
    add(actionMusicOutros, &MusicManager::AddOutro, "action");
    add(layeredMusicClips, &MusicManager::AddAudioLayer, "ambience");
}

AudioClip* LevelMusicManager::PlayOnce(const std::string& tag, int32_t clipIndex)
{
    const std::array settings = {&playSequence, &playLoop, &fadeInAudio, &fadeOutAudio, &playOutros};
    std::array<bool, settings.size()> saved;
    for (size_t i = 0; i < settings.size(); ++i)
    {
        // Play reads the settings while it starts the clip, so they need to be off only during
        // that call. With playSequence off no routine follows up with another clip, and a later
        // Stop finds the old settings again.
        saved[i] = std::exchange(*settings[i], false);
    }
    AudioClip* clip = Play(tag, clipIndex);
    for (size_t i = 0; i < settings.size(); ++i)
    {
        *settings[i] = saved[i];
    }
    return clip;
}
