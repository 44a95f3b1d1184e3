#pragma once

#include "engine/scene/Component.h"

#include <memory>

class Battle;

/// Steps the battle of its scene, unless the player has paused it, and ends it.
class BattleMgr : public engine::Component
{
    COMPONENT(BattleMgr, engine::Component)

public:
    /// All but those of two armies.
    static bool IsPVEMode(const Battle& battle);

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override;

private:
    /// The player leaves the result, or logs out.
    void BattleEnd();

    std::shared_ptr<Battle> m_battle;
    bool m_hasEnded = false;
};
