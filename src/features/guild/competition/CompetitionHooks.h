#pragma once

#include "guild/competition/GCompTypes.h"
#include "maincity/FeatureHooks.h"

/// Where the competition's screens lead to. Nothing of it is there yet: whoever builds a screen deletes its line and
/// has the callers use the controller.
struct CompetitionHooks
{
    static CompetitionHooks& Instance()
    {
        static CompetitionHooks hooks;
        return hooks;
    }

    FeatureEntry<> showAudition;                    // GCompAuditionLogic::ShowView
    FeatureEntry<> showMatchGuess;                  // GCompMatchGuessLogic::ShowView
    FeatureEntry<GCompGroupRankType> showGroupRank; // GCompGroupRankLogic::ShowView
    FeatureEntry<GCompRewardType> showReward;       // GCompRewardLogic::ShowView
};
