#pragma once

#include <chrono>
#include <cstdint>
#include <ctime>

namespace engine
{

/// The four clocks of the game. Only the frame loop moves them; a test drives the loop by hand.
class Clock
{
public:
    /// Seconds since the previous frame, as measured.
    static float UnscaledFrameTime();
    /// The same, first cut to the largest allowed frame time, then times the time scale.
    static float FrameTime();
    /// Sum of all scaled frame times; constant within a frame.
    static float GameTime();
    /// Seconds since start; the time scale has no effect. Also counts during a pause and while the device sleeps.
    static float RealTime();
    /// The wall clock, UTC; see SteadyDate.
    static std::chrono::system_clock::time_point Now();
    /// Milliseconds since 1970-01-01 UTC by the wall clock.
    static int64_t NowMilliseconds();

    /// Date and time of day in the machine's zone.
    static std::tm ToLocal(std::chrono::system_clock::time_point time);

    static int64_t FrameCount();
    static constexpr float FixedStep = 0.02f;
    static constexpr float LargestFrameTime = 1.0f / 3.0f;

    static float TimeScale();
    /// 0 or more; counts from the next frame.
    static void SetTimeScale(float scale);
    static int32_t TargetFrameRate();
    static void SetTargetFrameRate(int32_t framesPerSecond);

    /// From now on time moves only by the steps that the loop is given, the wall clock too; tests start with this.
    static void DriveByHand(std::chrono::system_clock::time_point now = std::chrono::sys_days(std::chrono::year(2026) /
                                                                                              1 / 5) +
                                                                        std::chrono::hours(4));

    /// Used by the frame loop: all clocks at their start, time as measured, scale 1.
    static void Reset();
    /// Used by the frame loop: moves all clocks on by one frame.
    static void Advance(float seconds);
    /// Used by the frame loop: time that passes without frames; only real time and the wall clock move.
    static void AdvancePaused(float seconds);
    /// Used by the frame loop: measures the time since the last frame and moves on by it.
    static void AdvanceMeasured();
};

} // namespace engine
