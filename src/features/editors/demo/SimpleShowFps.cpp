/*
 * Counts frames until more than updateInterval has passed in real time, then shows the averages of
 * that stretch and starts the next.
 */
#include "editors/demo/SimpleShowFps.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"

#include <algorithm>

COMPONENT_TYPE(SimpleShowFps)
{
    type.Field("label", &SimpleShowFps::label).Field("updateInterval", &SimpleShowFps::updateInterval);
}

void SimpleShowFps::OnFirstFrame()
{
    // Otherwise the first average would include the time before this component's first frame.
    lastInterval = engine::Clock::RealTime();
}

void SimpleShowFps::OnFrame()
{
    ++frames;
    const float now = engine::Clock::RealTime();
    if (now <= lastInterval + updateInterval)
    {
        return;
    }
    const float fps = static_cast<float>(frames) / (now - lastInterval);
    if (label)
    {
        // With 61 frames in 1.02 seconds this shows "16.7ms 59.80FPS". The lower bound keeps the
        // division away from zero.
        label->SetText(fmt::format("{:.1f}ms {:.2f}FPS", 1000 / std::max(fps, 0.00001f), fps));
    }
    frames = 0;
    lastInterval = now;
}
