/*
 * Sets a bubble's text and destroys the bubble's object once its time is up.
 */
#include "story/views/UIPlotBubble.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(UIPlotBubble) {}

void UIPlotBubble::SetBubbleData(float milliseconds, const std::string& text)
{
    UIUtility::Find<engine::Label>(*Owner(), "Text")->SetText(text);
    time = milliseconds;
}

void UIPlotBubble::OnFrame()
{
    constexpr float MillisecondsPerSecond = 1000;
    // A frame of 0.02 seconds takes 20 off.
    time -= engine::Clock::FrameTime() * MillisecondsPerSecond;
    if (time < 0)
    {
        Owner()->Destroy();
    }
}
