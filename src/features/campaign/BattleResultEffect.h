#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

#include <functional>

namespace engine
{
class AudioClip;
}

/// Plays a win on its screen: first the stars, then what the heroes have gained, then the drops one after another. A
/// new level of the main role has its turn before the buttons.
class BattleResultEffect : public engine::Component
{
    COMPONENT(BattleResultEffect, engine::Component)

public:
    engine::Ref<engine::SceneObject> itemList;   // hidden icons
    engine::Ref<engine::SceneObject> emptyLabel; // set when there are none
    std::function<void()> onOtherViewShowAct;    // shows the buttons

    void PlayEffect(bool hasStars);

private:
    static engine::Routine Play(engine::Ref<BattleResultEffect> effect, float untilGains);
    void ShowGains(bool isShown) const;
    void ShowItem(engine::SceneObject& icon, size_t index) const;
    void ShowOtherView();
};

/// On a star of the win screen: shakes something each time that the star falls into its place.
class BattleResultShakeStar : public engine::Component
{
    COMPONENT(BattleResultShakeStar, engine::Component)

public:
    float delay = 0;
    int32_t shakeCount = 2;
    float shakeTime = 0.2f;
    engine::Ref<engine::SceneObject> target;
    engine::Ref<engine::AudioClip> audioClip;

    void OnEnabled() override;
    void OnDisabled() override { CancelAllCalls(); }
};
