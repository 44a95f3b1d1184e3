/*
 * Calls two separate lists of handlers in a frame, one from OnFrame and one from OnLateFrame.
 */
#include "script/LuaLooper.h"

#include "engine/time/Clock.h"

COMPONENT_TYPE(LuaLooper) {}

namespace
{
void CallAll(const LuaLooper::Handlers& handlers)
{
    if (const auto all = handlers.Snapshot())
    {
        for (const LuaLooper::Handlers::Entry& entry : *all)
        {
            entry.handler(engine::Clock::FrameTime());
        }
    }
}
} // namespace

RemovalAction LuaLooper::Add(const std::shared_ptr<Handlers>& handlers, Handlers::Handler handler)
{
    // The action shares ownership of the list, not of the component, so it can still run after the
    // looper is gone.
    return RemovalAction([handlers, id = handlers->Add(std::move(handler))] { handlers->Remove(id); });
}

void LuaLooper::OnFrame()
{
    CallAll(*m_updates);
}

void LuaLooper::OnLateFrame()
{
    CallAll(*m_lateUpdates);
}
