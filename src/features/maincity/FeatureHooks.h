#pragma once

#include <functional>

/// What the main screen and the lineups ask of others, who fill it in at start. Main thread only.
struct FeatureHooks
{
    static FeatureHooks& Instance()
    {
        static FeatureHooks hooks;
        return hooks;
    }

    /// Somebody else has the screen now, as a plot that stops the battle does: taps aren't theirs.
    std::function<bool()> isScreenTaken = [] { return false; };
};
