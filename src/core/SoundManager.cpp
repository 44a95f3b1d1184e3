/*
 * Plays clips on a pool of audio sources and settles how loud they are beside each other. Each new
 * sound goes through Play, which frees ended sources, takes one without a clip or adds one, and
 * gives the sound a fresh number. Fades and sequences keep that number to find their sound again,
 * and find nothing once the source has been reused; the music keeps its source. OnFrame moves
 * sequences on, corrects volumes when the count of playing sources changes and notes the music's
 * position. The pool is made in OnWake, and the start of a scene load stops everything.
 */
#include "core/SoundManager.h"

#include "core/AppConst.h"
#include "core/AppFacade.h"
#include "core/AssetManager.h"
#include "core/CoreHooks.h"
#include "core/LoadSceneEvent.h"
#include "core/UIEventMgr.h"
#include "engine/time/Clock.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <set>
#include <utility>

using engine::AudioClip;
using engine::AudioSource;
using engine::SceneObject;

namespace
{
constexpr size_t PoolSize = 10;        // sources that stay
constexpr float IdleCheckInterval = 5; // game time
constexpr float IdleTime = 60;         // real time, before one more than these goes
const std::string FreeName = "Audio";
const std::string FadeCall = "Fade";

/// None for a sound without a rule.
template <class T>
std::optional<SoundRule> FindRule(const std::vector<SoundRule>& rules, T SoundRule::*field, T value)
{
    const auto rule = std::ranges::find(rules, value, field);
    return rule == rules.end() ? std::nullopt : std::optional(*rule);
}

void Free(AudioSource& source)
{
    source.Stop();
    source.SetClip(nullptr);
}
} // namespace

COMPONENT_TYPE(SoundManager) {}

SoundManager& SoundManager::Instance()
{
    // OnWake isn't run for this one, so it has no pool, and without a pool PlaySound and Play
    // return null. It isn't deleted, so late callers at the end can still use it.
    static SoundManager* const silent = new SoundManager;
    auto* manager = GameFramework::AppFacade::Instance().GetManager<SoundManager>(GameFramework::ManagerName::Sound);
    return manager ? *manager : *silent;
}

void SoundManager::OnWake()
{
    m_soundPool = SceneObject::Create("SoundPool", Owner());
    for (size_t i = 0; i < PoolSize; ++i)
    {
        AddSource();
    }
    Owner()->GetOrAdd<engine::AudioListener>();
    m_registrations += UIEventMgr::Register(LoadSceneEvent::startToLoad, [this] { WhenSceneLoadStarts(); });
    CallRepeatedly("RemoveIdleSources", IdleCheckInterval, IdleCheckInterval, [this] { RemoveIdleSources(); });
}

void SoundManager::OnFrame()
{
    // The copied pointers also keep a sequence alive when its callback empties the list through
    // Clean.
    const std::vector<std::shared_ptr<Sequence>> sequences = m_sequences; // their callbacks may start others
    for (const std::shared_ptr<Sequence>& sequence : sequences)
    {
        if (IsFinished(*sequence))
        {
            std::erase(m_sequences, sequence);
        }
    }
    // Play updates the volumes itself; this catches sounds that have ended or were paused since.
    if (CountPlaying() != m_playing)
    {
        UpdateVolumes();
    }
    if (m_bgSound && m_bgSound->IsPlaying())
    {
        m_heard[m_bgSound->Clip()->Name()] = m_bgSound->PlaybackPosition();
    }
}

// --- effects and voices

AudioSource* SoundManager::PlayEffectSound(const std::string& soundPath)
{
    return IsEnableEffectSound ? PlaySound(soundPath, SoundType::EFFECT_SOUND) : nullptr;
}

AudioSource* SoundManager::PlayEffectSound(AudioClip* clip)
{
    return IsEnableEffectSound ? Play(clip, SoundType::EFFECT_SOUND, false, false) : nullptr;
}

void SoundManager::PlayVoiceSound(const std::string& soundPath, SoundType type)
{
    if (IsEnableEffectSound)
    {
        PlaySound(soundPath, type);
    }
}

AudioSource* SoundManager::PlaySound(const std::string& soundPath, SoundType type, bool isBattle, bool isLoop)
{
    // The pool is checked first, so no clip is loaded that couldn't be played.
    return soundPath.empty() || !m_soundPool
               ? nullptr
               : Play(AssetManager::LoadRes<AudioClip>(soundPath), type, isBattle, isLoop);
}

