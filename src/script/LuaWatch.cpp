/*
 * Watches scripts from a second thread, which wakes ten times within each limit and, once per
 * outermost call, logs the name of the script then running if the limit has passed since that call
 * began.
 */
#include "script/LuaWatch.h"

#include "engine/base/Log.h"

#include <utility>

LuaWatch::LuaWatch() : m_thread([this] { Run(); }) {}

LuaWatch::~LuaWatch()
{
    {
        const std::lock_guard lock(m_mutex);
        m_isEnding = true;
    }
    m_changed.notify_one();
    m_thread.join();
}

LuaWatch::Call::Call(LuaWatch& watch, std::string script) : m_watch(watch)
{
    const std::lock_guard lock(m_watch.m_mutex);
    m_outer = std::exchange(m_watch.m_script, std::move(script));
    if (m_outer.empty())
    {
        m_watch.m_since = Clock::now();
        m_watch.m_isTold = false;
    }
}

LuaWatch::Call::~Call()
{
    const std::lock_guard lock(m_watch.m_mutex);
    m_watch.m_script = std::move(m_outer);
}

void LuaWatch::Run()
{
    std::unique_lock lock(m_mutex);
    while (!m_changed.wait_for(lock, limit.load() / 10, [this] { return m_isEnding; }))
    {
        if (m_script.empty() || m_isTold || Clock::now() - m_since < limit.load())
        {
            continue;
        }
        m_isTold = true;
        // Works on a copy and without the lock, since Call's constructor and destructor take the
        // same mutex and would wait for the log and whenHeld.
        const std::string script = m_script;
        lock.unlock();
        engine::Log::Error("[Lua] {} has held the game for {} ms", script, limit.load().count());
        whenHeld();
        lock.lock();
    }
}
