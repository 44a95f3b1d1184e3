#pragma once

#include "core/HandlerList.h"
#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

/// Calls the scripts that want it every frame, with the scaled frame time.
class LuaLooper : public engine::Component
{
    COMPONENT(LuaLooper, engine::Component)

public:
    using Handlers = HandlerList<float>;

    RemovalAction AddUpdate(Handlers::Handler handler) { return Add(m_updates, std::move(handler)); }
    /// After everything has moved.
    RemovalAction AddLateUpdate(Handlers::Handler handler) { return Add(m_lateUpdates, std::move(handler)); }

    void OnFrame() override;
    void OnLateFrame() override;

private:
    static RemovalAction Add(const std::shared_ptr<Handlers>& handlers, Handlers::Handler handler);

    const std::shared_ptr<Handlers> m_updates = std::make_shared<Handlers>();
    const std::shared_ptr<Handlers> m_lateUpdates = std::make_shared<Handlers>();
};