AudioSource* SoundManager::Play(AudioClip* clip, SoundType type, bool isBattle, bool isLoop)
{
    if (!clip || !m_soundPool)
    {
        return nullptr;
    }
    // Has to come first: it drops entries whose source is gone, so the code below can use each
    // source unasked, and it makes ended ones available.
    FreeEndedSources();
    const int64_t frame = engine::Clock::FrameCount();
    const auto hasJustBegun = [&](const Sound& sound) { return sound.frame == frame && sound.source->Clip() == clip; };
    const auto same = std::ranges::find_if(m_sounds, hasJustBegun);
    // Only effects share a source; a voice begun twice in one frame gets two. The count stays as
    // it is here, by which a sequence step notices that the sound isn't its own.
    if (type == SoundType::EFFECT_SOUND && same != m_sounds.end())
    {
        return same->source.Get();
    }
    const std::optional<SoundRule> rule = FindRule(CoreHooks::Instance().soundRules(), &SoundRule::type, type);
    // Done before the new sound has a source, or it would fade itself. Of several playing sounds
    // with this priority only the last fades, as each FadeOut ends the one before at once.
    if (rule && !isBattle && (type == SoundType::BG_SOUND || type == SoundType::MM_OR_PLOT_SOUND))
    {
        for (const Sound& sound : m_sounds)
        {
            if (sound.priority == rule->priority && sound.source->IsPlaying())
            {
                FadeOut(sound.number);
            }
        }
    }

    auto sound = std::ranges::find_if(m_sounds, [](const Sound& each) { return !each.source->Clip(); });
    if (sound == m_sounds.end())
    {
        AddSource();
        sound = std::prev(m_sounds.end());
    }
    // The first number is 1, so 0 can stand for no sound in m_fading and in a step. Whoever still
    // holds this source's old number loses it here.
    sound->number = ++m_count;
    sound->priority = rule ? rule->priority : -1;
    sound->startedAt = engine::Clock::RealTime();
    sound->frame = frame;
    AudioSource& source = *sound->source;
    source.Owner()->SetName(clip->Name());
    source.SetClip(clip);
    source.SetVolume(m_effectVolume);
    source.SetLoop(isLoop);
    source.priority = sound->priority;
    // A track not heard before gets position 0 from the map; one last heard at 42 seconds passes
    // 42 to PartAfter.
    source.PlayFrom(type == SoundType::BG_SOUND ? clip->PartAfter(m_heard[clip->Name()]) : 0);
    // May also replace the volume set above, when the rule for this priority has a list to check.
    UpdateVolumes();
    return &source;
}

// --- sources

void SoundManager::AddSource()
{
    m_sounds.push_back({SceneObject::Create(FreeName, m_soundPool.Get())->Add<AudioSource>()});
}

AudioSource* SoundManager::FindSound(int64_t number) const
{
    // A freed source keeps the number of its last sound until it is used again, so the clip is
    // checked as well.
    const auto sound = std::ranges::find(m_sounds, number, &Sound::number);
    return sound != m_sounds.end() && sound->source && sound->source->Clip() ? sound->source.Get() : nullptr;
}

void SoundManager::EndSound(int64_t number)
{
    if (AudioSource* source = FindSound(number))
    {
        Free(*source);
    }
}

// Ended sources stay in the list and only lose their clip, which marks them as free for Play. A
// paused one isn't playing either, but keeps its clip so that it can go on.
void SoundManager::FreeEndedSources()
{
    std::erase_if(m_sounds, [](const Sound& sound) { return !sound.source; });
    for (const Sound& sound : m_sounds)
    {
        // The music may start anew.
        if (!sound.source->IsPlaying() && !sound.source->IsPaused() && sound.source != m_bgSound)
        {
            sound.source->SetClip(nullptr);
        }
    }
}

void SoundManager::RemoveIdleSources()
{
    if (m_sounds.size() <= PoolSize)
    {
        return;
    }
    // Newest first, so that the loop from the back meets the earliest started ones first. Of 13
    // sources at most 3 go.
    std::ranges::stable_sort(m_sounds, std::greater(), &Sound::startedAt);
    // Running backwards, an erased entry doesn't shift those still to be looked at.
    for (size_t i = m_sounds.size(); i-- > 0 && m_sounds.size() > PoolSize;)
    {
        const Sound& sound = m_sounds[i];
        if (!sound.source)
        {
            m_sounds.erase(m_sounds.begin() + i);
        }
        else if (!sound.source->IsPlaying() && engine::Clock::RealTime() - sound.startedAt >= IdleTime)
        {
            // The entry is erased only after this, as sound refers into the list.
            sound.source->Owner()->Destroy();
            m_sounds.erase(m_sounds.begin() + i);
        }
    }
}

