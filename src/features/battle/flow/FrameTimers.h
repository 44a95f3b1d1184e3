#pragma once

#include <functional>

/// Calls in every frame, until it expires.
class UpdateExecuter
{
public:
    static constexpr float NeverExpiredTime = -1;

    explicit UpdateExecuter(std::function<void()> callback, float seconds = NeverExpiredTime)
        : m_callback(std::move(callback)), m_duration(seconds)
    {
    }

    void neverExpired() { m_duration = NeverExpiredTime; }
    void Expire(float seconds) { m_duration = seconds; }
    bool IsExpired() const { return m_duration != NeverExpiredTime && m_timeCount >= m_duration; }
    void Pause() { m_isPaused = true; }
    void Resume() { m_isPaused = false; }
    void OnUpdate();

private:
    std::function<void()> m_callback;
    float m_duration = NeverExpiredTime;
    float m_timeCount = 0;
    bool m_isPaused = false;
};

/// Calls once, after a while. Whoever owns it says how time passes.
class DelayExecuter
{
public:
    DelayExecuter(std::function<void()> callback, float seconds) : m_callback(std::move(callback)), m_delayTime(seconds)
    {
    }

    void OnUpdate(float deltaTime);

private:
    std::function<void()> m_callback;
    float m_delayTime = 0;
    float m_timeCount = 0;
    bool m_isFired = false;
};

namespace battle
{

/// Waits in real time, whatever the battle's speed.
class RealTimeCounter
{
public:
    RealTimeCounter() { Reset(); }

    /// Starts now, with nothing to wait for.
    void Reset();
    /// Starts now.
    void ResetCount();
    void addDelta(float seconds) { m_deltaTime += seconds; }
    bool isTimesUP() const;

private:
    float m_lastTime = 0;
    float m_deltaTime = 0;
};

} // namespace battle

/// How long something has lived; below 0 it may live for ever.
class LifeTimeCount
{
public:
    explicit LifeTimeCount(float maxTime) : m_maxTime(maxTime) {}

    void Update(float deltaTime) { m_timeCount += deltaTime; }
    void setMaxTime(float maxTime) { m_maxTime = maxTime; }
    bool timesUP() const { return m_maxTime >= 0 && m_timeCount > m_maxTime; }

private:
    float m_timeCount = 0;
    float m_maxTime = 0;
};
