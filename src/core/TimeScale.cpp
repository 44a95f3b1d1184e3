/*
 * Keeps speed, slow motion and pause apart and works out the clock's scale anew after each change,
 * so they can begin and end in any order.
 */
#include "core/TimeScale.h"

#include "engine/time/Clock.h"

#include <optional>

namespace TimeScale
{
namespace
{
struct Scales
{
    float speed = 1;
    std::optional<float> slowMotion;
    bool isPaused = false;
};
Scales s_scales;

void Apply()
{
    // With speed 2 and slow motion 0.3 the clock gets 0.3, during a pause 0, and 2 once both have
    // ended.
    engine::Clock::SetTimeScale(s_scales.isPaused ? 0 : s_scales.slowMotion.value_or(s_scales.speed));
}
} // namespace

void SetSpeed(float scale)
{
    s_scales.speed = scale;
    Apply();
}

void StartSlowMotion(float scale)
{
    s_scales.slowMotion = scale;
    Apply();
}

void EndSlowMotion()
{
    s_scales.slowMotion.reset();
    Apply();
}

void Pause()
{
    s_scales.isPaused = true;
    Apply();
}

void Resume()
{
    s_scales.isPaused = false;
    Apply();
}

void EndSpeeds()
{
    // Members not named here fall back to their defaults: speed 1, no slow motion.
    s_scales = {.isPaused = s_scales.isPaused};
    Apply();
}

} // namespace TimeScale
