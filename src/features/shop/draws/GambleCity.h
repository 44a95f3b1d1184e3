#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "shop/draws/UIGambleUtils.h"

#include <functional>

namespace engine
{
class Animator;
}

/// The lake where draws are fished for, with the fisher and the pet beside him; and the way in. A logout ends whatever
/// is going on there.
class GambleCity : public PSingleton<GambleCity>
{
public:
    /// Asks the server how things stand, then opens the window.
    static void Show();

    /// The lake's object is there: music, and now and then something to do for the two.
    void Init(engine::SceneObject* lake);
    void StartLoopingAni();
    void PlayRelaxationAnimation() { PlayCharacterAnimation(eGambleAction::Relaxation, {}); }
    /// With all touches kept away until it is over.
    void PlayAnimation(eGambleAction action, std::function<void()> whenOver);
    /// Without the fisher it is over at once.
    void PlayCharacterAnimation(eGambleAction action, std::function<void()> whenOver);
    void ClearSubscribers() { m_idle.Run(); }
    /// The window has closed.
    void Destroy();

private:
    void Fish(float secondsToSplash, float secondsToCatch, std::function<void()> whenOver);
    void PlaySmallEffect() const;
    void PlayFinish(const std::function<void()>& whenOver);
    void RemoveWaterEffect() const;
    void ShowSpray(const char* name, bool isShown) const;

    engine::Ref<engine::SceneObject> cityObject;
    engine::Ref<engine::Animator> characterAnimation;
    engine::Ref<engine::Animator> petAnimation;
    RemovalActions m_idle;
    RemovalActions m_fishing;
};
