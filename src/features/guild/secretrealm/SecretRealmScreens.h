#pragma once

#include "guild/secretrealm/GroupSecretRecords.h"

#include <functional>
#include <memory>
#include <vector>

class tagRoleData;

/// What the realms' controller and lineups need of screens that aren't there yet. Whoever builds one deletes its line,
/// and has the callers use its header. Main thread only.
struct SecretRealmScreens
{
    static SecretRealmScreens& Instance()
    {
        static SecretRealmScreens screens;
        return screens;
    }

    using Lineup = std::vector<std::shared_ptr<tagRoleData>>;

    /// GroupSecretMainView::Show. The owner's head may fall into its place.
    std::function<void(const std::shared_ptr<const SecretBaseInfoSynData>& realm, bool anim)> showRealm = [](auto&&,
                                                                                                             bool) {};
    std::function<void(const Lineup&)> createRealm = [](auto&&) {}; // GroupSecretResLogic::Search
    std::function<void(const Lineup&)> joinRealm = [](auto&&) {};   // GroupSecretAcceptInviteLogic::JoinSecret
};
