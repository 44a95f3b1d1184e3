#pragma once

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
    virtual void OnDispose() {}

    /// Alive, and neither paused nor without its will.
    static bool CanAct(Character& unit);
    /// Sees to the unit's death.
    void WatchDeath(Character& unit);

private:
    std::unique_ptr<IDieControl> m_dieControl;
};
