#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/SceneObject.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

/// Called on the animated object's components once per pass.
struct ClipEvent
{
    float time = 0;
    std::string method;
    std::string argument;
};
FIELD_RECORD(ClipEvent, time, method, argument)

struct AnimationClip
{
    std::string name;
    float length = 1; // seconds at speed 1
    bool loop = false;
    std::vector<ClipEvent> events;
};
FIELD_RECORD(AnimationClip, name, length, loop, events)

/// A clip and how long it has been running.
struct PlayingClip
{
    AnimationClip clip;
    float time = 0; // seconds since its start, over all passes

    /// Moves on and calls the events on the way, each once per pass.
    void Advance(float seconds, SceneObject& target);
    float NormalizedTime() const;
};

/// Named states, each with a clip of the same name, in layers. The stand-in for a model's animation.
class AnimatorController : public Asset
{
public:
    static constexpr std::string_view Kind = "AnimatorController";
    struct Layer
    {
        std::vector<AnimationClip> states;
        std::string defaultState; // the first when empty
        const AnimationClip* Find(std::string_view state) const;
        const AnimationClip* Default() const;
    };
    std::vector<Layer> layers;
    std::vector<AnimationClip> Clips() const;
};
FIELD_RECORD(AnimatorController::Layer, states, defaultState)

struct AnimatorState
{
    std::string name;
    float length = 0;
    bool loop = false;
    float normalizedTime = 0; // 1 is the end of the first pass; it grows on above 1, looping or not
    bool Is(std::string_view state) const { return name == state; }
};

enum class AnimatorCulling : int32_t
{
    AlwaysAnimate,
    CullPose,
    CullAll,
};
ENUM_NAMES(AnimatorCulling, AlwaysAnimate, CullPose, CullAll)

/// Plays a controller's states on the models below it. Works without drawing.
///
/// While it is disabled or inactive it stands still and play does nothing; switched on again it begins with the default
/// states, unless it keeps its state.
class Animator : public Component
{
    COMPONENT(Animator, Component)

public:
    AnimatorController* Controller() const { return m_controller.Get(); }
    /// Begins with the new one's default states.
    void SetController(AnimatorController* controller);

    /// Current at once. Layer -1 is the first that has the state; start is a share of the length.
    void Play(std::string_view state, int32_t layer = 0, float start = 0);
    /// The same, but a running state goes on.
    void PlayIfNew(std::string_view state, int32_t layer = 0);
    /// The same with blended poses; the target counts as current from now on.
    void CrossFade(std::string_view state, float seconds, int32_t layer = 0);
    void CrossFadeByShare(std::string_view state, float shareOfTarget, int32_t layer = 0);
    AnimatorState Current(int32_t layer = 0) const;
    /// The state that a cross-fade is leaving, and how much of the pose is still its own: 1 to 0.
    AnimatorState Leaving(int32_t layer, float& share) const;
    int32_t LayerCount() const;
    /// Switched on, a flag that is named like a state plays it; switched off, the default state follows.
    void SetFlag(std::string_view name, bool value);
    bool Flag(std::string_view name) const;
    /// Clips playing on layer 0, the current one first.
    std::vector<AnimationClip> PlayingClips() const;
    std::vector<AnimationClip> Clips() const;
    /// Pose and playing clips follow a state just asked for.
    void EvaluateNow() { Advance(0); }

    float speed = 1; // 0 freezes
    bool rootMotion = false;
    bool keepState = false; // goes on where it was after being switched off, and can be played meanwhile
    bool realTime = false;
    AnimatorCulling culling = AnimatorCulling::AlwaysAnimate;
    std::string skeleton;
    /// Controller, skeleton, root-motion flag, update mode and culling mode.
    void CopySettings(const Animator& other);

    void OnEnabled() override;
    void OnAnimate() override;

private:
    struct Track
    {
        PlayingClip current;
        PlayingClip leaving;
        float fade = 0; // seconds that the change takes
        float faded = 0;
    };
    void StartDefaultStates();
    void Start(std::string_view state, int32_t layer, float start, float fade);
    void Advance(float seconds);
    /// The layer that the call means; none when it lacks the state.
    const AnimationClip* Find(std::string_view state, int32_t& layer) const;

    Ref<AnimatorController> m_controller;
    std::vector<Track> m_tracks;
    std::map<std::string, bool, std::less<>> m_flags;
};

/// The older clip player on a few templates.
class ClipPlayer : public Component
{
    COMPONENT(ClipPlayer, Component)

public:
    std::vector<AnimationClip> clips;
    bool playOnEnabled = true;
    /// The first clip when no name is given. Without such a clip nothing happens.
    void Play(std::string_view clip = {});
    void Stop();
    bool IsPlaying() const;

    void OnEnabled() override;
    void OnDisabled() override;
    void OnAnimate() override;

private:
    bool m_playing = false;
    PlayingClip m_current;
};

} // namespace engine
