#pragma once

#include "maincity/FeatureHooks.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

class tagRoleData;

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
    std::function<void()> handleInvitation = [] {}; // GCompTeamInviteMgr::HandleOneInvitation

    using RoleList = std::vector<std::shared_ptr<tagRoleData>>;
    std::function<void(const RoleList&)> reqTeamEmbattleChange = [](const RoleList&) {}; // GCompTeamCreationLogic
    std::function<void(const RoleList&)> startRandomMatch = [](const RoleList&) {};      // GCompTeamMatchingLogic
    std::function<void()> showStartBattle = [] {};                                       // GCompStartBattleLogic
};
