#pragma once

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <string>
#include <thread>

/// Tells of a script that holds the main thread for too long, from a thread of its own: the game itself can't, since it
/// stands still.
class LuaWatch
{
public:
    inline static std::atomic<std::chrono::milliseconds> limit{std::chrono::milliseconds(5000)};
    /// Runs on that thread after the line in the log. Set it before the scripts start.
    inline static std::function<void()> whenHeld = [] {};

    LuaWatch();
    ~LuaWatch();

    /// One call of a script. Inside another one it changes only the name.
    class Call
    {
    public:
        Call(LuaWatch& watch, std::string script);
        ~Call();
        Call(const Call&) = delete;
        Call& operator=(const Call&) = delete;

    private:
        LuaWatch& m_watch;
        std::string m_outer;
    };

private:
    using Clock = std::chrono::steady_clock;

    void Run();

    std::mutex m_mutex;
    std::condition_variable m_changed;
    std::string m_script; // empty when none runs
    Clock::time_point m_since;
    bool m_isTold = false;
    bool m_isEnding = false;
    std::thread m_thread;
};
