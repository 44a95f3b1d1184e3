/*
 * Compares the level of the player's main role with the least level that the table asks for a
 * feature; each feature asked about needs a row there.
 */
#include "localserver/OpenLevels.h"

#include "localserver/Player.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "tables/openLevelLimit/OpenLevelTables.h"

namespace localserver
{

std::string WhyClosed(const Player& player, eOpenLevelType feature)
{
    const auto gate = player.world.tables.Get<CONFIG_openLevelLimit::openLevelLimit>().Find(static_cast<int>(feature));
    const bool isOpen = player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level") >= gate->minLevel;
    // With minLevel 30, level 29 gives 30级开放 and the row's des, while level 30 gives an empty
    // text.
    return isOpen ? std::string() : std::to_string(gate->minLevel) + "级开放" + gate->des;
}

bool IsOpen(const Player& player, eOpenLevelType feature)
{
    return WhyClosed(player, feature).empty();
}

} // namespace localserver
