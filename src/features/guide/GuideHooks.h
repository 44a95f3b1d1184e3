#pragma once

#include <cstdint>
#include <functional>
#include <string>

/// What the guide's texts ask and do in features that aren't there yet; whoever builds one calls it directly and takes
/// its line away. Main thread only.
struct GuideHooks
{
    static GuideHooks& Instance()
    {
        static GuideHooks hooks;
        return hooks;
    }

    std::function<int32_t(int32_t team)> peakArenaHeroes = [](int32_t) { return 0; }; // PeakArenaDataMgr
};
