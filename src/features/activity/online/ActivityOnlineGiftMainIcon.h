#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

/// The main screen's button for the gifts for time on line. It shows when the next one can be claimed and claims it,
/// and is there as long as there are gifts.
class ActivityOnlineGiftMainIcon : public engine::Component
{
    COMPONENT(ActivityOnlineGiftMainIcon, engine::Component)

public:
    /// From now on the button's block looks after itself.
    static void AddComponent(engine::SceneObject& block);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    /// As the player's records say.
    void ShowBlock();
    void UpdateCD();
    static void OnlineGiftBtnClick();

    RemovalActions untilDestroyed;
    RemovalActions untilDisabled;
};
