#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

#include <memory>

class Character;
class IDieControl;

/// On a unit: decides what it does. Kinds of units have their own.
class BaseAI : public engine::Component
{
    COMPONENT(BaseAI, engine::Component)

public:
    ~BaseAI() override;

    /// The unit has other skills now.
    virtual void Reset() {}

    void OnFirstFrame() final { OnInit(); }
    void OnFrame() final;
    void OnDestroyed() final;

protected:
    BaseAI();

    virtual void OnInit() {}
    virtual void OnUpdate(float) {} // scaled seconds

    /// Alive, and neither paused nor without its will.
    static bool CanAct(const Character& unit);
    /// The same; a living unit that can't act stands still.
    static bool CheckState(Character& unit);
    /// Sees to the unit's death.
    void WatchDeath(Character& unit);
    void CelebrateVictory(Character& unit);

    RemovalActions m_listeners;

private:
    std::unique_ptr<IDieControl> m_dieControl;
};
