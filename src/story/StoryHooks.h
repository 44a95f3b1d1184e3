#pragma once

#include <cstdint>
#include <functional>

/// What plots need of the guide's runner, which fills it in at its start. Main thread only.
struct StoryHooks
{
    static StoryHooks& Instance()
    {
        static StoryHooks hooks;
        return hooks;
    }

    std::function<void()> resumeGuide = [] {}; // GuidanceMgr::Resume
    /// Whether this step of the guide could be shown now.
    std::function<bool(int32_t action)> isGuideReady = [](int32_t) { return false; }; // isActionsReadyToRun
};
