/*
 * Poses an animated object at a chosen moment of a clip, by playing the clip from a share of its
 * length while the animator's speed is 0. The length is known only once the animator has entered
 * the clip, so the first update merely starts it, OnFrame then reads the length, and later updates
 * can set the pose. In play mode the speed is left alone and no length is read.
 */
#include "story/timeline/AnimationControl.h"

#include "story/timeline/PlotAnimationManager.h"

#include <algorithm>
#include <cmath>

COMPONENT_TYPE(AnimationControl) {}

AnimationControl* AnimationControl::Of(const engine::SceneObject& root)
{
    if (auto* const control = root.GetInSubtree<AnimationControl>(true))
    {
        return control;
    }
    auto* const animated = root.GetInSubtree<engine::Animator>(true);
    return animated ? animated->Owner()->Add<AnimationControl>() : nullptr;
}

void AnimationControl::OnWake()
{
    animator = Owner()->Get<engine::Animator>();
    if (animator && !PlotAnimationManager::Instance().isPlayMode)
    {
        // With no speed of its own, the clip moves only when an update sets a new share.
        animator->speed = 0;
    }
}

void AnimationControl::OnFrame()
{
    if (PlotAnimationManager::Instance().isPlayMode || oneAnimationTime != 0 || !animator)
    {
        return;
    }
    const engine::AnimatorState state = animator->Current();
    // Right after a change the animator may still be in the clip before. Its length must not be
    // taken for the new one.
    if (state.Is(m_animationName))
    {
        oneAnimationTime = state.length;
        if (animationLengthGotCallback)
        {
            animationLengthGotCallback(oneAnimationTime);
        }
    }
}

void AnimationControl::SetAnimationName(const std::string& name)
{
    if (m_animationName != name)
    {
        // The old length belongs to the old clip. Setting it to 0 makes OnFrame measure again,
        // while a repeated name keeps what is known.
        m_animationName = name;
        oneAnimationTime = 0;
    }
}

void AnimationControl::TransferToAnimation(const std::string& clip) const
{
    if (animator)
    {
        animator->PlayIfNew(clip);
    }
}

bool AnimationControl::UpdateByExcuteTime(float time, const std::string& animationName, bool cycle)
{
    SetAnimationName(animationName);
    // This also guards the lines below: a length is only ever read from an animator that exists,
    // so past this point there is one to play on and no division by 0.
    if (oneAnimationTime == 0)
    {
        TransferToAnimation(animationName);
        return false;
    }
    // For a clip of 2 seconds at time 5, a cycle gives 1 / 2 = 0.5, halfway through its third
    // round. Without a cycle 2.5 is cut to 1, and the clip counts as ended.
    const float progress =
        cycle ? std::fmod(time, oneAnimationTime) / oneAnimationTime : std::min(time / oneAnimationTime, 1.0f);
    animator->Play(animationName, 0, progress);
    return !cycle && progress == 1;
}

// The share is used as it comes, without the limit of 1 that UpdateByExcuteTime sets.
void AnimationControl::UpdateByProgress(float progress, const std::string& animationName)
{
    SetAnimationName(animationName);
    if (oneAnimationTime == 0)
    {
        TransferToAnimation(animationName);
    }
    else
    {
        animator->Play(animationName, 0, progress);
    }
}
