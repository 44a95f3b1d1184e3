/*
 * Brings the players of an older save up to date by running the steps whose version is above the
 * saved one. VersionOf finds that number, UpdatePlayers runs the steps that need only the player,
 * and UpdateWorld those that come after everybody is complete.
 */
#include "localserver/Updates.h"

#include "localserver/Residents.h"
#include "localserver/Services.h"

#include <algorithm>

namespace localserver
{

namespace
{

struct Update
{
    int32_t version; // that has brought it
    void (*run)(Player&);
};
constexpr Update Updates[] = {{1, KeepWarScore},      {1, MakeUpForDraws}, {1, GiveBackWhatWasDearer},
                              {1, CarryUsefulWeapon}, {1, ShowChanges},    {2, CompleteFortune},
                              {3, RenumberPieces}};
constexpr Update LateUpdates[] = {{2, RenewPeakTeams}, {2, RenewDefenders}, {2, RenewStages}};

// One step is done for all players before the next begins, in the order of the table. With a saved
// version of 1, the steps of 2 and 3 run; with 3, none do.
template <size_t Count>
void Run(const Update (&updates)[Count], const std::vector<Player*>& players, int32_t version)
{
    for (const Update& update : updates)
    {
        for (Player* const player : players)
        {
            if (update.version > version)
            {
                Services::Protect([&] { update.run(*player); });
            }
        }
    }
}

} // namespace

// A save without accounts or a version counts as 0, so every step applies to it.
int32_t VersionOf(const Json::Object& saved)
{
    if (const Json::Value* const version = saved.if_contains("version"))
    {
        return version->to_number<int32_t>();
    }
    // The first two wrote none. Under the second one every player had heard of its changes.
    const auto hasHeard = [](const Json::Value& player)
    { return player.as_object().at("states").as_object().contains("ChangesState"); };
    const auto isOfSecond = [&](const Json::Value& account)
    { return std::ranges::any_of(account.as_object().at("players").as_array(), hasHeard); };
    return std::ranges::any_of(saved.at("accounts").as_array(), isOfSecond) ? 1 : 0;
}

void UpdatePlayers(const std::vector<Player*>& players, int32_t version)
{
    Run(Updates, players, version);
}

void UpdateWorld(World& world, const std::vector<Player*>& players, int32_t version)
{
    if (version < 2)
    {
        // The residents come first, before the late steps of the players.
        RenewResidents(world);
    }
    Run(LateUpdates, players, version);
}

} // namespace localserver
