#pragma once

#include "guild/secretrealm/GroupSecretRecords.h"
#include "guild/secretrealm/GroupSecretTables.h"
#include "localserver/Armies.h"
#include "localserver/Refusal.h"
#include "localserver/services/Lineups.h"
#include "tables/GroupSecret/GroupSecretLevelGetResCfg.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>

namespace BattleCommon
{
class BattleHeroPosition;
}
namespace google::protobuf
{
template <class T>
class RepeatedPtrField;
}

// What the members' own realms and plunder have in common.

namespace localserver
{
class Player;
struct World;

/// Does it, and writes what came of it.
template <class Request, class Reply, class Function>
void AnswerForRealm(const Request& request, Reply& reply, const Function& work)
{
    try
    {
        work();
        reply.set_issuccess(true);
    }
    catch (const Refusal& refusal)
    {
        reply.Clear();
        reply.set_issuccess(false);
        reply.set_tipmsg(refusal.text);
    }
    reply.set_reqtype(request.reqtype());
}

/// Somebody whose realm the player plunders.
struct PlunderedDefender
{
    std::string userId;
    Places lineup;
    Wounds wounds;
};
RECORD_FIELDS(PlunderedDefender, userId, lineup, wounds)

/// The realm that a player has found, and his part of its fights.
struct RealmPlunder
{
    std::string realm; // empty without one
    int32_t resource = 0;
    int64_t found = 0;
    std::map<int32_t, PlunderedDefender> defenders; // by groupSecret::GroupSecretIndex
    Wounds own;
    int32_t attacked = 0; // whom he has set out to fight; 0 for nobody
    int32_t searches = 0; // ever
    int32_t version = 0;  // of what the client shows of the defenders
};
RECORD_FIELDS(RealmPlunder, realm, resource, found, defenders, own, attacked, searches, version)

bool IsBeaten(const PlunderedDefender& defender);
bool IsPlundered(const RealmPlunder& plunder);

// --- tables

std::shared_ptr<const GroupSecretBaseCfg> RealmRules(World& world);
/// None for an unknown one.
std::shared_ptr<const GroupSecretResourceCfg> RealmResource(World& world, int32_t id);
/// What it yields at this level.
GroupSecretLevelGetResCfg RealmYield(World& world, const GroupSecretResourceCfg& resource, int64_t level);
int64_t LevelOfRole(const Player& player, const std::string& role);

// --- what the client shows

/// Someone who defends a realm, with what he has left when he is plundered.
DefendUserInfoSynData DefenderInfo(Player& defender, int32_t index, const Places& lineup,
                                   const PlunderedDefender* plundered = nullptr);
Places PlacesOf(const google::protobuf::RepeatedPtrField<BattleCommon::BattleHeroPosition>& lineup);
/// All of the player's realms anew, also that which he plunders. Before a realm is removed, or he never hears of that.
void TellRealms(Player& player);
/// The part of it that his plunder has.
void TellPlunder(Player& player);
void ForgetRealm(Player& player, const std::string& realm);

// --- what he has

/// With the keys that have come by themselves.
UserGroupSecretBaseData RealmKeysOf(Player& player);
void SetRealmKeys(Player& player, const UserGroupSecretBaseData& keys);
/// False, and none is taken, when he has fewer.
bool TakeRealmKeys(Player& player, int32_t count);
/// As the client shows it: the gold, the materials for the guild and the resource.
void GiveRealmYield(Player& player, const SecretBaseInfoSynData& realm);
} // namespace localserver
