#pragma once

#include <cstdint>
#include <functional>

/// What plots need of the guide, which fills it in at its start. Main thread only.
struct StoryHooks
{
    static StoryHooks& Instance()
    {
        static StoryHooks hooks;
        return hooks;
    }

    /// Nothing can be pressed for so many seconds of unscaled time.
    std::function<void(float seconds)> lockInput = [](float) {}; // GuidanceView::ShowMask
    /// The same by way of the guide's own layer, unless it shows a step.
    std::function<void(float seconds)> maskInput = [](float) {}; // GuidanceView::ShowAsMask
    std::function<void()> resumeGuide = [] {};                   // GuidanceMgr::Resume
    /// Whether this step of the guide could be shown now.
    std::function<bool(int32_t action)> isGuideReady = [](int32_t) { return false; }; // isActionsReadyToRun
};
