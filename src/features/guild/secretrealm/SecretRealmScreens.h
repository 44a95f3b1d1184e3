#pragma once

#include <functional>
#include <memory>
#include <vector>

class tagRoleData;

/// What the realms' lineups need of controllers that aren't there yet. Whoever builds one deletes its line,
/// and has the callers use its header. Main thread only.
struct SecretRealmScreens
{
    static SecretRealmScreens& Instance()
    {
        static SecretRealmScreens screens;
        return screens;
    }

    using Lineup = std::vector<std::shared_ptr<tagRoleData>>;

    std::function<void(const Lineup&)> createRealm = [](auto&&) {}; // GroupSecretResLogic::Search
    std::function<void(const Lineup&)> joinRealm = [](auto&&) {};   // GroupSecretAcceptInviteLogic::JoinSecret
};
