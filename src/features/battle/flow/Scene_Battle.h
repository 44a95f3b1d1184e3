#pragma once

#include "battle/BattleEnums.h"
#include "engine/scene/Component.h"

/// Stands in every scene of battles and starts the battle there.
class Scene_Battle : public engine::Component
{
    COMPONENT(Scene_Battle, engine::Component)

public:
    eBattleMode battleMode = eBattleMode::PVE; // how this one is fought

    void OnFirstFrame() override;
};
