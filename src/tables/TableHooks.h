#pragma once

#include "util/GameTypes.h"

#include <functional>
#include <optional>
#include <string>

/// What look-ups in tables need of the layers above them, which fill it in at start, in <Folder>Wiring.cpp. Main thread
/// only.
struct TableHooks
{
    static TableHooks& Instance()
    {
        static TableHooks hooks;
        return hooks;
    }

    /// The player's own character.
    struct MainRole
    {
        eCareerType career = eCareerType::None;
        eSex sex = eSex::None;
        int32_t level = 0;
        int32_t vipLevel = 0;
    };
    /// Nothing before the server has sent him.
    std::function<std::optional<MainRole>()> mainRole = [] { return std::optional<MainRole>(); };
    /// Whether the item tables have this item.
    std::function<bool(int32_t itemId)> hasItem = [](int32_t) { return false; };
    /// Whether a plot of the running battle still waits for its start.
    std::function<bool(const std::string& plotId)> isPlotPending = [](const std::string&) { return false; };
    /// Some resource is damaged, and the package has nothing that fits: the next start brings all of them anew.
    std::function<void()> renewResources = [] {};
};
