/*
 * Repeats a step while a button is held, by a chain of delayed calls in which each one plans the
 * next. Every press or release first cancels the waiting call by its name, so a release ends the
 * chain and a new press starts with the long wait.
 */
#include "ui/ClickAndHold.h"

#include "engine/ui/EventListener.h"
#include "engine/ui/UIEvents.h"
#include "ui/UIUtility.h"

#include <algorithm>

using engine::EventListener;

namespace
{

constexpr const char* HoldSteps = "HoldSteps";
// Seconds between two steps, and what is left of them each time.
constexpr float LongestPause = 0.15f;
constexpr float ShortestPause = 0.02f;
constexpr float Shortening = 0.9f;

void StepWhileHeld(EventListener& button, const std::function<void()>& step, float pause)
{
    button.CallLater(
        pause,
        [&button, step, pause]
        {
            engine::UIEvents::UseUpTouch();
            step();
            // The first wait of 0.4 s is cut by the upper limit: 0.4 * 0.9 = 0.36 becomes 0.15,
            // then come 0.135 and 0.1215, down to 0.02.
            StepWhileHeld(button, step, std::clamp(pause * Shortening, ShortestPause, LongestPause));
        },
        HoldSteps);
}

} // namespace

void UIUtility::SetClickAndHold(engine::SceneObject& root, std::string_view path, std::function<void()> step)
{
    SetClick(root, path, step);
    EventListener::Get(*Find(root, path)).onPress =
        [step = std::move(step)](engine::SceneObject& object, bool isPressed)
    {
        constexpr float SecondsToFirst = 0.4f;
        EventListener& button = EventListener::Get(object);
        button.CancelCalls(HoldSteps);
        if (isPressed)
        {
            StepWhileHeld(button, step, SecondsToFirst);
        }
    };
}
