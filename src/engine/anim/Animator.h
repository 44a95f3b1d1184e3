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

struct AnimationClip
{
    std::string name;
    float length = 1; // seconds at speed 1
    bool loop = false;
    std::vector<ClipEvent> events;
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
    };
    std::vector<Layer> layers;
    const AnimationClip* Find(std::string_view state, int32_t layer) const;
    std::vector<AnimationClip> Clips() const;
};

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

/// Plays a controller's states on the models below it. Works without drawing.
class Animator : public Component
{
    COMPONENT(Animator, Component)

public:
    AnimatorController* Controller() const { return m_controller.Get(); }
    void SetController(AnimatorController* controller);

    /// Current at once. Layer -1 is the first that has the state; start is a share of the length.
    void Play(std::string_view state, int32_t layer = 0, float start = 0);
    /// The same, but a running state goes on.
    void PlayIfNew(std::string_view state, int32_t layer = 0);
    void CrossFade(std::string_view state, float seconds, int32_t layer = 0);
    void CrossFadeByShare(std::string_view state, float shareOfTarget, int32_t layer = 0);
    AnimatorState Current(int32_t layer = 0) const;
    int32_t LayerCount() const;
    void SetFlag(std::string_view name, bool value);
    bool Flag(std::string_view name) const;
    /// Clips playing on layer 0.
    std::vector<AnimationClip> PlayingClips() const;
    std::vector<AnimationClip> Clips() const;
    /// Pose and playing clips follow a state just asked for.
    void EvaluateNow();

    float speed = 1; // 0 freezes
    bool rootMotion = false;
    bool keepState = false; // goes on where it was after being switched off
    bool realTime = false;
    AnimatorCulling culling = AnimatorCulling::AlwaysAnimate;
    std::string skeleton;
    /// Controller, skeleton, root-motion flag, update mode and culling mode.
    void CopySettings(const Animator& other);

    void OnEnabled() override;
    void OnDisabled() override;
    /// Used by the frame loop.
    void Advance(float seconds);

private:
    struct Playing
    {
        AnimationClip clip;
        float time = 0; // seconds since its start, over all passes
        float blend = 0;
    };
    Ref<AnimatorController> m_controller;
    std::vector<Playing> m_layers;
    std::map<std::string, bool, std::less<>> m_flags;
};

/// The older clip player on a few templates.
class ClipPlayer : public Component
{
    COMPONENT(ClipPlayer, Component)

public:
    std::vector<AnimationClip> clips;
    bool playOnEnabled = true;
    void Play(std::string_view clip = {});
    void Stop();
    bool IsPlaying() const;
    void OnEnabled() override;
    void OnDisabled() override;
    void Advance(float seconds);

private:
    const AnimationClip* m_clip = nullptr;
    float m_time = 0;
};

} // namespace engine
