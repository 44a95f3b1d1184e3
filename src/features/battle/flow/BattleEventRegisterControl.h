#pragma once

#include "core/RemovalAction.h"
#include "core/UIEventMgr.h"

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

/// Handlers and delayed calls that end with the battle.
class BattleEventRegisterControl
{
public:
    /// See UIEventMgr::Register. Keep the result too, where the handler's owner may end before the battle. A handler
    /// that has been removed isn't called any more, not even for an event that is being raised: one event ends many
    /// units and effects.
    template <class F>
    RemovalAction Register(EventName event, F handler)
    {
        const auto registration = std::make_shared<RemovalAction>();
        *registration = UIEventMgr::Register(
            event, [ registration, handler = std::move(handler) ]<class... Args>(
                       const Args&... arguments) mutable requires std::is_invocable_v<F&, const Args&...> {
                if (*registration)
                {
                    handler(arguments...);
                }
            });
        return Keep(*registration);
    }
    /// After so many seconds of scaled time; onFinished one frame later.
    RemovalAction RegisterForDelay(float seconds, std::function<void()> action, std::function<void()> onFinished = {});
    void Clean() { m_cancel.Run(); }

private:
    RemovalAction Keep(RemovalAction action);

    RemovalActions m_cancel;
};
