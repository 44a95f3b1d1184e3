#pragma once

#include "activity/limithero/ActivityLimitHeroCfg.h"

/// A chest of the draw for featured heroes: what is in it, and how the player gets it.
class ActivityLimitHeroRewardLogic
{
public:
    using Chest = ActivityLimitHeroBoxCfgHelper::Pointer;

    static void ShowView(const Chest& chest);
    /// Draws its window anew.
    static void FireData();
    static void RequestOpenChest(const Chest& chest);

    /// The one whose window was opened last.
    static Chest GetBoxCfg();
};
