/*
 * Plays the tweens below an object forwards or backwards, picked by a mask of kinds, and runs an
 * action after them. Both directions get their list from GetAllTweens, which searches the subtree
 * once for each pair of root and mask and then keeps the outcome. Entering ties the action to the
 * longest tween itself, while leaving uses a timed task.
 */
#include "campaign/CopyTweenHelper.h"

#include "engine/ui/PropertyTweens.h"
#include "functional/AsynUITask.h"

#include <algorithm>

using MultiTasks::AsynUITask;

namespace
{

// The delay counts too: 0.2 s of waiting and 0.3 s of movement make 0.5 s.
float LengthOf(const engine::Ref<engine::Tween>& tween)
{
    return tween->delay + tween->duration;
}

template <class T>
void Collect(const engine::SceneObject& root, bool isWanted, CopyTweenHelper::Tweens& tweens)
{
    if (isWanted)
    {
        const std::vector<T*> found = root.GetAllInSubtree<T>();
        tweens.insert(tweens.end(), found.begin(), found.end());
    }
}

// The list is ordered by kind: a mask of 3 gives all position tweens, then all alpha tweens.
CopyTweenHelper::Tweens TweensOf(const engine::SceneObject& root, int32_t mask)
{
    CopyTweenHelper::Tweens tweens;
    Collect<engine::TweenPosition>(root, mask & CopyTweenType::TweenPosition, tweens);
    Collect<engine::TweenAlpha>(root, mask & CopyTweenType::TweenAlpha, tweens);
    Collect<engine::TweenColor>(root, mask & CopyTweenType::TweenColor, tweens);
    Collect<engine::TweenFOV>(root, mask & CopyTweenType::TweenFOV, tweens);
    Collect<engine::TweenHeight>(root, mask & CopyTweenType::TweenHeight, tweens);
    Collect<engine::TweenOrthoSize>(root, mask & CopyTweenType::TweenOrthoSize, tweens);
    Collect<engine::TweenRotation>(root, mask & CopyTweenType::TweenRotation, tweens);
    Collect<engine::TweenScale>(root, mask & CopyTweenType::TweenScale, tweens);
    Collect<engine::TweenTransform>(root, mask & CopyTweenType::TweenTransform, tweens);
    Collect<engine::TweenVolume>(root, mask & CopyTweenType::TweenVolume, tweens);
    Collect<engine::TweenWidth>(root, mask & CopyTweenType::TweenWidth, tweens);
    return tweens;
}

} // namespace

const CopyTweenHelper::Tweens& CopyTweenHelper::GetAllTweens(engine::SceneObject& root, int32_t mask)
{
    // Drops the entries of destroyed roots, so the cache does not grow with each screen that was
    // once open.
    std::erase_if(m_TweenCache, [](const Found& found) { return !found.root; });
    const auto known = std::ranges::find_if(m_TweenCache, [&](const Found& found)
                                            { return found.root.Get() == &root && found.mask == mask; });
    if (known != m_TweenCache.end())
    {
        return known->tweens;
    }
    // The reference holds only until the next call, since erasing and adding can both move the
    // entries.
    return m_TweenCache.emplace_back(Found{engine::Ref(&root), mask, TweensOf(root, mask)}).tweens;
}

void CopyTweenHelper::EnterAnimation(engine::SceneObject* root, int32_t mask, Action onFinished)
{
    engine::Ref<engine::Tween> longest;
    // The conditional yields a copy of the cached list, so the loop stays valid even if the cache
    // changes meanwhile.
    for (const auto& tween : root ? Instance().GetAllTweens(*root, mask) : Tweens())
    {
        if (!tween)
        {
            continue;
        }
        // Takes away the action of an earlier entrance, which may hang on a tween that is not the
        // longest for this mask.
        tween->onFinished.Clear();
        tween->PlayForward();
        // Among equals the first wins: of 0.3, 0.5 and 0.5 s the second carries the action. A
        // length of 0 is never chosen.
        if (LengthOf(tween) > (longest ? LengthOf(longest) : 0))
        {
            longest = tween;
        }
    }
    if (longest && onFinished)
    {
        longest->onFinished.Set(std::move(onFinished));
    }
}

void CopyTweenHelper::QuitAnimation(engine::SceneObject* root, int32_t mask, Action onFinished)
{
    Tweens tweens = root ? Instance().GetAllTweens(*root, mask) : Tweens();
    // Destroyed tweens go first, so a list of nothing else counts as empty and the action runs at
    // once.
    std::erase_if(tweens, [](const auto& tween) { return !tween; });
    for (const auto& tween : tweens)
    {
        tween->PlayBackward();
    }
    if (!onFinished)
    {
        return;
    }
    if (tweens.empty())
    {
        onFinished();
        return;
    }
    // With 0.3 and 0.5 s the action runs after 0.3 s, while the longer tween is still moving.
    AsynUITask::Run(LengthOf(*std::ranges::min_element(tweens, {}, LengthOf)), std::move(onFinished));
}
