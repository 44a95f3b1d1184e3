/*
 * Reads the player's team out of his records and changes nothing there. BestTeam sets the order,
 * the player first, and the lineup and the count of pieces are built on it.
 */
#include "Team.h"

#include "localserver/Player.h"
#include "localserver/World.h"
#include "localserver/services/Equipment.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/role/RoleQualityCfg.h"

#include <algorithm>

using namespace localserver;

namespace balance
{

std::vector<std::string> BestTeam(const Player& player)
{
    std::vector<std::string> roles = BestHeroes(player);
    roles.insert(roles.begin(), player.id);
    return roles;
}

Places BestLineup(const Player& player)
{
    Places places;
    for (const std::string& role : BestTeam(player))
    {
        // The size before the insertion is the place: the player gets 0, the first hero 1.
        places.push_back({role, static_cast<int32_t>(places.size())});
    }
    return places;
}

RoleBaseInfo RoleOf(const Player& player, const std::string& role)
{
    return player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role);
}

int64_t PowerOf(const Player& player)
{
    return player.records.Number(DataSyn::USER_GLOBAL_DATA_SYN, player.id, "fightingTeam");
}

std::map<int32_t, int64_t> PiecesNeeded(const Player& player)
{
    std::map<int32_t, int64_t> needed;
    const auto steps = player.world.tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg);
    for (const std::string& role : BestTeam(player))
    {
        const auto step = steps.Find(RoleOf(player, role).qualityId);
        const auto next = steps.Find(step->nextId);
        const auto worn = EquipmentOf(player, role);
        for (int32_t place = 0; place < 6; ++place)
        {
            // Counts 1 when nothing is worn at this place.
            needed[PiecesOf(*step)[place]] += std::ranges::count(worn, place, &EquipItem::equipIndex) == 0;
            // The next quality needs all six. At the last one, 0 is added to a present piece,
            // which avoids reading a missing row.
            needed[PiecesOf(next ? *next : *step)[place]] += next != nullptr;
        }
    }
    // A staff is made of a sword.
    for (int32_t staff = 700057; staff > 700000; staff -= 10)
    {
        // Goes from 700057 down to 700007; staff 700057 adds to sword 700051. Stock is subtracted
        // only afterwards.
        needed[staff - 6] += needed[staff];
    }
    for (auto& [piece, count] : needed)
    {
        count -= player.Amount(piece);
    }
    return needed;
}

} // namespace balance
