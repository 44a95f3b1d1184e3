#pragma once

#include "maincity/FeatureHooks.h"

#include <cstdint>

/// Where the meeting ground leads to. Nothing of it is there yet: whoever builds a screen deletes its line and has the
/// callers use the controller.
struct MatchDayHooks
{
    static MatchDayHooks& Instance()
    {
        static MatchDayHooks hooks;
        return hooks;
    }

    FeatureEntry<> showTeamCreation;                // GCompTeamCreationLogic::ShowView
    FeatureEntry<> embattleForRandomMatch;          // GCompEmbattleHelper
    FeatureEntry<> embattleForPersonalMatch;        // GCompEmbattleHelper
    FeatureEntry<int32_t> showPersonalRank;         // GCompPersonalRankLogic::ShowView, of a match
    std::function<void()> handleInvitation = [] {}; // GCompTeamInviteMgr::HandleOneInvitation
    std::function<void()> forgetResults = [] {};    // GCompMatchingMgr: nobody waits for results any more
};
