/*
 * Keeps the lineups of players, one record for each kind of battle with several lineups in it,
 * told apart by key. A client's lineup goes from Answer to StoreLineup, which has it checked by
 * IsLineup before Store writes it. StoreBestHeroes puts a resident's lineup together itself and
 * goes straight to Store. Reading with StoredLineup falls back to the main role alone, so there is
 * somebody to fight even when nothing fitting is stored.
 */
#include "localserver/services/Lineups.h"

#include "localserver/People.h"
#include "localserver/Services.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <algorithm>
#include <set>

using BattleCommon::BattleCommonReqMsg;
using BattleCommon::BattleCommonRspMsg;

namespace localserver
{

namespace
{

// StoreBestHeroes writes under this key and StoredLineup reads a resident's lineup under it, so
// both must use the same.
const std::string UsualKey = "copy";

void Store(Player& player, int32_t type, const std::shared_ptr<EmbattlePositionInfo>& lineup)
{
    const std::string id = std::to_string(type);
    EmbattleInfo info = player.records.Get<EmbattleInfo>(DataSyn::EmbattleInfo, id);
    info.type = type;
    // The old lineup of this key goes before the new one is added, so a key occurs once and
    // lineups under other keys stay.
    std::erase_if(info.posInfo, [&](const auto& other) { return other->key == lineup->key; });
    info.posInfo.push_back(lineup);
    player.records.Set(DataSyn::EmbattleInfo, id, info);
    player.UpdateTotals();
}

void Answer(Player& player, const BattleCommonReqMsg& request, BattleCommonRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    Places places;
    for (const auto& place : request.battleheroposition())
    {
        places.push_back({place.heroid(), place.pos()});
    }
    reply.set_issuccess(StoreLineup(player, request.recordkey(), places, request.positiontype()));
}

} // namespace

Places StoredLineup(const Player& player, const std::string& key, int32_t type)
{
    // For a resident both the key and the type asked for are ignored.
    const bool isAlwaysTheSame = IsResident(player);
    const int32_t kind = isAlwaysTheSame ? BattleCommon::Normal : type;
    const auto stored = player.records.Get<EmbattleInfo>(DataSyn::EmbattleInfo, std::to_string(kind));
    const auto lineup = std::ranges::find(stored.posInfo, isAlwaysTheSame ? UsualKey : key, &EmbattlePositionInfo::key);
    const bool isWhole =
        lineup != stored.posInfo.end() && std::ranges::count((*lineup)->pos, player.id, &EmbattleHeroPosition::id) > 0;
    return isWhole ? (*lineup)->pos : Places{{player.id, 0}};
}

// Unlike StoredLineup it takes the key and type literally, for residents too, and doesn't ask
// whether the main role is in the lineup.
bool HasLineup(const Player& player, const std::string& key, int32_t type)
{
    const auto stored = player.records.Get<EmbattleInfo>(DataSyn::EmbattleInfo, std::to_string(type));
    return std::ranges::count(stored.posInfo, key, &EmbattlePositionInfo::key) > 0;
}

bool IsLineup(const Player& player, const Places& places)
{
    // Positions run from 0 to 4, and as none may be used twice, a sixth member can't fit.
    constexpr int32_t LastPosition = 4;
    std::set<std::string> roles;
    std::set<int32_t> positions;
    for (const auto& [role, position] : places)
    {
        // insert reports whether the value was new, so it remembers and tests in one step: a
        // second role on position 0 ends the check.
        if (!player.records.Find(DataSyn::ROLE_BASE_ITEM, role) || position < 0 || position > LastPosition ||
            !roles.insert(role).second || !positions.insert(position).second)
        {
            return false;
        }
    }
    // An empty lineup passes the loop and is refused here.
    return roles.contains(player.id);
}

bool StoreLineup(Player& player, const std::string& key, const Places& places, int32_t type)
{
    if (!IsLineup(player, places))
    {
        return false;
    }
    Store(player, type, std::make_shared<EmbattlePositionInfo>(EmbattlePositionInfo{key, places}));
    return true;
}

std::vector<std::string> BestHeroes(const Player& player)
{
    constexpr size_t Places = 4;
    std::vector<std::string> heroes = player.records.Ids(DataSyn::ROLE_BASE_ITEM);
    std::erase(heroes, player.id);
    // Heroes of equal strength keep the order in which their ids were listed.
    std::ranges::stable_sort(heroes, std::ranges::greater(),
                             [&player](const std::string& hero)
                             { return player.records.Number(DataSyn::ROLE_ATTR_ITEM, hero, "fighting"); });
    // Without the minimum, a player with two heroes would get two empty ids added.
    heroes.resize(std::min(heroes.size(), Places));
    return heroes;
}

void StoreBestHeroes(Player& player)
{
    const auto lineup = std::make_shared<EmbattlePositionInfo>(EmbattlePositionInfo{UsualKey, {{player.id, 0}}});
    for (const std::string& hero : BestHeroes(player))
    {
        // The main role has position 0, so the size before adding is the next free position, and
        // four heroes get 1 to 4.
        lineup->pos.push_back({hero, static_cast<int32_t>(lineup->pos.size())});
    }
    Store(player, BattleCommon::Normal, lineup);
}

void AddLineups(Services& services)
{
    services.Add(MsgDef::MSG_BATTLE_COMMON, Answer);
}

} // namespace localserver
