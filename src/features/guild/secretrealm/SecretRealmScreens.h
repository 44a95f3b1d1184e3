#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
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

    using Team = std::function<void(const std::string& realmId, int32_t index)>;
    Team showEnemyTeam = [](auto&&, auto) {};  // GroupSecretTeamLogic::ShowEnemyTeamView
    Team showInviteTeam = [](auto&&, auto) {}; // GroupSecretTeamLogic::ShowInviteTeamView
};
