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

    // --- queries

    /// The level of the piece at that place of the first hero.
    std::function<int32_t(int32_t index)> fixEquipLevel = [](int32_t) { return 0; };  // FixEquipMainData::Reload
    std::function<int32_t(int32_t team)> peakArenaHeroes = [](int32_t) { return 0; }; // PeakArenaDataMgr

    // --- commands

    std::function<void()> addTeamBattleRobots = [] {}; // TBTeamItemHolder::GuildAddRobot
};
