#pragma once

namespace ClientUtils
{

/// An interval in real time whose owner asks whether it is over.
class MyTimer
{
public:
    /// Begins an interval of so many seconds now.
    void Startup(float seconds);
    /// Begins the same interval again.
    void Update();
    void Clear();
    bool IsActive() const { return m_updateTime != 0; }

    bool IsTimeOut() const { return IsTimeOut(m_interval); }
    bool IsTimeOut(float seconds) const;
    /// When it is over, begins it again and returns true.
    bool ToNextTime() { return ToNextTime(m_interval); }
    bool ToNextTime(float seconds);
    /// The same, but in step with the beginning unless it is more than one interval late.
    bool ToNextTick(float seconds);
    /// True once when it is over; it is inactive from then on.
    bool TimeOver();
    /// Seconds until it is over.
    float GetRemain() const;

    float IntervalTime() const { return m_interval; }
    void SetIntervalTime(float seconds) { m_interval = seconds; }
    /// Longer by so much, and at least the limit.
    void IncInterval(float seconds, float limit);
    /// Shorter by so much, and at most the limit.
    void DecInterval(float seconds, float limit);

private:
    float m_interval = 0;
    float m_updateTime = 0; // in real time; 0 while it is inactive
};

} // namespace ClientUtils
