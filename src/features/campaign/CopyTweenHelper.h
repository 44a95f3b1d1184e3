#pragma once

#include "core/PSingleton.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace engine
{
class Tween;
}

/// Kinds of tweens, one bit for each.
struct CopyTweenType
{
    static constexpr int32_t NONE = 0;
    static constexpr int32_t TweenPosition = 1;
    static constexpr int32_t TweenAlpha = 2;
    static constexpr int32_t TweenColor = 4;
    static constexpr int32_t TweenFOV = 8;
    static constexpr int32_t TweenHeight = 16;
    static constexpr int32_t TweenOrthoSize = 32;
    static constexpr int32_t TweenRotation = 64;
    static constexpr int32_t TweenScale = 128;
    static constexpr int32_t TweenTransform = 256;
    static constexpr int32_t TweenVolume = 512;
    static constexpr int32_t TweenWidth = 1024;
};

/// Slides the panels of a screen in and out, by the tweens that its template has:
///
///     CopyTweenHelper::EnterAnimation(Owner(), CopyTweenType::TweenPosition);
class CopyTweenHelper : public PSingleton<CopyTweenHelper>
{
public:
    using Action = std::function<void()>;

    /// The action runs when the longest tween has ended; never when none takes any time.
    static void EnterAnimation(engine::SceneObject* root, int32_t mask, Action onFinished = {});
    /// The action runs when the shortest one is back, and at once without any.
    static void QuitAnimation(engine::SceneObject* root, int32_t mask, Action onFinished = {});

    using Tweens = std::vector<engine::Ref<engine::Tween>>;
    /// Those of a root that were active when it was first asked for.
    const Tweens& GetAllTweens(engine::SceneObject& root, int32_t mask);

private:
    struct Found
    {
        engine::Ref<engine::SceneObject> root;
        int32_t mask = 0;
        Tweens tweens;
    };
    std::vector<Found> m_TweenCache;
};
