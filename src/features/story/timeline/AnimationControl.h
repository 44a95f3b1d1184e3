#pragma once

#include "engine/anim/Animator.h"

#include <functional>
#include <string>

/// Shows any moment of an object's clips, as the timeline's editor wants it. In a game the clips run by themselves.
class AnimationControl : public engine::Component
{
    COMPONENT(AnimationControl, engine::Component)

public:
    /// The one on the object or below it, else a new one beside its first animator. None where nothing is animated.
    static AnimationControl* Of(const engine::SceneObject& root);

    /// Told the length of the clip once it is known.
    std::function<void(float seconds)> animationLengthGotCallback;

    void SetAnimationName(const std::string& name);
    /// A clip that plays already goes on.
    void TransferToAnimation(const std::string& clip) const;
    /// So many seconds after its start. True at its end, which a cycle doesn't have.
    bool UpdateByExcuteTime(float time, const std::string& animationName, bool cycle);
    /// At a share of its length.
    void UpdateByProgress(float progress, const std::string& animationName);

    void OnWake() override;
    void OnFrame() override;

private:
    engine::Ref<engine::Animator> animator;
    std::string m_animationName;
    float oneAnimationTime = 0; // its length; 0 until it is known
};
