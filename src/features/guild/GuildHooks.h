#pragma once

#include "maincity/FeatureHooks.h"

#include <functional>
#include <string>

/// The guild's windows that aren't there yet. Whoever brings one deletes its line and has its callers use the
/// controller itself.
struct GuildHooks
{
    static GuildHooks& Instance()
    {
        static GuildHooks hooks;
        return hooks;
    }

    FeatureEntry<> showSettings; // GroupSettingLogic::show

    /// The icon that was picked, for the settings that are being edited.
    std::function<void(const std::string& iconId)> changeIconInSettings = [](const auto&) {}; // ChangeGroupIcon
    std::function<void()> redrawSettings = [] {}; // GroupSettingLogic::fireDataUpdate
};