// With both paths forgotten, ResumeBgSound has nothing to start until a new track is asked for.
// The positions in m_heard stay, so a track can go on with its next part after the load.
void SoundManager::WhenSceneLoadStarts()
{
    Clean();
    CancelCalls(FadeCall);
    m_fading = 0;
    m_bgSound = nullptr;
    m_bgSoundPath.clear();
    m_curBgSoundPath.clear();

    std::erase_if(m_sounds, [](const Sound& sound) { return !sound.source; });
    while (m_sounds.size() > PoolSize)
    {
        m_sounds.back().source->Owner()->Destroy();
        m_sounds.pop_back();
    }
    for (const Sound& sound : m_sounds)
    {
        Free(*sound.source);
        sound.source->Owner()->SetName(FreeName);
    }
}

// --- which sounds give way

ptrdiff_t SoundManager::CountPlaying() const
{
    return std::ranges::count_if(m_sounds,
                                 [](const Sound& sound) { return sound.source && sound.source->IsPlaying(); });
}

void SoundManager::UpdateVolumes()
{
    // Noted here so that OnFrame doesn't repeat the work for a change already dealt with.
    m_playing = CountPlaying();
    std::set<int32_t> priorities;
    for (const Sound& sound : m_sounds)
    {
        if (sound.source && sound.source->IsPlaying())
        {
            priorities.insert(sound.priority);
        }
    }
    const std::vector<SoundRule> rules = CoreHooks::Instance().soundRules();
    for (const Sound& sound : m_sounds)
    {
        const std::optional<SoundRule> rule = FindRule(rules, &SoundRule::priority, sound.priority);
        // Sounds whose rule has no list keep their volume. The fading one is left out, as this
        // would undo its steps.
        if (!rule || rule->checkPriorityList.empty() || !sound.source || !sound.source->IsPlaying() ||
            sound.number == m_fading)
        {
            continue;
        }
        // The set includes the sound's own priority. With a list of 2 and a reduceVolume of 0.3, a
        // sound plays at 0.3 while one of priority 2 plays, and at the music volume afterwards.
        const bool givesWay = std::ranges::any_of(rule->checkPriorityList,
                                                  [&](int32_t priority) { return priorities.contains(priority); });
        sound.source->SetVolume(givesWay ? rule->reduceVolume : m_bgVolume);
    }
}

void SoundManager::FadeOut(int64_t sound)
{
    // If the given sound is itself the one that fades, it ends here, and the timer below finds
    // nothing left but to stop.
    EndSound(m_fading); // one at a time
    m_fading = sound;
    // Without a rule, a sound at volume 1 goes down nine times by 0.1 and is ended by the tenth
    // call, about a second after the start.
    const SoundRule fade = FindRule(CoreHooks::Instance().soundRules(), &SoundRule::type, SoundType::TWEEN_OUT_SOUND)
                               .value_or(SoundRule{.volumeChangeSpeed = -0.1f, .durationTimes = 10});
    CallRepeatedly(FadeCall, fade.changeTimerSpeed, fade.changeTimerSpeed,
                   [this, sound, fade, times = 0]() mutable
                   {
                       AudioSource* source = FindSound(sound);
                       // Ends early when the source is gone or plays another sound, or when the
                       // next step would reach zero.
                       if (source && ++times < fade.durationTimes && source->Volume() + fade.volumeChangeSpeed > 0)
                       {
                           source->SetVolume(source->Volume() + fade.volumeChangeSpeed);
                           return;
                       }
                       EndSound(sound);
                       m_fading = 0;
                       CancelCalls(FadeCall);
                   });
}

// --- music

void SoundManager::PlayBgSound(const std::string& soundPath, bool isLoop)
{
    m_curBgSoundPath = soundPath;
    if (!IsEnableBgSound)
    {
        return;
    }
    if (m_bgSound && m_bgSoundPath == soundPath)
    {
        // Both paths are equal at this point, so ResumeBgSound doesn't call back into this method.
        ResumeBgSound();
    }
    else if (AudioSource* started = PlaySound(soundPath, SoundType::BG_SOUND, false, isLoop))
    {
        // When the clip is missing, the old music plays on and stays the one that can be paused or
        // resumed.
        m_bgSound = started;
        m_bgSoundPath = soundPath;
    }
}

void SoundManager::StopBgSound()
{
    if (m_bgSound)
    {
        // The source remains the music's: FreeEndedSources spares it, so ResumeBgSound can start
        // the same track again.
        m_bgSound->Stop();
    }
}

