#pragma once

#include "core/RemovalAction.h"
#include "core/UIEventMgr.h"

#include <functional>
#include <utility>

/// Handlers and delayed calls that end with the battle.
class BattleEventRegisterControl
{
public:
    /// See UIEventMgr::Register. Keep the result too, where the handler's owner may end before the battle.
    template <class F>
    RemovalAction Register(EventName event, F handler)
    {
        return Keep(UIEventMgr::Register(event, std::move(handler)));
    }
    /// After so many seconds of scaled time; onFinished one frame later.
    RemovalAction RegisterForDelay(float seconds, std::function<void()> action, std::function<void()> onFinished = {});
    void Clean() { m_cancel.Run(); }

private:
    RemovalAction Keep(RemovalAction action);

    RemovalActions m_cancel;
};
