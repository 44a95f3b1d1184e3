#pragma once

#include "items/ItemGainCfg.h"
#include "maincity/FeatureHooks.h"

#include <functional>
#include <optional>
#include <string>

/// What the bag and the lists of item sources ask of the features that they lead to. Sources of a feature that isn't
/// there yet are left out. Main thread only.
struct ItemHooks
{
    static ItemHooks& Instance()
    {
        static ItemHooks hooks;
        return hooks;
    }

    struct Level
    {
        std::string name;
        std::string map;
        bool isElite = false;
        int32_t triesLeft = 0; // today, of an elite level
        int32_t tries = 0;
    };
    std::function<std::optional<Level>(int32_t levelId)> level = [](int32_t) { return std::optional<Level>(); };
    FeatureEntry<int32_t> showLevel; // CopyLevelDetailsLogic::DirectShowView

    using Trial = ItemGainCfg::Trial;
    std::function<bool(const Trial&)> isTrialOpen = [](const Trial&) { return false; }; // PVEEntryCheckFactory
    /// Of a celestial trial.
    std::function<std::string(const Trial&)> trialStage = [](const Trial&) { return std::string(); };
};