void SoundManager::PauseBgSound()
{
    if (m_bgSound)
    {
        m_bgSound->Pause();
    }
}

void SoundManager::ResumeBgSound()
{
    if (!IsEnableBgSound)
    {
        return;
    }
    if (!m_bgSound || m_bgSoundPath != m_curBgSoundPath)
    {
        PlayBgSound(m_curBgSoundPath);
    }
    else if (!m_bgSound->IsPlaying())
    {
        m_bgSound->SetVolume(m_bgVolume);
        m_bgSound->Play();
    }
}

void SoundManager::EnableBgSound()
{
    // Set first, as ResumeBgSound does nothing while the switch is off.
    IsEnableBgSound = true;
    ResumeBgSound();
}

void SoundManager::DisableBgSound()
{
    IsEnableBgSound = false;
    PauseBgSound();
}

void SoundManager::SetBgVol(float volume)
{
    m_bgVolume = volume;
    if (m_bgSound)
    {
        m_bgSound->SetVolume(volume);
    }
}

// --- sequences

void SoundManager::PlayProtoSound(std::string_view sequence, std::function<int32_t()> state)
{
    auto started = std::make_shared<Sequence>();
    for (const std::string& part : StringUtils::Split(sequence, ','))
    {
        const std::vector<std::string> fields = StringUtils::Split(part, '|');
        if (!fields[0].empty())
        {
            // Every delay counts from the start of the sequence, not from the sound before: with
            // delays of 0.5 and 0.8 the second sound begins 0.3 seconds after the first.
            started->steps.push_back({.path = std::string(AppConst::SoundRootPath) + fields[0],
                                      .delay = fields.size() > 1 ? ParseFloat(fields[1]) : 0});
        }
    }
    if (m_soundPool && !started->steps.empty())
    {
        started->state = std::move(state);
        m_sequences.push_back(std::move(started));
    }
}

void SoundManager::PauseProtoSounds()
{
    for (const std::shared_ptr<Sequence>& sequence : m_sequences)
    {
        for (const Step& step : sequence->steps)
        {
            // A step that hasn't begun has number 0 and finds no source, so its delay runs on
            // during the pause.
            if (AudioSource* source = FindSound(step.sound))
            {
                source->Pause();
            }
        }
    }
}

void SoundManager::Clean()
{
    for (const std::shared_ptr<Sequence>& sequence : std::exchange(m_sequences, {}))
    {
        // The steps are emptied too, because IsFinished may be in the middle of this sequence and
        // tells by their absence that it was ended.
        for (const Step& step : std::exchange(sequence->steps, {}))
        {
            EndSound(step.sound);
        }
    }
}

bool SoundManager::IsFinished(Sequence& sequence)
{
    std::vector<Step>& steps = sequence.steps;
    for (size_t i = steps.size(); i-- > 0;)
    {
        // Asked once for every step, not once for the sequence. Without a function the state is 0,
        // which neither ends nor resumes anything.
        const int32_t state = sequence.state ? sequence.state() : 0;
        if (i >= steps.size())
        {
            return true; // all sequences were ended by that call
        }
        const bool isOver = state == -1;
        AudioSource* const source = FindSound(steps[i].sound);
        if (isOver)
        {
            EndSound(steps[i].sound);
        }
        else if (source && state == 1)
        {
            source->Resume();
        }
        // A step that is over isn't asked any further, as IsFinished could still begin its sound.
        if (isOver || IsFinished(steps[i]))
        {
            steps.erase(steps.begin() + i);
        }
    }
    return steps.empty();
}

bool SoundManager::IsFinished(Step& step)
{
    const AudioSource* source = FindSound(step.sound);
    // Time stands still for a paused sound, or the length check below would end it.
    if (source && source->IsPaused())
    {
        return false;
    }
    step.time += engine::Clock::FrameTime();
    if (step.sound == 0)
    {
        if (step.time < step.delay)
        {
            return false;
        }
        // The returned source can belong to a sound begun by someone else, so only a higher count
        // shows that this step has its own. Otherwise the step is dropped at once and that other
        // sound is left alone.
        const int64_t last = m_count;
        PlayEffectSound(step.path);
        step.sound = m_count;
        step.time = 0;
        return m_count == last; // none has begun, or it is somebody else's
    }
    // A clip of 2 seconds counts as over at 2.5, or sooner once its source has been freed or
    // reused.
    if (source && step.time < source->Clip()->Length() + 0.5f)
    {
        return false;
    }
    EndSound(step.sound);
    return true;
}
