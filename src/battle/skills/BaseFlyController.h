#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Object.h"

#include <cstdint>
#include <functional>

class Battle;
class Bullet;

/// A way to fly. When the fight is over it ends without a hit.
class BaseFlyController
{
public:
    virtual ~BaseFlyController() = default;
    virtual void OnUpdate() = 0;
    /// Its bullet has hit.
    bool IsTrigger() const;

protected:
    BaseFlyController(Battle& battle, std::function<void()> onEnd);

    /// It has arrived: it waits one frame for its hit.
    void CheckEnd();
    void NoMove();

    engine::Ref<Bullet> m_Bullet; // none for those that hit by time
    std::function<void()> m_onEnd;

private:
    int32_t m_stopCount = 0;
    RemovalActions m_listeners;
};
