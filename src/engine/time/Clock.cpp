/*
 * Holds the process's time in one state that the getters read. A frame begins either with
 * AdvanceMeasured, which takes the real time since the last one, or with Advance, which is given
 * the seconds; both end in BeginFrame. After DriveByHand, the date and the real time come from
 * stored values that only the advancing calls move.
 */
#include "engine/time/Clock.h"

#include "engine/time/SteadyDate.h"

#include <algorithm>

namespace engine
{

namespace
{

using Steady = std::chrono::steady_clock;

struct State
{
    float unscaledFrameTime = 0;
    float frameTime = 0;
    double gameTime = 0; // sums of 30 frames a second drift in 32 bits after an hour
    double realTime = 0;
    int64_t frameCount = 0;
    float timeScale = 1;
    int32_t targetFrameRate = 30;
    bool byHand = false;
    std::chrono::system_clock::time_point now;
    SteadyDate date;
    // Needs date to be declared before it, as members are initialised in that order.
    std::chrono::system_clock::time_point start = date.Now();
    Steady::time_point lastFrame = Steady::now();
};

State g_state;

// Takes the real length and the one that the game may see: with 0.5, 0.1 and a time scale of 2,
// the frame time is 0.2.
void BeginFrame(float unscaled, float cut)
{
    g_state.unscaledFrameTime = unscaled;
    g_state.frameTime = cut * g_state.timeScale;
    g_state.gameTime += g_state.frameTime;
    ++g_state.frameCount;
}

} // namespace

float Clock::UnscaledFrameTime()
{
    return g_state.unscaledFrameTime;
}

float Clock::FrameTime()
{
    return g_state.frameTime;
}

float Clock::GameTime()
{
    return static_cast<float>(g_state.gameTime);
}

float Clock::RealTime()
{
    const std::chrono::duration<double> measured = g_state.date.Now() - g_state.start;
    return static_cast<float>(g_state.byHand ? g_state.realTime : measured.count());
}

std::chrono::system_clock::time_point Clock::Now()
{
    return g_state.byHand ? g_state.now : g_state.date.Now();
}

int64_t Clock::NowMilliseconds()
{
    return std::chrono::duration_cast<std::chrono::milliseconds>(Now().time_since_epoch()).count();
}

std::tm Clock::ToLocal(std::chrono::system_clock::time_point time)
{
    const std::time_t seconds = std::chrono::system_clock::to_time_t(time);
    std::tm local{};
    localtime_r(&seconds, &local);
    return local;
}

int64_t Clock::FrameCount()
{
    return g_state.frameCount;
}

float Clock::TimeScale()
{
    return g_state.timeScale;
}

void Clock::SetTimeScale(float scale)
{
    // Negative values and NaN become 0, so game time never runs backwards.
    g_state.timeScale = scale > 0 ? scale : 0;
}

int32_t Clock::TargetFrameRate()
{
    return g_state.targetFrameRate;
}

void Clock::SetTargetFrameRate(int32_t framesPerSecond)
{
    g_state.targetFrameRate = framesPerSecond;
}

void Clock::Reset()
{
    g_state = State();
}

void Clock::DriveByHand(std::chrono::system_clock::time_point now)
{
    // Read before byHand is set, since RealTime would then return the stored value.
    g_state.realTime = g_state.frameCount ? RealTime() : 0; // a test begins at 0
    g_state.byHand = true;
    g_state.now = now;
}

void Clock::Advance(float seconds)
{
    // Advance(2) at a time scale of 0.5 moves real time by 2 and game time by 1, without the limit
    // on long frames.
    AdvancePaused(seconds);
    BeginFrame(seconds, seconds);
}

void Clock::AdvancePaused(float seconds)
{
    g_state.realTime += seconds;
    g_state.now +=
        std::chrono::duration_cast<std::chrono::system_clock::duration>(std::chrono::duration<double>(seconds));
    // Leaves the time up to here out of the next measured frame. No frame begins, so game time and
    // frame count stand still.
    g_state.lastFrame = Steady::now();
}

void Clock::AdvanceMeasured()
{
    const Steady::time_point now = Steady::now();
    const float measured = std::chrono::duration<float>(now - g_state.lastFrame).count();
    g_state.lastFrame = now;
    // After a long halt the game moves by the largest frame time at most, while the unscaled time
    // keeps the full length.
    BeginFrame(measured, std::min(measured, LargestFrameTime));
}

} // namespace engine
