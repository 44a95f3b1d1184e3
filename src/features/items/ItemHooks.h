#pragma once

#include "items/ItemGainCfg.h"

#include <functional>
#include <string>

/// What the lists of item sources ask of the trials, which aren't there yet. Main thread only.
struct ItemHooks
{
    static ItemHooks& Instance()
    {
        static ItemHooks hooks;
        return hooks;
    }

    using Trial = ItemGainCfg::Trial;
    std::function<bool(const Trial&)> isTrialOpen = [](const Trial&) { return false; }; // PVEEntryCheckFactory
    /// Of a celestial trial.
    std::function<std::string(const Trial&)> trialStage = [](const Trial&) { return std::string(); };
};
