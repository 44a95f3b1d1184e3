/*
 * Plays named clips on scene objects and calls the methods that their events name. An Animator
 * keeps one track per controller layer, and requests to play or fade end in Start, which moves the
 * running clip aside and puts a copy of the new one in its place. Each frame OnAnimate advances
 * the tracks, and PlayingClip::Advance works out which events fell into the step. Those calls may
 * change or destroy the very animator that is running, so the loops keep what they need in locals
 * and references. ClipPlayer does the same for a single clip without layers or fades.
 */
#include "engine/anim/Animator.h"

#include "engine/time/Clock.h"

#include <algorithm>

namespace engine
{

namespace
{

constexpr float ShortestClip = 0.001f; // so that every clip comes to its end

float LengthOf(const AnimationClip& clip)
{
    return std::max(clip.length, ShortestClip);
}

const AnimationClip* FindClip(const std::vector<AnimationClip>& clips, std::string_view name)
{
    const auto found =
        std::find_if(clips.begin(), clips.end(), [&](const AnimationClip& clip) { return clip.name == name; });
    return found == clips.end() ? nullptr : &*found;
}

// Reports the clip's length as written, while the normalized time uses the one raised by LengthOf.
AnimatorState StateOf(const PlayingClip& playing)
{
    return {playing.clip.name, playing.clip.length, playing.clip.loop, playing.NormalizedTime()};
}

} // namespace

float PlayingClip::NormalizedTime() const
{
    return time / LengthOf(clip);
}

// Calls the events due from the old time up to, but not including, the new one, so two steps that
// meet at an event call it once. A looping clip of 1 s with an event at 0.25, going from 0.9 to
// 1.3, touches passes 0 and 1: 0.25 is past, 1.25 is called. A step of 0 or less calls nothing.
void PlayingClip::Advance(float seconds, SceneObject& target)
{
    const float from = time;
    time += seconds;
    if (clip.events.empty() || seconds <= 0)
    {
        return;
    }
    const float length = LengthOf(clip);
    // Kept apart from the member, as a called method may start another clip and overwrite this
    // object.
    const float to = time;
    const Ref<SceneObject> object = &target;
    const std::vector<ClipEvent> events = clip.events; // a call may play another clip
    const int64_t firstPass = clip.loop ? static_cast<int64_t>(from / length) : 0;
    const int64_t lastPass = clip.loop ? static_cast<int64_t>(to / length) : 0;
    for (int64_t pass = firstPass; pass <= lastPass; ++pass)
    {
        for (const ClipEvent& event : events)
        {
            const float due = static_cast<float>(pass) * length + event.time;
            if (object && due >= from && due < to)
            {
                object->Call(event.method, event.argument);
            }
        }
    }
}

const AnimationClip* AnimatorController::Layer::Find(std::string_view state) const
{
    return FindClip(states, state);
}

// An unknown default name falls back to the first state as an empty one does. Null comes back only
// for a layer without states.
const AnimationClip* AnimatorController::Layer::Default() const
{
    const AnimationClip* const state = Find(defaultState);
    return state || states.empty() ? state : &states.front();
}

std::vector<AnimationClip> AnimatorController::Clips() const
{
    std::vector<AnimationClip> clips;
    for (const Layer& layer : layers)
    {
        clips.insert(clips.end(), layer.states.begin(), layer.states.end());
    }
    return clips;
}

COMPONENT_TYPE(Animator)
{
    type.Field("controller", &Animator::Controller, &Animator::SetController)
        .Field("speed", &Animator::speed)
        .Field("rootMotion", &Animator::rootMotion)
        .Field("keepState", &Animator::keepState)
        .Field("realTime", &Animator::realTime)
        .Field("culling", &Animator::culling)
        .Field("skeleton", &Animator::skeleton);
}

void Animator::SetController(AnimatorController* controller)
{
    m_controller = controller;
    // The tracks match the old controller's layers by index. If the animator is neither running
    // nor keeping its state they stay empty until OnEnabled fills them.
    m_tracks.clear();
    if (IsRunning() || keepState)
    {
        StartDefaultStates();
    }
}

void Animator::OnEnabled()
{
    if (!keepState || m_tracks.empty())
    {
        StartDefaultStates();
    }
}

void Animator::StartDefaultStates()
{
    m_tracks.clear();
    for (int32_t i = 0; i < LayerCount(); ++i)
    {
        const AnimationClip* const state = m_controller->layers[static_cast<size_t>(i)].Default();
        // A layer without states gets an empty clip, so that track and layer numbers stay equal.
        m_tracks.emplace_back().current.clip = state ? *state : AnimationClip();
    }
}

// A layer of 0 or more is the only one searched; a negative one searches all from 0. The layer is
// written only on success: with -1 and the state first found in layer 1, it becomes 1. A number
// past the last layer finds nothing.
const AnimationClip* Animator::Find(std::string_view state, int32_t& layer) const
{
    for (int32_t i = std::max(layer, 0); i < LayerCount() && (i == layer || layer < 0); ++i)
    {
        if (const AnimationClip* found = m_controller->layers[static_cast<size_t>(i)].Find(state))
        {
            layer = i;
            return found;
        }
    }
    return nullptr;
}

void Animator::Start(std::string_view state, int32_t layer, float start, float fade)
{
    const AnimationClip* const clip = IsRunning() || keepState ? Find(state, layer) : nullptr;
    if (!clip)
    {
        return;
    }
    // Happens when the state is kept and the animator is played before its first start.
    if (m_tracks.empty())
    {
        StartDefaultStates();
    }
    Track& track = m_tracks[static_cast<size_t>(layer)];
    // A fade still under way is cut short: its target becomes the leaving clip, and what it was
    // leaving is dropped.
    track.leaving = std::move(track.current);
    // The share becomes seconds: 0.5 of a 2 s clip starts at 1 s. Events before that point are not
    // called in this pass.
    track.current = {*clip, start * LengthOf(*clip)};
    track.fade = fade;
    track.faded = 0;
}

void Animator::Play(std::string_view state, int32_t layer, float start)
{
    Start(state, layer, start, 0);
}

void Animator::PlayIfNew(std::string_view state, int32_t layer)
{
    // Find comes first because it turns layer -1 into the real one that Current needs. A state
    // that has run to its end still counts as current and is not restarted.
    if (Find(state, layer) && !Current(layer).Is(state))
    {
        Start(state, layer, 0, 0);
    }
}

void Animator::CrossFade(std::string_view state, float seconds, int32_t layer)
{
    Start(state, layer, 0, seconds);
}

void Animator::CrossFadeByShare(std::string_view state, float shareOfTarget, int32_t layer)
{
    if (const AnimationClip* const clip = Find(state, layer))
    {
        // A share of 0.25 with a 2 s target fades for 0.5 s.
        Start(state, layer, 0, shareOfTarget * LengthOf(*clip));
    }
}

AnimatorState Animator::Current(int32_t layer) const
{
    const bool exists = m_controller && layer >= 0 && layer < static_cast<int32_t>(m_tracks.size());
    return exists ? StateOf(m_tracks[static_cast<size_t>(layer)].current) : AnimatorState();
}

AnimatorState Animator::Leaving(int32_t layer, float& share) const
{
    share = 0;
    if (!m_controller || layer < 0 || layer >= static_cast<int32_t>(m_tracks.size()))
    {
        return {};
    }
    const Track& track = m_tracks[static_cast<size_t>(layer)];
    // After a plain Play both are 0, so nothing is being left.
    if (track.faded >= track.fade)
    {
        return {};
    }
    // With a fade of 0.5 s and 0.2 s gone, 0.6 of the pose is still the old state's.
    share = 1 - track.faded / track.fade;
    return StateOf(track.leaving);
}

int32_t Animator::LayerCount() const
{
    return m_controller ? static_cast<int32_t>(m_controller->layers.size()) : 0;
}

void Animator::SetFlag(std::string_view name, bool value)
{
    if (Flag(name) == value)
    {
        return;
    }
    // Stored even when no state has this name or the animator stands still; a state missed that
    // way is not played later by the flag.
    m_flags[std::string(name)] = value;
    int32_t layer = -1;
    if (!Find(name, layer))
    {
        return;
    }
    if (value)
    {
        PlayIfNew(name, layer);
    }
    else if (Current(layer).Is(name))
    {
        // Default cannot be null here, as Find has just met a state in this layer. If another
        // state has taken over since, it is left alone.
        Start(m_controller->layers[static_cast<size_t>(layer)].Default()->name, layer, 0, 0);
    }
}

bool Animator::Flag(std::string_view name) const
{
    const auto flag = m_flags.find(name);
    return flag != m_flags.end() && flag->second;
}

std::vector<AnimationClip> Animator::PlayingClips() const
{
    std::vector<AnimationClip> clips;
    if (m_controller && !m_tracks.empty())
    {
        const Track& track = m_tracks.front();
        clips.push_back(track.current.clip);
        if (track.faded < track.fade)
        {
            clips.push_back(track.leaving.clip);
        }
    }
    return clips;
}

std::vector<AnimationClip> Animator::Clips() const
{
    return m_controller ? m_controller->Clips() : std::vector<AnimationClip>();
}

void Animator::CopySettings(const Animator& other)
{
    skeleton = other.skeleton;
    rootMotion = other.rootMotion;
    realTime = other.realTime;
    culling = other.culling;
    // Last, since it may start the default states, even if the controller is the same. Speed,
    // keepState and the flags stay this animator's own.
    SetController(other.Controller());
}

void Animator::OnAnimate()
{
    // Speed scales the fades as well: at 2, a fade of 0.5 s is over in 0.25 s, and at 0 it stands
    // still.
    Advance((realTime ? Clock::UnscaledFrameTime() : Clock::FrameTime()) * speed);
}

void Animator::Advance(float seconds)
{
    const Ref<Animator> self = this;
    for (size_t i = 0; self && i < m_tracks.size(); ++i)
    {
        Track& track = m_tracks[i];
        track.faded += seconds;
        track.leaving.time += seconds;
        // Must stay last in the loop: an event may rebuild m_tracks, which leaves track dangling,
        // or destroy this animator, which the loop tests through self. The leaving clip above only
        // gains time, so its events are silent.
        track.current.Advance(seconds, *Owner());
    }
}

COMPONENT_TYPE(ClipPlayer)
{
    type.Field("clips", &ClipPlayer::clips).Field("playOnEnabled", &ClipPlayer::playOnEnabled);
}

void ClipPlayer::Play(std::string_view clip)
{
    // An unknown name leaves the present clip running; a known one starts from 0, even if it is
    // playing already.
    const AnimationClip* const found = clip.empty() && !clips.empty() ? &clips.front() : FindClip(clips, clip);
    if (found && IsRunning())
    {
        m_playing = true;
        m_current = {*found, 0};
    }
}

void ClipPlayer::Stop()
{
    m_playing = false;
}

bool ClipPlayer::IsPlaying() const
{
    // A clip that does not loop ends by its time alone, with m_playing still set.
    return m_playing && (m_current.clip.loop || m_current.NormalizedTime() < 1);
}

void ClipPlayer::OnEnabled()
{
    if (playOnEnabled)
    {
        Play();
    }
}

void ClipPlayer::OnDisabled()
{
    // The position is not kept: when enabled again, the first clip starts over, or nothing plays
    // if playOnEnabled is off.
    Stop();
}

void ClipPlayer::OnAnimate()
{
    if (IsPlaying())
    {
        m_current.Advance(Clock::FrameTime(), *Owner());
    }
}

} // namespace engine
