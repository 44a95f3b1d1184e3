/*
 * Holds two callbacks set from elsewhere and passes calls on to them, doing nothing while a
 * callback is empty.
 */
#include "script/LuaBridge.h"

#include <utility>

namespace
{
std::function<void()> m_LuaGCEvent;
LuaBridge::ClickExecutor m_UIClickEvent;
} // namespace

void LuaBridge::SetLuaGcEvent(std::function<void()> collect)
{
    m_LuaGCEvent = std::move(collect);
}

void LuaBridge::LuaGC()
{
    if (m_LuaGCEvent)
    {
        m_LuaGCEvent();
    }
}

void LuaBridge::SetUIClickExecutor(ClickExecutor executor)
{
    // An empty executor leaves the place free for a later one.
    if (!m_UIClickEvent)
    {
        m_UIClickEvent = std::move(executor);
    }
}

void LuaBridge::AddUIClickEvent(engine::SceneObject* object, ClickHandler handler)
{
    if (m_UIClickEvent)
    {
        m_UIClickEvent(object, std::move(handler));
    }
}
